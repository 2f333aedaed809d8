-- The servers' letters aren't all there are. Who has typed others is told so.
function canBeWritten(words)
    local letters = TextEncoding.GB2312
    if letters:GetString(letters:GetBytes(words)) == words then return true end
    TipManager.Instance:ShowTipForlua('有非法字符')
end
