-- What the player wears and carries: to look at, use, wear, take off and throw away.
require 'WorldPanel'
DialogBag = WorldPanel.class()

local cells, places = 40, 10
local pictures = 'resourcesab/sprite/ui.package'
local requests = ClientQuestCmdGlobal
local equipment = 2
local jobs = {[emJobType.WARRIOR_JOB] = '战士', [emJobType.MAGE_JOB] = '法师', [emJobType.MONK_JOB] = '道士'}
local sexes = {[emSexType.Male] = '男', [emSexType.Female] = '女'}
-- What wearing it brings: the members of its effect, the smaller and the larger value.
local gains = {
    {'攻击', 'm_nPhysicsAttackMin', 'm_nPhysicsAttackMax'}, {'魔法', 'm_nNatureMagicAttackMin', 'm_nNatureMagicAttackMax'},
    {'道术', 'm_nSoulMagicAttackMin', 'm_nSoulMagicAttackMax'}, {'防御', 'm_nPhysicsDefenseMin', 'm_nPhysicsDefenseMax'},
    {'魔防', 'm_nMagicDefenseMin', 'm_nMagicDefenseMax'}, {'生命', 'm_nMaxHP'}, {'法力', 'm_nMaxMP'},
}

function DialogBag:init()
    local dialog = self.dialog
    dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    dialog.onChangeScene = function() self:close() end
    self.boxes, self.items = {}, {}
    for i = 0, cells - 1 do self:prepare('Cell' .. i) end
    for i = 0, places - 1 do self:prepare('Worn' .. i) end
    BagItemBox.CreateBox(self:control('place').object, function(box) self.large = box self:showChosen() end)

    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    self:control('Sort'):AddOnClickListener(function() requests.ResortPackageItem() end)
    self:control('Use'):AddOnClickListener(function() self:use() end)
    self:control('Drop'):AddOnClickListener(function() self:drop() end)
    LuaBridgeCtrl.listeners.GuideInLua = function() -- who follows the hand shall go on with the quest
        self.chosen = self:itemToWear() or self.chosen
        if self.chosen then self:use() end
        self:close()
        VyAutoTaskManager.Instance:AutoTask()
    end
    self:observe(VyDataType.emPackageData, function() self:showSoon() end)
    self:observe(VyDataType.emSimpFeatureData, function(code)
        if code == SimpFeatureEventType.emRefGoldData then self:showMoney() end
    end)
    self:look()
    self:choose(self:itemToWear() or self.items.Cell0)
end

function DialogBag:close() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogBag') end

function DialogBag:prepare(name)
    local cell = self:control(name)
    cell:AddOnClickListener(function()
        if self.items[name] then self:choose(self.items[name]) end
    end)
    BagItemBox.CreateBox(cell.transform:find('place').object, function(box)
        box:setbgNull()
        self.boxes[name] = box
        self:showItem(name)
    end)
end

-- ---- What is where ----

function DialogBag:look()
    local bag, here = PackageController.Instance, {}
    local carried = bag:GetAllPackageItemList()
    for i = 0, cells - 1 do here['Cell' .. i] = i < #carried and carried[i] or nil end
    for _, item in pairs(bag:GetEquipPackageItemList()) do here['Worn' .. item.m_Item.Location.btIndex] = item end
    self.items = here
end

function DialogBag:show()
    self:look()
    local before = self.chosen
    self.chosen = nil -- when it is gone, never another one: he may be about to tap 使用 again
    for _, item in pairs(self.items) do
        if before and item.m_Item.i64ItemID == before.m_Item.i64ItemID then self.chosen = item end
    end
    for i = 0, cells - 1 do self:showItem('Cell' .. i) end
    for i = 0, places - 1 do self:showItem('Worn' .. i) end
    self:showChosen()
    self:showMoney()
    self:control('Count').Text = PackageController.Instance:GetBagPackageUseCount() .. '/' .. cells
end

function DialogBag:showItem(name)
    local item, box = self.items[name], self.boxes[name]
    if box then box:UpdateItemBox(item) end
    self:control(name).transform:find('hint').object:setActive(not item)
    local isChosen = item and self.chosen and item.m_Item.i64ItemID == self.chosen.m_Item.i64ItemID
    self:control(name):SetSprite(pictures, 'ui', isChosen and 'slot_chosen' or 'slot')
end

function DialogBag:showMoney()
    local base = VyBaseData.GetData(VySimpFeatureData).playerBaseInfo
    self:control('Money').Text = '铜钱 ' .. (base and base.dwGold or 0)
end

-- The first one that fits where nothing is worn yet.
function DialogBag:itemToWear()
    local user = UserInfo.Instance
    local function suits(wanted, own) return wanted == 0 or wanted == own end
    for i = 0, cells - 1 do
        local row = self.items['Cell' .. i] and self.items['Cell' .. i].m_ItemBase
        if row and row.m_btItemType == equipment and not self.items['Worn' .. row.m_btEquipStation] and
            suits(row.m_btSex, user.sex) and suits(row.m_btJob, user.job) and row.m_nNeedPlayerLv <= user.m_nLevel then
            return self.items['Cell' .. i]
        end
    end
end

-- ---- The chosen one ----

function DialogBag:choose(item)
    self.chosen = item
    self:show()
end

function DialogBag:isWorn(item) return item.m_Item.Location.btLocation == emPackageType.ITEMCELLTYPE_EQUIP end

function DialogBag:showChosen()
    local item = self.chosen
    self:control('About').object:setActive(item ~= nil)
    if not item or not item.m_ItemBase then return end
    local row, worn = item.m_ItemBase, self:isWorn(item)
    if self.large then self.large:UpdateItemBox(item) end
    self:control('Name').Text = row.m_strItemName
    self:control('Needs').Text = self:needsOf(row)
    self:control('Words').Text = row.m_strItemDis:gsub('\\n', '\n') .. self:gainsOf(item)
    self:control('Use').Name = worn and '卸下' or '使用'
    self:control('Drop').object:setActive(not worn)
end

-- Who may wear or use it.
function DialogBag:needsOf(row)
    local who, needs = (sexes[row.m_btSex] or '') .. (jobs[row.m_btJob] or ''), {}
    if who ~= '' then table.insert(needs, '限' .. who) end
    if row.m_nNeedPlayerLv > 1 then table.insert(needs, '需要 ' .. row.m_nNeedPlayerLv .. ' 级') end
    return table.concat(needs, ' ')
end

function DialogBag:gainsOf(item)
    local effect, text = item.m_EffectBase, ''
    for _, gain in ipairs(effect and gains or {}) do
        local least, most = effect[gain[2]], gain[3] and effect[gain[3]]
        if (most or least) > 0 then text = text .. '\n' .. gain[1] .. ' +' .. least .. (most and '~' .. most or '') end
    end
    return text ~= '' and '\n' .. text or ''
end

function DialogBag:use()
    local item = self.chosen
    if item.m_ItemBase.m_btItemType == equipment and not self:isMeant('Use') then return end
    if self:isWorn(item) then return requests.UnLoadEquipPackageItem(item) end
    if item.m_ItemBase.m_btItemType == equipment then return requests.EquipPackageItem(item) end
    requests.UsePackageItem(item.m_Item.i64ItemID)
end

function DialogBag:drop()
    local id, name = self.chosen.m_Item.i64ItemID, self.chosen.m_ItemBase.m_strItemName
    MsgDlg.Show('把「' .. name .. '」丢在地上吗？别人也能捡走。', function() requests.DiscardPackageItem(id) end)
end
