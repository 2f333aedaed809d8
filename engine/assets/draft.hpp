// An asset between its file and the game. One subclass for each kind; draft.cpp lists them by file name.
#pragma once
#include <map>
#include <memory>
#include <set>
#include "engine/core/describe.hpp"
#include "engine/core/json_tree.hpp"

/// Which other asset one refers to.
struct AssetName {
    std::string bundle;  // empty: the same one
    std::string asset;
    auto operator<=>(const AssetName&) const = default;
};
using Needed = std::map<AssetName, Ref<Object>>;  // none where it couldn't be loaded

/// Only what is built into the program may make objects of any class; for the rest see engine/core/content.hpp.
enum class Origin : u8 { Content, BuiltIn };

class Draft {
public:
    virtual ~Draft() = default;

    /// On any thread: turns the file into plain data, if there is memory left for content.
    void read(std::string bytes);
    /// What must be loaded before build(); known after read().
    const std::set<AssetName>& needs() const { return needs_; }
    /// On the main thread: one small piece of the rest. Returns the asset with the last one.
    virtual Ref<Object> build(const Needed& needed) = 0;

    /// For a file of this name.
    static std::unique_ptr<Draft> of(std::string_view file, Origin origin = Origin::Content);
    /// Of two files with the same asset name the one with the lower rank is meant.
    static int rank(std::string_view file);
    /// The asset's name: without the endings that only tell its kind.
    static std::string_view assetName(std::string_view file);
    /// Without the folders before it.
    static std::string_view bareName(std::string_view full);

protected:
    virtual void decode(std::string bytes) = 0;

    std::string name_;  // the asset's, bare
    Origin origin_ = Origin::Content;
    std::set<AssetName> needs_;
};
