-- The pattern for dialogs: prepares a journey, with every control once. sample/draw/dialogs/DialogSample.py draws it.
DialogSample = {}
DialogSample.__index = DialogSample
setmetatable(DialogSample, {__call = function(class) return setmetatable({}, class) end})

-- Each dialog gets an object of this class, which hears of it through callbacks.
function DialogSample:OnCreate(dialog)
    self.dialog = dialog
    dialog.transform:setParent(VyUGUITools.Instance.uguiRoot.gmobjCanvas2D.transform, false)
    dialog.onInit = function() self:init() end
    dialog.onChangeScene = function() self:close() end -- it would stay open
end

function DialogSample:control(name) return self.dialog:GetCtrlByName(name) end

function DialogSample:init()
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    self:control('BtnGo'):AddOnClickListener(function() self:ask() end)
    self:control('Silver'):OnValueChanged(function(value) self:control('SilverText').Text = math.floor(value) .. ' 两' end)
    self:control('Strength').FillAmount = 0.8
    self:showDays(self:control('Days'), 30)
    for i = 1, 6 do
        local slot = self:control('Slot' .. i).object
        slot:getComponent(DropItem).DropEvent = function(item) if item then self:put(item, slot) end end
    end
end

-- A few rows show all of the days; -1 says that a row isn't seen any more.
function DialogSample:showDays(list, count)
    list.onUpdateItem = function(row, index)
        if index >= 0 then row:GetCtrlByName('DayText').Text = '第 ' .. index + 1 .. ' 天：' .. self.weather[index % 3 + 1] end
    end
    list:InitItemForReUseForLua(self:control('Day').object)
    list:setDataCount(count)
end
DialogSample.weather = {'晴，宜赶路', '小雨，带伞', '大风，歇脚'}

-- Two things change places.
function DialogSample:put(item, slot)
    local from = item.object.parent
    for _, other in pairs(slot:getComponentsInChildren(DragItem, true)) do other.transform:setParent(from.transform, false) end
    item.transform:setParent(slot.transform, false)
end

function DialogSample:ask()
    local name, places = self:control('Name').Text, self:control('Place').dropdown
    if name == '' then return TipManager.Instance:ShowTipForlua('先告诉我你的名字。') end
    MsgDlg.Show(name .. '，现在就去' .. places.options[places.value] .. '吗？', function() self:close() end)
end

function DialogSample:close() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogSample') end
