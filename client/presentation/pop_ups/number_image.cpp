/*
 * Writes a number as a row of images, one for each character. The creater looks for a display
 * below the parent and loads and clones a template when there is none; either way the display's
 * SetNumber() then requests a sprite per character. Sprites arrive later and in no promised order,
 * so each request remembers the count in shown_ and is ignored once that has moved on. Images are
 * kept and used again for the next number.
 */
#include "number_image.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/ui/controls/image_extend.hpp"
#include "client/ui/controls/ugui_image.hpp"
#include "engine/core/text.hpp"
#include "engine/ui/layout.hpp"

DESCRIBE(NumberParam) {}
DESCRIBE(VyNumberImageCtrl) {}
DESCRIBE(VyNumberImageCreater) {}

// ---- VyNumberImageCtrl ----

void VyNumberImageCtrl::started() {
    HOT(started);
    // The template serves only as a pattern for the copies and isn't shown itself.
    if (imageTemplate) imageTemplate->object()->setActive(false);
}
// Images beyond the new length aren't hidden here: after "1234", a "56" would leave the last two
// standing unless HideNumberTemplate() was called before. An empty string requests nothing, so
// onComplete isn't called.
void VyNumberImageCtrl::SetNumber(const NumberParam& numberParam, const Ref<Transform>& trm,
                                  const Callback<void()>& onComplete) {
    HOT(SetNumber, numberParam, trm, onComplete);
    numParam = numberParam;
    ++shown_;
    const auto length = static_cast<int>(numParam.strNumber.size());
    for (int i = 0; i < length; ++i)
        CreateSprite(numParam.strNumber[static_cast<std::size_t>(i)], length, i, trm, onComplete);
}
void VyNumberImageCtrl::CreateSprite(int num, int length, int index, const Ref<Transform>& trm,
                                     const Callback<void()>& onComplete) {
    HOT(CreateSprite, num, length, index, trm, onComplete);
    // The character code becomes the digit: '7' is 55 and '0' is 48, which gives 7.
    damageNumber = num - '0';
    // At most one image is added per call, so the indices have to come in ascending order, as
    // SetNumber() passes them.
    if (index >= mNumberImageList.size()) {
        const auto copy = imageTemplate->object()->clone(trm->object());
        copy->getOrAdd<VyUGUIImage>();
        // The copy stays hidden until its own sprite is there.
        copy->setActive(false);
        mNumberImageList.add(copy->get<Image>());
    }
    const auto arrived = [=, self = Weak<VyNumberImageCtrl>(this), number = shown_](const Ref<Sprite>& sprite) {
        const auto shown = self.get();
        // The display may be gone, or a newer SetNumber() or HideNumberTemplate() may have raised
        // shown_. In both cases the sprite is dropped, and onComplete isn't called for it.
        if (!shown || number != shown->shown_) return;
        if (sprite) {
            const Ref<Image> image = shown->mNumberImageList[index];
            image->sprite = sprite;
            // The sprite's pivot is divided by its size, as the rect wants a fraction: 10 in a
            // width of 40 gives 0.25.
            image->rect()->pivot = {sprite->pivot.x / sprite->width, sprite->pivot.y / sprite->height};
            shown->SetPos(image, shown->CalcPosFromNumParam(index));
            image->object()->setActive(true);
        }
        // Depends on the last character alone, and also holds when its sprite couldn't be loaded.
        // Earlier characters may still be on their way.
        if (index + 1 == length && onComplete) onComplete();
    };
    GetSpriteFormAtlas::GetSprite(numParam.atlasPath, numParam.atlasName,
                                  formatText(numParam.spriteName, {std::to_string(damageNumber)}), arrived,
                                  LoadOptions::LowPriority);
}
void VyNumberImageCtrl::SetPos(const Ref<Image>& image, Vector3 vPos) {
    HOT(SetPos, image, vPos);
    image->setNativeSize();
    image->rect()->localScale = {1, 1, 1};
    image->rect()->setAnchoredPosition(vPos.xy());
}
Vector3 VyNumberImageCtrl::CalcPosFromNumParam(int index) const {
    HOT(CalcPosFromNumParam, index);
    const Vector3 first = numParam.offsetRatio;
    // With a first x of 0 and a distance of 15, the characters stand at 0, 15 and 30.
    return {first.x + numParam.disRatio * static_cast<float>(index), first.y, first.z};
}
void VyNumberImageCtrl::HideNumberTemplate() {
    HOT(HideNumberTemplate);
    // Without this, a sprite still loading would switch its image on again after the hiding.
    ++shown_;
    for (const Ref<Image>& image : mNumberImageList) image->object()->setActive(false);
}

