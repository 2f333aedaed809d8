/*
 * Ranks body, weapon and douli for drawing from two tables chosen by facing; the frame is only
 * checked against the state's count. One LayerData per state is made on first request and shared.
 */
#include "layer_data.hpp"

DESCRIBE(LayerData) {}

int LayerData::Item(int frame, int part, EFaceDir dir) const {
    HOT(Item, frame, part, dir);
    if (frame < 0 || frame >= frames_ || part < 0 || part > 2) return -1;
    static constexpr int weaponBehind[] = {1, 2, 0}, weaponBefore[] = {2, 0, 1};
    switch (dir) {
        // For these facings the weapon gets rank 2, at the back; for the default ones it gets 0,
        // in front.
        case EFaceDir::Left:
        case EFaceDir::LeftUp:
        case EFaceDir::Up:
        case EFaceDir::LeftDown: return weaponBehind[part];
        case EFaceDir::None: return -1;
        default: return weaponBefore[part];
    }
}
Ref<LayerData> LayerData::of(emStateType state) {                  // C++ only
    static constexpr int frames[] = {4, 6, 6, 3, 4, 10, 1, 1, 6};  // by state
    // Never deleted, so static destruction at exit doesn't release the Refs.
    static std::array<Ref<LayerData>, std::size(frames)>& all = *new std::array<Ref<LayerData>, std::size(frames)>;
    const auto i = static_cast<std::size_t>(state);
    if (i >= all.size()) return nullptr;
    if (!all[i]) {
        all[i] = make<LayerData>();
        all[i]->frames_ = frames[i];
    }
    return all[i];
}
