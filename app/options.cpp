/*
 * Turns the words of the command line into Options, strictly: an unknown word, a missing value or
 * a malformed number throws Error, which main() prints. Words are read from left to right and a
 * repeated option overwrites the earlier one. Numbers are taken off the front of a view, so that
 * the caller can check what is left behind them.
 */
#include "options.hpp"
#include <charconv>
#include "engine/assets/archive.hpp"
#include "engine/core/errors.hpp"

const char* Options::usage =
    "usage: vyclient [--offscreen] [--size WxH] [--frames N] [--script FILE.lua] [--shot FILE.png]\n"
    "                [--user NAME] [--local] [--packaged FOLDER]\n"
    "  --offscreen        run without a window\n"
    "  --size WxH         the window's size, 1280x720 at first\n"
    "  --frames N         end after N frames\n"
    "  --script FILE.lua  try the program by taps, see app/trial.hpp; an error ends it with status 1\n"
    "  --shot FILE.png    save the last frame's picture\n"
    "  --user NAME        who logs in; has settings of its own\n"
    "  --local            only the content that came with the program: no update\n"
    "  --packaged FOLDER  where that content is\n";

/// A number at the front of `text`, which is removed; below 0 when there is none.
static int takeNumber(std::string_view& text) {
    // from_chars leaves the number alone when it fails, and its end is then the start of the text
    // if there were no digits, so nothing is removed. Digits too large for an int are removed, but
    // the answer is still -1. A minus sign is read, too: callers have to refuse negative numbers
    // themselves.
    int number = -1;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    text.remove_prefix(static_cast<std::size_t>(end - text.data()));
    return error == std::errc() ? number : -1;
}

Options Options::parse(int count, char** words) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        // Moves the loop's own index on, so the value isn't read as an option afterwards. It takes
        // the next word whatever it looks like: "--shot --local" saves to a file named "--local".
        // The message can still name the option because word is a copy.
        const auto value = [&]() -> std::string {
            if (++i >= count) throw Error(word + " needs a value");
            return words[i];
        };
        if (word == "--offscreen") {
            options.offscreen = true;
        } else if (word == "--frames") {
            const std::string text = value();
            std::string_view rest = text;
            options.frames = takeNumber(rest);
            // "12a" gives 12 and leaves "a", which is refused; 0 is allowed.
            if (*options.frames < 0 || !rest.empty()) throw Error("--frames needs a number, not " + text);
        } else if (word == "--size") {
            const std::string text = value();
            // The view points into text, which therefore has to live as long as it does.
            std::string_view rest = text;
            options.width = takeNumber(rest);
            const bool cross = rest.starts_with('x');
            if (cross) rest.remove_prefix(1);
            options.height = takeNumber(rest);
            // For "1280x720" the steps leave "x720", "720" and nothing. "1280x" gets a height of
            // -1 and "1280x720p" leaves "p", so both end here.
            if (!cross || options.width < 1 || options.height < 1 || !rest.empty())
                throw Error("--size needs a size like 1280x720, not " + text);
        } else if (word == "--shot") {
            options.shot = value();
        } else if (word == "--script") {
            options.script = value();
        } else if (word == "--user") {
            options.user = value();
            // The name becomes the end of a folder's name in setUpDevice(), where a slash would
            // lead into another folder.
            if (!isPlainName(options.user) || options.user.find('/') != std::string::npos)
                throw Error("--user needs a name that a folder can have, not " + options.user);
        } else if (word == "--packaged") {
            options.packaged = value();
        } else if (word == "--local") {
            options.local = true;
        } else if (word == "--help") {
            // Parsing goes on, so a wrong word after --help still throws.
            options.help = true;
        } else {
            throw Error("unknown option " + word);
        }
    }
    return options;
}
