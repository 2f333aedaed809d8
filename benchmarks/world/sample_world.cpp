/*
 * Runs the real client and plays its server. Messages for the client are turned into bytes and put
 * into the network engine's queue, and whatever it sends comes to hear(), which notes that a map
 * is ready and grants each step. Nothing queued has an effect until frames run, so most orders are
 * followed by waitFor(). The player must be there before others appear around it, and letFight()
 * needs at least one of them. Numbers for actors come from one counter; the list of the others is
 * what walking, fighting, counting and leaving go through.
 */
#include "sample_world.hpp"
#include <cstdlib>
#include <filesystem>
#include <thread>
#include "app/options.hpp"
#include "app/start.hpp"
#include "benchmarks/measure.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/dispatch/client_cmd_base.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/protocol/messages/cmd_func.hpp"
#include "client/protocol/messages/records/login.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/protocol/messages/records/world.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/common_hander.hpp"
#include "client/world/map/game_map_mgr.hpp"
#include "engine/core/random.hpp"
#include "engine/device/device.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/frame.hpp"
#include "engine/ui/canvas.hpp"
#include "tests/support/replace.hpp"

namespace {

// Both the time a frame is told has passed and the pace waitFor() keeps, so its minute holds at
// most 3600 frames.
constexpr double frameTime = 1 / 60.0;

Ref<msg::stSimpleFeature> warrior() {
    const auto looks = make<msg::stSimpleFeature>();
    looks->setSex(emSexType::Male);
    looks->setJob(emJobType::WARRIOR_JOB);
    return looks;
}
Ref<msg::stCretLocation> locationOf(GridIndex cell) {
    const auto location = make<msg::stCretLocation>();
    location->ncurx = static_cast<i16>(cell.xIndex);
    location->ncury = static_cast<i16>(cell.yIndex);
    return location;
}
// Serves the player's own steps, which hear() grants, as well as those letWalk() makes up for the
// others.
Ref<msg::stCretMoveRet> stepTo(u32 who, GridIndex cell, u8 direction, emMoveType type) {
    const auto step = make<msg::stCretMoveRet>();
    step->location = locationOf(cell);
    step->dwTmpId = who;
    step->dir = direction;
    step->btmovesetp = 1;
    step->btMoveType = static_cast<u8>(type);
    return step;
}

Ref<msg::stCretFeature> featureOf(bool isPlayer) {
    const auto feature = make<msg::stCretFeature>();
    feature->btCretType = static_cast<u8>(isPlayer ? emMapObjType::CRET_NETWORKPLAYER : emMapObjType::CRET_MONSTER);
    feature->namecolorstate = 0xffffff;
    feature->siFeature = warrior();
    if (isPlayer) return feature;
    static constexpr u32 boar = 5001;
    // warrior() makes a new object with each call, so the dress set here changes nobody else's
    // looks.
    feature->crettypeid = feature->dwMonsterFeatureId = feature->dwMonsterAudioId = feature->siFeature->dress = boar;
    return feature;
}

/// The program's start with content of its own, but no window: how long a driver takes to make textures isn't ours.
void start() {
    namespace fs = std::filesystem;
    thisIsTheMainThread();
    // Places, steps and blows all draw from this one sequence, so an added draw changes everything
    // after it.
    theRandom().seed(1);  // the same crowd each time
    const fs::path folder = fs::temp_directory_path() / "vyclient-benchmark-world";
    // The folder has a fixed name. What an earlier run packed or saved there must go, or this run
    // would start from it.
    fs::remove_all(folder);
    // The path comes from where this source was compiled, so the source tree must still be there
    // when the benchmark runs.
    const fs::path prepare = fs::path(__FILE__).parent_path() / "../../sample/prepare";
    if (std::system((prepare.string() + " " + folder.string()).c_str()) != 0) throw Error("can't pack the sample");
    theDevice().packagedFolder = folder / "packaged";
    theDevice().persistentFolder = folder / "own";
    // The 0 keeps a driver that the environment already names; otherwise SDL plays to no device.
    // It has to be set before SDL opens its sound.
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    openProgram();
    Options options;
    options.local = true;
    startGame(options);
}

}  // namespace

SampleWorld& SampleWorld::enter() {
    // Made by the first call and kept until the program ends, so all benchmarks share one login.
    // If the constructor throws, the next call tries again from the beginning.
    static SampleWorld world;
    return world;
}

