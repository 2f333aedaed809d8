#include "packaged_picture.hpp"
#include "engine/assets/bundle.hpp"
#include "engine/device/device.hpp"

void loadPackagedPicture(const std::string& path, const Callback<void(Ref<Texture>)>& answer) {
    Bundle::openLater(theDevice().packagedFolder, [=](const Ref<Bundle>& packaged) {
        if (!packaged || !packaged->has(path)) return answer(nullptr);
        packaged->loadLater(path, [answer](const Ref<Object>& picture) { answer(picture.as<Texture>()); });
    });
}
