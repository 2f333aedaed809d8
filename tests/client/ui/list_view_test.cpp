/*
 * Tests the scrolling list in its two ways of working: a few row objects reused for whatever
 * entries are in view, and one object for each entry, wrapped into lines. For reused rows the
 * owner keeps the entries, the list asks it through onUpdateItem to fill a row or to let it go,
 * and the tests compare what is in view with what the entries alone would give. In most of them
 * the entries must change before the list is told, since it may ask for them during that very
 * call.
 */
#include <gmock/gmock.h>
#include <numeric>
#include "client/ui/controls/ugui_list_view.hpp"
#include "engine/core/random.hpp"
#include "engine/script/environment.hpp"
#include "engine/ui/image.hpp"
#include "tests/support/ui_test.hpp"

namespace {

using testing::ElementsAre;

class ListViewTest : public UiTest {
protected:
    using Rows = VyUGUIListViewItem;

    // The mode and the direction are set before Init. The viewport fills the area, so the size
    // given here is also the size of the view.
    Ref<VyUGUIListView> list(Vector2 size, bool isReUse = true, bool vertical = true) {
        const auto area = add<Image>("list", {300, 300}, size)->object()->add<ScrollArea>();
        area->viewport = add<RectTransform>(area->object(), "Viewport", {0, 0}, {0, 0});
        area->viewport->fillParent();
        area->content = add<RectTransform>(area->viewport->object(), "Content", {0, 0}, {10, 10});
        const auto made = area->object()->add<VyUGUIListView>();
        made->isReUse = isReUse;
        using enum VyUGUIListView::Arrangement;
        made->arrangement = vertical ? Vertical : Horizontal;
        made->Init();
        return made;
    }
    Ref<SceneObject> row(Vector2 size, const std::string& name = "row") {
        return add<Image>(name, {0, 0}, size)->object();
    }
    /// Rows that show the entries' numbers by their names.
    static void fill(const Ref<VyUGUIListView>& list, std::vector<int>& entries) {
        list->onUpdateItem = [&entries](const Ref<Rows>& item, int index) {
            item->object()->name = index < 0 ? "" : std::to_string(entries.at(static_cast<std::size_t>(index)));
        };
    }
    /// What players see from top to bottom: each awake row's entry, in its own cell.
    static std::vector<std::string> seen(const Ref<VyUGUIListView>& list) {
        std::vector<std::pair<float, std::string>> rows;
        for (const Ref<Rows>& item : list->GetContent()->object()->getInChildren<Rows>(false))
            rows.emplace_back(-item->RectTrans()->anchoredPosition().y, item->object()->name);
        std::ranges::sort(rows);
        const float top = list->GetContent()->anchoredPosition().y, bottom = top + list->GetViewRealSize().y;
        std::vector<std::string> names;
        for (const auto& [y, name] : rows)
            if (y + 50 > top && y < bottom) names.push_back(name);
        return names;
    }
    /// The same, from the entries alone.
    static std::vector<std::string> expected(const Ref<VyUGUIListView>& list, const std::vector<int>& entries) {
        const float top = list->GetContent()->anchoredPosition().y, bottom = top + list->GetViewRealSize().y;
        std::vector<std::string> names;
        for (std::size_t i = 0; i < entries.size(); ++i) {
            const float y = 60 * static_cast<float>(i);
            if (y + 50 > top && y < bottom) names.push_back(std::to_string(entries[i]));
        }
        return names;
    }
};

TEST_F(ListViewTest, AFlungListOfTenThousandShowsTheRightEntriesWhateverComesAndGoes) {
    const auto list = this->list({400, 300});
    std::vector<int> entries(10'000);
    for (int i = 0; i < 10'000; ++i) entries[static_cast<std::size_t>(i)] = i;
    fill(list, entries);
    list->InitItemForReUse<Rows>(row({400, 50}));
    // Counted before there are entries; the same number at the end shows that scrolling, adding
    // and deleting made no further row objects.
    const int objects = list->GetContent()->childCount();
    list->setDataCount(10'000);
    frames(1);
    ASSERT_EQ(seen(list), expected(list, entries));

    // A fixed seed makes a failing run repeatable.
    theRandom().seed(7);
    // The speeds go both ways and are far more than a view in a frame, so rows must cope with
    // jumps and with the ends of the list as well as with steps of one row.
    for (const float speed : {9000.0f, 40'000.0f, -30'000.0f, 400'000.0f, -2000.0f, -900'000.0f}) {
        list->scrollView->velocity = {0, speed};
        for (int frame = 0; frame < 60; ++frame) {
            const int at = theRandom().below(0, static_cast<int>(entries.size()));
            // Every other change is made close to the view, from two rows above its first to six
            // below, where rows have to move. The clamp is needed because the content can be
            // dragged past its ends.
            const int near = static_cast<int>(list->GetContent()->anchoredPosition().y / 60) + at % 9 - 2;
            const int index = frame % 2 ? at : std::clamp(near, 0, static_cast<int>(entries.size()) - 1);
            // Two deletions for each insertion let the list shrink while it moves, from 10,000 to
            // 9,880 over the 360 frames. New entries have numbers from 10,000 on, so they can't be
            // taken for old ones.
            if (frame % 3) {
                entries.erase(entries.begin() + index);
                list->DeleteItem(index);
            } else {
                entries.insert(entries.begin() + index, 10'000 + frame);
                list->InsterItemForReUse(index);
            }
            // Checked before and after the frame: the change has to be right at once, not only
            // after the next update.
            ASSERT_EQ(seen(list), expected(list, entries)) << speed << " " << frame;
            frames(1);
            ASSERT_EQ(seen(list), expected(list, entries)) << speed << " " << frame;
        }
    }
    EXPECT_EQ(list->GetContent()->childCount(), objects);
}

TEST_F(ListViewTest, RowsWithoutASizeToSpeakOfAreRefused) {
    for (const float height : {0.0f, 1e-30f, 0.001f, NAN}) {
        const auto tight = list({100, 200});
        // Without a gap the row's height alone says how many rows fill the view: at 0.001 it would
        // be 200,000 for a height of 200, at 0 endlessly many. NAN needs its own care, as every
        // ordering comparison with it is false.
        tight->spacingSize = {};
        EXPECT_THROW(tight->InitItemForReUseForLua(row({100, height})), Error) << height;
    }
}

TEST_F(ListViewTest, RowsStayAwakeWhileTheListIsScrolled) {
    const auto list = this->list({400, 300});
    std::vector<int> entries(1000);
    fill(list, entries);
    list->InitItemForReUse<Rows>(row({400, 50}));
    list->setDataCount(1000);
    frames(2);
    // Scrolling past 1000 passes more than 16 rows, so rows are certainly reused on the way. The
    // unchanged version shows that they are moved and refilled without changing the tree, for
    // instance by putting them to sleep and waking them.
    const unsigned tree = canvas->object()->treeVersion();
    list->scrollView->velocity = {0, 5000};
    frames(50);
    EXPECT_GT(list->GetContent()->anchoredPosition().y, 1000);
    EXPECT_EQ(canvas->object()->treeVersion(), tree);
}

TEST_F(ListViewTest, TheWindowFollowsTheListsSize) {
    struct Case {
        bool vertical;
        Vector2 size;
        int rows;
        Vector2 seventh;
    };
    for (const Case& c : {Case{true, {480, 500}, 15, {160, -320}},
                          {false, {500, 480}, 15, {320, -160}},
                          {true, {100, 500}, 5, {0, -1120}},
                          {false, {500, 100}, 5, {1120, 0}}}) {
        const auto list = this->list(c.size, true, c.vertical);
        list->InitItemForReUseForLua(row({150, 150}));
        EXPECT_EQ(list->GetReuseAllItemNum(), c.rows);
        EXPECT_EQ(list->GetItemPositionWithIndexForReUse(7), Vector3(c.seventh));
        EXPECT_EQ(list->GetItemPositionWithIndexForReUse(-1).x, c.rows == 15 ? -160 : c.vertical ? 0 : -160);
    }
    // With a gap of -50 less than one whole row fits into 110 by the same sum. One in each line is
    // the least, so three rows of 150 make 450.
    const auto overlapping = list({110, 500});
    overlapping->spacingSize = {-50, 0};
    overlapping->InitItemForReUseForLua(row({150, 150}));
    overlapping->setDataCount(3);
    EXPECT_EQ(overlapping->GetContentSize().y, 450);
    // A value of 0 must not be divided by when the lines are counted; four rows then still give
    // 600.
    VyUGUIListView::classInfo().field("perLineNum")->set(overlapping.get(), 0);  // a script can
    overlapping->setDataCount(4);
    EXPECT_EQ(overlapping->GetContentSize().y, 600);
}

TEST_F(ListViewTest, TheRowsInViewAreThereWhateverTheirOwnerDid) {
    // With no height there is hardly anything to show when the list is set up, so the number of
    // rows can't be settled for good here. The copy is made after that and needs working rows of
    // its own.
    const auto original = list({400, 0});  // its dialog has no place yet
    original->InitItemForReUse<Rows>(row({400, 50}));
    original->setDataCount(2);
    const auto copy = original->object()->clone(canvas->object())->get<VyUGUIListView>();
    for (const auto& list : {original, copy}) {
        if (!list->isInit()) list->Init();  // as whoever looks it up does
        std::vector<int> entries;
        fill(list, entries);
        // The number is told while the entries are still missing, so a row asked for at once can't
        // be filled. It has to be asked for again once they are there.
        list->setDataCount(30);
        entries.resize(30);  // behind their number
        std::iota(entries.begin(), entries.end(), 0);
        // The taller view needs more rows than the first one.
        for (const float height : {300.0f, 700.0f}) {
            rectOf(list)->sizeDelta = {400, height};
            frames(1);
            EXPECT_EQ(seen(list), expected(list, entries)) << height;
        }
        // The content is moved directly, without a drag or a speed, and the rows have to follow
        // that as well.
        list->GetContent()->setAnchoredPosition({0, 500});
        frames(1);
        EXPECT_EQ(seen(list), expected(list, entries));
        list->RemoveAll();
        // Reversed entries make a row that kept its old content visible as a wrong name.
        std::ranges::reverse(entries);
        for (int i = 0; i < 30; ++i) list->AddItemForReUse();
        frames(1);
        EXPECT_EQ(seen(list), expected(list, entries));
    }
}

TEST_F(ListViewTest, EntriesAreCountedWhetherTheyAreSeenOrNot) {
    const auto list = this->list({400, 300});
    std::vector<int> entries{0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
    fill(list, entries);
    list->InitItemForReUse<Rows>(row({400, 50}));
    list->InsterItemForReUse(0);  // into an empty one
    EXPECT_THAT(seen(list), ElementsAre("0"));
    list->RemoveAll();
    // Five rows fit into 300 and a sixth waits below. Later entries get no row and return null,
    // but they count: ten entries are 10 x 60 - 10 = 590 high.
    for (int i = 0; i < 10; ++i) EXPECT_EQ(list->AddItemForReUse() != nullptr, i < 6);
    EXPECT_THAT(seen(list), ElementsAre("0", "1", "2", "3", "4"));
    EXPECT_EQ(list->GetContentSize().y, 590);
    list->SetViewPosition(1);
    EXPECT_THAT(seen(list), ElementsAre("4", "5", "6", "7", "8", "9"));
    // Entry 0 has scrolled away, so it has no row to return although it still exists.
    EXPECT_EQ(list->GetListItem(0), nullptr);
    EXPECT_EQ(list->GetListItem(9)->object()->name, "9");
    // The content shrinks to 110 while it is still scrolled far down, so nothing is in view until
    // it has sprung back.
    list->setDataCount(2);
    EXPECT_THAT(seen(list), ElementsAre());  // it springs back
    frames(100);
    EXPECT_THAT(seen(list), ElementsAre("0", "1"));

    list->RemoveAll();
    // These are added little by little, three within the first 0.02 s. RemoveAll has to stop the
    // rest too, or they would turn up in the emptied list.
    list->AddItemsForReUse(10);
    frames(1, 0.02);
    EXPECT_EQ(list->GetNowItemNum(), 3);
    list->RemoveAll();
    frames(10, 0.02);
    EXPECT_EQ(list->GetNowItemNum(), 0);
    EXPECT_THAT(seen(list), ElementsAre());
}

TEST_F(ListViewTest, OneRowThatCantBeFilledDoesntHideTheOthers) {
    const auto list = this->list({400, 300});
    list->onUpdateItem = [](const Ref<Rows>& item, int index) {
        // The row keeps the name of its template's clone, which marks it as unfilled. The error
        // must end neither the filling of entry 2 nor the frame.
        if (index == 1) throw Error("no data");
        item->object()->name = std::to_string(index);
    };
    list->InitItemForReUse<Rows>(row({400, 50}));
    list->setDataCount(3);
    frames(1);
    EXPECT_THAT(seen(list), ElementsAre("0", "row(Clone)", "2"));
}

TEST_F(ListViewTest, TheOwnerMayShortenTheListWhenARowLeaves) {
    using Change = void (*)(VyUGUIListView&, std::vector<int>&);
    // Each change alters the entries first and then tells the list, because the list may call back
    // before it returns.
    const Change scrolls = [](auto& list, auto&) { list.SetViewPosition(0.2f); };
    const Change deletes = [](auto& list, auto& entries) { entries.erase(entries.begin() + 2), list.DeleteItem(2); };
    const Change cuts = [](auto& list, auto& entries) { entries.resize(3), list.setDataCount(3); };
    const Change empties = [](auto& list, auto& entries) { entries.clear(), list.RemoveAll(); };
    // A change that makes rows leave, combined with an owner that changes the list again from
    // within that call. The answer is held by value, so emptying it leaves the other turns alone.
    for (const Change cause : {scrolls, deletes})
        for (Change answer : {deletes, cuts, empties}) {
            const auto list = this->list({400, 300});
            std::vector<int> entries(100);
            std::iota(entries.begin(), entries.end(), 0);
            fill(list, entries);
            // The former function is copied into the new one before it is replaced, so rows are
            // still named as before.
            list->onUpdateItem = [&, show = list->onUpdateItem](const Ref<Rows>& item, int index) {
                show(item, index);
                // The answer is taken out before it is carried out. It makes rows leave itself,
                // and those calls must not start it again.
                if (index < 0 && answer) std::exchange(answer, nullptr)(*list, entries);
            };
            list->InitItemForReUse<Rows>(row({400, 50}));
            list->setDataCount(100);
            frames(1);
            cause(*list, entries);
            // Shows that a row really left and the answer ran; without it the case would test
            // nothing.
            EXPECT_FALSE(answer);
            EXPECT_EQ(seen(list), expected(list, entries));
            frames(100);
            EXPECT_EQ(seen(list), expected(list, entries));
            list->RemoveAll();
            EXPECT_EQ(list->m_UnUseItemReUseList().size(), list->GetReuseAllItemNum());  // none lost, none twice
            // The list's function refers to this turn's entries and answer, so the list has to go
            // before they do.
            list->object()->destroyNow();
        }
}

TEST_F(ListViewTest, ScrollsToEntriesAndParts) {
    for (const bool vertical : {true, false}) {
        const auto list = this->list({300, 300}, true, vertical);
        list->InitItemForReUse<Rows>(row({290, 290}));
        list->setDataCount(10);
        // Content moves up in a vertical list and to the left in a horizontal one; the sign is
        // turned so that both count upwards.
        const auto place = [&] {
            const Vector2 at = list->GetContent()->anchoredPosition();
            return vertical ? at.y : -at.x;
        };
        list->SetPositionWithIndexForReUse(2, 0.1f);  // near
        frames(10);
        EXPECT_NEAR(place(), 0, 0.1);
        // Entries are 300 apart, so entry 5 begins at 1500. The list stops one entry earlier, at
        // 1200, where entry 4 is in view. Entry 2 above was near enough for it not to move at all.
        list->SetPositionWithIndexForReUse(5, 0.1f);
        frames(10);
        EXPECT_NEAR(place(), 1200, 0.1);
        EXPECT_TRUE(list->GetListItem(4));
        list->SetViewPosition(1, 0.1f);
        frames(10);
        EXPECT_NEAR(list->GetViewPosition(), 1, 0.01);
        EXPECT_TRUE(list->GetListItem(9));
    }
}

TEST_F(ListViewTest, PagesSnapAfterADrag) {
    const auto list = this->list({499, 300}, true, false);
    list->InitItemForReUse<Rows>(row({489, 300}));
    list->setDataCount(5);
    const auto pages = list->object()->add<UGUICenterOnChild>();
    frames(1);
    // Pages are 489 + 10 = 499 apart. An offset of 749 is just over 1.5 pages and goes to the
    // second, 998. Exact halves go to the even page: 748.5 is 1.5 and becomes 2, while 249.5 is
    // 0.5 and becomes 0.
    for (const auto& [from, to] : {std::pair(-749.0f, -998.0f), {-748.5f, -998.0f}, {-249.5f, 0.0f}}) {
        list->GetContent()->setAnchoredPosition({from, 0});
        pages->DragEndEvent(nullptr);
        frames(20);
        EXPECT_NEAR(list->GetContent()->anchoredPosition().x, to, 0.01);
    }
    // From the first page, 400 of 499 is more than half, so the next page is taken.
    swipe({500, 300}, {100, 300});
    frames(30);
    EXPECT_NEAR(list->GetContent()->anchoredPosition().x, -499, 0.01);
}

// ---- An object for each entry ----

TEST_F(ListViewTest, ObjectsWrapIntoLines) {
    for (const bool vertical : {true, false}) {
        // Swaps the axes, so that one set of numbers serves both directions.
        const auto turned = [&](float x, float y) { return vertical ? Vector2(x, y) : Vector2(y, x); };
        const auto list = this->list(turned(300, 200), false, vertical);
        const auto small = row(turned(100, 40), "small"), big = row(turned(150, 60), "big");
        for (const auto& tree : {small, big, small, small, big, small}) list->AddItemForUnReUseForLua(tree);
        const auto places = [&] {
            std::vector<std::pair<float, float>> all;
            for (const Ref<RectTransform>& rect : list->GetNormalItemList()) {
                const Vector2 at = rect->anchoredPosition();
                all.push_back(vertical ? std::pair(at.x, -at.y) : std::pair(-at.y, at.x));
            }
            return all;
        };
        using P = std::pair<float, float>;
        // A small and a big one take 260 of 300, and the third would end at 370, so it starts a
        // new line. That line begins at 60 + 10, below the tallest of the first, and the next at
        // 70 + 40 + 10. The last line is 60 high, which makes 180 in all.
        EXPECT_THAT(places(), ElementsAre(P(0, 0), P(110, 0), P(0, 70), P(110, 70), P(0, 120), P(160, 120)));
        const auto length = [&] { return vertical ? list->GetContentSize().y : list->GetContentSize().x; };
        EXPECT_EQ(length(), 180);
        const Ref<Rows> last = list->GetListItem(5);
        list->DeleteItem(1);
        // There is no entry 9, and the call must change nothing.
        list->DeleteItem(9);
        list->MoveToIndex(4, 0);
        EXPECT_EQ(list->GetListItem(0), last);
        EXPECT_THAT(places(), ElementsAre(P(0, 0), P(110, 0), P(0, 50), P(110, 50), P(0, 100)));
        const int objects = theScenes().roots().size();
        list->RemoveAll();
        EXPECT_EQ(length(), 0);
        EXPECT_EQ(list->AddItemForUnReUseForLua(small)->object()->name, "small(Clone)");
        // Removed objects must not be left at the top of the scene, and an addition after that
        // must not leave any there either.
        EXPECT_EQ(theScenes().roots().size(), objects);
    }
}

TEST_F(ListViewTest, ScriptsTakePartInEachStepOfAnAddition) {
    const auto scripts = make<ScriptEnvironment>();
    const auto rows = list({400, 300});
    scripts->setGlobal("rows", rows);
    scripts->setGlobal("down", list({300, 300}, false));
    scripts->setGlobal("across", list({300, 300}, false, false));
    scripts->setGlobal("template", row({100, 50}));
    // The script wraps methods of the class, and the native code has to go through those wrappers.
    // The variable is declared before the call because the inner function would otherwise read a
    // global of that name. The steps are joined before the direct calls below them, so those don't
    // show in the log. A deleted object comes back from the pool by its template's name, once;
    // then the pool is empty.
    const Value log = scripts->run(R"(
        local log = {}
        for _, step in ipairs{'Waiting', 'AddItemFromPoolForUnReUse', 'SetVertical', 'SetHorizontal'} do
            local original
            original = patch(VyUGUIListView, step, function(...)
                log[#log + 1] = step
                return original(...)
            end)
        end
        rows:AddItemsForReUse(2)
        local item = down:AddItemForUnReUseForLua(template)
        across:AddItemForUnReUseForLua(template)
        assert(down:GetContentSize().y == 50 and across:GetContentSize().x == 100)
        local steps = table.concat(log, ' ')

        down:DeleteItem(0)
        assert(down:AddItemFromPoolForUnReUse('row', VyUGUIListViewItem) == item)
        assert(not down:AddItemFromPoolForUnReUse('row'))
        rows.object:startRoutine(rows:Waiting(0.5))
        return steps)",
                                   "test");
    EXPECT_EQ(log.text(),
              "Waiting Waiting AddItemFromPoolForUnReUse SetVertical AddItemFromPoolForUnReUse SetHorizontal");
    // The routine waits 0.5 s before it adds its row: after 0.4 s there are the two from before,
    // after 0.6 s three.
    frames(4, 0.1);
    EXPECT_EQ(rows->GetNowItemNum(), 2);
    frames(2, 0.1);
    EXPECT_EQ(rows->GetNowItemNum(), 3);
    scripts->close();
}

// ---- Items ----

TEST_F(ListViewTest, FailingItemsComeAndGoLikeOthers) {
    for (const bool isReUse : {true, false}) {
        const auto list = this->list({400, 300}, isReUse);
        const auto scripts = make<ScriptEnvironment>();
        scripts->setGlobal("list", list);
        scripts->setGlobal("template", row({400, 50}));
        // Both callbacks raise an error. RemoveAll must get past each of them and empty the list,
        // and the rows added afterwards must be seen as usual.
        scripts->run(R"(
            if list.isReUse then list:InitItemForReUseForLua(template) end
            local function add() return list.isReUse and list:AddItemForReUse() or list:AddItemForUnReUseForLua(template) end
            for _ = 1, 3 do add().luaItem = {OnAdd = error, OnRemove = error} end
            list:RemoveAll()
            assert(list:GetNowItemNum() == 0)
            for _ = 1, 3 do add() end
            assert(list:GetNowItemNum() == 3))",
                     "test");
        EXPECT_EQ(seen(list).size(), 3);
        scripts->close();
    }
}

TEST_F(ListViewTest, OneItemIsChecked) {
    const auto list = this->list({300, 300}, false);
    const auto scripts = make<ScriptEnvironment>();
    scripts->setGlobal("list", list);
    scripts->setGlobal("template", row({100, 50}));
    const Value log = scripts->run(R"(
        local log = {}
        for _, name in ipairs{"a", "b"} do
            local item = list:AddItemForUnReUseForLua(template)
            item.luaItem = {
                OnRemove = function() log[#log + 1] = name .. "-" end,
                SetChecked = function(self, on) log[#log + 1] = name .. tostring(on) end,
            }
        end
        list:GetListItem(0):SetChecked(true)
        list:GetListItem(1):SetChecked(true)
        list:RemoveAll()
        return table.concat(log, " "))",
                                   "test");
    // Checking b first unchecks a, which hears of it twice. RemoveAll unchecks the selected item
    // before it removes anything and then goes from the last to the first. Other scripts can
    // depend on this order, so a change to it should be deliberate.
    EXPECT_EQ(log.as<std::string>(), "atrue afalse afalse btrue bfalse b- a-");
    // The selection must not keep pointing to an item that was removed.
    EXPECT_FALSE(list->nowSelectedItem);
    scripts->close();
}

}  // namespace
