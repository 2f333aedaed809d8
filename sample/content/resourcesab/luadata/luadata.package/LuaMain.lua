-- The first of the game's scripts. Here the client finds what it calls; docs/scripts.md tells what scripts may rely on.

-- Called in each frame.
UpdateEvent = {}
function UpdateEvent:OnUpdate() end

-- Hears what the client passes on: messages by their number or name, and what happens in its dialogs.
LuaBridgeCtrl = {listeners = {}}
function LuaBridgeCtrl.OnMsg(key, ...)
    local listener = LuaBridgeCtrl.listeners[key]
    if listener then listener(...) end
end

-- The game can do without each of these: a slip there costs what that script is for, and the log says where it is.
for _, script in ipairs{'Arrival', 'Chat', 'PlayerSettings', 'Quests', 'Fights', 'Teams', 'DialogPlayerMenu', 'DialogTrade'} do
    local isFine, why = xpcall(require, debug.traceback, script)
    if not isFine then GameDebugLog.LogError(why) end
end

-- The characters' dialogs come next. Read meanwhile, they open without holding the picture.
for name, folder in pairs{DialogCreateHero = 'denglujiemian/', DialogSelectHero = ''} do
    ResourceLoader.Get():LoadResource('resourcesab/templates/ui/' .. folder .. name .. '.template', name, nil, LoadOptions.LowPriority)
end

-- Monsters' looks are a file of the world's own.
Messenger.Instance:AddEventListener(MessageEventType.OnSceneAllReady, function()
    if GameDBConfig.Instance.m_DicMonsterBodyAnimaFrameInfo.Count > 0 then return end
    ResourceLoader.Get():LoadResource('resourcesab/android/monster/featurejson/monsterbody.bytes', 'monsterbody',
        function(file) GameDBConfig.Instance:LoadMonsterBodyAnimaFrameInfo(file, nil) end)
end)
