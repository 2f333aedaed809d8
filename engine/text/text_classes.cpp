#include "text_classes.hpp"
#include "engine/core/names.hpp"
#include "text_style.hpp"

void addTextClasses() { Names::add<Font, HorizontalAlignment, VerticalAlignment>(); }
