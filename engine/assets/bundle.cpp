/*
 * Opens archives as bundles and gives out their assets by name. Each opening, at once or on a
 * worker, fills a Content first; of() then wraps it in a Bundle and enters that in a table of weak
 * references, where find() looks. Both load() and loadLater() go through startLoading(), which
 * joins a running load, wraps an asset that still lives or starts anew. From there Delivery
 * carries the load through the frames, while load() drives it to its end by itself.
 */
#include "bundle.hpp"
#include "engine/scene/scene_object.hpp"
#include "loading.hpp"

DESCRIBE(Bundle) { METHODS(has, files, load, loadLater); }

/// A bundle's files, and every name that means one.
struct Bundle::Content {
    std::shared_ptr<Archive> archive;
    std::map<std::string, std::string, std::less<>> names;

    // Exact file names go in first, then asset names, then both without folders, so a short name
    // can't hide a longer one. Within a pass the lower rank wins: with "ui/a.atlas.json" and
    // "ui/a.png", "ui/a" means the sheet, and the picture needs its full name. The sort is stable,
    // so among files of one kind the alphabetically first takes a shared name.
    void read(std::shared_ptr<Archive> from) {
        archive = std::move(from);
        std::vector<std::string_view> sorted;
        for (const auto& [file, size] : archive->sizes()) sorted.push_back(file);
        std::ranges::stable_sort(sorted, {}, Draft::rank);
        for (const auto file : sorted) names.emplace(file, file);  // the first to take a name keeps it
        for (const auto file : sorted) names.emplace(Draft::assetName(file), file);
        for (const auto file : sorted) names.emplace(Draft::bareName(file), file);
        for (const auto file : sorted) names.emplace(Draft::bareName(Draft::assetName(file)), file);
    }
};

// Allocated once and never deleted, so no destructor takes it away while the program ends.
static auto& openBundles() {
    static auto& bundles = *new std::map<std::string, Weak<Bundle>>;
    return bundles;
}

Ref<Bundle> Bundle::of(const std::string& path, std::shared_ptr<const Content> content) {
    const auto bundle = make<Bundle>();
    bundle->name = content->archive->title().empty() ? path : content->archive->title();
    bundle->content_ = std::move(content);
    // A later bundle of the same name takes the entry over; the earlier one stays usable for those
    // who hold it.
    openBundles()[bundle->name] = bundle;
    return bundle;
}

// If archive() or read() throws, the assignment isn't reached and the caller gets an empty Ref.
template<class F> Ref<Bundle> Bundle::openNow(const std::string& path, F&& archive) {
    Ref<Bundle> bundle;
    guarded(path, [&] {
        const auto content = std::make_shared<Content>();
        content->read(archive());
        bundle = of(path, content);
    });
    return bundle;
}
Ref<Bundle> Bundle::open(const std::string& path) {
    return openNow(path, [&] { return Archive::open(path); });
}
Ref<Bundle> Bundle::open(const std::string& path, std::string zip) {
    return openNow(path, [&] { return Archive::fromBytes(std::move(zip)); });
}

struct Bundle::Opening : Delivery {
    Opening(std::string from, std::function<std::shared_ptr<Archive>()> open, Callback<void(Ref<Bundle>)> then)
        : path(std::move(from)),
          answer(std::move(then)),
          reading(startWork([to = content, open = std::move(open)] { to->read(open()); })) {}
    Step step() override { return reading->isDone() ? Step::Arrived : Step::Waiting; }
    // The bundle is made here and not in the worker, because of() changes the table of open
    // bundles without a lock.
    void deliver() override {
        Ref<Bundle> bundle;
        if (reading->error().empty()) bundle = of(path, content);
        else logError(path + ": " + reading->error());
        guarded("after opening " + path, [&] { answer(bundle); });
    }
    std::string path;
    Callback<void(Ref<Bundle>)> answer;
    // Must stay declared before `reading`: members are initialized in this order, and the worker's
    // function copies this pointer.
    std::shared_ptr<Content> content = std::make_shared<Content>();
    std::shared_ptr<Work> reading;
};
void Bundle::openLater(const std::string& path, Callback<void(Ref<Bundle>)> answer) {
    Delivery::expect(std::make_shared<Opening>(
        path, [path] { return Archive::open(path); }, std::move(answer)));
}
void Bundle::openLater(const std::string& path, std::string zip, Callback<void(Ref<Bundle>)> answer) {
    const auto open = [zip = std::move(zip)] { return Archive::fromBytes(zip); };
    Delivery::expect(std::make_shared<Opening>(path, open, std::move(answer)));
}

Ref<Bundle> Bundle::find(const std::string& name) {
    const auto found = openBundles().find(name);
    return found == openBundles().end() ? nullptr : found->second.get();
}

bool Bundle::has(const std::string& asset) const { return content_ && content_->names.contains(asset); }

List<std::string> Bundle::files() const {
    List<std::string> all;
    if (content_)
        for (const auto& [file, size] : content_->archive->sizes()) all.add(file);
    return all;
}

Ref<Object> Bundle::load(const std::string& asset) {
    Ref<Object> loaded;
    if (const auto loading = startLoading(asset)) guarded(name + ", " + asset, [&] { loaded = loading->finish(); });
    return loaded;
}

void Bundle::loadLater(const std::string& asset, Callback<void(Ref<Object>)> answer) {
    auto loading = startLoading(asset);
    // An unknown name gets a load that has already arrived with nothing, so its answer takes the
    // same way as the others.
    if (!loading) Delivery::expect(loading = std::make_shared<AssetLoading>(nullptr));
    loading->addAnswer(std::move(answer));
}

std::shared_ptr<AssetLoading> Bundle::startLoading(const std::string& asset) {
    if (!has(asset)) return nullptr;
    // Both maps are keyed by file, so "ui/panel" and "panel" share one load and one asset.
    const std::string& file = content_->names.at(asset);
    if (auto running = loading_[file].lock()) return running;
    const Ref<Object> living = alive_[file].get();
    auto loading =
        living ? std::make_shared<AssetLoading>(living) : std::make_shared<AssetLoading>(this, file, content_->archive);
    // A wrapper for a living asset isn't entered: it has arrived from the start and never runs
    // end(), which removes the entry.
    if (!living) loading_[file] = loading;
    Delivery::expect(loading);
    return loading;
}

void Bundle::readingFailed() {
    // Emptied before the call, so a further failure during the callback can't call it again.
    if (content_->archive->isDamaged() && onDamaged) std::exchange(onDamaged, nullptr)();
}

void Bundle::destroyAssets() {
    // The map is emptied first; what is loaded from now on is read afresh and doesn't disturb this
    // loop.
    for (const auto& [file, asset] : std::exchange(alive_, {})) {
        const Ref<Object> living = asset.get();
        if (const auto tree = living.as<SceneObject>()) tree->destroyNow();
        else if (living) living->destroy();
    }
}

// Until setBuiltIn() succeeds this is a bundle without content, in which has() finds nothing.
static Ref<Bundle>& builtInBundle() {
    static auto& bundle = *new Ref<Bundle>(make<Bundle>());
    return bundle;
}
Ref<Bundle> builtIn() { return builtInBundle(); }
void setBuiltIn(const std::string& path) {
    const auto bundle = Bundle::open(path);
    if (!bundle) return;
    builtInBundle() = bundle;
    openBundles().erase(bundle->name);  // content would get at the scenes, and with them at the managers
}
