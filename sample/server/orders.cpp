// The orders of game masters.
#include "actions.hpp"
#include "bag.hpp"
#include "engine/core/text.hpp"
#include "quests.hpp"

namespace standin {

namespace {

/// The words behind an order: "name=value".
class Words {
public:
    // Splits at the first = of each word, so a value may contain further ones; a name given twice
    // keeps its last value. Empty words are skipped, but any other word without = marks the whole
    // text as speech.
    explicit Words(std::string_view words) {
        for (const std::string_view word : split(words, ' '))
            if (const std::size_t sign = word.find('='); sign != word.npos)
                words_[std::string(word.substr(0, sign))] = word.substr(sign + 1);
            else if (!word.empty()) isSpeech_ = true;
    }
    bool areOrder(const std::string& needed) const { return !isSpeech_ && !text(needed).empty(); }
    std::string text(const std::string& name) const {
        const auto found = words_.find(name);
        return found == words_.end() ? "" : found->second;
    }
    // A missing or unreadable value gives the usual one.
    int number(const std::string& name, int usual = 0) const {
        int value = usual;
        return parseText(text(name), value) ? value : usual;
    }

private:
    std::map<std::string, std::string> words_;
    bool isSpeech_ = false;
};

u32 itemCalled(const Tables& tables, const std::string& name) {
    for (const auto& [id, row] : tables.items)
        if (row->m_strItemName == name) return id;
    return 0;
}

void makeItem(World& world, Player& player, const Words& words) {
    const int count = std::clamp(words.number("count", 1), 1, 9999);
    // The item may be given by number or by name: text that isn't a number yields 0 and is then
    // looked up as a name.
    u32 row = static_cast<u32>(words.number("baseid"));
    if (!row) row = itemCalled(world.tables, words.text("baseid"));
    if (Tables::find(world.tables.items, row)) give(world, player, row, static_cast<u32>(count));
}
void makeMoney(World& world, Player& player, const Words& words) {
    if (words.number("type") != 0) return;  // there is no other money here
    // The sum is made in 64 bits and clamped before the difference is taken. With 100 coins,
    // gold=-500 gives 0 - 100, so the change is -100 and the player ends at 0.
    const i64 own = player.character->money;
    const i64 most = std::numeric_limits<int>::max();
    changeMoney(player, static_cast<int>(std::clamp<i64>(own + words.number("gold"), 0, most) - own));
    world.changed();
}
void setLevel(World& world, Player& player, const Words& words) {
    const int level = words.number("lvl");
    if (level < 1) return;
    // Cleared before the new level, because reachLevel() tells the client the experience that is
    // left.
    player.character->experience = 0;
    reachLevel(world, player, std::min(level, 100));
}
void move(World& world, Player& player, const Words& words) {
    const u32 map = static_cast<u32>(words.number("mapid"));
    const auto cell = [&](const char* name) { return std::clamp(words.number(name), 0, 9999); };
    if (world.tables.maps.contains(map)) world.teleport(player, map, {cell("x"), cell("y")});
}

struct Order {
    const char* needs;
    void (*obey)(World&, Player&, const Words&);
};
const std::map<std::string_view, Order> orders = {{"@makeitem", {"baseid", makeItem}},
                                                  {"@gold", {"gold", makeMoney}},
                                                  {"@level", {"lvl", setLevel}},
                                                  {"@move", {"mapid", move}}};

}  // namespace

// False means that the text is no order, as with "@level up", which lacks lvl= and has a loose
// word. True means that it was one, even if the player is dead or the order found nothing to do,
// such as an unknown map.
bool obey(World& world, Player& player, const std::string& words) {
    const auto name = std::string_view(words).substr(0, words.find(' '));
    const auto order = orders.find(name);
    if (order == orders.end()) return false;
    const Words given(std::string_view(words).substr(name.size()));
    if (!given.areOrder(order->second.needs)) return false;
    if (player.isAlive()) order->second.obey(world, player, given);
    return true;
}

}  // namespace standin
