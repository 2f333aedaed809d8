/*
 * Enters the FontColor enum and the text classes in Names, all in one call; a new one must be
 * added to this list.
 */
#include "client/classes.hpp"
#include "client/ui/text/font_color.hpp"
#include "client/ui/text/href_link_text.hpp"
#include "client/ui/text/hyper_link_text.hpp"
#include "client/ui/text/link_text.hpp"
#include "client/ui/text/ugui_comm_func.hpp"
#include "engine/core/names.hpp"

void addUiTextClasses() {
    Names::add<FontColor, HrefInfo, HrefLinkText, HyperLinkText, LinkText, UGUICommFunc, VyUGUIHyperLinkText>();
}
