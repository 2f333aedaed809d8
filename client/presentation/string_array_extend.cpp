/*
 * Supplies one shared 1 by 1 texture and a search in a list that may be absent. DESCRIBE also
 * lists the property numbers, which the header sets up.
 */
#include "string_array_extend.hpp"

DESCRIBE(StringArrayExtend) {
    READONLY(NullTexure, NullTexure);
    STATICS(HitColorID, GrayColorID, PoisonColorID, BurnColorID, AlphaID, FlipXID, FlipYID, BShowToggleID,
            GShowToggleID, RShowToggleID, ScaleTexBXID, ScaleTexBYID, ScaleTexGXID, ScaleTexGYID, ScaleTexRXID,
            ScaleTexRYID, PosOffsetTexBXID, PosOffsetTexBYID, PosOffsetTexGXID, PosOffsetTexGYID, PosOffsetTexRXID,
            PosOffsetTexRYID, UvRectTexBID, UvRectTexGID, UvRectTexRID, TexBID, TexGID, TexRID, shadowScaleX,
            shadowScaleY, shadowOffsetX, shadowOffsetY, shadowSkewX, shadowSkewY, shadowAlpha);
}

Ref<Texture> StringArrayExtend::NullTexure() {
    HOT_STATIC(NullTexure);
    // Made in the first call and never destroyed, so it stays valid while other statics are torn
    // down at exit. All callers get the same texture: a change to it shows everywhere.
    static const auto& black = *new Ref<Texture>([] {
        const auto texture = make<Texture>();
        texture->setPicture(Picture::empty(1, 1));
        return texture;
    }());
    return black;
}
bool StringArrayExtend::Contains(const std::optional<List<std::string>>& array, const std::string& item) {
    HOT_STATIC(Contains, array, item);
    // An absent list contains nothing, just like an empty one.
    return array && array->indexOf(item) >= 0;
}
