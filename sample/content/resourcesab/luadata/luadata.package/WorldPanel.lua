-- What the panels around the world have in common: as long as they are there, they are told of whatever changes.
-- MyPanel = WorldPanel.class() makes one; its init() fetches what it shows.
WorldPanel = {}

function WorldPanel.class()
    local class = setmetatable({}, {__index = WorldPanel, __call = function(self) return setmetatable({}, self) end})
    class.__index = class
    return class
end

function WorldPanel:OnCreate(dialog)
    self.dialog, self.endings = dialog, {}
    dialog.onInit = function() self:init() end
    dialog.onDestroy = function()
        for _, finish in ipairs(self.endings) do finish() end
    end
end

function WorldPanel:control(name) return self.dialog:GetCtrlByName(name) end

-- Whether a tap on this button counts. The second one of a double click doesn't: it would undo what the first has done.
function WorldPanel:isMeant(name)
    local button = self:control(name)
    local isReady = button.bExecute
    if isReady then button:RecoverBtn(0.6) end
    return isReady
end

-- Calls act(code, what came with it) at each change of the data.
function WorldPanel:observe(kind, act)
    local subjects, observer = VyDataSubjectManager.Instance, VyLuaObserver()
    observer.onDataChange = function(_, code, about) act(code, about) end
    subjects:AddOnChangedCallback(kind, observer)
    table.insert(self.endings, function()
        subjects:RemoveOnChangedCallback(kind, observer)
        observer.onDataChange = nil -- it and what it calls would keep each other
    end)
end

-- The same for an event on the bus. `types` are those that it carries, such as 'bool'; without them it is three values of
-- any kind.
function WorldPanel:hear(event, act, types)
    local bus, form = Messenger.Instance, types and 'EventListener' or 'EventListenerForLua'
    bus['Add' .. form](bus, event, act, types)
    table.insert(self.endings, function() bus['Remove' .. form](bus, event, act, types) end)
end

-- And for one that carries nothing.
function WorldPanel:told(event, act) self:hear(event, act, '') end

-- Calls its show() once, however much changes at the same time.
function WorldPanel:showSoon()
    if self.isWaiting then return end
    self.isWaiting = true
    VyUGUITools.Instance:WaitOneFrame(function()
        self.isWaiting = false
        if alive(self.dialog) then self:show() end
    end)
end

-- Shows the panel's bubble for a moment; without words it goes at once. It comes again as long as nobody does anything.
function WorldPanel:hint(words)
    self:control('Hint').object:setActive(words ~= '')
    self:control('HintText').Text = words
    self.hints = (self.hints or 0) + 1
    local number = self.hints
    VyUGUITools.Instance:WaitForSeconds(2.5, function()
        if alive(self.dialog) and self.hints == number then self:control('Hint').object:setActive(false) end
    end)
end

-- Says beside the finger what the item in a box is.
function WorldPanel:explain(box)
    local row = box and box.m_ItemBase
    if row then ItemExpalinManager.Instance:ShowItemExplain(row.m_strItemName .. '\n' .. row.m_strItemDis:gsub('\\n', '\n')) end
end
