-- The way to a character: who has some chooses one first, anybody can make a new one here.
require 'Letters'
DialogCreateHero = {}
DialogCreateHero.__index = DialogCreateHero
setmetatable(DialogCreateHero, {__call = function(class) return setmetatable({}, class) end})

local dialogs = VyUGUI.VyUGUIHelper.Instance
local jobs = { -- by their numbers
    {box = 'Warrior', job = emJobType.WARRIOR_JOB, picture = 'zhan', about = '刀剑在手，冲锋在前。皮糙肉厚，最不怕挨打。'},
    {box = 'Mage', job = emJobType.MAGE_JOB, picture = 'fa', about = '呼风唤雨，远处伤人。身子单薄，记得离敌人远一点。'},
    {box = 'Monk', job = emJobType.MONK_JOB, picture = 'dao', about = '符咒护身，能攻能守。还会治伤，朋友们都喜欢。'},
}

local function showHero(dialog, job, sex)
    dialog:GetCtrlByName('Hero'):SetSpriteForLua('resourcesab/sprite/heroes.package', 'heroes',
                                                 (sex == emSexType.Female and 'nv' or 'nan') .. job.picture, false, false)
end
patch(DialogSelectHero, 'UpdatePlayerModel', function(dialog, job, sex) showHero(dialog, jobs[job] or jobs[1], sex) end)

function DialogCreateHero:OnCreate(dialog)
    self.dialog, self.job, self.sex = dialog, jobs[1], emSexType.Male
    dialog.onInit = function() self:init() end
    dialog.onShowDlg = function(shown) if shown then self:shown() end end
    dialog.onChangeScene = function() self:leave() end
    dialog.onDestroy = function()
        VyDataSubjectManager.Instance:RemoveOnChangedCallback(VyDataType.emUserRoleData, self.observer)
        self.observer.onDataChange = nil -- it and what it calls would keep each other
    end
end

function DialogCreateHero:control(name) return self.dialog:GetCtrlByName(name) end

function DialogCreateHero:init()
    for _, job in ipairs(jobs) do
        self:control(job.box):OnValueChanged(function(on) if on then self:choose(job, self.sex) end end)
    end
    self:control('Man'):OnValueChanged(function(on) if on then self:choose(self.job, emSexType.Male) end end)
    self:control('Woman'):OnValueChanged(function(on) if on then self:choose(self.job, emSexType.Female) end end)
    self:control('Random'):AddOnClickListener(function() self:randomName() end)
    self:control('Create'):AddOnClickListener(function() self:create() end)
    self:control('Back'):AddOnClickListener(function() self:back() end)
    self:choose(self.job, self.sex)

    self.observer = VyLuaObserver()
    self.observer.onDataChange = function(_, code)
        if code == VyUserRoleData.UserRoletype.emSTR_ROLELIST_UPDATE then self:created() end
    end
    VyDataSubjectManager.Instance:AddOnChangedCallback(VyDataType.emUserRoleData, self.observer)
end

function DialogCreateHero:roles()
    local roles = VyBaseData.GetData(VyUserRoleData).mRoleArray
    return roles and roles.Count > 0 and roles or nil
end

function DialogCreateHero:shown()
    if not self.wasShown and self:roles() then self:showRoles()
    elseif self:control('Name').Text == '' then self:randomName() end
    self.wasShown = true
end

function DialogCreateHero:showRoles()
    dialogs:GetDialog('DialogSelectHero', function(dialog)
        self.dialog:ShowDlg(false, false)
        dialog:ShowDlg(true, true)
    end, '')
end

-- ---- A new one ----

function DialogCreateHero:choose(job, sex)
    self.job, self.sex = job, sex
    self:control('About').Text = job.about
    showHero(self.dialog, job, sex)
end

function DialogCreateHero:randomName() self:control('Name').Text = NameClass.Instance:GetRandomName(self.sex) end

function DialogCreateHero:create()
    local button, name = self:control('Create'), self:control('Name').Text:match('^%s*(.-)%s*$')
    if not button.bExecute then return end
    if name == '' then return TipManager.Instance:ShowTipForlua('请先取个名字') end
    if not canBeWritten(name) then return end
    button:RecoverBtn(2)
    local hero = VyBaseData.GetData(VyUserRoleData).m_CreateHeroInfo
    hero.m_PlayerName, hero.m_emJobType, hero.m_emSexType = name, self.job.job, self.sex
    self.wanted = name
    self:tell(DataEvent.EventType.OnCreatePlayer)
end

-- On into the game with the new character. The server's list may not mark it; when it does, it may have changed its name.
function DialogCreateHero:created()
    if not self.wanted then return end
    local data, user = VyBaseData.GetData(VyUserRoleData), UserInfo.Instance
    for _, role in pairs(self:roles() or {}) do if role.szName == self.wanted then data.m_CurSelectPlayerInfo = role end end
    local role = data.m_CurSelectPlayerInfo
    if not role then return end
    if role.i64UserOnlyId ~= user.m_dwUserOnlyId then user.m_strName, user.m_dwUserOnlyId = role.szName, role.i64UserOnlyId end
    user.job, user.sex = role.siFeature.job, role.siFeature.sex
    self.wanted = nil
    self:tell(DataEvent.EventType.OnEnterGame)
end

function DialogCreateHero:tell(event) VyDataSubjectManager.Instance:Notify(VyBaseData.GetData(DataEvent), event, nil) end

-- ---- Away from here ----

function DialogCreateHero:back()
    if self:roles() then return self:showRoles() end
    VyNetworkEngine.Instance:GoLoginStage()
end

function DialogCreateHero:leave()
    dialogs:RemoveDialog('DialogSelectHero')
    dialogs:RemoveDialog('DialogCreateHero')
end
