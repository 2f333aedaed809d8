// Numbers as rows of pictures, and a few small things beside them.
#pragma once
#include "client/foundation/timer.hpp"
#include "engine/scene/scene_object.hpp"

class VyFunctionUtility : public Object {
    CLASS(VyFunctionUtility, Object);

public:
    static void SetGraphicAlpha(const Ref<SceneObject>& obj, float alpha);
    /// A picture for each character, `dist` apart; `spriteName` holds "{0}" for it.
    static void ImageExchange(const Ref<SceneObject>& gmobj, const std::string& number, const std::string& floderName,
                              const std::string& atlasName, const std::string& spriteName, float firstPos, float dist);
    /// The same, beginning with this character of the number; the pictures that are there already stay.
    static void LoadImageFace(const Ref<SceneObject>& gmobj, int index, const List<std::string>& number,
                              const std::string& floderName, const std::string& atlasName,
                              const std::string& spriteName, float firstPos, float dist);
    static Ref<Timer> GetNewTimer(int delay);
    static int GetPing();  // milliseconds, up to 999
};
