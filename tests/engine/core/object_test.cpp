/*
 * Checks how long objects live: a Ref keeps one, a Weak or a Link only points to it, and one
 * without an owner stays until Object::sweep deletes it. destroy is something else: afterwards the
 * object tests as null, but its members can still be read through a Ref. Node counts its living
 * instances, so that the tests can see real deletion.
 */
#include <gtest/gtest.h>
#include "tests/support/shelf.hpp"

namespace {

/// Counts how many of them exist.
struct Node : Object {
    CLASS(Node, Object);
    Node() { ++count; }
    ~Node() override { --count; }
    static inline int count = 0;
    FIELD(List<Ref<Node>>, children);
    // Doesn't own the parent, so root and child don't keep each other alive.
    Link<Node> parent;
    FIELD(Event<>, ended);
};
DESCRIBE(Node) {}

Ref<Node> tree() {
    auto root = make<Node>();
    auto child = make<Node>();
    child->parent = root;
    root->children.add(child);
    return root;
}

TEST(Object, ItsOwnOwnerDroppedInsideAMethodItStaysUntilTheSweep) {
    const auto shelf = make<Shelf>();
    shelf->items.add(make<Item>("pen", 1));
    Item* pen = shelf->items[0].get();
    const Weak<Item> weak(pen);
    pen->dropFrom(shelf);
    EXPECT_EQ(pen->name, "pen dropped");
    Object::sweep();
    EXPECT_FALSE(weak);
}

TEST(Object, TheSweepDeletesWholeTreesAndSparesWhatWasTakenUpAgain) {
    // Leftovers of earlier tests mustn't be counted in before.
    Object::sweep();
    const int before = Node::count;
    Ref<Node> kept;
    {
        auto root = tree();
        kept = root->children[0];
        Weak<Node> weak = kept;
        kept = nullptr;
        root->children.clear();  // the child has no owner now
        // Taken up again before the sweep, so the child survives while root, dropped at the end of
        // the block, doesn't.
        kept = weak.get();
    }
    Object::sweep();
    EXPECT_EQ(Node::count, before + 1);
    EXPECT_FALSE(kept->parent);
    kept = nullptr;
    Object::sweep();
    EXPECT_EQ(Node::count, before);
}

TEST(Object, APooledTreeReusedKeepsItsLinksButKillsOldWeakReferences) {
    const auto root = tree();
    const auto child = root->children[0];
    const Weak<Node> fromLastUse = child;
    root->endUse();
    child->endUse();
    EXPECT_FALSE(fromLastUse);
    // The Link between the two outlives endUse, unlike the Weak taken before it.
    EXPECT_EQ(child->parent.get(), root);
    EXPECT_TRUE(Weak<Node>(child));
}

TEST(Object, ADestroyHookThatDestroysAgainRunsOnce) {
    const auto node = make<Node>();
    int hooks = 0;
    Callback<void()> hook;
    hook = [&] {
        ++hooks;
        // Runs inside the first destroy; if that started over, the event would call the hook again
        // without end.
        node->destroy([&] { node->ended(); });
    };
    node->ended.add(hook);
    node->destroy([&] { node->ended(); });
    EXPECT_EQ(hooks, 1);
    EXPECT_FALSE(node);
    EXPECT_TRUE(node->ended.empty());
}

TEST(Object, ARefHoldsAnInterface) {
    Ref<Priced> priced = make<Item>("pen", 3);
    Object::sweep();
    EXPECT_EQ(priced->price(), 30);
    EXPECT_EQ(priced.as<Item>()->name, "pen");
    EXPECT_EQ(Value(priced).as<Ref<Priced>>(), priced);
    priced = nullptr;
    EXPECT_THROW(priced->price(), NullError);
    EXPECT_THROW(Value(make<Shelf>()).as<Ref<Priced>>(), CastError);
}

TEST(Object, NothingAndDestroyedObjectsTestAsAbsent) {
    const Ref<Item> none;
    EXPECT_THROW((void)none->level, NullError);
    const auto item = make<Item>("pen", 1);
    const Weak<Item> weak = item;
    item->destroy();
    EXPECT_TRUE(item == nullptr);
    EXPECT_FALSE(weak);
    EXPECT_EQ(item->level, 1);
}

}  // namespace
