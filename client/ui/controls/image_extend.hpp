// Puts sprites from bundles on images. An image that is gone by then is left alone.
#pragma once
#include "client/content/bundles/load_options.hpp"
#include "engine/ui/image.hpp"

class GetSpriteFormAtlas : public Object {
    CLASS(GetSpriteFormAtlas, Object);

public:
    /// Answers always; nothing when there is no such sprite.
    static void GetSprite(const std::string& abName, const std::string& atlasName, const std::string& spriteName,
                          const Callback<void(Ref<Sprite>)>& callBack, LoadOptions options);
    static void RemoveAtlas(const std::string& abName, const std::string& atlasName);
    static void RemoveAllAtlas();
};

class ImageExtend : public Object {
    CLASS(ImageExtend, Object);

public:
    /// A missing sprite shows the placeholder and answers false.
    static void SetRes(const Ref<Image>& image, const std::string& abName, const std::string& atlasName,
                       const std::string& spriteName, bool setNativeSize, bool setNativePivot,
                       const Callback<void(bool)>& onLoadFinish, LoadOptions options);
    static void SetSpriteNULL(const Ref<Image>& image);
    /// A sprite or whole picture of its own.
    static void SetResSingle(const Ref<Image>& image, const std::string& abName, const std::string& assetName);
    static void SetResSingleAsyn(const Ref<Image>& image, const std::string& abName, const std::string& assetName,
                                 const Callback<void()>& callBack);
    static void SetAlpha(const Ref<Graphic>& graphic, float alpha);
};

class GraphicGray : public Object {
    CLASS(GraphicGray, Object);

public:
    static void SetGray(const Ref<Graphic>& graphic, bool gray);
};
