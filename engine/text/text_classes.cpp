/*
 * Registers the font, the text renderer and both alignments with Names.
 */
#include "text_classes.hpp"
#include "engine/core/names.hpp"
#include "text_renderer.hpp"

void addTextClasses() { Names::add<Font, HorizontalAlignment, TextRenderer, VerticalAlignment>(); }
