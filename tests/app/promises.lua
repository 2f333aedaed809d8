-- What scripts rely on when they call the game: defaults, overrides, both forms of a name, patches of what they read.
enterWorld()

heard()
VySoundPlayerManager.Instance:PlaySound(20008)
wait(0.2)
assert(heard():find('shield'), 'a sound without a volume has the usual one')

local light
patch(VyUGUI.VyUGUIHelper, 'GetIcon', function(...) light = select(7, ...) end)
VyUGUI.VyUGUIHelper.Instance:GetIcon(SceneObject('cell'), 1)
assert(light == true)

local body, told = SceneObject('body'):addComponent(VyOneDrawCallMatCtrl), nil
patch(VyOneDrawCallMatCtrl, 'setEnableWeapon', function(self, value) told = told or self == body and value end)
body.enableWeapon = true
assert(told, 'the override hears of it')

local inner, outer = Bound(), Bound()
inner:Refresh(2, 3, 2, 3)
outer:Refresh(0, 5, 0, 5)
assert(Bound.IsContain(inner, outer) and not Bound.IsContain(outer, inner) and outer:IsContain{xIndex = 1, yIndex = 1})

local function checker() return VyActorBehaviorCtrl.GetBehaviorChecker(emBehavior.emMove, emMapObjType.CRET_PLAYER) end
local plain, original = checker(), nil
original = patch(VyActorBehaviorCtrl, 'GetBehaviorChecker', function(...) return original(...) end)
assert(plain ~= '' and checker() == plain and VyPlayerActor.Instance:BehaviorStateChecker(emBehavior.emMove))

local other = TimerManager()
patch(TimerManager, 'Instance', function() return other end)
assert(TimerManager.Instance == other)
quit(0)
