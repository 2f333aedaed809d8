/*
 * Gives small results that are easy to work out by hand, so that a test can tell which overload,
 * override or patch has run. Each body here begins with a HOT line naming its method and
 * arguments, which is where a patch takes over. The DESCRIBE blocks list overloads, properties,
 * constants and other members for reflection.
 */
#include "shelf.hpp"

DESCRIBE(Cell) {
    OVERLOAD(sum);
    OVERLOAD(sum, Cell, Cell);
}
int Cell::sum() const {
    HOT_OVERLOAD(sum);
    return x + y;
}
// Ignores y, which tells it from the member sum(): {1, 2} and {3, 4} give 4.
int Cell::sum(Cell a, Cell b) {
    HOT_OVERLOAD_STATIC(sum, a, b);
    return a.x + b.x;
}

DESCRIBE(Item) {
    METHODS(callSecret);
    OVERLOAD(add, int);
    OVERLOAD(add, const std::string&);
    OVERLOAD(sell, int, int&, const std::string&, int);
    OVERLOAD(sell, float);
    PROPERTY(Doubled, doubled, setDoubled);
}
void Item::construct(std::string itemName, int itemLevel) {
    HOT(construct, itemName, itemLevel);
    name = itemName;
    level = itemLevel;
}
std::string Item::label() const {
    HOT(label);
    return name + " " + std::to_string(level);
}
int Item::price() const {
    HOT(price);
    return level * 10;
}
bool Item::use(int times) {
    HOT(use, times);
    // Fires before the level is compared, so listeners also hear of a use that fails: at level 3,
    // use(5) raises used(5) and returns false.
    used(times);
    return times <= level;
}
bool Item::take(int& count) const {
    HOT(take, count);
    // `count` is both input and output: level 3 turns 2 into 5, and level 0 leaves it as it was
    // and returns false.
    count += level;
    return level > 0;
}
int Item::add(int x) {
    HOT_OVERLOAD(add, x);
    return level += x;
}
std::string Item::add(const std::string& x) {
    HOT_OVERLOAD(add, x);
    return name += x;
}
// The first of several equal levels wins, and an empty list gives a null reference.
Ref<Item> Item::best(const List<Ref<Item>>& items) {
    HOT_STATIC(best, items);
    Ref<Item> found;
    for (const Ref<Item>& item : items)
        if (!found || item->level > found->level) found = item;
    return found;
}
int Item::doubled() const {
    HOT(doubled);
    return level * 2;
}
void Item::setDoubled(int value) {
    HOT(setDoubled, value);
    // Integer division drops the half: 7 stores level 3, and doubled() then gives 6.
    level = value / 2;
}
std::string Item::sell(int count, int& gold, const std::string& to, int each) {
    HOT_OVERLOAD(sell, count, gold, to, each);
    gold += count * each;
    return to;
}
std::string Item::sell(float share) {
    HOT_OVERLOAD(sell, share);
    return "a share";
}
int Item::secret() {
    HOT(secret);
    return 42;
}
void Item::dropFrom(const Ref<Shelf>& shelf) {
    HOT(dropFrom, shelf);
    shelf->items.clear();  // perhaps this item's only owner
    // This writes to the item after the shelf let go of it, so something else must hold it until
    // here.
    name += " dropped";
}

// Reflection gets Doubled without a setter here, unlike in Item; setDoubled() can still be called
// directly.
DESCRIBE(Sword) { READONLY(Doubled, doubled); }
int Sword::doubled() const {
    HOT(doubled);
    return Item::doubled();
}
void Sword::setDoubled(int value) {
    HOT(setDoubled, value);
    Item::setDoubled(value);
    name = "sharpened";
}
std::string Sword::label() const {
    HOT(label);
    return "sword " + Item::label();
}

// Not virtual: it hides both add() overloads of Item on a Sword, while a call through Ref<Item>
// runs Item's. From level 3, add(2) gives 7 here and 5 there.
int Sword::add(int x) {
    HOT(add, x);
    return level += 2 * x;
}

DESCRIBE(Shelf) {
    READONLY(Instance, Instance);
    CONSTANTS(size);
    STATICS(count);
    ENUMS(Wood);
}
Ref<Shelf> Shelf::Instance() {
    HOT_STATIC(Instance);
    // Made at the first call and never released, so whatever is put on it stays from one test to
    // the next.
    static auto& shelf = *new Ref<Shelf>(make<Shelf>());
    return shelf;
}
Ref<Item> Shelf::put(const Ref<Class>& what) {
    HOT(put, what);
    const Ref<Item> made = what->make().as<Item>();
    items.add(made);
    return made;
}
int Shelf::ask(const Callback<int(int)>& question) {
    HOT(ask, question);
    // Two calls, so a callback that doubles its argument gives 40 + 2 = 42.
    return question(20) + question(1);
}
Value Shelf::echo(const Value& value) {
    HOT(echo, value);
    return value;
}
void Shelf::fail(const std::string& why) {
    HOT(fail, why);
    throw Error(why);
}
