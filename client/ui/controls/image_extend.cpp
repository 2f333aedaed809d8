/*
 * Loads sprites through ResourceLoader and puts them on images when the answer arrives. Since that
 * may be later, each loading method for images keeps its target in a Waiting, which holds it
 * weakly and remembers the number of its request. The answer changes the image only while that
 * number is still the newest. SetRes takes its sprite out of an atlas through GetSprite and falls
 * back to SetSpriteNULL, while the two single methods load an asset of its own. Alpha and grey are
 * set at once.
 */
#include "image_extend.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/presentation/sprite_atlas.hpp"
#include "client/ui/base/ugui_tools.hpp"

DESCRIBE(GetSpriteFormAtlas) {}
DESCRIBE(ImageExtend) {}
DESCRIBE(GraphicGray) {}

// ---- GetSpriteFormAtlas ----

void GetSpriteFormAtlas::GetSprite(const std::string& abName, const std::string& atlasName,
                                   const std::string& spriteName, const Callback<void(Ref<Sprite>)>& callBack,
                                   LoadOptions options) {
    HOT_STATIC(GetSprite, abName, atlasName, spriteName, callBack, options);
    const int others = ~static_cast<int>(LoadOptions::Sprites);
    // The caller's Sprites flag is swapped for AllSprites, because the answer looks the sprite up
    // by name in the loaded set. Other flags, such as a priority, pass through unchanged.
    const auto wanted = static_cast<LoadOptions>(static_cast<int>(options) & others) | LoadOptions::AllSprites;
    // Callback and name are copied, as the caller's references may no longer be valid when the
    // answer comes.
    const auto answer = [callBack, spriteName](const Ref<LoadedRes>& res, const Value&) {
        if (callBack) callBack(res && res->sprites ? res->sprites->GetSprite(spriteName) : nullptr);
    };
    ResourceLoader::Get()->LoadResource(abName, atlasName, answer, wanted);
}
void GetSpriteFormAtlas::RemoveAtlas(const std::string& abName, const std::string& atlasName) {
    HOT_STATIC(RemoveAtlas, abName, atlasName);
}
void GetSpriteFormAtlas::RemoveAllAtlas() { HOT_STATIC(RemoveAllAtlas); }

// ---- ImageExtend ----

/// Nothing when it isn't a picture.
static Ref<Sprite> wholeSprite(const Ref<LoadedRes>& res) {
    const auto picture = res ? res->obj.as<Texture>() : nullptr;
    return picture ? Sprite::whole(picture) : nullptr;
}
namespace {
/// An image that waits for its sprite. Another one may have been asked for since, as when a list's row is used again.
class Waiting {
public:
    // Making one already outdates the earlier requests of this image. Two calls on a fresh image
    // get the numbers 1 and 2; if the answer to 1 comes late, the image stands at 2 and that
    // answer is dropped. A null image gets 0 and never yields a target.
    explicit Waiting(const Ref<Image>& image) : image_(image), request_(image ? ++image->requests : 0) {}
    // Tells only whether the image still exists, not whether this request is still the newest.
    bool isThere() const { return bool(image_); }
    /// Nothing when it is gone or waits for something else.
    Ref<Image> image() const {
        const Ref<Image> on = image_.get();
        return on && on->requests == request_ ? on : nullptr;
    }
    void showNamed(const Ref<Sprite>& sprite, const std::string& name) const {
        // Without a sprite the image keeps what it shows at that moment.
        if (!sprite) return;
        sprite->name = name;
        if (const Ref<Image> on = image()) on->sprite = sprite;
    }

private:
    Weak<Image> image_;
    unsigned request_;
};
}  // namespace

