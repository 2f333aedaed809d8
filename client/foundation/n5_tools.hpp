// Scene objects, their components, and the attributes of XML elements.
#pragma once
#include <pugixml.hpp>
#include "engine/scene/scene_object.hpp"

/// An XML element in the hands of a script, which makes it from a text: XmlElement('<Msg name="id" size="4"/>').
class XmlElement : public Object {
    CLASS(XmlElement, Object);

public:
    void construct(const std::string& xml);  // throws for broken XML
    pugi::xml_document document;
};
template<> struct Convert<pugi::xml_node> {
    static Value to(const pugi::xml_node& x) {
        const auto element = make<XmlElement>("");
        element->document.append_copy(x);
        return element;
    }
    static pugi::xml_node from(const Value& v) { return v.as<Ref<XmlElement>>()->document.document_element(); }
};

class N5Tools : public Object {
    CLASS(N5Tools, Object);

public:
    /// Moves it without changing its local place, rotation and scale. False when either is missing or both are the
    /// same.
    static bool SetParent(const Ref<SceneObject>& gmobjSelf, const Ref<SceneObject>& gmobjParent);
    /// The parent itself, or the first of that name below it.
    static Ref<Transform> FindChild(const std::string& strName, const Ref<Transform>& Parent);
    /// What comes with the program at path + name; nothing when there is none, or none of that type.
    static Ref<Object> LoadResources(const std::string& strName, const std::string& strPath);
    static Ref<Object> LoadResources(const Ref<Class>& systemTypeInstance, const std::string& strName,
                                     const std::string& strPath);
    /// Relative to the object named "N5_UIRoot" above it; z is its own.
    static Vector3 GetPosInN5Root(const Ref<SceneObject>& gmObj);

    // The default stands for a missing attribute; a value that is no number throws.
    static int GetXmlNodeToInt32(pugi::xml_node node, const std::string& attribue, int defaultret, int formbase);
    static bool GetXmlNodeToBool(pugi::xml_node node, const std::string& attribue, int defaultret, int formbase);
    static std::string GetXmlNodeToString(pugi::xml_node node, const std::string& attribue);
    static float GetXmlNodeToFloat(pugi::xml_node node, const std::string& attribue, float fDefault);
    static Vector3 GetXmlNodeToVector3(pugi::xml_node node, const std::string& attribue);

    /// Adds a component with the same members.
    static Ref<Component> DeepClone(const Ref<Component>& source, const Ref<SceneObject>& target);
    static Ref<Component> GetOrAddComponent(const Ref<Component>& child, const Ref<Class>& type);
    static Ref<Component> GetOrAddComponent(const Ref<SceneObject>& child, const Ref<Class>& type);
    template<class T> static Ref<T> GetOrAddComponent(const Ref<Component>& child) {
        return GetOrAddComponent(child, T::classInfo().ref()).template as<T>();
    }
    template<class T> static Ref<T> GetOrAddComponent(const Ref<SceneObject>& child) {
        return GetOrAddComponent(child, T::classInfo().ref()).template as<T>();
    }
};
