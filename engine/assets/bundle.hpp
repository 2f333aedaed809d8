// Content on its way into the game.
#pragma once
#include <map>
#include <memory>
#include "engine/core/describe.hpp"

class AssetLoading;

/// An archive or folder of assets. They are known by name: "figures" or, where several files share that, "figures.png";
/// the folders before it may be left out.
class Bundle : public Object {
    CLASS(Bundle, Object);

public:
    /// At once; nothing when it can't be read.
    static Ref<Bundle> open(const std::string& path);
    /// The same from an archive's bytes; `path` only says where they came from.
    static Ref<Bundle> open(const std::string& path, std::string zip);
    /// The answer comes in a later frame, always and once.
    static void openLater(const std::string& path, Callback<void(Ref<Bundle>)> answer);
    static void openLater(const std::string& path, std::string zip, Callback<void(Ref<Bundle>)> answer);
    /// An open one by the name that its packer gave it.
    static Ref<Bundle> find(const std::string& name);

    FIELD(std::string, name);

    bool has(const std::string& asset) const;
    /// Every asset's file, in alphabetical order.
    List<std::string> files() const;
    /// At once; nothing when there is none or it's broken. As long as an asset lives, everybody gets the same one.
    Ref<Object> load(const std::string& asset);
    /// The answer comes in a later frame, always and once.
    void loadLater(const std::string& asset, Callback<void(Ref<Object>)> answer);
    /// Destroys the assets that are in use; without this they stay when the bundle is forgotten.
    void destroyAssets();
    /// Called once, when some of its content turns out to be damaged: a fresh file may help.
    Callback<void()> onDamaged;

private:
    friend class AssetLoading;
    struct Content;
    struct Opening;
    template<class F> static Ref<Bundle> openNow(const std::string& path, F&& archive);
    static Ref<Bundle> of(const std::string& path, std::shared_ptr<const Content> content);
    /// Nothing when there is no such asset.
    std::shared_ptr<AssetLoading> startLoading(const std::string& asset);
    void readingFailed();

    std::shared_ptr<const Content> content_;
    std::map<std::string, Weak<Object>> alive_;  // these two by file
    std::map<std::string, std::weak_ptr<AssetLoading>> loading_;
};

/// What comes with the program, by path: builtIn()->load("Lua/main.lua").
Ref<Bundle> builtIn();
void setBuiltIn(const std::string& path);
