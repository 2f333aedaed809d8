#include "image_extend.hpp"
#include "client/ui/base/ugui_tools.hpp"

DESCRIBE(GetSpriteFormAtlas) { METHODS(GetSprite, RemoveAtlas, RemoveAllAtlas); }
DESCRIBE(ImageExtend) { METHODS(SetRes, SetSpriteNULL, SetResSingle, SetResSingleAsyn, SetAlpha); }
DESCRIBE(GraphicGray) { METHODS(SetGray); }

// ---- GetSpriteFormAtlas ----

void GetSpriteFormAtlas::GetSprite(const std::string& abName, const std::string& atlasName,
                                   const std::string& spriteName, const Callback<void(Ref<Sprite>)>& callBack,
                                   LoadOptions options) {
    HOT_STATIC(GetSprite, abName, atlasName, spriteName, callBack, options);
    logOnce("GetSpriteFormAtlas::GetSprite isn't built yet");
}
void GetSpriteFormAtlas::RemoveAtlas(const std::string& abName, const std::string& atlasName) {
    HOT_STATIC(RemoveAtlas, abName, atlasName);
}
void GetSpriteFormAtlas::RemoveAllAtlas() { HOT_STATIC(RemoveAllAtlas); }

// ---- ImageExtend ----

void ImageExtend::SetRes(const Ref<Image>& image, const std::string& abName, const std::string& atlasName,
                         const std::string& spriteName, bool setNativeSize, bool setNativePivot,
                         const Callback<void(bool)>& onLoadFinish, LoadOptions options) {
    HOT_STATIC(SetRes, image, abName, atlasName, spriteName, setNativeSize, setNativePivot, onLoadFinish, options);
    logOnce("ImageExtend::SetRes isn't built yet");
}
void ImageExtend::SetSpriteNULL(const Ref<Image>& image) {
    HOT_STATIC(SetSpriteNULL, image);
    logOnce("ImageExtend::SetSpriteNULL isn't built yet");
}
void ImageExtend::SetResSingle(const Ref<Image>& image, const std::string& abName, const std::string& assetName) {
    HOT_STATIC(SetResSingle, image, abName, assetName);
    logOnce("ImageExtend::SetResSingle isn't built yet");
}
void ImageExtend::SetResSingleAsyn(const Ref<Image>& image, const std::string& abName, const std::string& assetName,
                                   const Callback<void()>& callBack) {
    HOT_STATIC(SetResSingleAsyn, image, abName, assetName, callBack);
    logOnce("ImageExtend::SetResSingleAsyn isn't built yet");
}
void ImageExtend::SetAlpha(const Ref<Graphic>& graphic, float alpha) {
    HOT_STATIC(SetAlpha, graphic, alpha);
    graphic->color.a = alpha;
}

// ---- GraphicGray ----

void GraphicGray::SetGray(const Ref<Graphic>& graphic, bool gray) {
    HOT_STATIC(SetGray, graphic, gray);
    graphic->material = gray ? VyUGUITools::Instance()->grayMa : nullptr;
}
