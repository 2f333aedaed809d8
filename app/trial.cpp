/*
 * Plays the program by a Lua script that runs as a coroutine, one piece a frame. The constructor
 * gives the environment a few C++ functions, turns the script into a function and runs the Lua
 * text below, which builds tap, drag and the like upon them and returns what step() calls. Targets
 * are named by strings: find() looks up the object, middleOf() its point on the screen, and two
 * more functions say what is in the way, so that Lua can ask again a frame later. Errors are
 * judged in the log, by the sink that the constructor sets.
 */
#include "trial.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/render/screen.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/scenes.hpp"
#include "engine/ui/canvas.hpp"
#include "engine/ui/events.hpp"
#include "engine/ui/label.hpp"

namespace {

// Whatever waits does so by frames(), which yields once for each frame, so these functions work
// only inside the script's coroutine. Time limits count real seconds, not frames. tap() takes four
// frames: two pressed, two released. drag() looks up all places before the first press, because
// place() may let frames pass, then moves in twelve parts: from x 100 to 400 the third is at 175.
// hold() moves in four and remembers the place in held, from which the next hold() goes on and
// which letGo() needs. The levels 2 and 3 given to error() blame the caller's line rather than the
// helper's.
const char* const actions = R"lua(
local function touch(kind, x, y, finger)
    local event = InputEvent()
    event.kind, event.pointer, event.position = kind, finger or 0, Vector2(x, y)
    program_input(event)
end
local function key(kind, member, value)
    local event = InputEvent()
    event.kind, event[member] = kind, value
    program_input(event)
end

local function frames(count) for _ = 1, count or 1 do coroutine.yield() end end

function wait(seconds)
    local last = program_time() + seconds
    repeat frames() until program_time() >= last
end

function waitFor(what, seconds)
    local last, problem = program_time() + (seconds or 60)
    repeat
        frames()
        if type(what) == "function" then problem = what() and "" or "what was waited for didn't happen"
        else problem = program_whyUnseen(what) end
        if problem == "" then return end
    until program_time() >= last
    error(problem, 2)
end

local function place(what)
    local problem
    local last = program_time() + 60
    repeat
        problem = program_whyOutOfReach(what)
        if problem == "" then
            local at = program_placeOf(what)
            return at.x, at.y
        end
        frames()
    until program_time() >= last
    error(problem, 3)
end

function tap(x, y)
    if not y then x, y = place(x) end
    touch(InputKind.Press, x, y)
    frames(2)
    touch(InputKind.Release, x, y)
    frames(2)
end

function drag(x1, y1, x2, y2)
    local ways = type(x1) == "table" and x1 or {y2 and {x1, y1, x2, y2} or {x1, y1}}
    for finger, way in ipairs(ways) do
        if not way[4] then
            local x, y = place(way[1])
            ways[finger] = {x, y, place(way[2])}
        end
    end
    local function all(kind, part)
        for finger, way in ipairs(ways) do
            touch(kind, way[1] + (way[3] - way[1]) * part, way[2] + (way[4] - way[2]) * part, finger - 1)
        end
        frames()
    end
    all(InputKind.Press, 0)
    for i = 1, 12 do all(InputKind.Move, i / 12) end
    all(InputKind.Release, 1)
    frames()
end

local held
function hold(x, y)
    if not y then x, y = place(x) end
    if not held then touch(InputKind.Press, x, y) end
    local from = held or {x, y}
    for i = 1, 4 do
        frames()
        if held then touch(InputKind.Move, from[1] + (x - from[1]) * i / 4, from[2] + (y - from[2]) * i / 4) end
    end
    held = {x, y}
    frames()
end
function letGo()
    touch(InputKind.Release, held[1], held[2])
    held = nil
    frames(2)
end

function write(text)
    key(InputKind.Type, "text", text)
    frames(2)
end
function press(which)
    key(InputKind.KeyDown, "key", which)
    frames()
    key(InputKind.KeyUp, "key", which)
    frames(2)
end

function ready()
    local dialogs = VyUGUI.VyUGUIHelper.Instance
    waitFor(function() return dialogs:IsDialogVisible("DialogLogin") end)
    dialogs:HideDialog("DialogLogin")
    local left = 3
    local function done() left = left - 1 end
    VyScriptableAssetManager.Instance:Init(done)
    VyLuaEngine.Instance:StartLuaEngine(done)
    GameDBConfig.Instance:Init(done)
    waitFor(function() return left == 0 end)
end

function picture(path)
    frames()
    program_picture(path)
end

local function there(what) return program_whyUnseen(what) == "" end

-- A script can't choose again when its new character's name is taken.
patch(NameClass, "GetRandomName", function() return ("侠客%06d"):format(math.random(0, 999999)) end)

function enterGame()
    waitFor("Buttonguanbi")
    tap("Buttonguanbi")
    local login = VyUGUI.VyUGUIHelper.Instance:GetDialogOfExsit("Dialogfuwuqixuanzexin")
    if not login:GetCtrlByName("CheckBoxxuanze").IsOn then tap("CheckBoxxuanze") end
    tap("Buttonjinruyouxi")
    waitFor(function() return there("Create") or there("Btn_LoadGame") end)
    wait(0.5)
    tap(there("Create") and "Create" or "Btn_LoadGame")
end

local thread = coroutine.create(program_script)
return function()
    if coroutine.status(thread) == "dead" then return end
    local fine, problem = coroutine.resume(thread)
    if not fine then error(debug.traceback(thread, tostring(problem)), 0) end
end
)lua";

