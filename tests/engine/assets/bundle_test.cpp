/*
 * Packs small files into zip bundles, loads assets from them by name and checks the objects that
 * come out, at once or in a later frame. Decoding for later goes on beside the frames, so those
 * tests run frames with short pauses until the answers are there. Errors in the log are collected
 * in the fixture, which lets a test demand exactly as many as it expects. The last test does this
 * for a long list of broken archives and assets.
 */
#include "engine/assets/bundle.hpp"
#include <gmock/gmock.h>
#include <filesystem>
#include <thread>
#include "engine/animation/animator.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/decode.hpp"
#include "engine/audio/mixer.hpp"
#include "engine/core/content.hpp"
#include "engine/render/sprite_renderer.hpp"
#include "engine/text/font.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/scene_test.hpp"
#include "tests/support/silence.hpp"
#include "tests/support/zip.hpp"

/// One of everything that a template can set.
struct Puppet : Component {
    CLASS(Puppet, Component);
    INNER_ENUM(Mood, int, Calm, Angry);
    FIELD(float, speed) = 1;
    FIELD(Mood, mood);
    FIELD(Link<SceneObject>, head);
    FIELD(List<Link<Transform>>, limbs);
    FIELD(Ref<Sprite>, area);
    FIELD(Ref<Texture>, picture);
    FIELD(Ref<SceneObject>, other);
};
DESCRIBE(Puppet) {}

/// Settings, and a builder that takes its time.
struct Tuning : Object {
    CLASS(Tuning, Object);
    // Texts here set lives alone, so coins shows that a member left out keeps its default.
    FIELD(int, lives) = 3;
    FIELD(int, coins) = 100;
};
DESCRIBE(Tuning) {}
struct Slow : Component {
    CLASS(Slow, Component);
    // Counts the components built since somebody last set it to 0; the test of large templates
    // does that after each frame.
    static inline int made = 0;
    Slow() {
        ++made;
        // Moves the clock on by a millisecond, so that building seems to take time. How much fits
        // into a frame then doesn't depend on the speed of the machine.
        theClock().setByHand(theClock().realTime() + 0.001, 0);
    }
};
DESCRIBE(Slow) {}

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// The rect is x, y, width and height, so the hat is 3 wide and 4 high.
const char* const sheet = R"({"picture": "art.png", "sprites": {"hat": {"rect": [1, 2, 3, 4], "pivot": [1, 0]}}})";
// A "$object" is a path from the root of the template, and the empty path is the root itself. An
// "$asset" is looked up by name, with "sprite" choosing one out of a sheet.
const char* const puppet = R"({
    "name": "Puppet", "layer": 4,
    "components": [
        {"class": "Transform", "localPosition": {"x": 5, "y": 6}},
        {"class": "Puppet", "speed": 2.5, "mood": "Angry", "head": {"$object": "Body/Head"},
         "limbs": [{"$object": "", "class": "Transform"}, {"$object": "Body", "class": "Transform"}],
         "area": {"$asset": "art", "sprite": "hat"}, "picture": {"$asset": "art.png"}}],
    "children": [{"name": "Body", "children": [{"name": "Head", "active": false}]}, {"name": "Shadow"}]})";

