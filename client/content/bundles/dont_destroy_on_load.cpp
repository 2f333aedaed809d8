#include "dont_destroy_on_load.hpp"

DESCRIBE_ALL(DontDestroyOnLoad)

void DontDestroyOnLoad::created() { object()->keepAcrossScenes(); }
