#include "dont_destroy_on_load.hpp"

DESCRIBE(DontDestroyOnLoad) { METHODS(created); }

void DontDestroyOnLoad::created() {
    HOT(created);
    object()->keepAcrossScenes();
}