SampleWorld::SampleWorld() {
    start();
    // Must follow start(), or what the program itself adds to the drawing would stay. Our own part
    // then runs inside theFrame().run() and is timed with it.
    theFrame().drawing.clear();  // the renderer's part isn't ours
    theFrame().drawing.add([this] { prepareDrawing(); });
    logIn();
    orderTo(1001);
    waitFor("the village", [this] { return isThere(); });
    const auto settings = make<msg::stCretClientSet>();
    settings->bNewHuman = true;
    receive(settings);
    waitFor("the interface", [] { return VyUGUI::VyUGUIHelper::Instance()->IsDialogVisible("DialogMainCity"); });
}

void SampleWorld::logIn() {
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    // A visible dialog isn't enough: the change of scene must be over as well before the login is
    // answered.
    waitFor("the login",
            [&] { return dialogs->IsDialogVisible("DialogLogin") && !VySceneManager::Instance()->IsChanging(); });
    dialogs->HideDialog("DialogLogin");
    const auto line = VyNetworkEngine::Instance();
    // There is no connection, so the engine's check for being offline is turned off before any
    // message passes.
    line->CheckOfflineStateToggle = false;
    const auto handle = on<&MsgReciveer::OnReceiveMsg>(MsgReciveer::Instance().get());
    line->classOf().field("OnReceiveMsg_Callback")->set(line.get(), handle);
    // From here on, whatever the client sends ends in hear(), as the same bytes a server would
    // get.
    replace<&VyNetworkEngine::Send>(Callback<void(Bytes)>([this](const Bytes& message) { hear(message); }));

    const auto account = make<msg::stUserLoginRet>();
    const auto role = make<msg::stSelectPlayerInfo>();
    role->szName = "李白";
    role->nlevel = 20;
    role->siFeature = warrior();
    account->players.add(role);
    receive(account);
    // Nobody picks the character in this dialog. The constructor goes straight on to orderTo(), as
    // if the choice had been made.
    waitFor("the characters", [&] { return dialogs->IsDialogVisible("DialogSelectHero"); });
}

// ---- The server's part ----

void SampleWorld::receive(const Ref<Record>& message) { VyNetworkEngine::msgQueue.add(message->GetBytes()); }

// Only two kinds of message matter, told apart by the number in their bytes; the rest is dropped
// without an answer.
void SampleWorld::hear(const Bytes& message) {
    const u16 id = ClientCmdBase::idOf(message);
    if (id == msg::stClientIsReady::__value) isReady_ = true;
    if (id != msg::stCretMove::__value) return;
    ++steps;
    const auto step = CMDFunc::toCMD<msg::stCretMove>(message);
    // The step is granted just as it was asked for, with the same cell, direction and kind. The
    // answer is queued, so the client doesn't get it while it is still sending.
    receive(stepTo(own_, {step->ncurx, step->ncury}, step->dir, static_cast<emMoveType>(step->btMoveType)));
}

void SampleWorld::orderTo(u32 map) {
    // Cleared before the order goes out, or isThere() could still be true for the old map and a
    // wait would end at once.
    isReady_ = false;
    others_.clear();
    map_ = map;
    const auto order = make<msg::stMainPlayerChangeMap>();
    order->loc = locationOf({20, 9});
    order->loc->mapid = map;
    // The player gets a new number on each map. On the first it is 1001, as lastNumber_ starts at
    // 1000; after 200 others (1002 to 1201) the next is 1202. Looks sent below carry this number,
    // so they must follow the order.
    order->dwTmpId = own_ = ++lastNumber_;
    order->szName = "李白";
    order->dir = 4;
    order->bSucc = 1;
    receive(order);
    const auto looks = make<msg::stCretChangeFeature>();
    looks->dwTmpId = own_;
    looks->feature = featureOf(true);
    receive(looks);
    const auto values = make<msg::stPlayerBaseInfo>();
    values->dwLevel = 20;
    values->nNowHp = 1000;
    receive(values);
}
bool SampleWorld::isThere() const { return isReady_ && VyPlayerActor::Instance() && VyPlayerActor::Instance()->root; }

