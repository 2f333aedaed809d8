-- What the menu of another player sends, and where the lines of the chat go.
ready()
local sent
patch(CMDFunc, "Send", function(record) sent = record end)
local function expect(action, arguments, class, members)
    local isCalledBack
    sent = nil
    arguments[#arguments + 1] = function() isCalledBack = sent ~= nil end
    ShejiaoSendMsgCommon[action](table.unpack(arguments))
    assert(isCalledBack, action .. " doesn't call back behind its request")
    assert(sent.__value == class.__value, action .. " sends another request")
    for name, value in pairs(members) do assert(sent[name] == value, action .. ": " .. name) end
end
expect("ApplyJoinTeam", {"Bob", 2, 30}, stGlobalAskForJoinGroup, {szName = "Bob", btJob = 2, dwLevel = 30})
expect("InviteJoinTeam", {"Bob"}, stGlobalCreateGroup, {})
UserInfo.Instance.m_nGroupID = 4
expect("InviteJoinTeam", {"Bob"}, stGlobalInviteJoinGroup, {szName = "Bob"})
expect("MoveTeamMaster", {"Bob"}, stGlobalGroupChangeMaster, {szName = "Bob"})
expect("DeletePlayerFromTeam", {1 << 40}, stGlobalMasterKickOut, {i64KickOutOnlyId = 1 << 40})
expect("LookEquip", {"Bob"}, stCretViewEquip, {szName = "Bob", btType = 0, btViewType = 2})
expect("InviteJoinGuild", {"Bob"}, stGlobalGuildInviteInter, {szName = "Bob", nError = 0})
for list, number in pairs{Friend = 0, Black = 1, Enemy = 2} do
    expect("Add" .. list, {"Bob"}, stRelationAdd, {szName = "Bob", iType = number})
    expect("Remove" .. list, {"Bob", 77}, stRelationDelete, {szName = "Bob", iType = number, i64OnlyId = 77})
end

local chat, told = VyBaseData.GetData(VyChatData), nil
local observer = VyLuaObserver()
observer.onDataChange = function(_, code, about) told = told .. code .. ":" .. (code == 0 and about.ChatMsg or about) .. " " end
VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emChatData, observer)
patch(TipManager, "ShowTip", function(_, text) told = told .. "tip:" .. text .. " " end)
for _, case in ipairs{{14, 0, "tip:a "}, {14, 1, "1:a tip:a "}, {12, 0, "1:a 0:a "}, {8, 1, "1:a 0:a "}, {1, 0, "0:a "}} do
    local message = stCretChat()
    message.btChatType, message.boBanner, message.szZeroChatMsg = case[1], case[2], "a\0b"
    message.szName, message.szTargetName, message.dwVip = "Bob", "Ann", 1 << 9
    told = ""
    chat:PutData(message)
    assert(told == case[3], "channel " .. case[1] .. ": " .. told)
end
local last = chat.chatData[2]
assert(chat.chatData.Count == 3 and last.ChatType == 1 and last.PlayerVipLevel == 3)
assert(last.PlayerName == "Bob" and last.TargetName == "Ann")
told = ""
chat:AddSystemNoticeStaticMsg("b")
assert(told == "2:b ", told)
observer.onDataChange = nil

local row, sprite = FaceImageData(), nil
row.ImageName = "smile"
GameDBConfig.Instance.m_FaceImageDataDic:Set("#1", row)
waitFor(function() return chat:CreateEmoji("unknown") end)
patch(ImageExtend, "SetRes", function(_, bundle, atlas, name) sprite = bundle .. " " .. atlas .. " " .. name end)
assert(chat:CreateEmoji("#1"))
assert(sprite == "resourcesab/sprite/ui_liaotian.package ui_liaotian smile", sprite)
patch(ImageExtend, "SetRes", nil)

ShejiaoSendMsgCommon.SendMesForPrivate("Bob")
waitFor(function() return VyUGUI.VyUGUIHelper.Instance:IsDialogVisible("DialogChatSystem") end)
quit(0)
