-- Along the lower edge of the world's screen: how far the next level is.
require 'WorldPanel'
PanelButtomTabPanel = WorldPanel.class()

function PanelButtomTabPanel:init()
    self:observe(VyDataType.emSimpFeatureData, function() self:show() end)
    self:show()
end

function PanelButtomTabPanel:show()
    local player = VyPlayerActor.Instance
    if not player then return end
    local now, most = player.actorData.i64NowExp, player.actorData.i64MaxExp
    self:control('Experience').sliderValue = most > 0 and now / most or 0
    self:control('ExperienceText').Text = '经验 ' .. now .. '/' .. most
end
