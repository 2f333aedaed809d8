// The pictures of the players' and monsters' looks. Their files are large: another thread turns them into plain data,
// and a few looks a frame enter the game.
#include "client/data/config/game_db_config.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/loading.hpp"
#include "engine/core/json_tree.hpp"

namespace {

// Holds standard types instead of the game's objects, so that the worker thread can build it.
struct Animation {
    std::string name;
    std::vector<std::string> atlas, frames;
    bool flipX;
    std::string layer;
};
struct Look {
    std::string id;
    std::vector<Animation> animations;
};
struct File {
    std::vector<Look> looks;
    std::string broken;  // the looks that can't be read
};

// On any thread:

template<class T> T member(const JsonTree& json, const char* key) {
    // An absent member and a null one both give T's default: an empty list, false or an empty
    // text. A value of the wrong type throws, and read then counts the look as broken.
    const JsonTree found = json.value(key, JsonTree());
    return found.is_null() ? T() : found.get<T>();
}
std::vector<Animation> animationsOf(const JsonTree& look) {
    std::vector<Animation> all;
    using Texts = std::vector<std::string>;
    for (const auto& [name, json] : look.items())
        all.push_back({name, member<Texts>(json, "atlas"), member<Texts>(json, "frames"), member<bool>(json, "flipX"),
                       member<std::string>(json, "layer")});
    return all;
}
// One bad look costs just itself: its id goes into broken and the others are kept. A root that
// isn't an object fails the whole file instead.
File read(const Bytes& bytes) {
    const JsonTree all = parseJsonTree(bytes);
    if (!all.is_object()) throw Error("it doesn't name its looks");
    File file;
    for (const auto& [id, look] : all.items()) try {
            // animationsOf finishes before the look is added, so a look that throws halfway leaves
            // nothing behind.
            file.looks.push_back({id, animationsOf(look)});
        } catch (const JsonTree::exception&) {
            // Broken looks 5 and 9 give " 5 9", which follows the colon of the message in deliver.
            file.broken += " " + id;
        }
    return file;
}

// On the main thread:

List<std::string> listOf(std::vector<std::string>& texts) {
    const List<std::string> list;
    // The strings are moved out, so the caller must not read texts afterwards.
    for (std::string& text : texts) list.add(std::move(text));
    return list;
}

// Turns one file into game objects in small steps. step reports Waiting while the worker reads,
// Working for a look it has converted and Arrived when none is left; deliver then puts the
// finished table in place at once, so a half-filled one is never seen there. Without a file there
// is nothing to convert, and the table in place stays as it was.
class LooksLoading : public Delivery {
public:
    using Looks = GameDBConfig::Looks;
    LooksLoading(const Ref<DataAsset>& asset, Looks GameDBConfig::*place) : place_(place) {
        // The work shares ownership of the File, so it still has a place to write to if this
        // object goes first.
        if (asset) reading_ = startWork([bytes = asset->bytes, file = file_] { *file = read(bytes); });
    }
    Step step() override {
        // The worker writes to *file_, so nothing here may touch it until the work is done.
        if (reading_ && !reading_->isDone()) return Step::Waiting;
        // Also the way out of a failed read, which leaves file_ without looks. A file of three
        // looks gives Working three times and Arrived on the fourth call.
        if (next_ == file_->looks.size()) return Step::Arrived;
        Look look = std::move(file_->looks[next_++]);
        const GameDBConfig::Table<std::string, VyAnimFrameInfo> animations;
        for (Animation& animation : look.animations) {
            const auto info = make<VyAnimFrameInfo>();
            info->atlas = listOf(animation.atlas);
            info->frames = listOf(animation.frames);
            info->flipX = animation.flipX;
            info->layer = std::move(animation.layer);
            animations.set(animation.name, info);
        }
        looks_.set(look.id, animations);
        return Step::Working;
    }
    void deliver() override {
        const auto config = GameDBConfig::Instance();
        // After a failed read looks_ is empty and still replaces the table; without a file the
        // table isn't touched.
        if (reading_) {
            if (!reading_->error().empty()) logError("a file of looks: " + reading_->error());
            if (!file_->broken.empty()) logError("a file has broken looks:" + file_->broken);
            (*config).*place_ = looks_;
        }
        // Called in all cases, also without a file or after an error, so that this file counts as
        // finished.
        config->LoadOneCSVDone();
    }

private:
    std::shared_ptr<File> file_ = std::make_shared<File>();
    std::shared_ptr<Work> reading_;  // none without a file
    std::size_t next_ = 0;
    Looks looks_;
    // Names the member to fill; it is applied to the GameDBConfig instance in deliver, not before.
    Looks GameDBConfig::*place_;
};

}  // namespace

// The common end of the loaders below, which differ in the table they name. It returns before the
// table is filled. A null res still sets up a delivery, so that LoadOneCSVDone gets called.
void GameDBConfig::keepLooks(const Ref<LoadedRes>& res, Looks GameDBConfig::*place) {
    Delivery::expect(std::make_shared<LooksLoading>(res ? res->obj.as<DataAsset>() : nullptr, place));
}

// userData plays no part in the loading; the member pointer alone decides where the looks go.
void GameDBConfig::LoadBodyFemaleAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadBodyFemaleAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicBodyFemaleAnimaFrameInfo);
}
void GameDBConfig::LoadBodyMaleAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadBodyMaleAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicBodyMaleAnimaFrameInfo);
}
void GameDBConfig::LoadWeaponFemaleAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadWeaponFemaleAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicWeaponFemaleAnimaFrameInfo);
}
void GameDBConfig::LoadWeaponMaleAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadWeaponMaleAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicWeaponMaleAnimaFrameInfo);
}
// Mind the spelling when searching: the table has Douli where the method has DouLi.
void GameDBConfig::LoadDouLiFemaleliAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadDouLiFemaleliAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicDouliFemaleAnimaFrameInfo);
}
void GameDBConfig::LoadDouLiMaleliAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadDouLiMaleliAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicDouliMaleAnimaFrameInfo);
}
void GameDBConfig::LoadWingFemaleAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadWingFemaleAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicWingFemaleAnimaFrameInfo);
}
void GameDBConfig::LoadWingMaleAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadWingMaleAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicWingMaleAnimaFrameInfo);
}
void GameDBConfig::LoadMonsterBodyAnimaFrameInfo(const Ref<LoadedRes>& res, const Value& userData) {
    HOT(LoadMonsterBodyAnimaFrameInfo, res, userData);
    keepLooks(res, &GameDBConfig::m_DicMonsterBodyAnimaFrameInfo);
}
