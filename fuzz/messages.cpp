// Any messages, to a player who is in the world; with BEFORE=1 to one who still stands at the login. An input is a row
// of messages: two bytes choose the record, one says how many follow, and these change what an empty record writes.
#include <cstdlib>
#include "app/options.hpp"
#include "app/start.hpp"
#include "app/trial.hpp"
#include "client/data/player/user_info.hpp"
#include "client/flow/stages/scene_manager.hpp"
#include "client/net/dispatch/msg_reciveer.hpp"
#include "client/net/engine/connecter.hpp"
#include "client/net/engine/network_engine.hpp"
#include "client/platform/sdk/sdk_function.hpp"
#include "client/platform/settings/build_settings.hpp"
#include "client/world/actors/kinds/player_actor.hpp"
#include "client/world/actors/registry/actor_creater_manager.hpp"
#include "client/world/map/map_manager.hpp"
#include "client/world/map/tiles/map_rows.hpp"
#include "engine/core/clock.hpp"
#include "engine/core/files.hpp"
#include "engine/core/names.hpp"
#include "engine/core/text.hpp"
#include "engine/device/device.hpp"
#include "engine/render/window.hpp"
#include "engine/scene/application.hpp"
#include "engine/scene/frame.hpp"
#include "sample/server/stand_in.hpp"
#include "tests/support/replace.hpp"
#include "tests/support/temporary_folder.hpp"

namespace {

// Two steps up from the path under which this file was compiled: /a/fuzz/messages.cpp gives /a,
// where the sample folder is looked for.
const std::string project = std::filesystem::path(__FILE__).parent_path().parent_path();

/// The whole game, with its server in the same process.
class Game {
public:
    // Returns only when the game stands where the messages are to meet it. The waiting has no time
    // limit, so a login that never succeeds hangs here.
    Game(const TemporaryFolder& folder, bool enters) : entersWorld(enters), folder_(folder) {
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        asio::io_context io;
        // Port 0 lets the system choose a free one. The Door is gone at the end of this statement,
        // so that the server can open the same port below; the prepared folder is told this number
        // too.
        const auto port = standin::Door(io, 0, {}).port();
        if (std::system((project + "/sample/prepare " + folder_.path() + " " + std::to_string(port)).c_str()))
            std::abort();
        theDevice().packagedFolder = folder_ / "packaged";
        theDevice().persistentFolder = folder_ / "data";
        openProgram();
        // The server is given the program's own keys, so both sides use the same ones; hence the
        // program is opened before the server is made.
        const auto settings = BuildSettings::Instance();
        server_ =
            std::make_unique<standin::StandIn>(standin::Setup{.ports = {port, 0, 0},
                                                              .content = folder_ / "network",
                                                              .world = project + "/sample/content",
                                                              .saved = folder_ / "players.json",
                                                              .secrets = {settings->checkCode, settings->signingKey},
                                                              .passwords = {}});
        theWindow().open("fuzz", 320, 180, true);
        startGame({});
        writeFile(folder_ / "enter.lua", entersWorld ? "enterGame()" : "waitFor('Buttonguanbi')");
        trial_ = std::make_unique<Trial>(folder_ / "enter.lua");
        const auto isThere = [] { return VyPlayerActor::Instance() && VyPlayerActor::Instance()->actorBindData; };
        // Counts down only in frames where the goal is met: 100 of them at 0.02 seconds are two
        // more seconds for things to settle. Before the login there is no actor to wait for, so
        // five seconds on the clock since start_ take its place.
        for (int rest = 100; rest; frame())
            if (!entersWorld ? theClock().realTime() > start_ + 5 : isThere()) --rest;
        // Kept because a message may overwrite it; it is put back after each input.
        player = UserInfo::Instance()->m_uTempID;
        // Comes last, since the login above still needs the calls that are replaced here.
        keepInPlace();
    }
    const bool entersWorld;
    u32 player = 0;
    void frame() {
        // The server goes first, so that what it sends can reach the game in this same frame.
        server_->step();
        trial_->step();
        theFrame().run(0.02);
    }

private:
    /// What leads elsewhere would leave nobody to hear the next messages.
    static void keepInPlace() {
        VyNetworkEngine::Instance()->Close();
        replace<&VyNetworkEngine::Send>(Callback<void(Bytes)>([](const Bytes&) {}));
        replace<&VyNetworkEngine::GoLoginStage>(Callback<void()>([] {}));
        replace<&VyNetworkEngine::ProcessUnConnected>(Callback<void(bool)>([](bool) {}));
        replace<&VyNetworkEngine::NeedCheckReceiveState>(Callback<bool()>([] { return false; }));
        replace<&VyConnecter::ConnectGameServer>(Callback<void()>([] {}));
        replace<&VyConnecter::ConnectLoginServer>(Callback<void(List<int>)>([](const List<int>&) {}));
        replace<&SDKFunction::Logout>(Callback<void()>([] {}));
        using Change = void (VySceneManager::*)(const Ref<Class>&, const Ref<MapInfo>&, EnumLoadType, int, bool);
        // The cast picks one ChangeScene by its parameters, as the bare name would fit several.
        replace<static_cast<Change>(&VySceneManager::ChangeScene)>(Callback<void()>([] {}));
        replace<&VyMapManager::MapChange>(Callback<void(u32)>([](u32) {}));
    }

