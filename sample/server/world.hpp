// Who and what is on the maps, and who hears of it.
#pragma once
#include "authored.hpp"
#include "client/protocol/messages/game_values.hpp"
#include "client/world/map/map_data.hpp"
#include "link.hpp"
#include "store.hpp"
#include "tables.hpp"

namespace standin {

/// Anybody on a map.
struct Being {
    virtual ~Being() = default;
    bool isAlive() const { return hp > 0; }
    bool isNear(const Being& other, int cells) const;
    bool isNear(GridIndex place, int cells) const;

    emMapObjType kind = emMapObjType::CRET_NONE;
    u32 number = 0;  // dwTmpId, new at each entry into a map
    u32 row = 0;     // of the NPC or monster table
    std::string name;
    u32 map = 0;
    GridIndex cell;
    u8 dir = 4;  // as messages have it: down
    int level = 1;
    int hp = 1, maxHp = 1, mp = 0, maxMp = 0;
    bool isShielded = false;
    double shieldEnds = 0;
    int poisons = 0;  // at work in it
    u32 master = 0;   // whose pet it is
};

struct Team;
struct Trade;
struct Player : Being {
    template<class T> void send(const Ref<T>& record) const {
        if (link) link->send(record);
    }
    void tip(const std::string& text) const;  // floats over the player's screen
    void stand(GridIndex there);              // also when it comes back

    std::shared_ptr<Link> link;  // none: one of the crowd
    Ref<Character> character;
    bool isReady = false;               // has loaded the map, so it may hear of the others
    bool hasRisen = false;              // has gained a level while it loaded a map, and must still hear of it
    std::optional<GridIndex> speaksAt;  // to an NPC there, once it is ready
    double nextStep = 0;                // who asks for steps faster than this is refused
    std::shared_ptr<Trade> trade;
    std::shared_ptr<Team> team;
};
using PlayerRef = std::shared_ptr<Player>;

/// An item on the ground.
struct Drop {
    Ref<KeptItem> item;
    u32 map;
    GridIndex cell;
    i64 owner = 0;  // 0: anybody may take it
    std::string dropper;
    double ends = 0;  // when it is gone
};

class World {
public:
    World(const std::string& content, const Ref<Store>& store);

    // ---- Players ----
    PlayerRef add(const std::shared_ptr<Link>& link, const Ref<Character>& character);
    void remove(const PlayerRef& player);
    PlayerRef player(const Link& link) const;
    PlayerRef player(const Character& character) const;
    PlayerRef player(const std::string& name) const;
    PlayerRef player(u32 number) const;
    const std::vector<PlayerRef>& players() const { return players_; }
    /// NPCs and monsters.
    const std::vector<std::shared_ptr<Being>>& others() const { return others_; }
    void addOther(const std::shared_ptr<Being>& being);
    void removeOther(const std::shared_ptr<Being>& being);

    // ---- Places ----
    /// Takes the player there, out of whatever map it is on.
    void enterMap(Player& player, u32 map, GridIndex cell);
    /// Once the client has loaded the map: it hears of the others there, they of the newcomer.
    void showNeighbours(Player& player);
    /// A jump on the same map, or to another one.
    void teleport(Player& player, u32 map, GridIndex cell);
    bool isFree(u32 map, GridIndex cell) const;
    /// The free cell nearest to that one.
    GridIndex freeNear(u32 map, GridIndex cell) const;

    // ---- Things on the ground ----
    /// It stays for three minutes.
    void drop(const Drop& drop);
    const Drop* findDrop(i64 id) const;
    void removeDrop(i64 id);
    void removeOldDrops();

    /// To all that see this map.
    void tell(u32 map, const Ref<Record>& record, const Player* except = nullptr) const;
    /// Tells all that see a being how it looks now.
    void showChange(const Being& being) const;
    void changed() { isChanged_ = true; }
    /// Saves all changes of a message together: never half of a trade.
    void save();
    i64 newId() { return store_->newId(); }

    const Tables tables;
    std::map<u32, Gain> questGains;  // by quest
    std::map<u32, u32> prices;       // of the items that can be bought
    std::vector<std::shared_ptr<Team>> teams;

private:
    void leaveMap(Player& player);

    Ref<Store> store_;
    std::vector<PlayerRef> players_;
    std::vector<std::shared_ptr<Being>> others_;
    std::vector<Drop> drops_;
    std::map<u32, Ref<MapData>> grounds_;
    u32 lastNumber_ = 1000;
    bool isChanged_ = false;
};

}  // namespace standin
