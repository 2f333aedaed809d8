// Shows a model in a dialog: each dialog has a camera far above the world, and its models stand before that.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include <map>
#include "engine/render/camera.hpp"
#include "engine/scene/schedule.hpp"

class AddRenderTexture : public Component {
    CLASS(AddRenderTexture, Component);

public:
    using CallbackAction = Callback<void(std::string, bool)>;  // the dialog's name, isLoop

    /// What the dialog's camera sees; its size is that of the first call.
    Ref<Texture> initRenderTexture(const std::string& dialogName, int width, int height);
    Ref<Camera> initCamera(const std::string& dialogName, int width, int height);
    Ref<Texture> CreateRenderTexture(int width, int height);
    void initModelObj(const std::string& dialogName, const List<std::string>& modelPathList);
    /// The first model, as soon as there is one.
    void showModelObj(const std::string& dialogName, bool isLoop);
    void closeModelObj(const std::string& dialogName);
    void StartCou(float time, const CallbackAction& callback, const std::string& dialogName, bool isLoop);

    using Models = List<Ref<SceneObject>>;
    using Cameras = Dict<std::string, Ref<Camera>>;
    using AllModels = Dict<std::string, Models>;
    FIELD(Cameras, cameraDic);
    FIELD(AllModels, ModelObjDic);

private:
    std::map<std::string, int> loading_;  // models on their way, by dialog
};
