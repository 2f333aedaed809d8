-- Tries the real program from outside: classes are there, frames go on, and quit() ends it.
assert(Messenger.Instance and MessageEventType.OnSceneAllReady == "OnSceneAllReady")
local frames = 0
FrameEvent.Instance.UPDATE:Add(function() frames = frames + 1 end)
FrameEvent.Instance:EngineTimer(0.1, function()
    assert(frames > 1, "no frames ran")
    quit(0)
end)
