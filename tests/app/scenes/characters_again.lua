-- A new start after characters.lua: each character finds its own.
waitFor(function() return VySceneManager.Instance and VySceneManager.Instance.CurScene end)
for character, health in ipairs{'0.3', '0.7'} do
    UserInfo.Instance.m_dwUserOnlyId = 5000000000 + character
    BoxBundsSaveManager.Instance:InitPlayerPrefs()
    local moved = BoxBundsSaveManager.Instance.boxBoundsSaveDatas
    assert(#moved == 1 and moved[0].ObjIndex == 6 + character)
    local kept = string.format('%.1f', PlayerPreference.Instance.LowHpAutomaticUseItem1)
    assert(kept == health, kept)
end
quit(0)
