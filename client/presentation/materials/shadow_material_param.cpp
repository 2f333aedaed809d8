/*
 * Gives one renderer its own shadow shape and opacity in place of the material's. Use() runs
 * whenever the component is enabled, and resetShadowAlpha() of the figure calls it again. It
 * writes into the block that the figure uses, so that tints and shadow reach the renderer
 * together.
 */
#include "shadow_material_param.hpp"
#include "client/presentation/materials/character_sm_ctrl_base.hpp"
#include "client/presentation/string_array_extend.hpp"
#include "engine/scene/scene_object.hpp"

using Ids = StringArrayExtend;

DESCRIBE(VyShadowMaterialParam) { READONLY(matPropertyBlock, matPropertyBlock); }

void VyShadowMaterialParam::Use() {
    HOT(Use);
    // With isUse off there is no renderer here, and nothing is written.
    const auto renderer = isUse ? object()->get<Renderer>() : nullptr;
    const auto block = matPropertyBlock();
    if (!renderer || !block) return;
    // Takes in what the renderer has now, so that sending the block back changes only the shadow.
    renderer->getProperties(block);
    block->setNumber(Ids::shadowScaleX, shadowScaleX);
    block->setNumber(Ids::shadowScaleY, shadowScaleY);
    block->setNumber(Ids::shadowOffsetX, shadowOffsetX);
    block->setNumber(Ids::shadowOffsetY, shadowOffsetY);
    block->setNumber(Ids::shadowSkewX, shadowSkewX);
    block->setNumber(Ids::shadowSkewY, shadowSkewY);
    block->setNumber(Ids::shadowAlpha, shadowAlpha);
    renderer->setProperties(block);
}
/// The figure's own block, if there is one: a second one would replace the figure's properties.
Ref<PropertyBlock> VyShadowMaterialParam::matPropertyBlock() {
    HOT(matPropertyBlock);
    // Looked up once and then kept, even if the object later gets another parent.
    if (block_) return block_;
    const auto figure = object()->getComponentInParent(VyCharacterSMCtrlBase::classInfo().ref());
    if (figure) block_ = figure.as<VyCharacterSMCtrlBase>()->matPropertyBlock();
    if (!block_) block_ = make<PropertyBlock>();
    return block_;
}
void VyShadowMaterialParam::enabled() {
    HOT(enabled);
    Use();
}
