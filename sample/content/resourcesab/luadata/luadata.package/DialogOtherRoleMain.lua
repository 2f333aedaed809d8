-- What another player wears. The client opens it when the server has answered.
require 'WorldPanel'
DialogOtherRoleMain = WorldPanel.class()

local places = 10

function DialogOtherRoleMain:init()
    self.dialog.transform:setParent(VyUGUITools.Instance.rectDialog, false)
    self.dialog.onChangeScene = function() self:close() end
    self.boxes, self.items = {}, {}
    for i = 0, places - 1 do
        local cell = self:control('Worn' .. i)
        cell:AddOnClickListener(function() self:explain(self.items[i] and self.boxes[i]) end)
        BagItemBox.CreateBox(cell.transform:find('place').object, function(box)
            box:setbgNull()
            self.boxes[i] = box
            self:showItem(i)
        end)
    end
    self:control('BtnClose'):AddOnClickListener(function() self:close() end)
    self:observe(VyDataType.emPackageData, function(code, about)
        if code == VyUserPackageData.DataNotifyType.UpdateOtherPlayerEquip then self:show(about) end
    end)
end

function DialogOtherRoleMain:close() VyUGUI.VyUGUIHelper.Instance:RemoveDialog('DialogOtherRoleMain') end

function DialogOtherRoleMain:show(player)
    self:control('Who').Text = player.szName .. '　' .. player.dwLevel .. ' 级' .. textOf(emJobType, player.btJob)
    self.items = {}
    for _, item in pairs(player.itemArr) do self.items[item.Location.btIndex] = VyItem(item) end
    for i = 0, places - 1 do self:showItem(i) end
end

function DialogOtherRoleMain:showItem(i)
    local item, box = self.items[i], self.boxes[i]
    if box then box:UpdateItemBox(item) end
    self:control('Worn' .. i).transform:find('hint').object:setActive(not item)
end
