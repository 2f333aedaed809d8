#include "drag_item.hpp"

DESCRIBE(UIDragEvent) { ENUMS(DragState); }
DESCRIBE_ALL(DragItem, DropItem, DragEvent, EmptyCast)
