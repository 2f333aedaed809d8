/*
 * Lists the constants of UtilityConfig in its class description, so that they can be found by name
 * and not just from C++.
 */
#include "utility_config.hpp"

DESCRIBE(UtilityConfig) {
    // Being static constexpr members, these aren't declared with FIELD and have to be listed by
    // hand. A constant added to the header is missing from the description until it is entered
    // here as well. The list follows the order of the header, which makes comparing the two easy.
    CONSTANTS(strActorBaseTemplatePath, strMapItemTemplatePath, strMonsterEffectPath, strPoolTemplatePath,
              strUITemplatePath, strUIDialogTemplatePath, strMagicAnimationTemplatePath, strJumpGroupTemplatePath,
              strBuffTemplatePath, strMapTemplatePath, strMapFreLoadFilePath, strMapTiledSpritePath, strMapTiledPath,
              strChatFaceTemplatePath, ATLAS_NCHATFACE, PATH_MAINCITY, ATLAS_MAINCITY, PATH_CrystalIcon,
              ATLAS_CrystalIcon, PATH_Meirishilian, ATLAS_Meirishilian, strMonsterAvatarJsonPath,
              strPlayerAvatarJsonPath, strNPCTemplatePath, strMonsterTemplatePath, str_BundlePackageSuffix,
              str_playerBodyTexture_path, str_playerWeaponTexture_path, str_playerWingTexture_path,
              str_playerShadowTexture_path, str_csvData_path, str_luaData_path, str_scriptable_path, str_mapData_path,
              str_mapFile_path, str_xmlMsg_path, str_Material_path, str_Sprite_path, str_Font_path, csvDataBundleName,
              luaDataBundleName, scriptableBundleName, mapDataBundleName, mapFileBundleName, xmlMsgBundleName,
              xmlMaterialBundleName, FONT_BUNDLE_NAME);
}
