-- At the upper edge of the world's screen: where the player is.
require 'WorldPanel'
PanelTopTabPanel = WorldPanel.class()

function PanelTopTabPanel:init()
    self:hear(MessageEventType.STR_ACTORMOVE_UPDATEFORLUA, function() self:show() end)
    self:hear(MessageEventType.MainCityActiveMsg, function() self:show() end) -- after each change of the map
    self:show()
end

function PanelTopTabPanel:show()
    local map, player = VyMapManager.Instance.CurMapInfo, VyPlayerActor.Instance
    if not map or not player then return end
    local cell = player.actorBindData.grid
    self:control('Map').Text = map.mapName
    self:control('Cell').Text = cell.xIndex .. ', ' .. cell.yIndex
end
