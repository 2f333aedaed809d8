// A few classes with one of everything, for the tests of the core and of the scripts.
#pragma once
#include "engine/core/describe.hpp"

// clang-format off
ENUM(Rarity, int,
    Common       TEXT("普通"),      // the first is 0
    Rare   = 0x4 TEXT("say \"rare\"\n"),
    Unique)
// clang-format on

struct Cell {
    STRUCT(Cell);
    FIELD(int, x) = -1;
    FIELD(int, y) = -1;
    int sum() const;
    static int sum(Cell a, Cell b);
};

/// An interface: not an Object itself.
struct Priced {
    virtual ~Priced() = default;
    virtual int price() const = 0;
};

class Shelf;

class Item : public Object, public Priced {
    CLASS(Item, Object);

public:
    void construct(std::string name, int level);
    virtual std::string label() const;
    int price() const override;
    bool use(int times);
    /// Adds to `count` and says whether that was possible.
    bool take(int& count) const;
    int add(int x);
    std::string add(const std::string& x);
    static Ref<Item> best(const List<Ref<Item>>& items);
    virtual int doubled() const;
    virtual void setDoubled(int value);
    std::string sell(int count, int& gold, const std::string& to = "shop", int each = 3);
    std::string sell(float share);
    int callSecret() { return secret(); }
    void dropFrom(const Ref<Shelf>& shelf);

    FIELD(std::string, name);
    FIELD(int, level);
    FIELD(Rarity, rarity) = Rarity::Rare;
    FIELD(Event<int>, used);

private:
    int secret();
};

class Sword : public Item {
    CLASS(Sword, Item);

public:
    std::string label() const override;
    int add(int x);
    int doubled() const override;
    void setDoubled(int value) override;
};

class Shelf : public Object {
    CLASS(Shelf, Object);

public:
    static Ref<Shelf> Instance();
    /// Makes one of the class, the generic way.
    Ref<Item> put(const Ref<Class>& what);
    int ask(const Callback<int(int)>& question);
    Value echo(const Value& value);
    void fail(const std::string& why);
    static constexpr int size = 7;
    static inline int count = 0;
    INNER_ENUM(Wood, int, Oak, Pine);

    using Prices = Dict<std::string, int>;
    FIELD(List<Ref<Item>>, items);
    FIELD(List<int>, numbers);
    FIELD(Array<int[3]>, marks);
    FIELD(Prices, prices);
    FIELD(Ref<Item>, best);
    FIELD(Cell, cell);
    FIELD(i64, big);
    FIELD(u8, small);
    FIELD(float, weight);
    FIELD(std::optional<int>, maybe);
    FIELD(Callback<void()>, done);
};
