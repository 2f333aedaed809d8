/*
 * Finds and changes scene objects and their components, loads built-in resources and reads typed
 * values from XML attributes. The component form of GetOrAddComponent and the typed LoadResources
 * build on the simpler overloads. The numeric attribute readers fetch the text from the node and
 * convert it through numberIn or floatIn, which throw rather than guess. The static helpers keep
 * no state of their own, so their calls may come in any order.
 */
#include "n5_tools.hpp"
#include <charconv>
#include "client/foundation/common_func.hpp"
#include "engine/assets/bundle.hpp"

DESCRIBE(XmlElement) {}
DESCRIBE(N5Tools) {
    OVERLOAD(LoadResources, const std::string&, const std::string&);
    OVERLOAD(LoadResources, const Ref<Class>&, const std::string&, const std::string&);
    OVERLOAD(GetOrAddComponent, const Ref<Component>&, const Ref<Class>&);
    OVERLOAD(GetOrAddComponent, const Ref<SceneObject>&, const Ref<Class>&);
}

void XmlElement::construct(const std::string& xml) {
    HOT(construct, xml);
    // An empty text leaves the document without an element; pugixml itself would report that as an
    // error.
    if (xml.empty()) return;
    const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result) throw Error(std::string("broken XML: ") + result.description());
}

// ---- Scene objects ----

bool N5Tools::SetParent(const Ref<SceneObject>& gmobjSelf, const Ref<SceneObject>& gmobjParent) {
    HOT_STATIC(SetParent, gmobjSelf, gmobjParent);
    if (!gmobjSelf || !gmobjParent || gmobjSelf == gmobjParent) return false;
    gmobjSelf->transform()->setParent(gmobjParent->transform(), false);
    return true;
}

Ref<Transform> N5Tools::FindChild(const std::string& strName, const Ref<Transform>& Parent) {
    HOT_STATIC(FindChild, strName, Parent);
    if (Parent->object()->name == strName) return Parent;
    // Depth first: a match deep below the first child wins over a second child that bears the name
    // itself.
    for (int i = 0; i < Parent->childCount(); ++i)
        if (const auto found = FindChild(strName, Parent->child(i))) return found;
    return nullptr;
}

Ref<Object> N5Tools::LoadResources(const std::string& strName, const std::string& strPath) {
    HOT_OVERLOAD_STATIC(LoadResources, strName, strPath);
    // Plain concatenation, so the path has to bring its own trailing slash, as in "ui/" + "Icon".
    return builtIn()->load(strPath + strName);
}
Ref<Object> N5Tools::LoadResources(const Ref<Class>& systemTypeInstance, const std::string& strName,
                                   const std::string& strPath) {
    HOT_OVERLOAD_STATIC(LoadResources, systemTypeInstance, strName, strPath);
    const Ref<Object> found = LoadResources(strName, strPath);
    return found && found->classOf().isA(*systemTypeInstance) ? found : nullptr;
}

Vector3 N5Tools::GetPosInN5Root(const Ref<SceneObject>& gmObj) {
    HOT_STATIC(GetPosInN5Root, gmObj);
    Vector3 place = gmObj->transform()->localPosition;
    // Adds up local positions only; rotation and scale of the parents don't count, nor does the
    // place of N5_UIRoot itself. An object at (1, 2, 3) in a parent at (10, 20, 30) gives (11, 22,
    // 3). Without such a root the sum runs up to the topmost parent.
    for (auto above = gmObj->parent(); above && above->name != "N5_UIRoot"; above = above->parent())
        place = place + Vector3(above->transform()->localPosition.xy());
    return place;
}

Ref<Component> N5Tools::DeepClone(const Ref<Component>& source, const Ref<SceneObject>& target) {
    HOT_STATIC(DeepClone, source, target);
    return CommonFunc::CopyComponent(source, target);
}
Ref<Component> N5Tools::GetOrAddComponent(const Ref<Component>& child, const Ref<Class>& type) {
    HOT_OVERLOAD_STATIC(GetOrAddComponent, child, type);
    return GetOrAddComponent(child->object(), type);
}
Ref<Component> N5Tools::GetOrAddComponent(const Ref<SceneObject>& child, const Ref<Class>& type) {
    HOT_OVERLOAD_STATIC(GetOrAddComponent, child, type);
    return child->getOrAddComponent(type);
}

// ---- XML ----

static int numberIn(std::string_view text, int base) {
    const bool decimal = base == 10 || base == 0;
    std::string_view digits = trimmed(text);
    // Read as 64 bits first, so that a decimal beyond the range of int is noticed and throws
    // instead of wrapping.
    if (i64 x; decimal && !digits.empty() && parseText(digits, x) && static_cast<int>(x) == x)
        return static_cast<int>(x);
    // from_chars knows no prefix and would stop at the x.
    if (base == 16 && (digits.starts_with("0x") || digits.starts_with("0X"))) digits.remove_prefix(2);
    // Unsigned, so these bases take all 32 bits but no minus sign: "FFFFFFFF" in base 16 becomes
    // -1. Any base besides 0, 2, 8, 10 and 16 ends in the throw below.
    if (u32 x; base == 2 || base == 8 || base == 16) {
        const char* const end = digits.data() + digits.size();
        const auto [after, error] = std::from_chars(digits.data(), end, x, base);
        if (error == std::errc() && after == end) return static_cast<int>(x);
    }
    throw Error("not a number in base " + std::to_string(decimal ? 10 : base) + ": " + std::string(text));
}
static float floatIn(std::string_view text) {
    float x;
    if (trimmed(text).empty() || !parseText(text, x)) throw Error("not a number: " + std::string(text));
    return x;
}

int N5Tools::GetXmlNodeToInt32(pugi::xml_node node, const std::string& attribue, int defaultret, int formbase) {
    HOT_STATIC(GetXmlNodeToInt32, node, attribue, defaultret, formbase);
    const std::string_view text = node.attribute(attribue.c_str()).value();
    // An attribute that is there but empty also gives the default.
    return text.empty() ? defaultret : numberIn(text, formbase);
}
bool N5Tools::GetXmlNodeToBool(pugi::xml_node node, const std::string& attribue, int defaultret, int formbase) {
    HOT_STATIC(GetXmlNodeToBool, node, attribue, defaultret, formbase);
    // Only numbers count: "1" is true, "0" and "-1" are false, and the word "true" throws.
    return GetXmlNodeToInt32(node, attribue, defaultret, formbase) > 0;
}
std::string N5Tools::GetXmlNodeToString(pugi::xml_node node, const std::string& attribue) {
    HOT_STATIC(GetXmlNodeToString, node, attribue);
    return node.attribute(attribue.c_str()).value();
}
float N5Tools::GetXmlNodeToFloat(pugi::xml_node node, const std::string& attribue, float fDefault) {
    HOT_STATIC(GetXmlNodeToFloat, node, attribue, fDefault);
    const pugi::xml_attribute found = node.attribute(attribue.c_str());
    // Unlike the integer form, an attribute that is present but empty throws here.
    return found ? floatIn(found.value()) : fDefault;
}
Vector3 N5Tools::GetXmlNodeToVector3(pugi::xml_node node, const std::string& attribue) {
    HOT_STATIC(GetXmlNodeToVector3, node, attribue);
    const auto parts = split(node.attribute(attribue.c_str()).value(), ',');
    // Fewer than three parts give the default vector; parts after the third are ignored.
    return parts.size() < 3 ? Vector3() : Vector3(floatIn(parts[0]), floatIn(parts[1]), floatIn(parts[2]));
}
