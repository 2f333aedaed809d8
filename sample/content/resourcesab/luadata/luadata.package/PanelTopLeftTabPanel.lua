-- In the upper left corner of the world's screen: who the player is, and how well.
require 'WorldPanel'
PanelTopLeftTabPanel = WorldPanel.class()

local faces = {[emJobType.WARRIOR_JOB] = 'zhan', [emJobType.MAGE_JOB] = 'fa', [emJobType.MONK_JOB] = 'dao'}

function PanelTopLeftTabPanel:init()
    self:observe(VyDataType.emSimpFeatureData, function() self:show() end)
    self:show()
end

function PanelTopLeftTabPanel:show()
    local user, player = UserInfo.Instance, VyPlayerActor.Instance
    self:control('Name').Text = user.m_strName
    self:control('Level').Text = user.m_nLevel
    self:showFace((user.sex == emSexType.Female and 'nv' or 'nan') .. (faces[user.job] or 'zhan'))
    if not player then return end
    self:fill('Health', player.actorData.nowHP, player.actorData.maxHP)
    self:fill('Mana', player.actorData.nowMp, player.actorData.maxMp)
end

function PanelTopLeftTabPanel:showFace(face)
    if face == self.face then return end
    self.face = face
    self:control('Face'):SetSpriteForLua('resourcesab/sprite/facehead.package', 'FaceHead', 'face_' .. face, false, false)
end

function PanelTopLeftTabPanel:fill(name, now, most)
    self:control(name).FillAmount = most > 0 and math.min(now / most, 1) or 0
    self:control(name .. 'Text').Text = now .. '/' .. most
end
