// The base of settings that come with the content.
#pragma once
#include "client/content/pools/scriptable_asset_manager.hpp"

/// Settings whose values come from an asset; the class's own defaults until that is loaded. Scripts know the accessor
/// by two names: READONLY(_Instance, _Instance); READONLY(Instance, _Instance);
template<class T> class VySingleScritableObject : public Object {
public:
    static Ref<T> _Instance() {
        HOT_(nullptr, &VySingleScritableObject::_Instance);
        if (_instanceObject) return _instanceObject;
        if (_instanceScript) return _instanceScript;
        _instanceObject =
            VyScriptableAssetManager::Instance()->GetScriptableObject(T::classInfo().name).template as<T>();
        if (_instanceObject) return _instanceObject;
        _instanceScript = make<T>();
        logError(
            "<color=#ff0000>你在资源热更之前调用了序列化类，你取到的字段将来自于类，而非序列化的文件。请注意！！！</color>");
        return _instanceScript;
    }

protected:
    static inline Ref<T> _instanceObject;
    static inline Ref<T> _instanceScript;
};
