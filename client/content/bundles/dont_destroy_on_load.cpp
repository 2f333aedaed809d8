/*
 * Keeps its object across scenes from the moment the component is created.
 */
#include "dont_destroy_on_load.hpp"

DESCRIBE(DontDestroyOnLoad) {}

void DontDestroyOnLoad::created() {
    HOT(created);
    object()->keepAcrossScenes();
}
