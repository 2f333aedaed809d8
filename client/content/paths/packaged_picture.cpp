/*
 * Opens the installation's bundle and loads one picture from it. The short form turns a missing
 * file into an answer of nullptr, while the long form calls noFile for a missing bundle or file
 * and leaves `answer` uncalled.
 */
#include "packaged_picture.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/device/place.hpp"

void loadPackagedPicture(const std::string& path, const Callback<void(Ref<Texture>)>& answer) {
    loadPackagedPicture(path, answer, [answer] { answer(nullptr); });
}
void loadPackagedPicture(const std::string& path, const Callback<void(Ref<Texture>)>& answer,
                         const Callback<void()>& noFile) {
    const Place installation = Place::installation();
    installation.openBundleLater(installation.path(), [=](const Ref<Bundle>& packaged) {
        if (!packaged || !packaged->has(path)) return noFile();
        packaged->loadLater(path, [answer](const Ref<Object>& picture) { answer(picture.as<Texture>()); });
    });
}
