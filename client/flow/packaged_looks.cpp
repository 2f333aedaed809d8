/*
 * Puts packaged pictures and texts on controls once they have loaded. Each show function blanks
 * its control, starts the load and fills the control from the callback. The callback holds the
 * control weakly, so a screen closed in the meantime is neither kept alive nor written to.
 */
#include "packaged_looks.hpp"
#include "client/content/paths/packaged_picture.hpp"
#include "client/foundation/common_func.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/device/place.hpp"

void showPackagedPicture(const Ref<VyUGUIImage>& image, const std::string& path, bool inItsOwnSize) {
    image->SetAlpha(0);
    loadPackagedPicture(path, [shown = Weak<VyUGUIImage>(image), inItsOwnSize](const Ref<Texture>& picture) {
        const auto there = shown.get();
        if (!there || !picture) return;
        there->SetSprite(Sprite::whole(picture));
        // Comes after SetSprite, because the native size is taken from the sprite.
        if (inItsOwnSize) there->image()->setNativeSize();
        there->SetAlpha(1);
    });
}

void loadPackagedText(const std::string& path, const Callback<void(std::string)>& answer) {
    const Place installation = Place::installation();
    // Copies path and answer, since the callback can run after this function has returned.
    installation.openBundleLater(installation.path(), [=](const Ref<Bundle>& packaged) {
        // A missing bundle and a missing file both answer with empty text, so the caller hears
        // back either way.
        if (!packaged || !packaged->has(path)) return answer("");
        packaged->loadLater(path, [answer](const Ref<Object>& file) {
            const auto data = file.as<DataAsset>();
            // A file that isn't a DataAsset counts as empty. A byte order mark would otherwise end
            // up at the front of the text.
            answer(data ? CommonFunc::RemoveUTF8Bom(data->bytes) : "");
        });
    });
}

void showPackagedText(const Ref<VyUGUITextPro>& label, const std::string& path) {
    label->setText("");
    loadPackagedText(path, [shown = Weak<VyUGUITextPro>(label)](const std::string& text) {
        if (const auto there = shown.get()) there->setText(text);
    });
}