/// What a label shows: its text without tags.
std::string wordsOf(const Label& label) {
    RichText text;
    text.read(label.text, {}, label.tags, {});
    std::string words;
    for (const RichText::Letter& letter : text.letters)
        if (letter.kind == RichText::Kind::Shown) appendCharacter(words, letter.character);
    return words;
}
Ref<SceneObject> showing(const std::string& text) {
    // The whole text has to match: "OK" doesn't find "OK!". Of several labels the first one wins,
    // in the order of the roots.
    for (const Ref<SceneObject>& root : theScenes().roots())
        for (const Ref<Label>& label : root->getInChildren<Label>(false))
            if (wordsOf(*label) == text) return label->object();
    return nullptr;
}

/// What was made from a template of that name is found, too.
Ref<SceneObject> findNamed(const std::string& name) {
    // The exact name goes first: "Item(Clone)" is taken only when there is no "Item".
    const auto object = theScenes().findObject(name);
    return object ? object : theScenes().findObject(name + "(Clone)");
}

/// By its name, by a path below a name, or by the text it shows.
Ref<SceneObject> find(const std::string& what) {
    // A name that contains a slash wins over a path. A path whose root or lower part isn't found,
    // or whose object is inactive, isn't an error yet: it is then looked for as shown text, which
    // may have a slash of its own, such as "3/10".
    if (const auto named = findNamed(what)) return named;
    const auto slash = what.find('/');
    if (slash != std::string::npos)
        if (const auto root = findNamed(what.substr(0, slash)))
            if (const auto below = root->transform()->find(what.substr(slash + 1));
                below && below->object()->isActiveInScene())
                return below->object();
    return showing(what);
}

// On a canvas this is the middle of the rectangle, not the object's own position, which may lie
// elsewhere: an area from 0 to 100 and from 0 to 40 gives (50, 20) before the conversion to the
// screen. Other objects are seen through the main camera.
Vector2 middleOf(const Ref<SceneObject>& object) {
    const auto rect = object->transform().as<RectTransform>();
    const auto canvas = Canvas::around(*object);
    if (rect && canvas) {
        const Area area = rect->area();
        return canvas->toScreen(rect->toWorld({(area.left + area.right) / 2, (area.bottom + area.top) / 2}));
    }
    const auto camera = Camera::main();
    // Without a camera the point lies off the screen on purpose: isOnScreen() refuses it, and the
    // object counts as unseen.
    return camera ? camera->toScreen(object->transform()->position()).xy() : Vector2(-1, -1);
}

// An object counts as within itself. The walk up the parents ends at outer or, past the root, at
// null.
bool isWithin(Ref<Transform> inner, const Ref<Transform>& outer) {
    while (inner && inner != outer) inner = inner->parent();
    return inner != nullptr;
}

bool isOnScreen(Vector2 at) {
    const Vector2 screen = theWindow().size();
    // The far edges don't belong to the screen: with a width of 1280, 1279.5 is inside and 1280 is
    // not.
    return at.x >= 0 && at.y >= 0 && at.x < screen.x && at.y < screen.y;
}

// These two say what is wrong, or nothing.

