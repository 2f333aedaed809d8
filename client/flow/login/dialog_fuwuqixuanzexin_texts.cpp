// The pictures and texts of the server dialog that an operator packs beside the content, and the agreements among them.
#include <memory>
#include "client/flow/loading/show_message_dialog.hpp"
#include "client/flow/login/dialog_fuwuqixuanzexin.hpp"
#include "client/flow/login/dialog_login.hpp"
#include "client/flow/packaged_looks.hpp"
#include "engine/device/preferences.hpp"

namespace {
constexpr struct {
    const char *file, *button;
    std::string Dialogfuwuqixuanzexin::*text;
} agreements[] = {{"Prompt.txt", "Buttonslts", &Dialogfuwuqixuanzexin::textShilingTishi},
                  {"UserAgreement.txt", "Buttonyhxy", &Dialogfuwuqixuanzexin::textUserAgreement},
                  {"PrivacyPolicy.txt", "Buttonyszc", &Dialogfuwuqixuanzexin::textPrivacyPolicy}};
}  // namespace

void Dialogfuwuqixuanzexin::setUpPackaged() {
    const auto logo = GetCtrlByName("Imagezitou")->object();
    logo->getOrAdd<MainChatClick>()->AddOnClickListener(on<&Dialogfuwuqixuanzexin::logoTapped>(this));
    yonghuxieyiNode->transform()->localScale = Vector3();
    checkXuanze->setIsOn(thePreferences().get<int>(agreementKey()) == 1);
    for (const auto& agreement : agreements) {
        const auto button = GetCtrlByName<VyUGUIButton>(agreement.button);
        button->SetActive(false);
        button->AddOnClickListener(
            [self = Weak(this), text = agreement.text] { self->SetXieyiDetail((*self.get()).*text); });
    }
    SetLoadingBG();
    SetLoginLogo();
    SetVerText();
    GetConfigText();
}

void Dialogfuwuqixuanzexin::SetLoadingBG() {
    HOT(SetLoadingBG);
    showPackagedPicture(GetCtrlByName<VyUGUIImage>("Imagebeijing"), "login_ui.png");
}
void Dialogfuwuqixuanzexin::SetLoginLogo() {
    HOT(SetLoginLogo);
    showPackagedPicture(GetCtrlByName<VyUGUIImage>("Imagezitou"), "logo.png", true);
}
void Dialogfuwuqixuanzexin::SetVerText() {
    HOT(SetVerText);
    showPackagedText(GetCtrlByName<VyUGUITextPro>("Textshenpiwenhao"), "verText.txt");
}

/// The way to the developers' login.
void Dialogfuwuqixuanzexin::logoTapped() {
    if (++nClickCount < 10) return;
    nClickCount = 0;
    openDeveloperLogin();
}

// ---- Agreements ----

void Dialogfuwuqixuanzexin::GetConfigText() {
    HOT(GetConfigText);
    const auto missing = std::make_shared<std::size_t>(std::size(agreements));
    for (const auto& agreement : agreements)
        loadPackagedText(agreement.file, [self = Weak(this), missing, agreement](const std::string& text) {
            const auto me = self.get();
            if (!me) return;
            (*me).*agreement.text = text;
            me->GetCtrlByName(agreement.button)->SetActive(!text.empty());
            if (--*missing == 0) me->textsLoaded();
        });
}
void Dialogfuwuqixuanzexin::textsLoaded() {
    if (textUserAgreement.empty() && textPrivacyPolicy.empty()) {  // nothing to agree to
        thePreferences().set(agreementKey(), 1);
        checkXuanze->setIsOn(true);
    }
    if (!(textUserAgreement + textPrivacyPolicy + textShilingTishi).empty())
        yonghuxieyiNode->transform()->localScale = Vector3(1, 1, 1);
}

void Dialogfuwuqixuanzexin::SetXieyiDetail(const std::string& text) {
    HOT(SetXieyiDetail, text);
    yonghuxieyi->SetActive(true);
    Textxieyi->setText(text);
    RefreshTextBound(Textxieyi);
    ListViewxieyi->SetViewPosition(0);
}
void Dialogfuwuqixuanzexin::SetGonggaoNoticeDetail(const std::string& text) {
    HOT(SetGonggaoNoticeDetail, text);
    Texonggaoneirou->setText(text);
    RefreshTextBound(Texonggaoneirou);
    const auto around = Texonggaoneirou->object()->getComponentInParent(ScrollArea::classInfo().ref());
    if (const auto view = around.as<ScrollArea>())
        view->setNormalizedPosition({0, 1});  // the last one may have been read to its end
}
/// As high as the text needs; what scrolls is around it.
void Dialogfuwuqixuanzexin::RefreshTextBound(const Ref<VyUGUITextPro>& text) {
    HOT(RefreshTextBound, text);
    const auto own = text->RectTrans(), around = own->parent().as<RectTransform>();
    const float height = text->textpro()->preferredSize(own->size().x).y;
    own->setSize({own->size().x, height});
    around->setSize({around->size().x, height + 5});
}
