// The own character's looks, money and level.
#pragma once
#include "client/foundation/base_data.hpp"

namespace msg {
struct stCreatureChangeHealth;
struct stCretFeature;
struct stPlayerBaseInfo;
struct stSimpleFeature;
}  // namespace msg

// clang-format off
/// What changed on a character; actors use the codes, too.
ENUM(SimpFeatureEventType, int,
    emAll, emSimpFeatureUpdate, emCreatureFeature, emActorData, emPKModel, emRefGoldData, emRefSafeZoneTypeData,
    emRefPlayerReviveData, emRefLevelData, emActorHealthData, emActorExpData, emActorNeiGongData, emNameUpdate,
    emActorStructHealthData, emTitleUpdate)
// clang-format on

class VySimpFeatureData : public VyBaseData {
    CLASS(VySimpFeatureData, VyBaseData);

public:
    VyDataType dataType() const override;
    void ClearData() override;

    void OnSimpleFeatureDataUpdate(const Ref<msg::stSimpleFeature>& feature);
    void OnCreatureFeatureDataUpdate(const Ref<msg::stCretFeature>& feature);
    void OnPlayerDataUpdate(SimpFeatureEventType type);
    void OnPlayerPKModelUpdate(u8 mode);
    void OnSafeZoneTypeUpdate(u32 type);
    void OnRefGoldData();
    void OnRefLevelData();
    void OnLevelUp();
    void OnRefRevive(const std::string& text);  // does nothing: there to be patched

    FIELD(Ref<msg::stSimpleFeature>, simpleFeature);
    FIELD(Ref<msg::stCreatureChangeHealth>, m_stCreatureChangeHealth);
    FIELD(Ref<msg::stPlayerBaseInfo>, playerBaseInfo);  // none before the first one of a login
    FIELD(Ref<msg::stCretFeature>, m_stCreatureFeature);
    FIELD(u32, UnionGuildId);
};
