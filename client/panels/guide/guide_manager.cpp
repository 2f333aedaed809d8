/*
 * Loads the guides from JSON, decides when each one runs and records which are running or
 * complete. LoadFile() builds the list and an index from kinds of news to guides. News for guides
 * is ignored until a Refresh of DataCustom lets beginForCharacter() mark what is already done;
 * from then on each piece of news has the guides indexed under it asked, and those whose
 * conditions hold are run. Completing a guide is news itself and may start others within the same
 * call. Clear() resets all this when the character leaves.
 */
#include "guide_manager.hpp"
#include "client/content/bundles/resource_loader.hpp"
#include "client/data/player/player_preference.hpp"
#include "client/foundation/character_left.hpp"
#include "client/foundation/data_subjects.hpp"
#include "engine/assets/members.hpp"
#include "engine/core/json_tree.hpp"
#include "engine/core/names.hpp"
#include "engine/core/text.hpp"

DESCRIBE(VyGuideManager) { READONLY(isbGuiding, isbGuiding); }

void VyGuideManager::construct() {
    HOT(construct);
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyDataType::emGuideEventData, this);
    VyDataSubjectManager::Instance()->AddOnChangedCallback(VyBaseData::GetData<DataCustom>()->dataType(), this);
    characterLeft().add(on<&VyGuideManager::Clear>(this));
}

// ---- The file ----

/// One condition or action: {"class": "VyGuideFunOpen", ...}
template<class Kind> static Ref<Kind> part(const JsonTree& json) {
    const auto name = json.at("class").get<std::string>();
    const Class* klass = Names::findClass(name);
    // Checked before anything is made, so that an action can't end up among the conditions or the
    // other way round.
    if (!klass || !klass->isA(Kind::classInfo())) throw Error("guides know no " + name);
    return MemberReader({}, nullptr, Origin::Content).object(json).as<Kind>();
}
void VyGuideManager::LoadFile(const Bytes& bytes) {
    HOT(LoadFile, bytes);
    // Built aside first: if a part throws, the guides in use and their index stay as they were.
    List<Ref<OrmGuideData>> guides;
    for (const JsonTree& json : parseJsonTree(std::string_view(bytes))) {
        const auto guide = make<OrmGuideData>();
        guide->id = valueOf(json.at("id")).as<u32>();
        for (const JsonTree& condition : json.value("eventType", JsonTree::array())) {
            const auto event = part<OrmGuideEvent>(condition);
            event->baseData = guide;
            guide->eventType.add(event);
        }
        guide->actionType = part<OrmGuideAction>(json.at("actionType"));
        guide->actionType->baseData = guide;
        guides.add(guide);
    }
    // The old actions must give back what they hold while the list still reaches them.
    for (const auto& old : lstData) old->actionType->Clear();
    lstData = guides;
    // Makes getGuideData() rebuild its lookup. The count alone wouldn't show a change when the new
    // file has as many guides as the old one.
    known_ = -1;
    dicGuideData.clear();
    for (const auto& guide : lstData)
        for (const auto& event : guide->eventType)
            for (const auto type : event->types()) {
                if (!dicGuideData.has(type)) dicGuideData.set(type, {});
                // A guide with two conditions that both list Time is entered once, so a tick asks
                // it once.
                if (dicGuideData[type].indexOf(guide) < 0) dicGuideData[type].add(guide);
            }
}

// ---- When they run ----

static constexpr int mostAsked = 200'000;  // guides that each start several others can go on nearly for ever