std::string whyUnseen(const std::string& what) {
    // Asked anew each time, since the object may appear, move or go between two frames.
    const auto object = find(what);
    if (!object) return "there is no " + what;
    return isOnScreen(middleOf(object)) ? "" : what + " is outside of the screen";
}

std::string whyOutOfReach(const std::string& what) {
    if (const std::string reason = whyUnseen(what); !reason.empty()) return reason;
    // Not null: whyUnseen() has just found it, and no frame has passed since.
    const auto object = find(what);
    const auto hits = EventSystem::hits(middleOf(object));
    // Something without a RectTransform, such as an actor in the world, may be tapped though no
    // part of the interface is hit there. For a control no hit means that a tap would be lost.
    if (hits.empty()) return object->transform().as<RectTransform>() ? what + " catches no taps" : "";
    const auto top = hits[0]->transform();
    // Both directions count. A button is often hit through a picture inside it, and a label found
    // by its text often lies inside the button that takes the tap.
    const bool isIt = isWithin(top, object->transform()) || isWithin(object->transform(), top);
    return isIt ? "" : what + " is covered by " + hits[0]->name;
}

}  // namespace

Trial::Trial(const std::string& path) {
    // Nothing is set then: resume_ stays empty, so step() does nothing, and no sink listens to the
    // log.
    if (path.empty()) return;  // somebody plays: an error in the game's scripts costs a log line
    errors_.emplace([this](LogLevel level, const std::string& text) {
        const auto has = [&](const std::string& words) { return text.find(words) != text.npos; };
        // Not every logged error ends the program, only one with a Lua traceback or one that
        // begins with "script:".
        const bool isFatal = level == LogLevel::Error && (has("\nstack traceback:") || text.starts_with("script:"));
        if (!isFatal) return;
        // An expectation is used up by the error that it matches: two errors with "nil value" need
        // two calls of expectError, otherwise the second one quits with status 1. The words are
        // looked for as they stand, not as a Lua pattern.
        const auto expected = std::ranges::find_if(expected_, has);
        if (expected == expected_.end()) theApplication().quit(1);
        else expected_.erase(expected);
    });
    scripts_->setGlobal("expectError",
                        Callback<void(std::string)>([this](const std::string& words) { expected_.push_back(words); }));
    scripts_->setGlobal("quit", Callback<void(int)>([](int status) { theApplication().quit(status); }));
    scripts_->setGlobal("program_time", Callback<double()>([] { return theClock().realTime(); }));
    scripts_->setGlobal("program_input",
                        Callback<void(InputEvent)>([](const InputEvent& event) { theInput().add(event); }));
    scripts_->setGlobal("program_picture", Callback<void(std::string)>(
                                               [](const std::string& file) { savePng(theScreen().picture(), file); }));
    // Lua gets an empty string when nothing is wrong and compares with "", so these must not
    // answer nil.
    scripts_->setGlobal("program_whyUnseen", Callback<std::string(std::string)>(whyUnseen));
    scripts_->setGlobal("program_whyOutOfReach", Callback<std::string(std::string)>(whyOutOfReach));
    // The object has to exist, as middleOf() follows the reference. Lua's place() therefore calls
    // this only right after program_whyOutOfReach found nothing wrong, without a yield in between.
    scripts_->setGlobal("program_placeOf",
                        Callback<Vector2(std::string)>([](const std::string& what) { return middleOf(find(what)); }));
    guarded("script", [&] {
        const Value script = scripts_->run("return function() " + readFile(path) + "\nend", path);
        // Has to be set before the next line: the text in actions ends by making its coroutine
        // from program_script.
        scripts_->setGlobal("program_script", script);
        // If anything before this assignment throws, resume_ stays empty and no step is made.
        resume_ = scripts_->run(actions, "trial").as<Callback<void()>>();
    });
}

// The function that came from the environment is let go before the environment closes. The log
// sink is a member and goes only after this body, so it is still there while the scripts close.
Trial::~Trial() {
    resume_ = nullptr;
    scripts_->close();
}

// Runs at once and outside of guarded(), so an exception reaches the caller. The script's own body
// starts with the first step(), so functions added before that are there from its first line.
void Trial::addFrom(const std::string& path) { scripts_->run(readFile(path), path); }

// Runs the script up to its next yield. After its end, or after an error, the coroutine is dead
// and the call returns at once, so an error is raised only once.
void Trial::step() {
    if (resume_) guarded("script", [&] { resume_(); });
}
