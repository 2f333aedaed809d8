-- Over the middle of the world's screen: notices, one after the other.
require 'WorldPanel'
DialogCenterCommon = WorldPanel.class()

local seconds, most = 6, 10

function DialogCenterCommon:init()
    self.waiting, self.lasting = {}, nil
    self:observe(VyDataType.emChatData, function(code, text)
        local kinds = VyChatData.ChatEventType
        if code == kinds.UPDATENOTICE then
            if #self.waiting < most then table.insert(self.waiting, text) end
        elseif code == kinds.UPDATESTATICNOTICE then
            self.lasting = text ~= '' and text or nil
        else return end
        if not self.isBusy then self:showNext() end
    end)
end

-- What lasts is seen whenever there is nothing new.
function DialogCenterCommon:showNext()
    local notice = table.remove(self.waiting, 1)
    local text = notice or self.lasting
    self:control('Notice').object:setActive(text ~= nil)
    if text then self:control('NoticeText').Text = UGUICommFunc.RePlaceHtmlTags(text, false) end
    self.isBusy = notice ~= nil
    if not self.isBusy then return end
    VyUGUITools.Instance:WaitForSeconds(seconds, function()
        if alive(self.dialog) then self:showNext() end
    end)
end
