-- What developers put into their scenes: the overlay, the log, the chart and the buttons that try things out.
enterWorld()
local function add(class, parent)
    local object = SceneObject('tool')
    if parent then object.transform:setParent(parent.transform, false) end
    return object:addComponent(class)
end
local function says(tool, pattern)
    for _, label in pairs(tool.object:getComponentsInChildren(Label, false)) do
        if label.text:match(pattern) then return label.text:match(pattern) end
    end
end

local overlay = add(GMControl)
tap('GM')
assert(overlay.m_bIsShowGM and says(overlay, '^FPS: 0.00$') and says(overlay, '^内存: 0.00MB$'))
waitFor('FPS: 50.00')
tap('获取内存')
assert(tonumber(says(overlay, '^内存: (.*)MB$')) > 10, says(overlay, '^内存.*'))
local all = Camera.Main.cullingMask
for button, layer in pairs{['影藏怪物'] = 0x800, ['影藏玩家'] = 0x1000} do
    tap(button)
    assert(Camera.Main.cullingMask == all ~ layer)
    tap(button)
end
assert(Camera.Main.cullingMask == all)
overlay.m_bIsShowGM = false
waitFor(function() return not says(overlay, '^FPS') end)
overlay.object:destroyNow()

local timer = CodeTimer.Instance
timer:StartWatch('')
wait(0.5)
assert(timer.StopWatch.ElapsedMilliseconds >= 499)
VyOutLogTool.Init()
VyOutLogTool.Init()
timer:EndWatch('logged')
local line
waitFor(function()
    line = VyOutLogTool.Log(0)
    return line:find('logged')
end)
assert(line:find('^<color=green>0%.%[Log%]Watch : logged :%d+\n</color>$'), line)
assert(not VyOutLogTool.Log(0):find('logged'))
for kind = 0, 4 do VyOutLogTool.HandleLog('a', 'b', kind) end
VyOutLogTool.HandleLog('a', 'b', 3)
for _, expected in ipairs{'<color=red>0.[Error]a\nb</color>', '<color=yellow>1.[Exception]a\nb</color>', ''} do
    line = VyOutLogTool.Log(3)
    assert(line == expected, line)
end

local holder = SceneObject('holder')
holder:setActive(false)
local demo = add(TestChart, holder)
demo.LineChart = add(LineChart, holder)
demo.LineChart.object:addComponent(LineChartData)
holder:setActive(true)
assert(demo.LineChart.m_chartDatas.Count == 10)
tap('Mode1')
tap('Replace all data')
assert(demo.LineChart.m_chartDatas.Count == 11)
holder:destroyNow()

local opener, opened = add(LuaTest), nil
opener.btnTest = add(Button)
local skills = add(VySKillGM)
skills.btn, skills.ipt = add(Button), add(InputField)
wait(0.1)
patch(VyUGUI.VyUGUIHelper, 'GetDialog', function(_, name) opened = name end)
opener.btnTest.clicked()
assert(opened == 'TestDlg')

local spawn, effects = nil, {}
spawn = patch(VyPoolManagerNew, 'Spawn', function(pools, kind, id, queued, kept, options, done, ...)
    if kind ~= EmMapLoadObjType.ActorSkillAnimation then return spawn(pools, kind, id, queued, kept, options, done, ...) end
    patch(VyPoolManagerNew, 'Spawn', nil)
    pools:Spawn(kind, id, queued, kept, options, function(effect, ...)
        done(effect, ...)
        effects[#effects + 1] = effect
    end)
end)
for _, text in ipairs{'12a', '10000'} do
    skills.ipt.text = text
    skills.btn.clicked()
end
waitFor(function() return effects[1] end)
wait(0.1)
assert(effects[1].active, 'it went back at once')
local player, at = VyPlayerActor.Instance, effects[1].transform.position
assert(effects[1].name == '10000' and at.x == player.transform.position.x and at.y == player.transform.position.y)
local animator = effects[1]:getComponentsInChildren(Animator, true)[0]
assert(animator:get(Animator.hash('magicindex')) == VyCommonHander.GetIntEFaceDir(player.actorBindData.eFaceDir))

Loom.Current.object:destroyNow() -- as at the program's end
timer:EndWatch('the log goes on')
quit(0)
