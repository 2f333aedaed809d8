-- Builds the sample world from its templates. The program offers load(), addSound() and playSound().

local people = {  -- the first one is the player's
    {look = "swordsman", name = "叶轻舟", x = 0, y = 0.9, speed = 1.5},
    {look = "sorceress", name = "云裳", x = 1.4, y = 0.3, roams = 1.2, says = "桃花开了，真好看。"},
    {look = "panda", name = "竹团子", x = -0.9, y = -0.1, roams = 1.1, says = "你有竹笋吗？"},
    {look = "panda", name = "墨墨", x = -3.4, y = -0.6, roams = 1.2, says = "呼……呼……"},
    {look = "swordsman", name = "巡山客", x = 4.6, y = -0.4, roams = 2.5, says = "山路不太平，多加小心。"},
    {look = "sorceress", name = "采药女", x = -6, y = 0.5, roams = 2, says = "这株灵芝有百年了。"},
    {look = "swordsman", name = "守夜人", x = 0.3, y = 3.4, roams = 1, says = "天黑之前记得回村。"},
    {look = "panda", name = "滚滚", x = 0.3, y = -5.2, roams = 2.2, says = "别挡着我晒太阳。"},
}

local things = {
    {icon = "peach", name = "蟠桃", count = 12, text = "村口老树所结，咬一口满嘴生津，恢复气血三百点。"},
    {icon = "potion_red", name = "回春丹", count = 8, text = "药铺秘制，服下后片刻伤口便会愈合。"},
    {icon = "potion_blue", name = "凝神露", count = 5, text = "清晨荷叶上的露水，可恢复法力。"},
    {icon = "coin", name = "铜钱", count = 360, text = "前朝通宝，村里的小贩仍然认它。"},
    {icon = "sword", name = "青锋剑", count = 1, text = "师父留下的佩剑，剑身上刻着一个“舟”字。"},
    {icon = "jade", name = "平安玉", count = 2, text = "温润如水，据说能替主人挡下一次灾祸。"},
    {icon = "scroll", name = "残破的地图", count = 1, text = "画着后山的一处洞府，右下角被烧掉了。"},
    {icon = "bag", name = "神秘锦囊", count = 3, text = "临行前先生再三叮嘱：万不得已时才可打开。"},
}

local found = {}  -- assets by name
local function part(object, path, class) return object.transform:find(path).object:getComponent(class) end

-- ---- What was said, newest last ----

