// The pictures of an animation, for one of your own.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "engine/render/sprite.hpp"

class VyActorAnimationAtlas : public Object {
    CLASS(VyActorAnimationAtlas, Object);

public:
    void construct(const List<std::string>& atlases, const List<std::string>& sprites, bool isMirrored);
    int Length() const;
    Ref<Sprite> GetSpRes(int i) const;  // none until it has come
    void OnLoadRes();
    void OnDispose();

    FIELD(List<std::string>, atlasName);  // bundles, each with a picture of the same name
    FIELD(List<std::string>, spName);     // in playing order
    FIELD(List<Ref<Sprite>>, sp);
    FIELD(bool, flipX);
};
