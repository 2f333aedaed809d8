/*
 * Keeps two separate schemes: sorting orders, handed out as slots within a row, and depths, read
 * from bands of rows around the 3D models. TryGetLayer takes a new slot and then frees the old
 * one. OnAddGroup and OnRemoveGroup change only the list of models, so OnReform must run before
 * GetLayerSelf reflects them.
 */
#include "model_layer_mgr.hpp"
#include <map>
#include "client/foundation/messenger.hpp"
#include "client/world/actors/actor_base.hpp"

DESCRIBE(Vy3DModelLayerMgr) {}

namespace {

constexpr int slotsOfARow = 49, ordersOfARow = 50, lowest = -32768;
constexpr int outsideDepth = 10, depthStep = 10, lastRow = 1000;

struct Band {
    int top, bottom;  // rows
};
std::map<int, std::array<bool, slotsOfARow>> rows;  // which slots are taken
std::vector<Band> bands;
std::vector<Ref<VyActorBase>> models;

// Row 3, slot 48 gives 3 * 50 - 32768 + 48 = -32570. A row has 50 orders but 49 slots, so
// neighbouring rows never share an order.
int orderOf(int row, std::size_t slot) { return row * ordersOfARow + lowest + static_cast<int>(slot); }
int rowOf(const Ref<VyActorBase>& actor) { return actor->ActorBindData()->grid.yIndex; }

}  // namespace

bool Vy3DModelLayerMgr::TryGetLayer(int nYaxis, int oldYaxis, int oldLayer, bool sequence, bool bLossLayer,
                                    int& newLayer) {
    HOT_STATIC(TryGetLayer, nYaxis, oldYaxis, oldLayer, sequence, bLossLayer, newLayer);
    // On false nothing was taken, so the old slot must stay held and RecoverLayer is skipped.
    if (!TryGetBaseLayer(nYaxis, oldLayer, sequence, bLossLayer, newLayer)) return false;
    RecoverLayer(oldYaxis, oldLayer);
    return true;
}
/// The player takes the highest free slot of a row, everybody else the lowest.
bool Vy3DModelLayerMgr::TryGetBaseLayer(int nYaxis, int oldLayer, bool sequence, bool bLossLayer, int& newLayer) {
    HOT_STATIC(TryGetBaseLayer, nYaxis, oldLayer, sequence, bLossLayer, newLayer);
    newLayer = bLossLayer ? lowest : oldLayer;
    if (bLossLayer) return true;
    auto& taken = rows[nYaxis];
    std::size_t chosen = 0;
    bool found = false;
    for (std::size_t i = 0; i < slotsOfARow; ++i) {
        const std::size_t slot = sequence ? i : slotsOfARow - 1 - i;
        // The actor already holds a slot in this row and keeps it. The scan goes on past the first
        // free slot because the actor's own may lie further along.
        if (taken[slot] && orderOf(nYaxis, slot) == oldLayer) return false;
        if (!taken[slot] && !found) {
            chosen = slot;
            found = true;
        }
    }
    taken[chosen] = true;
    newLayer = orderOf(nYaxis, chosen);
    return true;
}
void Vy3DModelLayerMgr::RecoverLayer(int nYaxis, int oldLayer) {
    HOT_STATIC(RecoverLayer, nYaxis, oldLayer);
    // Reverses orderOf: order -32570 in row 3 is slot 48. An order outside the row's slots is
    // ignored.
    const int slot = oldLayer - orderOf(nYaxis, 0);
    if (rows.contains(nYaxis) && slot >= 0 && slot < slotsOfARow) rows[nYaxis][static_cast<std::size_t>(slot)] = false;
}

// ---- Depths: each 3D model has a row of its own between those of the others ----

int Vy3DModelLayerMgr::GetLayerSelf(int gridY) {
    HOT_STATIC(GetLayerSelf, gridY);
    // Models at rows 5 and 8 make the bands 0-4, 5, 6-7, 8 and 9-1000. Row 5 is then at 10 + 10 *
    // 4 = 50 and row 9 at 20, while rows outside all bands get 10.
    for (std::size_t i = 0; i < bands.size(); ++i)
        if (bands[i].top <= gridY && gridY <= bands[i].bottom)
            return outsideDepth + depthStep * static_cast<int>(bands.size() - i);
    return outsideDepth;
}
void Vy3DModelLayerMgr::OnAddGroup(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnAddGroup, actor);
    if (std::ranges::find(models, actor) == models.end()) models.push_back(actor);
}
void Vy3DModelLayerMgr::OnRemoveGroup(const Ref<VyActorBase>& actor) {
    HOT_STATIC(OnRemoveGroup, actor);
    std::erase(models, actor);
}
int Vy3DModelLayerMgr::GroupSort(const Ref<VyActorBase>& a, const Ref<VyActorBase>& b) {
    HOT_STATIC(GroupSort, a, b);
    return rowOf(a) - rowOf(b);
}
void Vy3DModelLayerMgr::OnReform() {
    HOT_STATIC(OnReform);
    // The sweep below needs ascending rows, since next only moves down past the last model.
    std::ranges::stable_sort(models, [](const auto& a, const auto& b) { return GroupSort(a, b) < 0; });
    bands.clear();
    const auto add = [](int top, int bottom) {
        // Drops empty gaps: models at rows 5 and 6 would leave one from 6 to 5.
        if (bottom >= top) bands.push_back({top, bottom});
    };
    int next = 0;
    for (const Ref<VyActorBase>& model : models) {
        const int row = rowOf(model);
        add(next, row - 1);
        add(row, row);
        next = row + 1;
    }
    if (!models.empty()) add(next, lastRow);
    // Sent once the bands are complete, so listeners that ask for a depth get the new one.
    Messenger::Instance()->BroadCastEventMsg(MessageEventType::STR_LAYERGROUP_UPDATE);
}
void Vy3DModelLayerMgr::ClearData() {
    HOT_STATIC(ClearData);
    models.clear();
    bands.clear();
    rows.clear();
}
