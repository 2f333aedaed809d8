/*
 * Gives screens a handle on a picture: its sprite, size, pivot, alpha, grayness and how full it is
 * as a bar. A sprite is either set directly or named and left to ImageExtend to load. A bar is
 * filled by the Image's own fill or by resizing its rectangle against sizeDelta, so Init() must
 * have noted the full size before setFillAmount() shrinks anything. The clickable variant adds a
 * listener and a disabled state, and the raw one shows a Texture in place of a Sprite.
 */
#include "ugui_image.hpp"
#include "client/foundation/scene_object_extend.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/controls/image_extend.hpp"

DESCRIBE(VyUGUIImage) {
    OVERLOAD(Init);
    // The two SetSprite methods share a name, so each is listed with its parameter types to tell
    // them apart.
    OVERLOAD(SetSprite, const Ref<Sprite>&);
    OVERLOAD(SetSprite, const std::string&, const std::string&, const std::string&, bool, bool, const OnLoadFinish&,
             LoadOptions);
    PROPERTY(image, image, setImage);
    READONLY(ctrlType, ctrlType);
    PROPERTY(FillAmount, FillAmount, setFillAmount);
    PROPERTY(Pivot, Pivot, setPivot);
    READONLY(Width, Width);
    READONLY(Height, Height);
    READONLY(TransWidth, TransWidth);
    READONLY(TransHeight, TransHeight);
}
DESCRIBE(VyUGUIImageExtend) {}
DESCRIBE(VyUGUIRawImage) {
    PROPERTY(rawImage, rawImage, setRawImage);
    READONLY(ctrlType, ctrlType);
    PROPERTY(texture, texture, setTexture);
}

// ---- VyUGUIImage ----

Ref<Image> VyUGUIImage::image() {
    HOT(image);
    return beside(image_);
}
void VyUGUIImage::setImage(const Ref<Image>& image) {
    HOT(setImage, image);
    image_ = image;
}
VyUGUI::VyUGUICtrlType VyUGUIImage::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::IMAGE;
}
// Where isInit() already holds, the size is measured afresh, so the bar should be full at that
// moment: one of 200 that is shrunk to 50 would take 50 as its whole.
void VyUGUIImage::Init() {
    HOT_OVERLOAD(Init);
    // A copy keeps the full size that its original had at first: the original's bar may be half empty now.
    if (isInit() || sizeDelta == Vector2()) sizeDelta = image()->rect()->size();
    VyUGUICtrlBase::Init();
}
void VyUGUIImage::SetSprite(const Ref<Sprite>& sp) {
    HOT_OVERLOAD(SetSprite, sp);
    // The count moves on so that a load begun earlier can be told from this newer choice.
    // Otherwise its picture could arrive late and replace sp.
    ++image()->requests;
    image()->sprite = sp;
}
void VyUGUIImage::SetSprite(const std::string& bundleName, const std::string& atlasName, const std::string& spriteName,
                            bool setNativeSize, bool setNativePivot, const OnLoadFinish& onLoadFinish,
                            LoadOptions options) {
    HOT_OVERLOAD(SetSprite, bundleName, atlasName, spriteName, setNativeSize, setNativePivot, onLoadFinish, options);
    ImageExtend::SetRes(image(), bundleName, atlasName, spriteName, setNativeSize, setNativePivot, onLoadFinish,
                        options);
}
void VyUGUIImage::SetSpriteForLua(const std::string& bundleName, const std::string& atlasName,
                                  const std::string& spriteName, bool setNativeSize, bool setNativePivot) {
    HOT(SetSpriteForLua, bundleName, atlasName, spriteName, setNativeSize, setNativePivot);
    SetSprite(bundleName, atlasName, spriteName, setNativeSize, setNativePivot, {}, LoadOptions::LowPriority);
}
// The size and the pivot always come from the sprite here; SetSpriteForLua lets the caller choose,
// but has no callback.
void VyUGUIImage::SetSpriteForLuaWithCallBack(const std::string& bundleName, const std::string& atlasName,
                                              const std::string& spriteName, const OnLoadFinish& onLoadFinish) {
    HOT(SetSpriteForLuaWithCallBack, bundleName, atlasName, spriteName, onLoadFinish);
    SetSprite(bundleName, atlasName, spriteName, true, true, onLoadFinish, LoadOptions::LowPriority);
}
void VyUGUIImage::SetSingleSprite(const std::string& bundleName, const std::string& spriteName) {
    HOT(SetSingleSprite, bundleName, spriteName);
    ImageExtend::SetResSingle(image(), bundleName, spriteName);
}
void VyUGUIImage::SetSingleSpriteAsyn(const std::string& bundleName, const std::string& spriteName,
                                      const Callback<void()>& callback) {
    HOT(SetSingleSpriteAsyn, bundleName, spriteName, callback);
    ImageExtend::SetResSingleAsyn(image(), bundleName, spriteName, callback);
}
void VyUGUIImage::SetNULL() {
    HOT(SetNULL);
    ImageExtend::SetSpriteNULL(image());
}
void VyUGUIImage::SetAlpha(float a) {
    HOT(SetAlpha, a);
    image()->color.a = a;
}
void VyUGUIImage::SetGray(bool isGray) {
    HOT(SetGray, isGray);
    GraphicGray::SetGray(image(), isGray);
}
// The component's own picture is done separately, since image() need not be among the children.
// Only Images turn gray: labels and raw pictures keep their colors.
void VyUGUIImage::SetGrayWithAll(bool isGray) {
    HOT(SetGrayWithAll, isGray);
    SetGray(isGray);
    for (const Ref<Image>& each : object()->getInChildren<Image>(false)) GraphicGray::SetGray(each, isGray);
}
void VyUGUIImage::SetNativePivot() {
    HOT(SetNativePivot);
    const Ref<Sprite> sprite = image()->sprite;
    if (!sprite) return logError("设置尺寸失败。  " + image()->object()->name);
    // The sprite's pivot is in pixels and the rectangle's is a fraction of its size. A sprite of
    // 200 by 100 with its pivot at (50, 100) gives (0.25, 1).
    setPivot({sprite->pivot.x / sprite->width, sprite->pivot.y / sprite->height});
}
float VyUGUIImage::FillAmount() {
    HOT(FillAmount);
    if (image()->type == ImageType::Filled) return image()->fillAmount;
    // dir 0 is a bar that grows in width, any other value one that grows in height.
    const float whole = dir == 0 ? sizeDelta.x : sizeDelta.y;
    // A full size of 0 counts as empty, which avoids dividing by it. With a sizeDelta.x of 200 and
    // a width of 50 the result is 0.25.
    return whole == 0 ? 0 : (dir == 0 ? TransWidth() : TransHeight()) / whole;
}
void VyUGUIImage::setFillAmount(float amount) {
    HOT(setFillAmount, amount);
    // Values out of range are cut off: 1.4 fills the bar and -0.2 empties it.
    const float part = std::clamp(amount, 0.0f, 1.0f);
    if (image()->type == ImageType::Filled) {
        image()->fillAmount = part;
        return;
    }
    Vector2 size = image()->rect()->size();
    // The part is taken from the full size and not from the present one, so setting 0.5 twice on a
    // width of 200 gives 100 both times. The other side keeps its length.
    if (dir == 0) size.x = part * sizeDelta.x;
    else size.y = part * sizeDelta.y;
    image()->rect()->setSize(size);
}
// In the sprite's own pixels; a sprite must be set.
Vector2 VyUGUIImage::Pivot() {
    HOT(Pivot);
    return image()->sprite->pivot;
}
// Takes fractions of the rectangle, as SetNativePivot() works them out.
void VyUGUIImage::setPivot(Vector2 pivot) {
    HOT(setPivot, pivot);
    RectTrans()->pivot = pivot;
}
// The sprite's own width, however large it is drawn, so a sprite must be set. TransWidth() gives
// the width on the screen's layout and needs none.
float VyUGUIImage::Width() {
    HOT(Width);
    return image()->sprite->width;
}
float VyUGUIImage::Height() {
    HOT(Height);
    return image()->sprite->height;
}
float VyUGUIImage::TransWidth() {
    HOT(TransWidth);
    return image()->rect()->size().x;
}
float VyUGUIImage::TransHeight() {
    HOT(TransHeight);
    return image()->rect()->size().y;
}
void VyUGUIImage::destroyed() {
    HOT(destroyed);
    // Lets go of the sprite only; the Image itself stays.
    if (image_) image_->sprite = nullptr;
}