class BundleTest : public SceneTest {
protected:
    // Runs once, before the first test. The variable has to be set before any sound is opened, and
    // a class must be allowed before a text may name it.
    static void SetUpTestSuite() {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Content::allow<Puppet, Tuning, Slow>();
    }
    // The title is both the name of the file and the title given to the zip. Bundles that are used
    // side by side need different ones, or the second would overwrite the first one's file.
    Ref<Bundle> bundleOf(const TestFiles& files, const std::string& title = "test") const {
        return Bundle::open(folder.write(title + ".zip", zipOf(files, title)));
    }
    /// Runs frames until all are there; decoding takes real time.
    template<class Ready> static void framesUntil(Ready ready) {
        // Gives up after 5000 rounds, at least five seconds. A failed ASSERT only leaves this
        // function, so the test that called it goes on. The condition is asked again at the end
        // and must bear being asked often.
        for (int i = 0; i < 5000 && !ready(); ++i) {
            frames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(ready());
    }
    TestFolder folder;
    // Stands before the sink, which writes into it: members go in reverse order, so the sink ends
    // first.
    std::vector<std::string> errors;
    LogSinkHandle sink{[this](LogLevel level, const std::string& text) {
        if (level == LogLevel::Error) errors.push_back(text);
    }};
};

TEST_F(BundleTest, KnowsItsAssetsByShortAndLongNames) {
    const auto bundle = bundleOf({{"ui/art.png", pngOf(8, 8)},
                                  {"ui/art.atlas.json", sheet},
                                  {"Lua/main.lua", "return 1"},
                                  {"tuning.settings.json", R"({"class": "Tuning", "lives": 5})"},
                                  {"sound/bell.wav", silence(0.1)}});
    // Without its ending, "art" means the sheet and not the picture beside it, which needs
    // "art.png".
    for (const char* name : {"art", "ui/art", "art.atlas.json"})
        EXPECT_TRUE(bundle->load(name).as<SpriteSheet>()) << name;
    EXPECT_EQ(bundle->load("art.png").as<Texture>()->width(), 8);
    EXPECT_EQ(bundle->load("main").as<DataAsset>()->bytes, "return 1");
    const auto bell = bundle->load("sound/bell").as<AudioClip>();
    EXPECT_TRUE(bell->name == "bell" && bell->samples);
    const auto tuning = bundle->load("tuning").as<Tuning>();
    EXPECT_EQ(tuning->lives, 5);
    EXPECT_EQ(tuning->coins, 100);
    // Names mind upper and lower case. Asking for something that isn't there gives null and no
    // error in the log.
    EXPECT_FALSE(bundle->has("Main") || bundle->load("nothing"));
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(BundleTest, WhatComesWithTheProgramLiesInAFolder) {
    folder.write("Lua/Main.lua", "return 1");
    std::filesystem::create_symlink("/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", folder.path + "/cjk.ttc");
    setBuiltIn(folder.path);
    EXPECT_EQ(builtIn()->load("Lua/Main.lua").as<DataAsset>()->bytes, "return 1");
    EXPECT_TRUE(builtIn()->load("cjk").as<Font>()->has(U'村'));
    EXPECT_FALSE(builtIn()->has("lua/main.lua"));
    // A folder that doesn't exist doesn't replace the one before, so its files are still found.
    setBuiltIn(folder.path + "/nowhere");
    EXPECT_TRUE(builtIn()->has("Lua/Main"));
}

TEST_F(BundleTest, ATemplateSleepsUntilItIsCloned) {
    Ref<SceneObject> tree = bundleOf({{"art.png", pngOf(8, 8)}, {"art.atlas.json", sheet}, {"p.template.json", puppet}})
                                ->load("p")
                                .as<SceneObject>();
    ASSERT_TRUE(tree);
    frames(1);  // its bundle is gone
    EXPECT_TRUE(theScenes().roots().empty());
    EXPECT_EQ(tree->name, "p");  // not what its text says
    // Cloned without a parent. The template itself was never among the roots of the scene.
    const auto copy = tree->clone(nullptr);
    const auto p = copy->get<Puppet>();
    EXPECT_TRUE(p->isRunning());
    EXPECT_EQ(copy->layer, 4);
    EXPECT_EQ(copy->transform()->position(), Vector3(5, 6, 0));
    EXPECT_EQ(copy->transform()->localScale, Vector3(1, 1, 1));
    EXPECT_EQ(p->mood, Puppet::Mood::Angry);
    // Links must lead into the copy, to its own head and body, and not back into the template.
    EXPECT_EQ(p->head.get(), copy->transform()->find("Body/Head")->object());
    EXPECT_FALSE(p->head->isActive());
    EXPECT_EQ(p->limbs[1].get(), copy->transform()->find("Body"));
    EXPECT_EQ(p->area->height, 4);
    EXPECT_EQ(p->picture->height(), 8);
    EXPECT_EQ(copy->children()[1]->name, "Shadow");
}

TEST_F(BundleTest, LaterMeansInALaterFrameAndExactlyOnce) {
    const auto bundle = bundleOf({{"art.png", pngOf(8, 8)}, {"art.atlas.json", sheet}, {"p.template.json", puppet}});
    std::vector<std::string> answers;
    const auto ask = [&](const std::string& name) {
        bundle->loadLater(name, [&, name](const Ref<Object>& asset) { answers.push_back(name + (asset ? "+" : "-")); });
    };
    for (const char* name : {"p", "p", "nothing"}) ask(name);
    // Loading at once while the same asset is on its way must neither answer the waiting ones
    // early nor lose them. Even an asset that is already there answers only in a later frame.
    const auto now = bundle->load("p");  // somebody can't wait: the others still do
    EXPECT_TRUE(now);
    ask("p");
    EXPECT_THAT(answers, ElementsAre());
    framesUntil([&] { return answers.size() >= 4; });
    // More frames than needed, so that a second answer to the same question would show.
    frames(3);
    EXPECT_THAT(answers, testing::UnorderedElementsAre("p+", "p+", "p+", "nothing-"));
    answers.clear();
    bundle->loadLater("art", [&](const Ref<Object>& asset) {
        answers.push_back(asset == bundle->load("art") ? "same" : "other");
        // Asked from within an answer: the reply may not come inside this call, or the two would
        // nest. It comes in the next frame.
        ask("art");
        EXPECT_EQ(answers.size(), 1u);
    });
    framesUntil([&] { return !answers.empty(); });
    EXPECT_EQ(answers.size(), 1u);
    frames(1);
    EXPECT_THAT(answers, ElementsAre("same", "art+"));
}

TEST_F(BundleTest, OpensLaterAndFindsAssetsOfOtherBundles) {
    // Has to be open before "p" is loaded, whose picture names this bundle by its title.
    const auto art = bundleOf({{"art.png", pngOf(8, 8)}}, "art");
    Ref<Bundle> bundle;
    int answers = 0;
    const auto path =
        folder.write("b.zip", zipOf({{"p.template.json", R"({"name": "x", "components": [{"class": "Puppet", "picture":
                         {"$asset": "art", "bundle": "art"}, "other": {"$asset": "gone", "bundle": "none"}}]})"}}));
    // The second path leads to no file. It is answered too, with null, and the bundle from the
    // first stays.
    for (const auto& p : {path, path + "x"})
        Bundle::openLater(p, [&](const Ref<Bundle>& opened) {
            ++answers;
            if (opened) bundle = opened;
        });
    EXPECT_EQ(answers, 0);
    framesUntil([&] { return answers == 2; });
    const auto p = bundle->load("p").as<SceneObject>()->get<Puppet>();
    EXPECT_EQ(p->picture, art->load("art"));
    // An asset that can't be found costs an error and leaves its member empty, but the rest of the
    // template still comes.
    EXPECT_FALSE(p->other);
    EXPECT_EQ(errors.size(), 2u);  // the file that isn't there, and the asset
    art->destroyAssets();
    // Destroying the assets empties references that others hold: the picture counts as null
    // although the puppet still has it.
    EXPECT_FALSE(p->picture);
}

TEST_F(BundleTest, ControllersPlayTheSpritesOfAssets) {
    const auto bundle =
        bundleOf({{"art.png", pngOf(8, 8)}, {"art.atlas.json", sheet}, {"hero.controller.json", R"({"states": {
                                       "show": {"length": 0.1, "next": "hide", "behaviours": {"SpriteFrames": {
                                           "sprites": [{"$asset": "art", "sprite": "hat"}, null]}}},
                                       "hide": {"behaviours": {"SpriteFrames": {}}}}})"}});
    const auto hat = bundle->load("art").as<SpriteSheet>()->sprites["hat"];
    const auto world = make<SceneObject>("world"), canvas = make<SceneObject>("canvas");
    const auto renderer = world->add<SpriteRenderer>();
    const auto image = canvas->add<Image>();
    for (const auto& object : {world, canvas})
        object->add<Animator>()->controller = bundle->load("hero").as<AnimationController>();
    // The same controller drives both objects, so they must agree. The image also turns
    // transparent while it has no sprite.
    const auto shown = [&] {
        EXPECT_EQ(renderer->sprite, image->sprite);
        EXPECT_EQ(image->tint.a, image->sprite ? 1 : 0);
        return renderer->sprite;
    };
    frames(1);
    EXPECT_EQ(shown(), hat);
    // Two sprites share 0.1 s, so each has 0.05 s. After 0.06 s it is the turn of the second,
    // which is null.
    frames(3);  // 0.06 s of the state
    EXPECT_FALSE(shown());
    // The hat is put back by hand. After 0.12 s "show" is over, and "hide", which lists no
    // sprites, must not leave it there.
    renderer->sprite = image->sprite = hat;
    frames(3);
    EXPECT_FALSE(shown());
}

TEST_F(BundleTest, BytesFromElsewhereBecomeAssetsLater) {
    List<Ref<Object>> answers;
    const Callback<void(Ref<Object>)> take = [&](const Ref<Object>& asset) { answers.add(asset); };
    decodeLater("http://host/face.png", pngOf(4, 2), take);
    EXPECT_TRUE(answers.empty());
    framesUntil([&] { return answers.size() == 1; });
    EXPECT_EQ(answers[0].as<Texture>()->width(), 4);
    // The name promises a picture but the bytes are none. The answer still comes, with null, and
    // costs one error.
    decodeLater("face.png", "<html>", take);
    framesUntil([&] { return answers.size() == 2; });
    EXPECT_FALSE(answers[1]);
    EXPECT_EQ(errors.size(), 1u);
}

TEST_F(BundleTest, ALargeTemplateIsBuiltInSeveralFrames) {
    // The list is left open at the end, and "]}" closes it below. Child 0 has no component, so
    // that the others can all begin with a comma.
    std::string text = R"({"name": "large", "children": [{"name": "0"})";
    for (int i = 1; i <= 40; ++i)
        text += R"(, {"name": ")" + std::to_string(i) + R"(", "components": [{"class": "Slow"}]})";
    const auto mostInAFrame = [&](double frame) {
        const auto bundle = bundleOf({{"large.template.json", text + "]}"}}, "large " + std::to_string(frame));
        // Fifty frames of this length go first, so that it is the usual one by the time the
        // building begins.
        frames(50, frame);
        Ref<Object> large;
        bundle->loadLater("large", [&](const Ref<Object>& asset) { large = asset; });
        int most = 0;
        // The pause gives decoding real time to get on. Reading the count also sets it to 0, so
        // most is the largest number built in a single frame: at most 5 in frames of 16 ms, but
        // more than 20 in frames of 200 ms.
        for (Slow::made = 0; !large; std::this_thread::sleep_for(std::chrono::milliseconds(1))) {
            frames(1, frame);
            most = std::max(most, std::exchange(Slow::made, 0));
        }
        return most;
    };
    EXPECT_LE(mostInAFrame(0.016), 5);
    EXPECT_GT(mostInAFrame(0.2), 20);  // or a slow device would see everything seconds late
}

TEST_F(BundleTest, ASceneComesFromATemplate) {
    const auto bundle = bundleOf({{"s.template.json", R"({"name": "scene", "children": [
        {"name": "A", "components": [{"class": "Puppet", "head": {"$object": "B"}}]}, {"name": "B"}]})"}});
    theScenes().add("FromTemplate", bundle->load("s").as<SceneObject>());
    // The second round shows that the template isn't used up by the first and that the old scene
    // is gone, for there are again two roots. They are the template's children; its own root isn't
    // in the scene. The link from A to B has to lead to the new B each time.
    for (int i = 0; i < 2; ++i) {
        theScenes().load("FromTemplate");
        frames(2);
        ASSERT_EQ(theScenes().roots().size(), 2);
        EXPECT_EQ(theScenes().find<Puppet>()->head.get(), theScenes().findObject("B"));
    }
}

TEST_F(BundleTest, HostileContentCostsOneErrorAndIsAbsent) {
    const std::string honest = zipOf({{"a.txt", std::string(1000, 'a')}});
    // Overwrites bytes in place, so the length and all the other positions in the archive stay as
    // they are.
    const auto patched = [&](std::size_t at, const std::string& with) {
        return std::string(honest).replace(at, with.size(), with);
    };
    const std::size_t directory = honest.find("PK\1\2");
    const std::pair<std::string, std::string> archives[] = {
        {"", "zip"},
        {honest.substr(0, honest.size() / 2), "zip"},
        {patched(directory + 24, "\xff\xff\xff\x0f"), "absurd size"},
        {zipOf({{"../../evil.txt", "x"}}), "bad name"},
        {zipOf({{"/etc/evil.txt", "x"}}), "bad name"},
        {zipOf({{"a\\..\\evil.txt", "x"}}), "bad name"},
    };
    for (const auto& [bytes, why] : archives) {
        EXPECT_FALSE(Bundle::open(folder.write("bad.zip", bytes))) << why;
        // Taking the errors out leaves the list empty, so each archive has to cause exactly one of
        // its own.
        EXPECT_THAT(std::exchange(errors, {}), ElementsAre(HasSubstr(why)));
    }

    const std::string png = pngOf(64, 64);
    std::string claims = png, crowd = "{\"children\": [{}";
    // 8 bytes of signature and 25 of the first chunk come before it. The highest byte is the
    // first, so the chunk claims about two thousand million bytes.
    claims[33] = '\x7f';  // the second chunk's length
    for (int i = 0; i < 4'000'000; ++i) crowd += ",{}";
    std::string parts = R"({"class": "Puppet"})", zeros = "0";
    std::string many = R"({"name": ""})";
    for (int i = 0; i < 50'000; ++i) many += R"(,{"name": ""})";
    for (int i = 0; i < 100; ++i) parts += R"(,{"class": "Puppet"})";
    for (int i = 0; i < 500'000; ++i) zeros += ",0";
    // Brackets that are opened and never closed: a reader that calls itself for each level could
    // run out of stack here.
    const std::string deep = std::string(100'000, '[');
    // The name, the bytes and a part of the error that is expected. Most fail for one reason
    // alone: the rect at 60 with a width of 5 ends at 65 in a picture 64 wide, and "round" names
    // itself as its picture by its short name.
    const std::tuple<std::string, std::string, std::string> assets[] = {
        {"cut.png", png.substr(0, png.size() / 2), "picture"},
        {"huge.png", pngOf(9000, 1), "9000 x 1"},
        {"none.png", "", "picture"},
        {"claims.png", claims, "cut off"},
        {"slow.wav", silence(100, 1), "1 values a second"},
        {"crowd.template.json", crowd + "]}", "too many values"},
        {"many.template.json", "{\"children\": [" + many + "]}", "many objects"},
        {"parts.template.json", "{\"name\": \"x\", \"components\": [" + parts + "]}", "many components"},
        {"list.settings.json", "{\"class\": \"Tuning\", \"lives\": [" + zeros + "]}", "many values"},
        {"no_picture.atlas.json", R"({"picture": "a.txt", "sprites": {}})", "no picture"},
        {"outside.atlas.json", R"({"picture": "ok.png", "sprites": {"s": {"rect": [60, 0, 5, 5]}}})", "outside"},
        {"round.atlas.json", R"({"picture": "round", "sprites": {}})", "needs itself"},
        {"itself.template.json",
         R"({"name": "x", "components": [{"class": "Puppet", "other": {"$asset": "itself.template.json"}}]})",
         "needs itself"},
        {"deep.template.json", deep, "deep"},
        {"unknown.template.json", R"({"name": "x", "children": [{"name": "y", "components": [{"class": "Nobody"}]}]})",
         "y: there is no class Nobody"},
        {"no_component.template.json", R"({"name": "x", "components": [{"class": "Tuning"}]})", "no component"},
        {"class.settings.json", R"({"class": "Class"})", "no class"},
        {"puppet.settings.json", R"({"class": "Puppet"})", "only lives in a scene"},
        {"member.template.json", R"({"name": "x", "components": [{"class": "Puppet", "sped": 1}]})", "no member sped"},
        {"kind.template.json", R"({"name": "x", "components": [{"class": "Puppet", "speed": "fast"}]})",
         "Puppet.speed"},
        {"path.template.json", R"({"name": "x", "components": [{"class": "Puppet", "head": {"$object": "a/../b"}}]})",
         "no object"},
        {"nameless.template.json", "[1]", "json"},
        {"layer.template.json", R"({"name": "x", "layer": 5e81})", "x: "},
        {"low.template.json", R"({"name": "x", "layer": -1})", "layers"},
        {"state.controller.json", R"({"states": {"a": {"behaviours": {"Nobody": {}}}}})", "Nobody"},
        {"cut.ttf", "font", "font"},
        {"cut.wav", "RIFF", "sound"},
    };
    // Two good files that the broken ones refer to: a picture for the rect that lies outside it,
    // and a text that is no picture.
    TestFiles files = {{"ok.png", png}, {"a.txt", "text"}};
    for (const auto& [name, bytes, why] : assets) files.emplace_back(name, bytes);
    const auto bundle = bundleOf(files);
    for (const auto& [name, bytes, why] : assets) {
        EXPECT_FALSE(bundle->load(name)) << name;
        // The error has to name the asset as well as the reason, or nobody could find the file.
        EXPECT_THAT(std::exchange(errors, {}), ElementsAre(testing::AllOf(HasSubstr(name), HasSubstr(why))));
    }
    // The same again for later loading: each asset is answered once, with null, and reports its
    // error anew, although it failed before.
    int answers = 0;
    for (const auto& [name, bytes, why] : assets)
        bundle->loadLater(name, [&](const Ref<Object>& asset) {
            EXPECT_FALSE(asset);
            ++answers;
        });
    framesUntil([&] { return answers == std::ssize(assets); });
    EXPECT_EQ(errors.size(), std::size(assets));
    // Nothing half built may be left in the scene by templates that failed on the way.
    EXPECT_TRUE(theScenes().roots().empty());
}

}  // namespace
