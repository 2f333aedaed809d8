/*
 * Adds BagItemBox and BagItemBoxForLua to both Names and Content in one call.
 */
#include "client/classes.hpp"
#include "client/ui/widgets/bag_item_box.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"

void addUiWidgetClasses() {
    Names::add<BagItemBox, BagItemBoxForLua>();
    Content::allow<BagItemBox, BagItemBoxForLua>();
}
