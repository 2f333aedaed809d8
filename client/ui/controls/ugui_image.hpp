// Pictures as dialogs know them.
#pragma once
#include "client/content/bundles/load_options.hpp"
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "engine/ui/events.hpp"
#include "engine/ui/image.hpp"

class VyUGUIImage : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIImage, VyUGUI::VyUGUICtrlBase);

public:
    using OnLoadFinish = Callback<void(bool)>;
    Ref<Image> image();
    void setImage(const Ref<Image>& image);
    FIELD(int, dir);  // the side that shows how full it is: 0 the width, else the height

    VyUGUI::VyUGUICtrlType ctrlType() const override;
    using VyUGUICtrlBase::Init;
    void Init() override;

    void SetSprite(const Ref<Sprite>& sp);
    void SetSprite(const std::string& bundleName, const std::string& atlasName, const std::string& spriteName,
                   bool setNativeSize, bool setNativePivot, const OnLoadFinish& onLoadFinish, LoadOptions options);
    void SetSpriteForLua(const std::string& bundleName, const std::string& atlasName, const std::string& spriteName,
                         bool setNativeSize, bool setNativePivot);
    void SetSpriteForLuaWithCallBack(const std::string& bundleName, const std::string& atlasName,
                                     const std::string& spriteName, const OnLoadFinish& onLoadFinish);
    void SetSingleSprite(const std::string& bundleName, const std::string& spriteName);
    void SetSingleSpriteAsyn(const std::string& bundleName, const std::string& spriteName,
                             const Callback<void()>& callback);
    void SetNULL();
    void SetAlpha(float a);
    void SetGray(bool isGray);
    void SetGrayWithAll(bool isGray);
    void SetNativePivot();

    /// How much of it is filled, or how large it is compared with its first size.
    float FillAmount();
    void setFillAmount(float amount);
    Vector2 Pivot();
    void setPivot(Vector2 pivot);
    float Width();
    float Height();
    float TransWidth();
    float TransHeight();

    /// Lets go of the sprite, so that its bundle may be unloaded even if somebody still holds the image.
    void destroyed() override;

private:
    FIELD(Ref<Image>, image_);
    FIELD(Vector2, sizeDelta);
};

/// An image that can be clicked.
class VyUGUIImageExtend : public VyUGUIImage, public EventHandler {
    CLASS(VyUGUIImageExtend, VyUGUIImage);

public:
    using OnClick = Callback<void(Ref<PointerEvent>)>;
    FIELD(OnClick, onClick);
    FIELD(bool, _disable);

    void AddOnClickListener(const OnClick& click);
    void Disable(bool disable);
    void DestroyAllChilds(bool destroyImmediate);
    void OnPointerClick(const Ref<PointerEvent>& eventData);

    bool handles(UiEvent kind) const override;
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
};

class VyUGUIRawImage : public VyUGUI::VyUGUICtrlBase {
    CLASS(VyUGUIRawImage, VyUGUI::VyUGUICtrlBase);

public:
    Ref<RawImage> rawImage();
    void setRawImage(const Ref<RawImage>& image);
    VyUGUI::VyUGUICtrlType ctrlType() const override;
    Ref<Texture> texture();
    void setTexture(const Ref<Texture>& texture);
    void destroyed() override;

private:
    FIELD(Ref<RawImage>, rawImage_);
};