local chat
local lines = {}
local function say(who, text)
    lines[#lines + 1] = "<color=#ffd978>" .. who .. "</color>  " .. text
    if #lines > 4 then table.remove(lines, 1) end
    chat.text = table.concat(lines, "\n")
end

-- ---- People ----

local function roam(figure, person)
    local turn, way = math.random() * 2 * math.pi, person.roams * math.sqrt(math.random())
    figure:walkTo(Vector2(person.x + way * math.cos(turn), person.y + 0.6 * way * math.sin(turn)))
    FrameEvent.Instance:EngineTimer(2 + 5 * math.random(), function() roam(figure, person) end)
end

local function addPerson(template, person)
    local object = template:clone(nil)
    object.transform.localPosition = Vector3(person.x, person.y, 0)
    object:getComponent(Animator).controller = found[person.look]
    local figure = object:getComponent(Figure)
    figure.speed = person.speed or 0.9
    local name = part(object, "name", TextRenderer)
    name.text = person.name
    if not person.roams then name.color = Color(0.66, 1, 0.6) end
    if person.roams then FrameEvent.Instance:EngineTimer(3 * math.random(), function() roam(figure, person) end) end
    return figure
end

-- Whoever is tapped turns round and says something.
local function greet(figures, place)
    for i = 2, #people do
        local at = figures[i].place
        if math.abs(place.x - at.x) < 0.35 and place.y > at.y - 0.15 and place.y < at.y + 0.95 then
            figures[i]:walkTo(at)
            figures[i]:turnTo(figures[1].place)
            say(people[i].name, people[i].says)
            playSound("greeting")
            return
        end
    end
end

-- ---- The bag ----

local function fillBag(bag, icons)
    local rows, chosen = bag.transform:find("list/rows"), nil
    local about, use = part(bag, "about", Label), part(bag, "use", Button)
    local pattern = rows:find("row").object

    local function choose(thing)
        if chosen then chosen.row:getComponent(Image).color = Color(1, 1, 1, 0) end
        chosen = thing
        thing.row:getComponent(Image).color = Color(0.93, 0.68, 0.3, 0.45)
        about.text = thing.text
        use.interactable = thing.count > 0
    end
    local function showCount(thing) part(thing.row, "count", Label).text = "×" .. thing.count end

    for _, thing in ipairs(things) do
        thing.row = pattern:clone(rows.object)
        thing.row:setActive(true)
        part(thing.row, "slot/icon", Image).sprite = icons.sprites:Get(thing.icon)
        part(thing.row, "name", Label).text = thing.name
        showCount(thing)
        thing.row:getComponent(Button).clicked:Add(function()
            choose(thing)
            playSound("tap")
        end)
    end
    choose(things[1])
    use.clicked:Add(function()
        chosen.count = chosen.count - 1
        showCount(chosen)
        use.interactable = chosen.count > 0
        say("行囊", "使用了<color=#9be8a0>" .. chosen.name .. "</color>。")
        playSound("use")
    end)
end

-- ---- All together: in steps of a frame each, since whatever is seen for the first time takes its while ----

local function inTurn(steps, i)
    if steps[i] then
        steps[i]()
        FrameEvent.Instance:EngineTimer(0, function() inTurn(steps, i + 1) end)
    end
end

local function begin()
    local player = SceneObject("player"):addComponent(Player)
    player.transform.localPosition = Vector3(0, 1.3, -10)
    player.world = Vector2(12.8, 8.32)
    player.camera = player.object:addComponent(Camera)
    player.camera.isMain = true
    player.camera.orthographicSize = 3.6

    local steps = {function() found.village:clone(nil) end}
    local function step(work) steps[#steps + 1] = work end

    local figures = {}
    for i, person in ipairs(people) do
        step(function() figures[i] = addPerson(found.figure, person) end)
    end
    local interface, bag
    local function toggleBag()
        bag:setActive(not bag.active)
        playSound("tap")
    end
    step(function()
        interface = found.interface:clone(nil)
        bag = interface.transform:find("bag").object
        chat = part(interface, "chat/text", Label)
        part(interface, "bag/close", Button).clicked:Add(toggleBag)
        part(interface, "open", Button).clicked:Add(toggleBag)
        part(interface, "bell", Button).clicked:Add(function()
            say("古钟", "当——钟声在山谷里回荡。")
            playSound("bell")
        end)
        player.figure = figures[1]
        player.stick = part(interface, "stick", Joystick)
        player.tapped:Add(function(place) greet(figures, place) end)
    end)
    step(function() say("系统", "欢迎来到桃溪村！") end)
    step(function() say("系统", "轻点地面或推动摇杆行走，点一点村民打个招呼。") end)
    step(function() say("云裳", "轻舟，你可算回来了！") end)
    step(function() say("竹团子", "带竹笋了吗？") end)
    step(function() fillBag(bag, found.items) end)
    step(function() bag:setActive(true) end)
    inTurn(steps, 1)
end

local wanted = {"village", "figure", "interface", "items", "swordsman", "sorceress", "panda"}
local function loadNext(i)
    if not wanted[i] then return begin() end
    load(wanted[i], function(asset)
        found[wanted[i]] = asset
        loadNext(i + 1)
    end)
end
loadNext(1)
for _, name in ipairs {"tap", "use", "bell", "greeting"} do
    load(name .. ".wav", function(sound) addSound(sound) end)
end
