// The files that content comes in: a zip archive, or a folder in its place. Any thread may read them.
#pragma once
#include <atomic>
#include <map>
#include <memory>
#include <string>
#include <string_view>

/// A relative name like "ui/panel.png" that leads nowhere else. Names from outside become paths only after this test.
bool isPlainName(std::string_view name);

class Archive {
public:
    /// Throws Error for what can't be read, and for archives that no packer of ours made.
    static std::shared_ptr<Archive> open(const std::string& path);
    static std::shared_ptr<Archive> fromBytes(std::string zip);
    virtual ~Archive() = default;

    /// Throws Error for an unknown name and for broken content.
    std::string read(const std::string& name) const;
    /// Names like "ui/panel.png" with their sizes.
    const std::map<std::string, std::size_t>& sizes() const { return sizes_; }
    /// How the content calls itself; empty for a folder.
    const std::string& title() const { return title_; }
    /// Some of its content couldn't be read.
    bool isDamaged() const { return isDamaged_; }

protected:
    virtual std::string readAll(const std::string& name, std::size_t size) const = 0;
    std::map<std::string, std::size_t> sizes_;
    std::string title_;

private:
    mutable std::atomic<bool> isDamaged_ = false;
};

/// Writes all files of a zip archive below `folder`, except those whose names aren't plain. Throws Error for a broken
/// archive; what was written before stays.
void unpack(const std::string& path, const std::string& folder);
