// Long lists: a few rows are used again and again, or each entry has an object of its own.
#pragma once
#include "client/ui/base/controls_by_name.hpp"
#include "engine/animation/tweens.hpp"
#include "engine/ui/scroll_area.hpp"

class VyUGUIListView;

class VyUGUIListViewItem : public Component {
    CLASS(VyUGUIListViewItem, Component);

public:
    Ref<RectTransform> RectTrans();
    FIELD(Ref<Keyed>, luaItem);  // the scripts' side of it
    FIELD(Weak<VyUGUIListView>, listBox);
    FIELD(bool, isChecked);

    /// The entry that it shows. Setting it moves the row there and has it filled.
    int Index() const;
    void setIndex(int index);

    virtual void Init();
    virtual void SetChecked(bool value);
    /// Nothing for an unknown name; ready to use.
    virtual Ref<VyUGUI::VyUGUICtrlBase> Item(const std::string& name);
    Ref<VyUGUI::VyUGUICtrlBase> GetCtrlByName(const std::string& name);
    virtual void OnAdd();
    virtual void OnRemove();

    // The functions that the scripts' item has for these moments. They get that item as their first argument.
    Callback<void(Ref<Keyed>)> LuaAdd() const;
    Callback<void(Ref<Keyed>)> LuaRemove() const;
    Callback<void(Ref<Keyed>, bool)> SetCheckedLua() const;

private:
    FIELD(int, index_);
    FIELD(ControlsByName, m_ctrlDic);
};

class VyUGUIListView : public VyUGUI::VyUGUICtrlBase, public EventHandler {
    CLASS(VyUGUIListView, VyUGUI::VyUGUICtrlBase);

public:
    INNER_ENUM(Arrangement, int, Horizontal, Vertical);
    using OnUpdateItem = Callback<void(Ref<VyUGUIListViewItem>, int)>;  // -1: the row isn't seen any more

    FIELD(bool, isReUse) = true;
    FIELD(Ref<ScrollArea>, scrollView);
    FIELD(Arrangement, arrangement) = Arrangement::Vertical;  // how it scrolls
    FIELD(Vector2, spacingSize) = Vector2(10, 10);
    FIELD(int, nowSelectedItemIndex);
    FIELD(Ref<VyUGUIListViewItem>, nowSelectedItem);
    FIELD(OnUpdateItem, onUpdateItem);  // fills a row

    VyUGUI::VyUGUICtrlType ctrlType() const override;
    using VyUGUICtrlBase::Init;
    void Init() override;

    // ---- Rows that are used again ----
    /// Makes rows from the template, each with an item of this class: as many as are seen, more when the list grows.
    void InitItemForReUse(const Ref<SceneObject>& tree, const Ref<Class>& item);
    template<class T> void InitItemForReUse(const Ref<SceneObject>& tree) {
        InitItemForReUse(tree, T::classInfo().ref());
    }
    void InitItemForReUseForLua(const Ref<SceneObject>& tree);
    /// One more entry, whose data must be there already; gives its row when it is seen.
    Ref<VyUGUIListViewItem> AddItemForReUse();
    void AddItemsForReUse(int count);  // one after another, until RemoveAll()
    Steps Waiting(float seconds);      // the routine that adds one of those
    void InsterItemForReUse(int index);
    /// New rows come at the end of the frame. SetPositionWithIndexForReUse() does nothing before the first ones are
    /// there.
    void setDataCount(int count);
    void UpdateListBoxForReUse();
    void UpdateItemForReUseSingle(int position);
    void SetPositionWithIndexForReUse(int index, float aminTime);
    Vector3 GetItemPositionWithIndexForReUse(int index);
    Vector3 GetItemPostion(const Ref<VyUGUIListViewItem>& item);
    void SetItemPostionForReUse(const Ref<VyUGUIListViewItem>& item);
    List<Ref<VyUGUIListViewItem>> m_UnUseItemReUseList();

