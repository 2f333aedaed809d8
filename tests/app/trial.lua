-- Tries the real program from outside: it is played by taps, and quit() ends it.
assert(Messenger.Instance and MessageEventType.OnSceneAllReady == "OnSceneAllReady")
waitFor("bell")
tap("bell")
waitFor("使用")
local bag = "bag/close"
tap(bag)
local reached = pcall(waitFor, bag, 0.2)
assert(not reached, "the bag is still open")
tap("open")
waitFor(bag)
drag("stick", "bell")
quit(0)
