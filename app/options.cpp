#include "options.hpp"
#include <charconv>
#include "engine/core/errors.hpp"

const char* Options::usage =
    "usage: vyclient [--offscreen] [--frames N] [--script FILE.lua]\n"
    "  --offscreen        run without a window\n"
    "  --frames N         end after N frames\n"
    "  --script FILE.lua  run a script after the start; quit(code) ends the program, an error ends it with status 1\n";

Options Options::parse(int count, char** words) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        const auto value = [&]() -> std::string {
            if (++i >= count) throw Error(word + " needs a value");
            return words[i];
        };
        if (word == "--offscreen") {
            options.offscreen = true;
        } else if (word == "--frames") {
            const std::string text = value();
            long frames = 0;
            const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), frames);
            if (error != std::errc() || end != text.data() + text.size() || frames < 0)
                throw Error("--frames needs a number, not " + text);
            options.frames = frames;
        } else if (word == "--script") {
            options.script = value();
        } else if (word == "--help") {
            options.help = true;
        } else {
            throw Error("unknown option " + word);
        }
    }
    return options;
}
