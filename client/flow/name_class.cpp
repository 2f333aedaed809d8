/*
 * Answers a request for a name with an empty string and logs a notice.
 */
#include "name_class.hpp"

DESCRIBE(NameClass) {
    METHODS(GetRandomName);
    READONLY(Instance, Instance);
}

std::string NameClass::GetRandomName(int sexType) {
    HOT(GetRandomName, sexType);
    logOnce("NameClass::GetRandomName isn't built yet");
    return {};
}
