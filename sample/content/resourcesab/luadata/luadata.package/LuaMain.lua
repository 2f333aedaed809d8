-- The first of the game's scripts. Here the client finds what it calls; docs/scripts.md tells what scripts may rely on.

-- Called in each frame.
UpdateEvent = {}
function UpdateEvent:OnUpdate() end

-- Hears what the client passes on: messages, and what happens in its dialogs.
LuaBridgeCtrl = {}
function LuaBridgeCtrl.OnMsg(key, data) end

-- Answers the client's questions.
VyPlayerSettingData = {}
function VyPlayerSettingData:DropItemChecker(item) return '11' end -- its name is shown, and it is picked up
