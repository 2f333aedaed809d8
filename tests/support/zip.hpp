// Archives for tests: honest ones, and such as no packer makes.
#pragma once
#include <string>
#include <utility>
#include <vector>

/// A folder that is gone with the test.
class TestFolder {
public:
    TestFolder();
    ~TestFolder();
    /// Writes a file there and returns its path.
    std::string write(const std::string& name, const std::string& bytes) const;
    const std::string path;
};

using TestFiles = std::vector<std::pair<std::string, std::string>>;  // name, bytes
std::string zipOf(const TestFiles& files, const std::string& title = {});

/// A PNG file of one colour.
std::string pngOf(int width, int height);
