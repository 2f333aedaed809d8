// Any text as what a server or a player wrote: through all that changes the servers' notation, and laid out with its
// links.
#include "client/data/config/game_db_config.hpp"
#include "client/ui/text/href_link_text.hpp"
#include "client/ui/text/hyper_link_text.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "engine/scene/scene_object.hpp"

/// Each link lies within the text that is shown, behind the one before it.
static void check(const Ref<LinkText>& label, const std::string& text) {
    label->text = text;
    const int characters = static_cast<int>(charactersOf(label->GetOutputText()).size());
    int last = 0;
    for (const Ref<HrefInfo>& link : label->m_HrefInfos()) {
        if (link->startIndex < last || link->endIndex >= 4 * characters) std::abort();
        last = link->endIndex + 1;
    }
    label->preferredSize(200);
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const bool ready = [] {
        const auto notice = make<NoticeGoData>();
        notice->HrefTextStr = "here";
        GameDBConfig::Instance()->m_NoticeGoDataDic.set(1, notice);
        return true;
    }();
    static_cast<void>(ready);
    static const auto& href = *new Ref<HrefLinkText>(make<SceneObject>("text")->add<HrefLinkText>());
    static const auto& hyper = *new Ref<HyperLinkText>(make<SceneObject>("text")->add<HyperLinkText>());

    const std::string text(reinterpret_cast<const char*>(data), size);
    using F = UGUICommFunc;
    F::getEmailDetailCDK(text);
    F::ReplaceUserName(text);
    F::CheckCodeID(text);
    for (const std::string& changed :
         {text, F::RemoveCDKFlag(text), F::RemoveHrefClickTags(text), F::getSysItemstr(text),
          F::RePlacePointClickTags(text, false), F::GetGuidItemTipstr(text)}) {
        check(href, changed);
        check(hyper, changed);
    }
    Object::sweep();
    return 0;
}
