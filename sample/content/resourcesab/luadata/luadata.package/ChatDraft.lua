-- What each character has written and nobody has heard yet. A line leaves the field at once, so that the next one can be
-- written, and comes back when the server refuses it or says nothing. Whoever closes the chat finds his words there again.
ChatDraft = {show = function() end} -- the open dialog has another text to show

local patience = 5
local drafts = {} -- by character: the text, the lines under way, and in which channel and to whom he speaks

function ChatDraft.own()
    local id = UserInfo.Instance.m_dwUserOnlyId
    drafts[id] = drafts[id] or {text = '', sent = {}, channel = 'World', partner = ''}
    return drafts[id]
end

local function write(draft, text)
    draft.text = text
    ChatDraft.show()
end
local function comeBack(draft, line)
    for i, sent in ipairs(draft.sent) do
        if sent == line then
            table.remove(draft.sent, i)
            draft.back = line.words
            return write(draft, draft.text == '' and line.words or line.words .. ' ' .. draft.text)
        end
    end
end

-- "@gold gold=5" or "@wd", which nobody hears.
local function isOrder(words) return words:find('^@%l+$') or words:find('^@%l+ +%w+ *=') end

function ChatDraft.send(words)
    local draft, line = ChatDraft.own(), {words = words}
    write(draft, '')
    if isOrder(words) then return end
    table.insert(draft.sent, line)
    VyUGUITools.Instance:WaitForSeconds(patience, function() comeBack(draft, line) end)
end

-- The server answers one line after the other.
function ChatDraft.refused()
    local draft = ChatDraft.own()
    comeBack(draft, draft.sent[1])
end
function ChatDraft.heard(words)
    local draft = ChatDraft.own()
    for i, line in ipairs(draft.sent) do
        if line.words == words then return table.remove(draft.sent, i) end
    end
    if words == draft.back and draft.text:sub(1, #words) == words then -- too early, it was only slow
        return write(draft, draft.text:sub(#words + 1):match('^%s*(.*)'))
    end
    table.remove(draft.sent, 1) -- the server has changed it
end
