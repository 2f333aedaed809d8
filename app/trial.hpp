// A script that tries the program from outside, as a player would: by taps, swipes and typing.
#pragma once
#include <optional>
#include "engine/core/log.hpp"
#include "engine/script/environment.hpp"

/// What such a script can do; whatever takes time lets frames go on meanwhile.
///
///     waitFor("DialogLogin")       -- until it can be seen, 60 seconds at most; also waitFor(function, seconds)
///     tap("DialogLogin/btnEnter")  -- waits until nothing covers it; also by the text it shows, or tap(x, y), which
///                                     counts from the lower left: the way to tap an actor
///     drag("item3", "slot5")       -- or drag(x1, y1, x2, y2), or with two fingers: drag{{"a", "b"}, {"c", "d"}}
///     hold("item3") hold("slot5")  -- a finger comes down, then moves
///     letGo()
///     write("李白")                 -- into the field that was tapped
///     press("Enter")
///     wait(0.5)
///     picture("login.png")
///     enterGame()                  -- from the start into the world, with a new character if there is none
///     expectError("nil value")     -- the next error with these words ends nothing: a script of the game is to fail
///     quit(0)
///     ready()                      -- with --local: there is what players have after the login, and no dialog
///
/// What fails in it or in the game's scripts, also in a later frame, ends the program with status 1. Without a script
/// nothing does: somebody plays.
class Trial {
public:
    explicit Trial(const std::string& path);
    ~Trial();
    Trial(const Trial&) = delete;
    Trial& operator=(const Trial&) = delete;
    /// Goes on with the script; called before each frame.
    void step();
    /// One more thing that the script finds under that name.
    void add(const std::string& name, const Value& value) { scripts_->setGlobal(name, value); }

    /// Functions that the script finds, from another file.
    void addFrom(const std::string& path);

private:
    std::vector<std::string> expected_;  // errors of the game's scripts
    std::optional<LogSinkHandle> errors_;
    Ref<ScriptEnvironment> scripts_ = make<ScriptEnvironment>();
    Callback<void()> resume_;
};
