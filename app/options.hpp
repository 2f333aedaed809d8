// What the program can be told on its command line.
#pragma once
#include <optional>
#include <string>

struct Options {
    bool offscreen = false;
    int width = 1280;
    int height = 720;
    bool local = false;          // nothing is updated or downloaded
    std::string packaged;        // where the content is, if elsewhere
    std::string user;            // who logs in
    std::optional<long> frames;  // ends after so many
    std::string script;          // runs after the start
    std::string shot;            // gets the last frame's picture
    bool help = false;

    /// Throws Error for what it doesn't know.
    static Options parse(int count, char** words);
    static const char* usage;
};
