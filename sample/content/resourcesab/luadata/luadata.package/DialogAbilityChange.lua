-- Beside the player: what has been gained. It waits unseen until there is something to tell.
require 'WorldPanel'
DialogAbilityChange = WorldPanel.class()

local lines, seconds, climb = 6, 2.5, 60

function DialogAbilityChange:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectMain, false)
    self.dialog.onChangeScene = function() self.dialog:ShowDlg(false, false) end
    self:observe(VyDataType.playerBaseData, function(code, gains)
        if code == VyPlayerBaseData.PlayerBaseChildEnum.AbilityChange then self:tell(gains) end
    end)
end

function DialogAbilityChange:tell(gains)
    for i = 1, lines do self:control('Gain' .. i).Text = i <= #gains and gains[i - 1].abilityStr or '' end
    self.dialog:ShowDlg(true, false)
    local panel = self:control('Gains')
    local group, began = panel.object:getComponent(CanvasGroup), CommonFunc.TimeStamp()
    panel.object:stopRoutines()
    panel.object:startRoutine(function()
        local part = math.min(1, (CommonFunc.TimeStamp() - began) / seconds)
        panel.RectTrans.anchoredPosition = Vector2(0, climb * part)
        group.alpha = math.min(1, 3 - 3 * part)
        if part < 1 then return Wait.nextFrame() end
        self.dialog:ShowDlg(false, false)
        return Wait.done()
    end)
end