GridIndex SampleWorld::freeCellNear(GridIndex cell, int range) const {
    const auto map = VyGameMapMgr::Instance();
    for (int i = 0; i < 1000; ++i) {
        // The upper end is left out, hence the + 1. A range of 8 gives 17 by 17 cells, a range of
        // 1 gives nine, the middle among them. Others aren't looked at here, so two may get the
        // same cell.
        const GridIndex near =
            cell + GridIndex(theRandom().below(-range, range + 1), theRandom().below(-range, range + 1));
        if (map->Check(near, VyMapData::emMapGridType::_CanWalk_)) return near;
    }
    throw Error("the player stands where there is no free cell");
}

// Only queues the messages: until a frame has run, the new ones are in others_ but have no actor
// yet. A count of 0 does nothing; it must not be negative.
void SampleWorld::appear(Kind kind, int count) {
    const GridIndex middle = VyPlayerActor::Instance()->actorBindData->grid;
    while (count--) {
        const auto message = make<msg::stMapCreateCret>();
        message->location = locationOf(freeCellNear(middle, 8));
        message->location->mapid = map_;
        message->dwTmpId = ++lastNumber_;
        message->szShowName = (kind == Players ? "杜甫" : "野猪") + std::to_string(lastNumber_);
        message->dwLevel = 10;
        message->nNowHp = message->nMaxHp = 1'000'000;
        message->btDir = 4;
        message->bCreate = 1;
        message->feature = featureOf(kind == Players);
        receive(message);
        others_.push_back(lastNumber_);
    }
}

