/*
 * Both classes keep names in a vector where the index is the layer's number, and look them up by a
 * linear search. They differ for unknown names: object layers report none, sorting layers fall
 * back to a usable place.
 */
#include "layers.hpp"
#include <algorithm>
#include "engine/core/errors.hpp"

static int placeOf(const std::vector<std::string>& names, const std::string& name) {
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

void ObjectLayers::name(int number, const std::string& name) {
    if (number < 0 || number > 31) throw Error("there is no layer " + std::to_string(number));
    // Skipped numbers get empty names, which find() refuses: naming layer 5 first leaves 1 to 4
    // unnamed.
    if (names_.size() <= static_cast<std::size_t>(number)) names_.resize(static_cast<std::size_t>(number) + 1);
    names_[static_cast<std::size_t>(number)] = name;
}
int ObjectLayers::find(const std::string& name) const { return name.empty() ? -1 : placeOf(names_, name); }
int ObjectLayers::mask(const std::string& name) const {
    const int number = find(name);
    // The shift is unsigned so that layer 31 fits; layer 3 gives 8.
    return number < 0 ? 0 : static_cast<int>(1u << number);
}

int SortingLayers::find(const std::string& name) const {
    const int place = placeOf(names_, name);
    // With "back", "", "front" an unknown name gives 1; without an empty name in the list it gives
    // 0.
    return place >= 0 ? place : std::max(0, placeOf(names_, ""));
}

ObjectLayers& objectLayers() {
    static ObjectLayers& layers = *new ObjectLayers;
    return layers;
}
SortingLayers& sortingLayers() {
    static SortingLayers& layers = *new SortingLayers;
    return layers;
}
