-- From the choice of a character until its map is seen, the loading picture covers what is only half there.
local dialogs, moment = VyUGUI.VyUGUIHelper.Instance, 0.4 -- the first tiles come behind the player
local picture

local function uncover()
    if alive(picture) then picture:CloseLoading() end
    picture = nil
end

Messenger.Instance:AddEventListener(MessageEventType.STR_SCENE_CHANGE, function()
    uncover() -- somebody went back on the way
    if VyPlayerActor.Instance or VySceneManager.Instance:IsConstantSceneType(EnumSceneType.MAINCITY_STAGE) then return end
    picture = dialogs:GetDialogFromLocal('DialogNLoading')
    if not picture then return end
    picture:ShowLoading(nil, nil)
    picture:UpdateProgressBar(0.95, true)
end)
Messenger.Instance:AddEventListener(MessageEventType.OnSceneAllReady, function()
    if picture then VyUGUITools.Instance:WaitForSeconds(moment, uncover) end
end)
