// The pictures of the players' and monsters' looks. Their files are large: another thread reads them, and a few looks a
// frame enter the game.
#include "client/data/config/game_db_config.hpp"
#include "engine/assets/assets.hpp"
#include "engine/assets/loading.hpp"
#include "engine/core/json_tree.hpp"

namespace {

using Animations = GameDBConfig::Table<std::string, VyAnimFrameInfo>;

Animations animations(const JsonTree& look) {
    const Animations all;
    for (const auto& [name, json] : look.items()) {
        const auto member = [&](const char* key) { return valueOf(json.value(key, JsonTree())); };
        const auto info = make<VyAnimFrameInfo>();
        info->atlas = member("atlas").as<List<std::string>>();
        info->frames = member("frames").as<List<std::string>>();
        info->flipX = member("flipX").as<bool>();
        info->layer = member("layer").as<std::string>();
        all.set(name, info);
    }
    return all;
}

class LooksLoading : public Delivery {
public:
    using Looks = GameDBConfig::Looks;
    LooksLoading(const Ref<DataAsset>& file, Looks GameDBConfig::*place) : place_(place) {
        if (!file) return;
        reading_ = startWork([bytes = file->bytes, read = read_] {
            JsonTree all = parseJsonTree(bytes);
            if (!all.is_object()) throw Error("it doesn't name its looks");
            *read = std::move(all);
        });
    }
    Step step() override {
        if (!reading_) return Step::Arrived;
        if (!reading_->isDone()) return Step::Waiting;
        if (!std::exchange(begun_, true)) next_ = read_->begin();
        if (next_ == read_->end()) return Step::Arrived;
        guarded("look " + next_.key(), [&] { looks_.set(next_.key(), animations(*next_)); });
        ++next_;
        return Step::Working;
    }
    void deliver() override {
        const auto config = GameDBConfig::Instance();
        if (reading_) {
            if (!reading_->error().empty()) logError("a file of looks: " + reading_->error());
            (*config).*place_ = looks_;
        }
        config->LoadOneCSVDone();
    }

private:
    std::shared_ptr<JsonTree> read_ = std::make_shared<JsonTree>();
    std::shared_ptr<Work> reading_;  // none without a file
    bool begun_ = false;
    JsonTree::iterator next_;
    Looks looks_;
    Looks GameDBConfig::*place_;
};

}  // namespace

void GameDBConfig::keepLooks(const Ref<LoadedRes>& res, Looks GameDBConfig::*place) {  // C++ only
    Delivery::expect(std::make_shared<LooksLoading>(res ? res->obj.as<DataAsset>() : nullptr, place));
}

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
