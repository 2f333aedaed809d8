-- What the server passes on of what is said, and its tips.
LuaBridgeCtrl.listeners[stCretChat.__value] = function(message)
    VyBaseData.GetData(VyChatData):PutData(CMDFunc.toCMD(message, 'stCretChat'))
end
LuaBridgeCtrl.listeners[stTipMsg.__value] = function(tip) TipManager.Instance:ShowTipForlua(tip.SzTipMsg) end
