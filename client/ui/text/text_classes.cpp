#include "client/classes.hpp"
#include "client/ui/text/font_color.hpp"
#include "engine/core/names.hpp"

void addUiTextClasses() { Names::add<FontColor>(); }
