-- The player's settings. The server keeps them; the client asks here for what is switched on.
VyPlayerSettingData = {}

-- Asked several times for each actor that comes or turns, so the way there is remembered.
local subject, settings, switchboard
local function data()
    subject = subject or VyBaseData.GetData('VyPlayerSettingData')
    return subject
end
local function info()
    local now = data().m_CurPlayerSettingData
    if now ~= settings then settings, switchboard = now, now.m_CretClientSettingInfo end
    return switchboard
end
local function isOn(switches, index) return index >= 0 and index < #switches and switches[index] ~= 0 end

local bytesOfSettings = 304
local onForNewcomers = {
    'ShowPlayerName', 'ShowGuildName', 'ShowNumberDamageHUD', 'SkillEffect', 'ShowNumberBloodUp', 'ShowBloodBar',
    'EffectPoison', 'ShowNumberBloodHUD', 'BodyEffect', 'ShowDouLi', 'SkillAudio', 'ShowTitle', 'ShowMonsterName',
    'ShowSysytemName', 'ShowPetName', 'ShowBeiShi',
}

LuaBridgeCtrl.listeners[stCretClientSet.__value] = function(message)
    local settings = data()
    settings.m_bReceived = true -- from now on they may be saved
    local stored = CMDFunc.toCMD(message, 'stCretClientSet').Data
    if #stored == bytesOfSettings then
        CMDFunc.ToCmdObj(stored, 0, info())
    else
        settings:DefaultSettings()
        for _, name in ipairs(onForNewcomers) do settings:SetGameSettingData(PlayerGameSettingType[name], true) end
        settings:SaveMsg()
    end
    settings:InitPlayerPreference()
end

patch(classes.VyPlayerSettingData, 'GetPickupData', function(_, index) return isOn(info().puckupbyte, index) end)
patch(classes.VyPlayerSettingData, 'GetGameSettingData', function(_, index)
    return isOn(info().GameSettingByte, index)
end)
function VyPlayerSettingData:GetPlayerSettingForHost(index) return isOn(info().GameSettingByte, index) and 1 or 0 end

function VyPlayerSettingData:DropItemChecker(item) return '11' end -- its name is shown, and it is picked up

-- When health or mana falls below the chosen part, its potion is drunk, one a second until that is enough.
local pause = 1
local drunkAt, look = 0, nil
local function drinkBelow(part, now, most, potion)
    if now <= 0 or now >= most * part / 100 or CommonFunc.TimeStamp() < drunkAt + pause then return end
    local item = PackageController.Instance:GetBagItemByBaseId(potion)
    if not item then return end
    drunkAt = CommonFunc.TimeStamp()
    ClientQuestCmdGlobal.UsePackageItem(item.m_Item.i64ItemID)
    VyUGUITools.Instance:WaitForSeconds(pause + 0.1, look)
end
look = function()
    local player, chosen = VyPlayerActor.Instance, info()
    local isElsewhere = VyNetworkEngine.Instance:IsOfflineReConnecting() or UserInfo.Instance.WaitClientIsReady
    if not player or not data().m_bReceived or isElsewhere then return end -- the health may be old
    local own = player.actorData
    drinkBelow(chosen.nProtect1Value, own.nowHP, own.maxHP, chosen.nProtect1ItemId)
    drinkBelow(chosen.nProtect2Value, own.nowMp, own.maxMp, chosen.nProtect2ItemId)
end
local observer = VyLuaObserver()
observer.onDataChange = look
VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emSimpFeatureData, observer)
Messenger.Instance:AddEventListenerForLua(MessageEventType.STR_PLAYER_ISREADYForlua, look)
