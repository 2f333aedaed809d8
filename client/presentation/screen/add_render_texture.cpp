/*
 * Draws models into a texture that a dialog can show. initRenderTexture has to come first, because
 * it makes the dialog's camera, which the methods for models look up by the dialog's name.
 * initModelObj then loads the models and keeps them hidden, showModelObj turns one on, waiting for
 * it if need be, and closeModelObj hides camera and models again.
 */
#include "add_render_texture.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "engine/render/render_target.hpp"

DESCRIBE(AddRenderTexture) {}

Ref<Texture> AddRenderTexture::initRenderTexture(const std::string& dialogName, int width, int height) {
    HOT(initRenderTexture, dialogName, width, height);
    Ref<Camera> camera = cameraDic.get(dialogName);
    if (!camera) cameraDic.set(dialogName, camera = initCamera(dialogName, width, height));
    return camera->target;
}
Ref<Camera> AddRenderTexture::initCamera(const std::string& dialogName, int width, int height) {
    HOT(initCamera, dialogName, width, height);
    const auto texture = CreateRenderTexture(width, height);  // first: a size that is refused leaves no camera
    const auto made = make<SceneObject>(dialogName + "camera"), child = make<SceneObject>("childObj");
    // The new camera isn't in cameraDic yet, so the first stands at x = 0, the second at 200, the
    // third at 400, and their models stay out of each other's pictures.
    made->transform()->setPosition(Vector3(200 * static_cast<float>(cameraDic.size()), 7000));
    // initModelObj finds this object as child 0 of the camera, so it has to stay the first child.
    child->transform()->setParent(made->transform(), false);
    child->transform()->localPosition = {0, -0.38f, 5};
    const auto camera = made->add<Camera>();
    camera->perspective = true;
    camera->fieldOfView = 13;
    // Only bit 10 is set, so the camera draws that one layer and a model on another layer doesn't
    // appear.
    camera->cullingMask = 1 << 10;
    camera->farPlane = 50;
    camera->depth = -111;
    camera->background = Color(0, 0, 0, 0);
    camera->target = texture;
    camera->render();
    return camera;
}
Ref<Texture> AddRenderTexture::CreateRenderTexture(int width, int height) {
    HOT(CreateRenderTexture, width, height);
    const auto texture = make<Texture>();
    clearForDrawing(*texture, width, height);
    return texture;
}

void AddRenderTexture::initModelObj(const std::string& dialogName, const List<std::string>& modelPathList) {
    HOT(initModelObj, dialogName, modelPathList);
    if (modelPathList.empty() || !ModelObjDic.get(dialogName).empty()) return;
    // The callbacks add to their captured copy while showModelObj reads the one in ModelObjDic, so
    // both have to stand for the same list.
    const Models models;
    ModelObjDic.set(dialogName, models);
    const auto place = cameraDic[dialogName]->transform()->child(0);
    // Counts all the models before the first request; a load that ends at once then can't bring
    // the count to 0 while others are still to come.
    loading_[dialogName] += modelPathList.size();
    for (const std::string& path : modelPathList) {
        // "models/hero.template" gives "hero". A path without a slash is used from its start,
        // since npos + 1 is 0.
        std::string name = path.substr(path.rfind('/') + 1);
        name = name.substr(0, name.rfind(".template"));
        ResourceLoader::Get()->LoadResource(path, name,
                                            [=, this, self = Ref(this)](const Ref<LoadedRes>& loaded, const Value&) {
                                                // Counted down before the checks, so that a failed
                                                // load, too, ends the waiting in showModelObj.
                                                --loading_[dialogName];
                                                const auto tree = loaded ? loaded->obj.as<SceneObject>() : nullptr;
                                                if (!tree || !place) return;
                                                const auto model = tree->clone(place->object());
                                                model->transform()->localPosition = {};
                                                model->transform()->localRotation = {};
                                                model->setActive(false);
                                                models.add(model);
                                            });
    }
}
void AddRenderTexture::showModelObj(const std::string& dialogName, bool isLoop) {
    HOT(showModelObj, dialogName, isLoop);
    if (isLoop) return;
    cameraDic[dialogName]->object()->setActive(true);
    const Models models = ModelObjDic[dialogName];
    // The first in the list is the one that loaded first, not the first path. With none there yet
    // it tries again every half second, until a model arrives or no load is left.
    if (!models.empty()) models[0]->setActive(true);
    else if (loading_[dialogName]) StartCou(0.5f, on<&AddRenderTexture::showModelObj>(this), dialogName, false);
}
// The models are only hidden, so the dialog can show them again without loading.
void AddRenderTexture::closeModelObj(const std::string& dialogName) {
    HOT(closeModelObj, dialogName);
    cameraDic[dialogName]->object()->setActive(false);
    for (const Ref<SceneObject>& model : ModelObjDic[dialogName]) model->setActive(false);
}
/// Calls back after that time, unless the dialog is closed before.
void AddRenderTexture::StartCou(float time, const CallbackAction& callback, const std::string& dialogName,
                                bool isLoop) {
    HOT(StartCou, time, callback, dialogName, isLoop);
    // The routine is entered twice: first it asks for the wait, then it calls back and ends. It
    // belongs to the camera's object, not to this component's.
    cameraDic[dialogName]->object()->startRoutine([=, waited = false]() mutable {
        if (!waited) {
            waited = true;
            return Wait::seconds(time);
        }
        callback(dialogName, isLoop);
        return Wait::done();
    });
}
