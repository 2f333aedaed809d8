-- The pattern for lists and what else moves: a market where whatever is bought is gone. sample/draw/dialogs/DialogSampleMarket.py
-- draws it.
DialogSampleMarket = {}
DialogSampleMarket.__index = DialogSampleMarket
setmetatable(DialogSampleMarket, {__call = function(class) return setmetatable({}, class) end})

local names = {'桃木剑', '青布袍', '金创药', '回城卷', '铁矿石', '灵芝', '玉佩', '斗笠'}

function DialogSampleMarket:OnCreate(dialog)
    self.dialog = dialog
    dialog.transform:setParent(VyUGUITools.Instance.uguiRoot.gmobjCanvas2D.transform, false)
    dialog.onInit = function() self:init() end
end

function DialogSampleMarket:control(name) return self.dialog:GetCtrlByName(name) end

function DialogSampleMarket:init()
    self:control('BtnClose'):AddOnClickListener(function() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogSampleMarket') end)
    self:control('BtnBuy'):AddOnClickListener(function() self:buy() end)
    self.wares = {}
    for i = 1, 10000 do self.wares[i] = {name = names[i % #names + 1] .. ' ' .. i, price = i * 37 % 900 + 100} end

    -- The few rows that are seen show the entries that they are given; entries count from 0.
    self.list = self:control('Wares')
    self.list.onUpdateItem = function(row, index)
        if index < 0 then return end -- nobody sees it any more
        local ware = self.wares[index + 1]
        row:GetCtrlByName('WareName').Text = ware.name
        row:GetCtrlByName('WarePrice').Text = ware.price .. ' 文'
        row:GetCtrlByName('Ware'):AddOnClickListener(function() self:choose(row.Index) end)
    end
    self.list:InitItemForReUseForLua(self:control('Ware').object)
    self.list:setDataCount(#self.wares)
    self:choose(0)
end

function DialogSampleMarket:choose(index)
    self.chosen = index
    local price, history = self.wares[index + 1].price, {}
    for day = 1, 7 do history[day] = price + (price * day * 7 % 90) - 45 end
    history[8] = price
    LineChartHelper.Instance:RefreshChart(table.concat(history, '+'), self:control('Prices').object:getComponent(LineChart))
    self:control('Price').object:getComponent(VyUGUINumberJumpCtrl):Reset(tostring(price))
end

function DialogSampleMarket:buy()
    table.remove(self.wares, self.chosen + 1)
    self.list:DeleteItem(self.chosen)
    self:choose(math.min(self.chosen, #self.wares - 1))
    local bar = self.dialog.transform:find('window/Trader').object:getComponent(ExperienceAnima)
    bar:initValue(true, {100, 200, 400}, 0, 250, nil, StrFormatEnum.NumCurrentAndMax, 1, 0)
end
