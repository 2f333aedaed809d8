// Where content lies: folders, bundles, atlases.
#pragma once
#include "engine/core/describe.hpp"

// Holds constants only, so no object of it is needed to read them. There are three kinds: folders
// to which a name is appended, complete paths of bundles, and names of atlases inside bundles.
// Whether a path ends in a slash differs from one to the next, so look at the value before joining
// it. Folder paths are written with capitals while bundle names are in lower case; code that makes
// a bundle name out of a folder has to lower it, as the table loaders do.
class UtilityConfig : public Object {
    CLASS(UtilityConfig, Object);

public:
    // The template paths from here to strChatFaceTemplatePath end in a slash, so a name can be
    // appended directly.
    static constexpr const char* strActorBaseTemplatePath = "ResourcesAB/Templates/SceneTemplate/ActorBaseTemplate/";
    static constexpr const char* strMapItemTemplatePath = "ResourcesAB/Templates/SceneTemplate/DropItemTemplate/";
    static constexpr const char* strMonsterEffectPath = "ResourcesAB/Templates/Effects/MonsterEffect/";
    static constexpr const char* strPoolTemplatePath = "ResourcesAB/Templates/VyPools/";
    static constexpr const char* strUITemplatePath = "ResourcesAB/Templates/UITemplate/";
    static constexpr const char* strUIDialogTemplatePath = "ResourcesAB/Templates/UI/";
    static constexpr const char* strMagicAnimationTemplatePath = "ResourcesAB/Templates/Magic/AnimationTemplate/";
    static constexpr const char* strJumpGroupTemplatePath = "ResourcesAB/Templates/SceneTemplate/JumpGroupTemplate/";
    static constexpr const char* strBuffTemplatePath = "ResourcesAB/Templates/Buff/";
    static constexpr const char* strMapTemplatePath = "ResourcesAB/Templates/SceneTemplate/MapTemplate/";
    static constexpr const char* strMapFreLoadFilePath = "ResourcesAB/MapPreLoadFile/";
    // The same folder as str_mapFile_path, but with the slash at the end.
    static constexpr const char* strMapTiledSpritePath = "ResourcesAB/MapFile/";
    static constexpr const char* strMapTiledPath = "ResourcesAB/MapTile/";
    static constexpr const char* strChatFaceTemplatePath = "ResourcesAB/Sprite/NChatFace/";
    static constexpr const char* ATLAS_NCHATFACE = "NChatFace";
    // A complete bundle path, suffix included: don't append str_BundlePackageSuffix. The matching
    // ATLAS constant names the atlas to take from it.
    static constexpr const char* PATH_MAINCITY = "resourcesab/sprite/ui_mian.package";
    static constexpr const char* ATLAS_MAINCITY = "ui_mian";
    static constexpr const char* PATH_CrystalIcon = "resourcesab/sprite/crystalicon.package";
    static constexpr const char* ATLAS_CrystalIcon = "CrystalIcon";
    static constexpr const char* PATH_Meirishilian = "resourcesab/sprite/ui_meirishilian.package";
    // Unlike the two atlases above, this one isn't named after its bundle, so the name can't be
    // derived from the path.
    static constexpr const char* ATLAS_Meirishilian = "shilian-0";
    static constexpr const char* strMonsterAvatarJsonPath = "ResourcesAB/Android/Monster/FeatureJson/";
    // GameDBConfig appends the name of a frame table and ".bytes" and then lowers the whole, so
    // the slash at the end is needed.
    static constexpr const char* strPlayerAvatarJsonPath = "ResourcesAB/Android/Player/FeatureJson/";
    static constexpr const char* strNPCTemplatePath = "ResourcesAB/Android/Npc/";
    static constexpr const char* strMonsterTemplatePath = "ResourcesAB/Android/Monster/Templates/";
    // Begins with the dot, so it goes straight after a bare name.
    static constexpr const char* str_BundlePackageSuffix = ".package";
    static constexpr const char* str_playerBodyTexture_path = "ResourcesAB/Android/Player/body/";
    static constexpr const char* str_playerWeaponTexture_path = "ResourcesAB/Android/Player/weapon/";
    static constexpr const char* str_playerWingTexture_path = "ResourcesAB/Android/Player/wing/";
    static constexpr const char* str_playerShadowTexture_path = "ResourcesAB/Android/Player/shadow/";
    // From here to str_Font_path the folders have no slash at the end; whoever appends a name has
    // to put one in between.
    static constexpr const char* str_csvData_path = "ResourcesAB/csvData";
    static constexpr const char* str_luaData_path = "ResourcesAB/luaData";
    static constexpr const char* str_scriptable_path = "ResourcesAB/ScriptableAsset";
    static constexpr const char* str_mapData_path = "ResourcesAB/mapData";
    static constexpr const char* str_mapFile_path = "ResourcesAB/MapFile";
    static constexpr const char* str_xmlMsg_path = "ResourcesAB/xmlMsg";
    static constexpr const char* str_Material_path = "ResourcesAB/Materials";
    static constexpr const char* str_Sprite_path = "ResourcesAB/Sprite";
    static constexpr const char* str_Font_path = "ResourcesAB/font";
    // The bundle in which GameDBConfig looks for every table of GAME_TABLES, telling them apart by
    // resource name.
    static constexpr const char* csvDataBundleName = "resourcesab/csvdata/csvdata.package";
    static constexpr const char* luaDataBundleName = "resourcesab/luadata/luadata.package";
    static constexpr const char* scriptableBundleName = "resourcesab/scriptableasset/scriptableasset.package";
    // Only a folder in spite of its name: the name of a bundle still has to be appended.
    static constexpr const char* mapDataBundleName = "resourcesab/mapdata/";
    // Has neither a suffix nor a slash at the end, so appending a name needs a slash first, unlike
    // with mapDataBundleName.
    static constexpr const char* mapFileBundleName = "resourcesab/mapfile";
    static constexpr const char* xmlMsgBundleName = "resourcesab/xmlmsg/xmlmsg.package";
    // Points to the materials in spite of the xml in its name; the messages are in
    // xmlMsgBundleName.
    static constexpr const char* xmlMaterialBundleName = "resourcesab/materials/materials.package";
    static constexpr const char* FONT_BUNDLE_NAME = "resourcesab/font/font.package";
};
