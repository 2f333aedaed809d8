/*
 * Names the object layers by number and lists the sorting layers.
 */
#include "layers.hpp"
#include "engine/scene/layers.hpp"

void nameLayers() {
    objectLayers().name(5, "UI");
    objectLayers().name(8, "Ground");
    objectLayers().name(9, "NPC");
    objectLayers().name(10, "Actor");
    objectLayers().name(11, "Monster");  // the last two are hidden on request
    objectLayers().name(12, "Player");
    // The order of the list is the drawing order, so map_bg comes before Actor.
    sortingLayers().set({"map_bg", "map_mid", "map_obj1", "map_obj", "", "Actor", "map_top"});
}