void ImageExtend::SetRes(const Ref<Image>& image, const std::string& abName, const std::string& atlasName,
                         const std::string& spriteName, bool setNativeSize, bool setNativePivot,
                         const Callback<void(bool)>& onLoadFinish, LoadOptions options) {
    HOT_STATIC(SetRes, image, abName, atlasName, spriteName, setNativeSize, setNativePivot, onLoadFinish, options);
    if (!image) return;
    // The Waiting is made before the load starts, so the request is already counted even if the
    // answer comes at once.
    const auto show = [=, waiting = Waiting(image)](const Ref<Sprite>& sprite) {
        // Null when the image is gone or a newer request has taken over; the placeholder call
        // below then does nothing.
        const Ref<Image> on = waiting.image();
        if (on && sprite) {
            on->sprite = sprite;
            if (setNativeSize) on->setNativeSize();
            // The sprite's pivot is divided by its size to get a share of the rectangle: 32 in a
            // width of 64 becomes 0.5.
            if (setNativePivot) on->rect()->pivot = {sprite->pivot.x / sprite->width, sprite->pivot.y / sprite->height};
        } else SetSpriteNULL(on);
        // True means that the sprite was found and the image still exists. It may be true although
        // a newer request kept this sprite from being shown.
        if (onLoadFinish) onLoadFinish(waiting.isThere() && sprite);
    };
    GetSpriteFormAtlas::GetSprite(abName, atlasName, spriteName, show, options);
}
void ImageExtend::SetSpriteNULL(const Ref<Image>& image) {
    HOT_STATIC(SetSpriteNULL, image);
    if (!image) return;
    // The placeholder counts as a request, too, so a sprite still on its way from an earlier call
    // no longer lands on the image.
    const auto show = [waiting = Waiting(image)](const Ref<LoadedRes>& res, const Value&) {
        const Ref<Image> on = waiting.image();
        if (on && res && res->sprites) on->sprite = res->sprites->GetSprite("nosprite");
    };
    ResourceLoader::Get()->LoadResource("resourcesab/sprite/someComImg.package", "nosprite", show,
                                        LoadOptions::Sprites);
}
void ImageExtend::SetResSingle(const Ref<Image>& image, const std::string& abName, const std::string& assetName) {
    HOT_STATIC(SetResSingle, image, abName, assetName);
    if (!image) return;
    // Emptied at once so that the old picture, say of a reused list row, doesn't stay while the
    // new one loads.
    image->sprite = nullptr;
    const auto show = [assetName, waiting = Waiting(image)](const Ref<LoadedRes>& res, const Value&) {
        if (!res) return;
        // A ready sprite is preferred; otherwise a whole picture is turned into one.
        const auto sprite = res->obj.as<Sprite>();
        waiting.showNamed(sprite ? sprite : wholeSprite(res), assetName);
    };
    ResourceLoader::Get()->LoadResource(abName, assetName, show, LoadOptions::HightPriority);
}
void ImageExtend::SetResSingleAsyn(const Ref<Image>& image, const std::string& abName, const std::string& assetName,
                                   const Callback<void()>& callBack) {
    HOT_STATIC(SetResSingleAsyn, image, abName, assetName, callBack);
    // Unlike SetResSingle, a null image doesn't end the call: the asset is still loaded and the
    // callback still runs.
    if (image) image->sprite = nullptr;
    const auto show = [assetName, callBack, waiting = Waiting(image)](const Ref<LoadedRes>& res, const Value&) {
        waiting.showNamed(wholeSprite(res), assetName);
        // Runs even when nothing was loaded or the image has moved on, so it says that the request
        // is over, not that it succeeded.
        if (callBack) callBack();
    };
    ResourceLoader::Get()->LoadResource(abName, assetName, show, LoadOptions::LowPriority);
}
void ImageExtend::SetAlpha(const Ref<Graphic>& graphic, float alpha) {
    HOT_STATIC(SetAlpha, graphic, alpha);
    if (graphic) graphic->color.a = alpha;
}

// ---- GraphicGray ----

void GraphicGray::SetGray(const Ref<Graphic>& graphic, bool gray) {
    HOT_STATIC(SetGray, graphic, gray);
    // Turning grey off sets no material at all, so a special material that the graphic had before
    // isn't brought back.
    if (graphic) graphic->material = gray ? VyUGUITools::Instance()->grayMa : nullptr;
}
