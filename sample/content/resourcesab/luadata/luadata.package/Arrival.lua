-- From the choice of a character until its map is seen, the loading picture covers what is only half there.
local dialogs = VyUGUI.VyUGUIHelper.Instance
local picture
local usual -- size of what the camera sees, before the first world

local function uncover()
    if alive(picture) then picture:CloseLoading() end
    picture = nil
end

local function isGroundSeen() -- its pictures come behind the player
    local isSeen = false
    for _, tile in pairs(VyMapRoot.Instance.bg.object:getComponentsInChildren(VyMapTile, false)) do
        if tile.IsOnUse and tile.t2dHash == 0 then return false end
        isSeen = isSeen or tile.IsOnUse
    end
    return isSeen
end
local function uncoverSoon(looks)
    if looks == 0 or isGroundSeen() then return uncover() end
    VyUGUITools.Instance:WaitForSeconds(0.1, function() if picture then uncoverSoon(looks - 1) end end)
end

Messenger.Instance:AddEventListener(MessageEventType.STR_SCENE_CHANGE, function()
    uncover() -- somebody went back on the way
    usual = usual or VyCameraCtrl.Instance.MainCamera.orthographicSize
    if VyPlayerActor.Instance or VySceneManager.Instance:IsConstantSceneType(EnumSceneType.MAINCITY_STAGE) then return end
    picture = dialogs:GetDialogFromLocal('DialogNLoading')
    if not picture then return end
    picture:ShowLoading(nil, nil)
    picture:UpdateProgressBar(0.95, true)
end)
Messenger.Instance:AddEventListener(MessageEventType.OnSceneAllReady, function()
    if picture then return uncoverSoon(100) end
    if usual and not VyPlayerActor.Instance then VyCameraCtrl.Instance.MainCamera.orthographicSize = usual end -- for the backdrop
end)
