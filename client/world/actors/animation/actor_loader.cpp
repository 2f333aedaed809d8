/*
 * Looks up the frame info for one worn part of an actor in the game's config tables and starts
 * loading its pictures. Loader asks GetFrameInfo, which lets looksOf choose the table and then
 * goes by feature and animation name. The result is handed over through the callback before Loader
 * returns, though the pictures themselves may come later.
 */
#include "actor_loader.hpp"
#include "client/data/config/game_db_config.hpp"
#include "client/world/actors/animation/feature_res_manager.hpp"

DESCRIBE(VyActorLoader) {}

void VyActorLoader::Loader(const std::string& strFeatureID, emSexType sexType, emMapObjType actorType,
                           const std::string& strFeatureType, const std::string& strAnimatioName, LoadOptions options,
                           const OnFound& aFinishedCallBack, bool bNeedDisposeRes) {
    HOT(Loader, strFeatureID, sexType, actorType, strFeatureType, strAnimatioName, options, aFinishedCallBack,
        bNeedDisposeRes);
    const auto found = GetFrameInfo(strFeatureID, sexType, actorType, strFeatureType, strAnimatioName);
    if (found) {
        // The flag is added to the caller's options for monsters alone; it must be in place before
        // the load starts.
        if (actorType == emMapObjType::CRET_MONSTER) options = options | LoadOptions::LowDownThread;
        found->Loader(strFeatureID, actorType, options, bNeedDisposeRes);
    }
    // Runs in both cases, so a caller that stores the result also replaces an old one with null.
    aFinishedCallBack(found);
}

static const GameDBConfig::Looks* looksOf(const GameDBConfig& tables, emSexType sex, emMapObjType actor,
                                          const std::string& type) {
    const bool isFemale = sex == emSexType::Female;
    // Monsters and pets share one table, so neither sex nor part type matters for them.
    if (actor == emMapObjType::CRET_MONSTER || actor == emMapObjType::CRET_PET)
        return &tables.m_DicMonsterBodyAnimaFrameInfo;
    if (type == VyActorLoader::STR_CLOTHTYPE)
        return isFemale ? &tables.m_DicBodyFemaleAnimaFrameInfo : &tables.m_DicBodyMaleAnimaFrameInfo;
    if (type == VyActorLoader::STR_WEAPONTYPE)
        return isFemale ? &tables.m_DicWeaponFemaleAnimaFrameInfo : &tables.m_DicWeaponMaleAnimaFrameInfo;
    if (type == VyActorLoader::STR_DOULI)
        return isFemale ? &tables.m_DicDouliFemaleAnimaFrameInfo : &tables.m_DicDouliMaleAnimaFrameInfo;
    // An unknown part type has no table, and GetFrameInfo turns that into null.
    return nullptr;
}
Ref<VyAnimFrameInfo> VyActorLoader::GetFrameInfo(const std::string& strFeatureID, emSexType sexType,
                                                 emMapObjType actorType, const std::string& strFeatureType,
                                                 const std::string& strAnimationName) {
    HOT(GetFrameInfo, strFeatureID, sexType, actorType, strFeatureType, strAnimationName);
    const auto looks = looksOf(*GameDBConfig::Instance(), sexType, actorType, strFeatureType);
    // The has test comes first, so that only a feature known to the table is indexed.
    return looks && looks->has(strFeatureID) ? (*looks)[strFeatureID].get(strAnimationName) : nullptr;
}
void VyActorLoader::ClearAllRes() {
    HOT_STATIC(ClearAllRes);
    VyActorFeatureResManager::ClearRes();
}
