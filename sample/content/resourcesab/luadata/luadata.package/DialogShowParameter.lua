-- For testers: how fast the game and the server are, and where the player is.
DialogShowParameter = {}
DialogShowParameter.__index = DialogShowParameter
setmetatable(DialogShowParameter, {__call = function(class) return setmetatable({}, class) end})

function DialogShowParameter:OnCreate(dialog)
    dialog.onInit = function()
        dialog.transform:setParent(VyUGUITools.Instance.rectMain, false)
        dialog.object:startRoutine(function()
            dialog:GetCtrlByName('Parameters').Text = DialogShowParameter.text()
            return Wait.seconds(0.5)
        end)
    end
end

function DialogShowParameter.text()
    local ping, map, player = Ping.Instance, VyMapManager.Instance.CurMapID, VyPlayerActor.Instance
    local frame = ping.FpsTime
    local text = string.format('帧率 %.0f　延迟 %.0f 毫秒', frame > 0 and 1000 / frame or 0, ping.PingTime)
    if not player then return text end
    local cell = player.actorBindData.grid
    return text .. string.format('\n地图 %d　坐标 %d, %d', map, cell.xIndex, cell.yIndex)
end