void VyGuideManager::run(const Ref<OrmGuideData>& guide) {
    // The count goes up before the other tests, so guides that are refused use up the limit, too.
    // isComplete isn't looked at here: keeping a finished guide from being run by later news is up
    // to its conditions.
    if (++asked_ <= mostAsked && !guide->isRun && guide->isAllMeet())
        guarded("guide " + std::to_string(guide->id), [&] { guide->actionType->Run(); });
}
void VyGuideManager::beginForCharacter() {
    // One number stands for all progress: with 12 stored, guides 1 to 12 are complete and 13 is
    // open, so the order of ids matters. Being i64, a stored -1 stays below every id instead of
    // turning into a huge unsigned number.
    const i64 done = PlayerPreference::Instance()->GuideCompleteId();
    for (const auto& guide : lstData) guide->isComplete = i64{guide->id} <= done;
    // Comes after the first loop, because conditions may ask about any guide and need all the
    // flags in place, and before the second, so that news from the guides started there is heard.
    isGetServerInfoSuccess = true;
    for (const auto& guide : lstData)
        if (!guide->isComplete) run(guide);
}
/// What a guide does may be news for others, at once; guides that undo each other would go on for ever.
void VyGuideManager::OnDataChange(const Ref<VyBaseData>& data, int code, const Value& payload) {
    HOT(OnDataChange, data, code, payload);
    constexpr int deepest = 100;
    // Only the outermost news starts a new count; what follows from it shares the same limit.
    if (depth_ == 0) asked_ = 0;
    // Using up the count at this depth ends the whole chain: the outer levels still have guides to
    // go through, but run() refuses them.
    if (depth_ == deepest) asked_ = mostAsked;
    if (asked_ >= mostAsked) return;
    ++depth_;
    // An error that got past this point would leave depth_ raised, and asked_ would never start
    // from 0 again.
    guarded("the guides", [&] { pass(data, code); });
    if (--depth_ == 0 && asked_ >= mostAsked) logError("guides start each other in a circle");
}
void VyGuideManager::pass(const Ref<VyBaseData>& data, int code) {
    // DataCustom reports here as well, and its codes belong to another enum, so they mustn't be
    // read as DataNotifyType.
    if (data->dataType() != VyDataType::emGuideEventData) {
        if (code == static_cast<int>(DataCustom::NotifyType::Refresh)) beginForCharacter();
        return;
    }
    const auto news = static_cast<VyGuideDataEvent::DataNotifyType>(code);
    if (!isGetServerInfoSuccess || !dicGuideData.has(news)) return;
    for (const auto& guide : dicGuideData[news]) run(guide);
}
void VyGuideManager::ShowGuide(u32 id) {
    HOT(ShowGuide, id);
    // Doesn't go through run(), so a guide that is already running isn't held back either.
    if (const auto guide = getGuideData(id)) guide->actionType->Run();
}

// ---- What has become of them ----

Ref<OrmGuideData> VyGuideManager::getGuideData(u32 id) {
    HOT(getGuideData, id);
    if (known_ != lstData.size()) {
        byId_.clear();
        // If two guides share an id, emplace() keeps the first.
        for (const auto& guide : lstData) byId_.emplace(guide->id, guide);
        known_ = lstData.size();
    }
    const auto found = byId_.find(id);
    return found == byId_.end() ? nullptr : found->second;
}
void VyGuideManager::setGuideDataIsRun(u32 id, bool b) {
    HOT(setGuideDataIsRun, id, b);
    if (const auto guide = getGuideData(id)) guide->isRun = b;
}
void VyGuideManager::setGuideDataIsComplete(u32 id, bool b) {
    HOT(setGuideDataIsComplete, id, b);
    const auto guide = getGuideData(id);
    if (!guide) return;
    if (guide->isComplete) guide->isRun = false;
    if (guide->isComplete == b) return;
    // Set before the news goes out, since VyGuideEventIsComplete reads it while that news is
    // handled.
    guide->isComplete = b;
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<VyGuideDataEvent>(),
                                             static_cast<int>(VyGuideDataEvent::DataNotifyType::GuideComplete), {});
    PlayerPreference::Instance()->set_GuideCompleteId(static_cast<int>(id));
}
bool VyGuideManager::isbGuiding() {
    HOT(isbGuiding);
    for (const auto& guide : lstData)
        if (guide->isRun) return true;
    return bWaitFunctionFly;
}
void VyGuideManager::Clear() {
    HOT(Clear);
    bWaitFunctionFly = isGetServerInfoSuccess = false;
    for (const auto& guide : lstData) {
        guide->isComplete = guide->isRun = false;
        guide->actionType->Clear();
    }
}

void VyGuideManager::loadGuidePre(const std::string& name, const Callback<void(Ref<VyGuidePre>)>& callback) {
    HOT(loadGuidePre, name, callback);
    const std::string url = "ResourcesAB/Templates/UITemplate/guide/" + name + ".template";
    ResourceLoader::Get()->LoadResource(
        lowerCase(url), name,
        [url, callback](const Ref<LoadedRes>& res, const Value&) {
            // The callback is called in any case, with null after a failure. The template is
            // searched for its VyGuidePre before it is cloned, so no useless copy is left in the
            // scene.
            const auto tree = res ? res->obj.as<SceneObject>() : nullptr;
            const auto made = tree && tree->get<VyGuidePre>() ? tree->clone(nullptr) : nullptr;
            const auto arrow = made ? made->get<VyGuidePre>() : nullptr;
            // Dispose() finds the bundle by this.
            if (arrow) arrow->url = url;
            callback(arrow);
        },
        LoadOptions::HightPriority);
}
