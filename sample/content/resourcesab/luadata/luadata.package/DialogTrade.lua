-- Two players exchange things. Each puts in what it gives, locks it, then both agree.
require 'WorldPanel'
require 'DialogQuestion'
DialogTrade = WorldPanel.class()

local listeners, requests, dialogs = LuaBridgeCtrl.listeners, ClientQuestCmdGlobal, VyUGUI.VyUGUIHelper.Instance
local gives, cells, noMoney = 10, 40, 0xffffffff
local pause = 1 -- seconds to see what has changed
local trade -- the one that goes on: what each side gives, by its name in the dialog

local function tip(text) TipManager.Instance:ShowTipForlua(text) end
local function nameOf(number)
    local actor = VyActorCreaterManager.Instance:GetActorBase(number)
    return actor and actor.actorData.strName or '对方'
end
local function sideOf(number) return trade and trade[number == UserInfo.Instance.m_uTempID and 'Own' or 'Other'] end

-- ---- What the server says ----

local asked -- the text of the other's question
listeners[stStartTrade.__value] = function(question)
    asked = nameOf(question.dwMeID) .. '想和你交易'
    DialogQuestion.ask(asked, '同意', '拒绝', function(yes) requests.TradeResponseEncoder(yes) end)
end
-- The server forgets it together with the line, and would take the answer for the next one's.
local hangUp
hangUp = patch(VyNetworkEngine, 'Close', function(engine)
    DialogQuestion.withdraw(asked)
    hangUp(engine)
end)
listeners[stAnswerTrade.__value] = function(answer) if answer.boAgree == 0 then tip('对方不想交易') end end
listeners[stBeginTrade.__value] = function(begin)
    local other = begin.dwAskerID == UserInfo.Instance.m_uTempID and begin.dwAnswerID or begin.dwAskerID
    trade = {Own = {items = {}, money = 0}, Other = {items = {}, money = 0, name = nameOf(other)}}
    dialogs:RemoveDialog('DialogTrade') -- of a trade whose end got lost
    dialogs:GetDialog('DialogTrade', function(dialog)
        if trade then dialog:ShowDlg(true, true) else dialogs:RemoveDialog('DialogTrade') end -- it may be over already
    end, '')
end

local function finish(text)
    trade = nil
    dialogs:RemoveDialog('DialogTrade')
    DialogQuestion.withdraw(asked)
    tip(text)
end
listeners[stFinishTrade.__value] = function() finish('交易完成') end
listeners[stCancelTrade.__value] = function() finish('对方取消了交易') end
listeners[stBreakTrade.__value] = function() finish('交易中断') end

-- A tap on 交换 that was meant for what stood there before must not agree to this.
local function letLook(this)
    local change = {}
    this.change = change
    VyUGUITools.Instance:WaitForSeconds(pause, function()
        if this.change ~= change then return end
        this.change = nil
        if this.show then this.show() end
    end)
end

-- What changes on one side takes back both sides' consent.
local function heard(message, number, change)
    listeners[message.__value] = function(news)
        local side = sideOf(news[number])
        if not side then return end
        change(side, news)
        if message ~= stCommitTrade then
            trade.Own.agrees, trade.Other.agrees = false, false
            letLook(trade)
        end
        if trade.show then trade.show() end
    end
end
local function remove(side, id)
    for i = #side.items, 1, -1 do if side.items[i].id == id then table.remove(side.items, i) end end
end
heard(stAddTradeItem, 'dwAddPlayerId', function(side, news)
    if news.dwGold ~= noMoney then side.money = news.dwGold return end
    remove(side, news.Item.i64ItemID)
    table.insert(side.items, {id = news.Item.i64ItemID, row = news.Item.dwBaseID, count = news.nNum})
end)
heard(stRemoveTradeItem, 'dwAddPlayerId', function(side, news) remove(side, news.i64ItemID) end)
heard(stLockTrade, 'dwTmpID', function(side, news) side.isLocked = news.bLock ~= 0 end)
heard(stCommitTrade, 'dwTmpId', function(side) side.agrees = true end)