    // Only a reference: the folder has to outlive the game, which is why both are static in the
    // target.
    const TemporaryFolder& folder_;
    std::unique_ptr<standin::StandIn> server_;
    std::unique_ptr<Trial> trial_;
    // Read before the constructor's body runs, so the five seconds also cover the preparing.
    double start_ = theClock().realTime();
};

/// What an empty record of each id writes; where it names somebody, that is the player.
const std::vector<Bytes>& emptyMessages() {
    // Made once, at the first call, with the player's number of that moment. The game must
    // therefore be running before anybody calls this.
    static const auto& all = *new std::vector<Bytes>([] {
        std::vector<Bytes> made;
        for (const Class* c : Names::allClasses())
            if (c->isA(Record::classInfo()) && c->commandId) {
                const auto record = c->make().as<Record>();
                // Compared in lower case: a field dwTempID becomes dwtempid and gets the player's
                // number, while dwTargetID keeps its empty value.
                for (const Field& f : c->fields)
                    if (const std::string name = lowerCase(f.name);
                        name.ends_with("tmpid") || name.ends_with("tempid") || name.ends_with("objid"))
                        f.set(record.get(), UserInfo::Instance()->m_uTempID);
                made.push_back(record->GetBytes());
            }
        return made;
    }());
    return all;
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const TemporaryFolder folder;
    // Only the presence of BEFORE counts, so BEFORE=0 also stays at the login.
    static Game& game = *new Game(folder, !getenv("BEFORE"));
    while (size >= 3) {
        // A copy, so the list stays as it was made. The first byte is the higher one: 1 and 2 give
        // 258, which is then wrapped to the number of records.
        Bytes message = emptyMessages()[static_cast<std::size_t>(data[0] << 8 | data[1]) % emptyMessages().size()];
        // Never more than what is left: with size 5 and a third byte of 200, count is 2. So size
        // can't fall below zero further down.
        const std::size_t count = std::min<std::size_t>(data[2], size - 3);
        // Grows a short message and never cuts a long one: 6 bytes with a count of 10 become 12,
        // the new ones zero.
        message.resize(std::max(message.size(), count + 2));
        // The first two bytes stay, so the message keeps its kind. A zero in the input changes
        // nothing, and behind the end of the empty record the input's bytes stand as they are.
        for (std::size_t i = 0; i < count; ++i) message[i + 2] = static_cast<char>(message[i + 2] ^ data[i + 3]);
        data += 3 + count;
        size -= 3 + count;
        guarded("a message", [&] { MsgReciveer::Instance()->OnReceiveMsg(message); });
    }
    // One frame for the whole row, so that what the messages have set going is also run.
    game.frame();
    UserInfo::Instance()->m_uTempID = game.player;
    // A message may have removed the player's actor; the next input should find one again.
    if (game.entersWorld && !VyPlayerActor::Instance()) VyActorCreaterManager::Instance()->CreateActor(nullptr);
    return 0;
}