// ---- VyUGUIImageExtend ----

void VyUGUIImageExtend::AddOnClickListener(const OnClick& click) {
    HOT(AddOnClickListener, click);
    onClick = click;
}
// Here true means disabled. The children's Images turn gray as well, while the listener is kept
// for when the picture is enabled again.
void VyUGUIImageExtend::Disable(bool disable) {
    HOT(Disable, disable);
    _disable = disable;
    SetGrayWithAll(disable);
}
void VyUGUIImageExtend::DestroyAllChilds(bool destroyImmediate) {
    HOT(DestroyAllChilds, destroyImmediate);
    MethodExtensionForSceneObject::DestroyAllChilds(object(), destroyImmediate);
}
void VyUGUIImageExtend::OnPointerClick(const Ref<PointerEvent>& eventData) {
    HOT(OnPointerClick, eventData);
    // handles() still claims clicks while the picture is disabled, and they are dropped here.
    if (onClick && !_disable) onClick(eventData);
}
// Without a listener the picture does not ask for clicks at all.
bool VyUGUIImageExtend::handles(UiEvent kind) const { return kind == UiEvent::PointerClick && onClick; }
void VyUGUIImageExtend::handle(UiEvent kind, const Ref<PointerEvent>& event) {
    if (kind == UiEvent::PointerClick) OnPointerClick(event);
}

// ---- VyUGUIRawImage ----

Ref<RawImage> VyUGUIRawImage::rawImage() {
    HOT(rawImage);
    return beside(rawImage_);
}
void VyUGUIRawImage::setRawImage(const Ref<RawImage>& image) {
    HOT(setRawImage, image);
    rawImage_ = image;
}
VyUGUI::VyUGUICtrlType VyUGUIRawImage::ctrlType() const {
    HOT(ctrlType);
    return VyUGUI::VyUGUICtrlType::RAWIMAGE;
}
Ref<Texture> VyUGUIRawImage::texture() {
    HOT(texture);
    return rawImage()->picture;
}
void VyUGUIRawImage::setTexture(const Ref<Texture>& texture) {
    HOT(setTexture, texture);
    rawImage()->picture = texture;
}
void VyUGUIRawImage::destroyed() {
    HOT(destroyed);
    // Drops this reference to the texture and does not destroy the texture itself, which others
    // may be showing.
    if (rawImage_) rawImage_->picture = nullptr;
}
