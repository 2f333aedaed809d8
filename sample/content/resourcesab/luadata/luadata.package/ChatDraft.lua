-- What each character has written and nobody has heard yet. A line leaves its field at once, so that the next one can be
-- written. The server answers each: it says it, or gives a tip. What it refuses or doesn't answer comes back, into the
-- conversation that it was meant for, as soon as the field there is empty.
ChatDraft = {show = function() end} -- the open dialog's field may have changed

local patience = 10
local drafts = {} -- by character

function ChatDraft.own()
    local id = UserInfo.Instance.m_dwUserOnlyId
    drafts[id] = drafts[id] or {texts = {}, sent = {}, channel = 'World', partner = ''}
    return drafts[id]
end

-- Of one conversation: what stands in its field, then what waits for it to be empty.
function ChatDraft.texts(channel, partner)
    local all, name = ChatDraft.own().texts, channel .. partner
    local texts = all[name] or {''}
    all[name] = texts
    while texts[1] == '' and texts[2] do table.remove(texts, 1) end
    return texts
end

local function comeBack(sent, line)
    for i, other in ipairs(sent) do
        if other == line then
            table.remove(sent, i)
            table.insert(line.texts, line.words)
            return ChatDraft.show()
        end
    end
end

function ChatDraft.send(words, texts)
    local sent, line = ChatDraft.own().sent, {words = words, texts = texts}
    table.insert(sent, line)
    VyUGUITools.Instance:WaitForSeconds(patience, function() comeBack(sent, line) end)
end

function ChatDraft.refused()
    local sent = ChatDraft.own().sent
    comeBack(sent, sent[1])
end

local function forget(words)
    local own = ChatDraft.own()
    for i, line in ipairs(own.sent) do
        if line.words == words then return table.remove(own.sent, i) end
    end
    for _, texts in pairs(own.texts) do -- the server was only slow, or its tip was about something else
        for i, text in ipairs(texts) do
            if text == words then texts[i] = '' return end
        end
    end
    table.remove(own.sent, 1) -- the server has changed it
end
function ChatDraft.heard(words)
    forget(words)
    ChatDraft.show()
end
