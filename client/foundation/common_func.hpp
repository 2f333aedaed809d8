// Small jobs that the whole client and its scripts share.
#pragma once
#include "client/foundation/attributes.hpp"
#include "client/foundation/interval_events.hpp"
#include "engine/render/color.hpp"
#include "engine/scene/scene_object.hpp"

/// A member of a class, as scripts hold it.
class MemberInfo : public Object {
    CLASS(MemberInfo, Object);

public:
    FIELD(std::string, Name);
    const Class* owner = nullptr;
    const Field* field = nullptr;
};

struct DateTime {
    STRUCT(DateTime);
    FIELD(int, Year) = 1970;
    FIELD(int, Month) = 1;
    FIELD(int, Day) = 1;
    FIELD(int, Hour) = 0;
    FIELD(int, Minute) = 0;
    FIELD(int, Second) = 0;
};

i64 valueNamed(const EnumInfo& type, const std::string& name);  // throws for an unknown name

class CommonFunc : public Object {
    CLASS(CommonFunc, Object);

public:
    // ---- Members by name ----
    /// In the order of declaration, fields before properties, the class's own before its base's.
    static List<Ref<MemberInfo>> getMembers(const Ref<Class>& t);
    static std::string GetValueType(const Ref<MemberInfo>& member);  // "int", "List<string>", "BagItem"
    static Value GetValue(const Ref<MemberInfo>& member, const Ref<Object>& obj);
    static void SetValue(const Ref<MemberInfo>& member, const Ref<Object>& obj, const Value& value);
    /// Calls the class's static method or property `strInstance`; gives the member `strObjName` of what that returns.
    static Value GetInstanceClassValue(const std::string& strClassName, const std::string& strInstance,
                                       const std::string& strObjName);

    /// One row of a table. For many rows of one table take Columns.
    static Ref<Object> toData(const Ref<Class>& type, const List<std::string>& csv, const List<std::string>& title);
    template<class T> static Ref<T> toData(const List<std::string>& csv, const List<std::string>& title) {
        return toData(T::classInfo().ref(), csv, title).template as<T>();
    }

    // ---- Enumerations. Scripts hand over the enumeration and the value: GetStringValue(emJobType, 1) ----
    static int GetEnumValue(const Value& value);
    static std::string GetStringValue(const Value& type, i64 value);
    static std::optional<std::string> GetStringValueWithValue(const Value& type, i64 value);  // nothing without a text
    static i64 ToEnum(const Value& type, const std::string& enumString);  // throws for an unknown name
    template<class E> static std::string GetStringValue(E value) { return textOf(value); }
    template<class E> static E ToEnum(const std::string& enumString) {
        return static_cast<E>(valueNamed(enumInfo(E()), enumString));
    }

    // ---- Time: seconds since 1970 ----
    static i64 GetTimeStamp();  // UTC
    static double NowLocal();   // the same with its fraction
    static double TimeStamp();  // of the clock on the wall: ahead by the time zone
    static DateTime TimeStampToDateTime(double timeStamp);
    static std::string SecondsToDateTime(u32 seconds);      // the device's short date
    static std::string SecondsToYearMonthDay(u32 seconds);  // 2024年5月1日
    static std::string getNowDateString();                  // 240501-0930
    static std::string FormatTimeToMS(int seconds);
    static std::string FormatTimeToHM(u32 seconds);
    static std::string FormatTimeToH(u32 seconds);  // begun hours count
    static std::string FormatTimeToHMS(u32 seconds);
    static std::string FormateLeftTimeToHM(u32 timestempSeconds);  // until that moment on the wall's clock
    static u32 FormateLeftTimeToHMS(u32 timestempSeconds);         // what is left of the day that began then

    // ---- Texts and numbers ----
    static std::string RemoveUTF8Bom(const std::string& bytes);
    static std::string ToUTF8(const std::string& bytes);
    static std::optional<std::string> SubStringDef(const std::string& source, int startIndex);
    static int GetStringHashCodeForLua(const std::string& str);
    static List<u32> ToUintArr(const List<std::string>& arr);
    static List<u32> StrToUintList(const std::string& str, char32_t s);  // without zeros and what is no number
    static std::string ToStr64(i64 num);                                 // in base 16, the low half first: 2_1
    static std::string IntToStr64(i64 num);
    static i64 Str64ToInt(const std::string& num);
    static Color ToColor32(const std::string& text, char32_t split);  // of bytes; white when there aren't four
    static std::string toHtmlColorString(Color color);
    static Vector3 ToVector3(const std::string& text, char32_t split);
    static u8 GetLow(i16 l);
    static u8 GetHigh(i16 s);
    static std::string GetBuf(i64 temp);
    static i64 GetLong(float x, float y, float z, float rY);  // 16 bits each
    static List<float> GetFloatNum(i64 temp);

    // ---- Check values ----
    static int GetMD5Key(const std::string& xfxMsg);               // of a teleport command
    static int wayKey(const std::string& way, int level, i64 id);  // the same for any player
    /// The signature of a web request: all members marked MD5Attribute, and the key.
    static std::string GetMd5_Sort(const Ref<Object>& o, const std::string& key);

    // ---- Lists, dictionaries, copies ----
    static List<Value> Add(const List<Value>& bs);
    static Value GetValue(const Ref<Keyed>& dic, const Value& key);  // the default of its type when there is none
    static Ref<Keyed> Clone(const Ref<Keyed>& dic);
    /// With everything it refers to; nothing for components and scene objects.
    static Ref<Object> Clone(const Ref<Object>& data);
    static List<Value> ToList(const Ref<Items>& array);
    static List<Value> ToList(const Ref<Items>& array, const Ref<Class>& type);  // throws when one isn't a `type`
    static void MoveToFront(const Ref<Items>& arr, const Callback<bool(Value)>& match);
    /// The dispatcher is its own listener.
    static void AddEventListener(const Ref<RuduzuDedoVazire::Event::EventDispatcher>& Owner, u32 ueventtype,
                                 const RuduzuDedoVazire::Event::EventBase::EventFunction& func);
    static Ref<Component> CopyComponent(const Ref<Component>& original, const Ref<SceneObject>& destination);

    // ---- Scene and vectors ----
    static Ref<SceneObject> getGObjChildByName(const Ref<SceneObject>& gObj, const std::string& name);
    static Ref<Transform> getTransfromInChildren(const Ref<Transform>& parent, const std::string& targetName);
    static void checkScale(const Ref<Transform>& trans);  // does nothing: there to be patched
    /// For every material of the renderers below it, whoever else has that material.
    static void SwitchShaders(const Ref<SceneObject>& object, const std::string& fromShader,
                              const std::string& toShader);
    static float V3SqrDistance2D(Vector3 a, Vector3 b);
    static Vector3 V3Direction2D(Vector3 a, Vector3 b);  // from b to a
    static float GetPosDis(Vector3 a, Vector3 b, bool ignoreZ);
    static Vector3 toNavMeshPoint(Vector3 vec);  // there is no navigation mesh: the point itself
    static bool IsPositionOnNavMesh(Vector3 position);
    /// While m_bShowMovePath is on: a square that marks the place for two seconds.
    static void DebugBox(Vector3 targetPos, Color c, Vector3 scale, bool toNavMesh);
    static bool showMovePath();
    static void setShowMovePath(bool on);

    static constexpr float criticalAngle = 60;
    static inline const DateTime m_StartDateTime;
};
