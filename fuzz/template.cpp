// Templates, settings and sprite sheets are built whole or not at all, and leave nothing in the scene.
#include "engine/assets/assets.hpp"
#include "engine/assets/draft.hpp"
#include "engine/core/content.hpp"
#include "engine/scene/scenes.hpp"

/// A component with members of every kind.
struct Puppet : Component {
    CLASS(Puppet, Component);
    INNER_ENUM(Mood, int, Calm, Angry);
    using Names = Dict<std::string, int>;
    FIELD(float, speed);
    FIELD(i64, big);
    FIELD(Mood, mood);
    FIELD(std::string, text);
    FIELD(Names, names);
    FIELD(Link<SceneObject>, head);
    FIELD(List<Link<Transform>>, limbs);
    FIELD(List<Ref<Sprite>>, areas);
    FIELD(Ref<Texture>, picture);
    FIELD(Event<int>, clicked);
};
// The body is empty: a Puppet adds nothing to the members declared above.
DESCRIBE(Puppet) {}

static void tryAs(const char* file, const std::string& bytes) {
    try {
        const auto draft = Draft::of(file);
        draft->read(bytes);
        Needed needed;
        // Each need is met with an empty texture, whatever was asked for, so build also has to
        // cope with assets of the wrong kind.
        for (const AssetName& name : draft->needs()) needed[name] = make<Texture>();
        // One call of build may give nothing yet; it is called until the asset is there.
        Ref<Object> asset;
        while (!asset) asset = draft->build(needed);
        // The clone is destroyed at once, for otherwise it could still be among the roots that are
        // checked below.
        if (const auto tree = asset.as<SceneObject>()) tree->clone(nullptr)->destroyNow();
    } catch (const std::exception&) {}
    // Outside the try, so a draft that failed halfway is held to the same rule.
    if (!theScenes().roots().empty()) std::abort();
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const bool ready = [] {
        // Done once and before the first draft is read, so that the texts may name these two
        // classes.
        Content::allow<Puppet, Sprite>();
        return true;
    }();
    const std::string bytes(reinterpret_cast<const char*>(data), size);
    if (ready)
        for (const char* file : {"x.template.json", "x.settings.json", "x.atlas.json"}) tryAs(file, bytes);
    Object::sweep();
    return 0;
}
