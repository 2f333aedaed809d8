// The pictures and texts of the server dialog that an operator packs beside the content, and the agreements among them.
#include <memory>
#include "client/flow/dialog_fuwuqixuanzexin.hpp"
#include "client/flow/dialog_login.hpp"
#include "client/flow/packaged_looks.hpp"
#include "client/flow/show_message_dialog.hpp"
#include "engine/device/preferences.hpp"

void Dialogfuwuqixuanzexin::loadPictures() {
    const auto logo = GetCtrlByName<VyUGUIImage>("Imagezitou");
    showPackagedPicture(GetCtrlByName<VyUGUIImage>("Imagebeijing"), "login_ui.png");
    showPackagedPicture(logo, "logo.png", true);
    // getOrAdd reuses a click component that the logo already has, and adds one otherwise.
    logo->object()->getOrAdd<MainChatClick>()->AddOnClickListener(on<&Dialogfuwuqixuanzexin::logoTapped>(this));
    showPackagedText(GetCtrlByName<VyUGUITextPro>("Textshenpiwenhao"), "verText.txt");
}

/// The way to the developers' login.
void Dialogfuwuqixuanzexin::logoTapped() {
    // The first nine taps are only counted. The tenth resets the count and opens the login, so
    // opening it again takes ten more.
    if (++nClickCount < 10) return;
    nClickCount = 0;
    openDeveloperLogin();
}

// ---- Agreements ----

void Dialogfuwuqixuanzexin::loadTexts() {
    // The agreements are scaled to nothing until textsLoaded knows whether there is a text to
    // show.
    yonghuxieyiNode->transform()->localScale = Vector3();
    checkXuanze->setIsOn(thePreferences().get<int>(agreementKey()) == 1);
    const struct {
        const char *file, *button;
        std::string Dialogfuwuqixuanzexin::*text;
    } texts[] = {{"Prompt.txt", "Buttonslts", &Dialogfuwuqixuanzexin::textShilingTishi},
                 {"UserAgreement.txt", "Buttonyhxy", &Dialogfuwuqixuanzexin::textUserAgreement},
                 {"PrivacyPolicy.txt", "Buttonyszc", &Dialogfuwuqixuanzexin::textPrivacyPolicy}};
    // Counts the loads still open and has to equal the number of rows above: with a smaller number
    // textsLoaded would run too early, with a larger one not at all. The callbacks share it, so it
    // outlives this method.
    const auto missing = std::make_shared<int>(3);
    for (const auto& [file, name, member] : texts) {
        const auto button = GetCtrlByName<VyUGUIButton>(name);
        button->SetActive(false);
        // The listener keeps a pointer to the member and reads the text at the click, because
        // nothing has been loaded at this point.
        button->AddOnClickListener([self = Weak(this), member] { self->SetXieyiDetail((*self.get()).*member); });
        loadPackagedText(file, [self = Weak(this), missing, member, button](const std::string& text) {
            const auto me = self.get();
            // The dialog may be gone before a file arrives; the weak reference then yields null
            // and the text is dropped.
            if (!me) return;
            (*me).*member = text;
            button->SetActive(!text.empty());
            if (--*missing == 0) me->textsLoaded();
        });
    }
}
void Dialogfuwuqixuanzexin::textsLoaded() {
    // The prompt doesn't count here: if only Prompt.txt has text, consent is stored and the box
    // ticked, but the node is still shown below.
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
    // Goes back to the top once the new height is set, as the view may still be scrolled to where
    // an earlier text was left.
    ListViewxieyi->SetViewPosition(0);
}
void Dialogfuwuqixuanzexin::SetGonggaoNoticeDetail(const std::string& text) {
    HOT(SetGonggaoNoticeDetail, text);
    Texonggaoneirou->setText(text);
    RefreshTextBound(Texonggaoneirou);
}
/// As high as the text needs; what scrolls is around it.
void Dialogfuwuqixuanzexin::RefreshTextBound(const Ref<VyUGUITextPro>& text) {
    HOT(RefreshTextBound, text);
    const auto own = text->RectTrans(), around = own->parent().as<RectTransform>();
    // The height depends on the current width, at which the text wraps, and on the text already
    // being set. A preferred height of 240 gives the text 240 and its surroundings 245.
    const float height = text->textpro()->preferredSize(own->size().x).y;
    own->setSize({own->size().x, height});
    around->setSize({around->size().x, height + 5});
}