// ---- VyNumberImageCreater ----

NumberParam VyNumberImageCreater::SetNumberParam(const std::string& strNumber, const Ref<Transform>& parentTrm,
                                                 Vector3 offsetRatio, float disRatio, const std::string& name,
                                                 const std::string& atlasPath, const std::string& atlasName,
                                                 float scale, bool bAutoLayout) {
    // Leaves setChildNode unset; a caller that wants a node moved sets it on the result.
    HOT(SetNumberParam, strNumber, parentTrm, offsetRatio, disRatio, name, atlasPath, atlasName, scale, bAutoLayout);
    NumberParam param;
    param.strNumber = strNumber;
    param.parentTrm = parentTrm;
    param.offsetRatio = offsetRatio;
    param.disRatio = disRatio;
    param.spriteName = name;
    param.atlasPath = atlasPath;
    param.atlasName = atlasName;
    param.Scale = scale;
    param.bAutoLayout = bAutoLayout;
    return param;
}
void VyNumberImageCreater::WhetherCreateNumberTemplate(const NumberParam& numberParam,
                                                       const Callback<void()>& onFinshCallBack) {
    HOT(WhetherCreateNumberTemplate, numberParam, onFinshCallBack);
    const auto there = numberParam.parentTrm->object()->getInChildren<VyNumberImageCtrl>(false);
    // Scale, bAutoLayout and setChildNode take effect only on this way. A display found below the
    // parent keeps the scale and layout it was made with.
    if (there.empty()) return OnCreateNumberTemplate(numberParam, onFinshCallBack);
    numberCtrl = there[0];
    there[0]->SetNumber(numberParam, there[0]->transform(), onFinshCallBack);
}
void VyNumberImageCreater::OnCreateNumberTemplate(const NumberParam& numberParam,
                                                  const Callback<void()>& onFinshCallBack) {
    HOT(OnCreateNumberTemplate, numberParam, onFinshCallBack);
    // The callback keeps its own copy of numberParam, since the load can outlast the caller's.
    const auto arrived = [=, this, parent = Weak<Transform>(numberParam.parentTrm)](const Ref<LoadedRes>& res,
                                                                                    const Value&) {
        const auto tree = res ? res->obj.as<SceneObject>() : nullptr;
        // A failed load still reports completion, so a caller that waits for it goes on. If only
        // the parent is gone, nothing is reported.
        if (!tree && onFinshCallBack) onFinshCallBack();
        if (!tree || !parent) return;  // the pop-up may show something else by now
        const auto made = tree->clone(nullptr);
        const auto digits = made->get<VyNumberImageCtrl>();
        const float scale = numberParam.Scale;
        made->transform()->localScale = {scale, scale, scale};
        if (numberParam.bAutoLayout) {
            const auto line = made->getOrAdd<LineLayout>();
            line->alignment = ChildAlignment::MiddleCenter;
            line->setsWidths = true;
            made->getOrAdd<SizeFitter>()->fitsWidth = true;
        }
        if (numberParam.setChildNode) numberParam.setChildNode->setParent(made->transform(), false);
        made->transform()->setParent(parent.get(), false);
        numberCtrl = digits;
        ctrParent = made->transform();
        // Comes last, when the display is scaled and has its parent, because the digits are cloned
        // below it.
        digits->SetNumber(numberParam, made->transform(), onFinshCallBack);
    };
    ResourceLoader::Get()->LoadResource("resourcesab/templates/uitemplate/numberimagtemplate.template",
                                        "numberImagTemplate", arrived, LoadOptions::HightPriority);
}