-- ---- The dialog ----

function DialogTrade:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:cancel() end
    self.dialog.onChangeMap = self.dialog.onChangeScene
    self.boxes = {}
    local function give(item) if #trade.Own.items < gives then requests.AddTradeItem(item) end end
    for i = 0, cells - 1 do self:prepare('Cell' .. i, function() return self.carried[i] end, give) end
    for i = 0, gives - 1 do
        self:prepare('Own' .. i, function() return trade.Own.items[i + 1] end, function(item) requests.RemoveTradeItem(item.id) end)
        self:prepare('Other' .. i, function() return self.boxes['Other' .. i] end, function(box) self:explain(box) end)
    end
    self:control('Offer'):AddOnClickListener(function()
        local wanted = math.tointeger(tonumber(self:control('OwnMoney').Text)) or 0
        requests.AddTradeGold(math.max(0, math.min(wanted, VyBaseData.GetData(VySimpFeatureData).playerBaseInfo.dwGold)), 0)
    end)
    self:control('Lock'):AddOnClickListener(function()
        if not self:isMeant('Lock') then return end
        self.money = nil
        requests.LockTrade(not trade.Own.isLocked)
    end)
    self:control('Agree'):AddOnClickListener(function() requests.CommitTrade() end)
    self:control('BtnClose'):AddOnClickListener(function() self:cancel() end)
    if not trade then return end -- over before the dialog came
    self:observe(VyDataType.emPackageData, function() self:showSoon() end)
    trade.show = function() if alive(self.dialog) then self:show() end end
    self:show()
end

function DialogTrade:cancel()
    if trade then requests.CancelTrade(trade.Other.name) end
    trade = nil
    dialogs:RemoveDialog('DialogTrade')
end

-- What was pressed counts: until the finger is lifted, something else may have come into its cell.
function DialogTrade:prepare(name, find, act)
    local cell, pressed = self:control(name), nil
    cell:AddOnBtnDownListener(function() pressed = trade and find() end)
    cell:AddOnClickListener(function() if trade and pressed then act(pressed) end end)
    BagItemBox.CreateBox(cell.transform:find('place').object, function(box)
        box:setbgNull()
        self.boxes[name] = box
        self:show()
    end)
end

function DialogTrade:isOffered(item)
    for _, own in ipairs(trade.Own.items) do if own.id == item.m_Item.i64ItemID then return true end end
end

local function fill(box, row, count)
    if not box then return end
    if row then box:UpdateItemBox(row, count) else box:Clear() end
end

function DialogTrade:show()
    if not trade then return end
    for name, side in pairs({Own = trade.Own, Other = trade.Other}) do
        for i = 0, gives - 1 do
            local item = side.items[i + 1]
            fill(self.boxes[name .. i], item and item.row, item and item.count)
        end
        self:control(name .. 'State').Text = side.agrees and '同意交换' or side.isLocked and '已锁定' or ''
    end
    local carried = PackageController.Instance:GetAllPackageItemList()
    self.carried = {} -- as he sees it
    for i = 0, cells - 1 do
        local item = i < #carried and carried[i]
        if item and self:isOffered(item) then item = nil end
        self.carried[i] = item
        fill(self.boxes['Cell' .. i], item and item.m_Item.dwBaseID, item and item.m_Item.dwCount)
    end
    self:control('OtherName').Text = trade.Other.name .. '给出'
    self:control('OtherMoney').Text = '铜钱 ' .. trade.Other.money
    if trade.Own.money ~= self.money then -- what the other sees
        self.money = trade.Own.money
        self:control('OwnMoney').Text = self.money > 0 and self.money or ''
    end
    self:control('Lock').Name = trade.Own.isLocked and '解锁' or '锁定'
    local areLocked = trade.Own.isLocked and trade.Other.isLocked
    self:control('Agree').object:setActive(areLocked and not trade.change)
    self:control('Hint').Text = areLocked and '看清楚再交换' or '点物品放入或取回，都锁定后交换'
end