void SampleWorld::letWalk() {
    static constexpr u32 stepTime = 36;  // frames
    static constexpr int most = 7;       // cells from the player
    const auto actors = VyActorCreaterManager::Instance();
    const GridIndex middle = VyPlayerActor::Instance()->actorBindData->grid;
    ++round_;
    for (const u32 who : others_) {
        const auto actor = actors->GetActorBase(who);
        // Spreads the steps over the frames: of 200 actors five or six move in each, and each one
        // moves every 36 rounds. Number 1002 moves in round 6, as 1008 is 28 * 36. An actor that
        // doesn't exist yet is passed over.
        if (!actor || (who + static_cast<u32>(round_)) % stepTime) continue;
        const GridIndex at = actor->actorBindData->gridServer;
        GridIndex to = freeCellNear(at, 1);
        if (VyCommonHander::CalcGridDistance(to, middle) > most) {  // back to the others
            const auto sign = [](int x) { return (x > 0) - (x < 0); };
            // One cell towards the player on each axis. With the player at (20, 9), someone at
            // (28, 9) who drew (29, 10) goes to (27, 9) instead.
            to = at + GridIndex(sign(middle.xIndex - at.xIndex), sign(middle.yIndex - at.yIndex));
        }
        // The draw may give the cell it stands on, which has no direction to face. It then rests
        // until its next turn.
        if (to == at) continue;
        receive(stepTo(who, to, VyCommonHander::FaceDirToServer(VyCommonHander::GridBetweenToEFace(to, at)),
                       emMoveType::emMove));
    }
}
void SampleWorld::letFight() {
    static constexpr u32 rest = 30;  // frames
    static constexpr u32 blow = 1000, bite = 9001, spells[] = {2002, 3001, 3003, 3004};
    const auto any = [this] {
        // Fails on an empty list, so somebody must have appeared before. It may also pick the one
        // who strikes.
        return others_[static_cast<std::size_t>(theRandom().below(0, static_cast<int>(others_.size())))];
    };
    const auto strike = [this](u32 by, u32 whom, u32 skill) {
        const auto hit = make<msg::stCretOnStruck>();
        hit->dwTempId = whom;
        hit->dwAcTmpID = by;
        hit->npower = theRandom().below(10, 1000);
        // The health left is drawn anew and not reduced by the blow. It stays at 100,000 or more,
        // so nobody dies and the crowd keeps its size.
        hit->nHp = theRandom().below(100'000, 1'000'000);
        hit->nMaxhp = 1'000'000;
        hit->dwMagicID = skill;
        receive(hit);
    };
    ++round_;
    strike(own_, any(), 0);
    for (std::size_t i = 0; i < others_.size(); ++i) {
        const u32 who = others_[i], turn = who + static_cast<u32>(round_);
        if (turn % rest) continue;
        const auto actor = VyActorCreaterManager::Instance()->GetActorBase(who);
        if (!actor) continue;
        const bool isPlayer = actor->actorType() == emMapObjType::CRET_NETWORKPLAYER;
        // Every fourth turn of a player is a spell, always the same one for the same number. For
        // 1002, round 18 gives 1020 / 30 = 34, a blow; round 78 gives 36, which 4 divides, so it
        // casts spells[2], 3003.
        const u32 skill = !isPlayer ? bite : turn / rest % 4 ? blow : spells[who % 4];
        const u32 whom = any();
        const auto cast = make<msg::stCretAttackRet>();
        cast->dwtmpid = who;
        cast->ncurx = static_cast<i16>(actor->actorBindData->gridServer.xIndex);
        cast->ncury = static_cast<i16>(actor->actorBindData->gridServer.yIndex);
        cast->btDirect = static_cast<u8>(theRandom().below(0, 8));
        cast->dwMagicid = skill;
        cast->btMagicLevel = 1;
        receive(cast);
        // A bite's number is above 2000 too, so the number alone wouldn't keep monsters from
        // sending a flight.
        if (skill >= 2000 && isPlayer) {
            const auto flight = make<msg::stCretActionRet>();
            flight->dwTempId = who;
            flight->dwTargetId = whom;
            flight->btDir = cast->btDirect;
            flight->dwMagicId = skill;
            receive(flight);
        }
        strike(who, whom, skill);
        // Only every eighth turn, once in 240 rounds, goes on to change the looks. For 1002 that
        // is round 198: 1200 / 30 = 40.
        if (turn / rest % 8) continue;
        const auto look = make<msg::stCretChangeFeature>();  // some of poison, cold, dizziness, shield
        look->dwTmpId = who;
        look->feature = featureOf(isPlayer);
        // The three low bits come in any combination and 0x10 is always set: a draw of 5 gives
        // 0x15.
        look->feature->n_bo_AllFeature = static_cast<u32>(theRandom().below(0, 8) | 0x10);
        receive(look);
    }
}
void SampleWorld::leave() {
    for (const u32 who : others_) {
        const auto message = make<msg::stMapRemoveCret>();
        message->dwTmpId = who;
        receive(message);
    }
    others_.clear();
    // Waits until the actors are really gone, so that the next benchmark doesn't start among them.
    waitFor("an empty village", [] { return VyActorCreaterBase::Actor().empty(); });
}
int SampleWorld::seen() const {
    // Someone may lack an actor or a body while messages and loading are under way. Both count as
    // not seen, which lets callers wait for the full number.
    return static_cast<int>(std::ranges::count_if(others_, [](u32 who) {
        const auto actor = VyActorCreaterManager::Instance()->GetActorBase(who);
        const auto look = actor ? actor->smCtrl() : nullptr;
        return look && look->object()->isActiveInScene();
    }));
}

// ---- Frames ----

double SampleWorld::frame() {
    const double before = milliseconds();
    theFrame().run(frameTime);
    return milliseconds() - before;
}
double SampleWorld::waitFor(const std::string& what, const std::function<bool()>& isSo) {
    double longest = 0;
    // Asked before the first frame, so the answer is 0 if it is so already, and then exactly once
    // per frame. Callers may therefore count frames in the condition.
    for (const double end = theClock().realTime() + 60; !isSo();) {
        const double next = theClock().realTime() + frameTime;
        if (next > end) throw Error("the sample world waits in vain for " + what);
        longest = std::max(longest, frame());
        // A frame that took longer than its share leaves a negative time, and the next one follows
        // at once. The sleep isn't part of the longest frame.
        std::this_thread::sleep_for(std::chrono::duration<double>(next - theClock().realTime()));
    }
    return longest;
}

/// As cameras and canvases do it.
void SampleWorld::prepareDrawing() {
    const Vector2 size = theWindow().size();
    for (const Ref<Camera>& camera : Camera::running()) {
        const Lens lens(*camera, size);
        view_.look(lens, camera->cullingMask);
        // The rectangle reaches from the camera's middle to both sides, so its whole width is
        // twice the lens's. The last value is the width of one pixel in the world: a half width of
        // 8 in a window of 1280 gives 16 / 1280 = 0.0125. Canvases below are measured in pixels
        // already, hence their 1.
        batcher_.join(view_.mesh(), view_.batches(), {-lens.width, -lens.height, lens.width, lens.height},
                      2 * lens.width / size.x);
    }
    for (const Ref<Canvas>& canvas : Canvas::shown())
        batcher_.join(canvas->drawList().mesh(), canvas->drawList().batches(), {0, 0, size.x, size.y}, 1);
}
