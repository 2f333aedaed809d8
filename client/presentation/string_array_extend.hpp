// The properties that characters are drawn with, as the numbers that stand for them.
#pragma once
#include "engine/render/property_block.hpp"

// Holds no state for each object: everything here is static. The numbers are looked up once, while
// the program's statics are initialised, so drawing code can use them without repeating the lookup
// by text.
class StringArrayExtend : public Object {
    CLASS(StringArrayExtend, Object);

public:
    /// What fills a layer that shows nothing: black, and not opaque at all.
    static Ref<Texture> NullTexure();
    // Takes an optional list, so callers needn't test for an absent one first.
    static bool Contains(const std::optional<List<std::string>>& array, const std::string& item);

    // The quoted text is what is looked up, not the member's name; the two can be renamed
    // independently. The numbers aren't const, so an assignment to one would change it for all
    // users. Initialisers of statics in other source files can't rely on them being set yet.
    static inline int HitColorID = propertyId("_HitColorToggle");
    static inline int GrayColorID = propertyId("_GrayColorToggle");
    static inline int PoisonColorID = propertyId("_PoisonColorToggle");
    static inline int BurnColorID = propertyId("_BurnColorToggle");
    static inline int AlphaID = propertyId("_Alpha");
    static inline int FlipXID = propertyId("_FlipXToggle");
    static inline int FlipYID = propertyId("_FlipYToggle");
    // From here on B, G and R each have their own set: a toggle, a scale, an offset, a rectangle
    // and a texture. Whoever adds a value for one of them needs it for the other two as well.
    static inline int BShowToggleID = propertyId("_BShowToggle");
    static inline int GShowToggleID = propertyId("_GShowToggle");
    static inline int RShowToggleID = propertyId("_RShowToggle");
    // Scale and offset have separate numbers for X and Y, while the rectangle further down is a
    // single property for each of B, G and R.
    static inline int ScaleTexBXID = propertyId("_ScaleTexBX");
    static inline int ScaleTexBYID = propertyId("_ScaleTexBY");
    static inline int ScaleTexGXID = propertyId("_ScaleTexGX");
    static inline int ScaleTexGYID = propertyId("_ScaleTexGY");
    static inline int ScaleTexRXID = propertyId("_ScaleTexRX");
    static inline int ScaleTexRYID = propertyId("_ScaleTexRY");
    static inline int PosOffsetTexBXID = propertyId("_PosOffsetTexBX");
    static inline int PosOffsetTexBYID = propertyId("_PosOffsetTexBY");
    static inline int PosOffsetTexGXID = propertyId("_PosOffsetTexGX");
    static inline int PosOffsetTexGYID = propertyId("_PosOffsetTexGY");
    static inline int PosOffsetTexRXID = propertyId("_PosOffsetTexRX");
    static inline int PosOffsetTexRYID = propertyId("_PosOffsetTexRY");
    static inline int UvRectTexBID = propertyId("_UvRectTexB");
    static inline int UvRectTexGID = propertyId("_UvRectTexG");
    static inline int UvRectTexRID = propertyId("_UvRectTexR");
    static inline int TexBID = propertyId("_TexB");
    static inline int TexGID = propertyId("_TexG");
    static inline int TexRID = propertyId("_TexR");
    static inline int shadowScaleX = propertyId("_ShadowScaleX");
    static inline int shadowScaleY = propertyId("_ShadowScaleY");
    // The texts of the offsets and skews have no "Shadow" in them, unlike those of the scales and
    // of the alpha.
    static inline int shadowOffsetX = propertyId("_OffsetX");
    static inline int shadowOffsetY = propertyId("_OffsetY");
    static inline int shadowSkewX = propertyId("_SkewX");
    static inline int shadowSkewY = propertyId("_SkewY");
    static inline int shadowAlpha = propertyId("_ShadowAlpha");
};