    // ---- An object for each entry ----
    Ref<VyUGUIListViewItem> AddItemForUnReUse(const Ref<SceneObject>& tree, const Ref<Class>& item);
    template<class T> Ref<T> AddItemForUnReUse(const Ref<SceneObject>& tree) {
        return AddItemForUnReUse(tree, T::classInfo().ref()).template as<T>();
    }
    Ref<VyUGUIListViewItem> AddItemForUnReUseForLua(const Ref<SceneObject>& tree);
    Ref<SceneObject> AddItemFromTemplateForUnReUse(const Ref<SceneObject>& tree);
    /// Uses a deleted entry again, found by its template's name; nothing when there is none.
    Ref<VyUGUIListViewItem> AddItemFromPoolForUnReUse(const std::string& name, const Ref<Class>& item);
    void AddItemToListForUnReUse(const Ref<RectTransform>& rect);
    void SetPosForUnReUse(const Ref<RectTransform>& rect);
    void SetVertical(const Ref<RectTransform>& rect);
    void SetHorizontal(const Ref<RectTransform>& rect);
    void RePostionForUnReUse();
    void MoveToIndex(int selfIndex, int newIndex);
    void SetViewPositionForUnResuse(Vector2 position);
    List<Ref<RectTransform>> GetNormalItemList();

    // ---- Both ----
    void RemoveAll();
    void DeleteItem(int index);
    Ref<VyUGUIListViewItem> GetListItem(int index);  // nothing when it isn't seen
    int GetNowItemNum();
    int GetReuseAllItemNum();
    /// From 0 to 1.
    void SetViewPosition(float percent);
    void SetViewPosition(float endValue, float duration);
    float GetViewPosition();
    void DisabledSlide();
    Ref<RectTransform> GetContent();
    Vector2 GetContentSize();
    void SetContentSize();  // as large as its entries need
    void SetContentSize(Vector2 size);
    Vector2 GetViewRealSize();
    void UpdateLayoutGroupSize();
    std::string GetSceneObjectName(const Ref<SceneObject>& object);
    void SetAnchorAndPiovt(const Ref<RectTransform>& rect);
    void addEventListion(const Callback<void()>& callback);
    void removeEventListion();
    void OnPointerClick(const Ref<PointerEvent>& eventData);
    bool handles(UiEvent kind) const override { return kind == UiEvent::PointerClick && callbackAction; }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;
    void lateUpdate() override;

private:
    bool isVertical() const { return arrangement == Arrangement::Vertical; }
    float hiddenLength();
    void scrollTo(Vector2 position);

    // Lines are rows of a vertical list, columns of a horizontal one. Only the rows in the window have objects.
    void measureWindow();
    void makeRows(int count);
    void OnValueChanged(Vector2 position);
    void countEntries(int count);
    int cellsInLine() const;
    int lineCount() const;
    int getCurScrollPerLineIndex();
    void SetUpdateItemForUse(int line);
    bool isExistingData(int index);
    void AddItemForReUse(int index);
    void retire(const Ref<VyUGUIListViewItem>& item);
    void deleteEntry(int index);
    FIELD(List<Ref<VyUGUIListViewItem>>, listItemReUse);   // shown
    FIELD(List<Ref<VyUGUIListViewItem>>, unUseItemReUse);  // free
    FIELD(int, nowDataCount);
    FIELD(Vector2, cellSize) = Vector2(150, 150);
    FIELD(int, maxViewCount) = 5;               // lines in the window
    FIELD(int, perLineNum) = 2;                 // cells in a line
    FIELD(Link<VyUGUIListViewItem>, pattern_);  // the row that others are copied from
    Vector2 measured_;                          // the list's size when its rows were counted
    bool hasNewEntries_ = false;                // since it last looked at its window
    int additions_ = 0;                         // which of AddItemsForReUse() still count

    void deleteObject(int index);
    void placeLast(RectTransform& rect, bool vertical);
    void setFlowLength(float length, bool vertical);
    FIELD(List<Ref<RectTransform>>, listItemNormal);
    Dict<std::string, List<Ref<RectTransform>>> itemPool;  // by their template's name
    FIELD(Ref<RectTransform>, poolRectTrans);              // where those sleep
    float maxPosNum = 0;                                   // how far the lines reach

    FIELD(Ref<RectTransform>, content);
    FIELD(Callback<void()>, callbackAction);
    Ref<Tween> scrolling_;
};

/// Lets a horizontal list stop at whole pages.
class UGUICenterOnChild : public Component, public EventHandler {
    CLASS(UGUICenterOnChild, Component);

public:
    FIELD(int, contentItemSize) = 499;  // a page's width
    void DragEndEvent(const Ref<PointerEvent>& event);
    bool handles(UiEvent kind) const override { return kind == UiEvent::EndDrag; }
    void handle(UiEvent kind, const Ref<PointerEvent>& event) override;

private:
    Ref<Tween> snap_;
};
