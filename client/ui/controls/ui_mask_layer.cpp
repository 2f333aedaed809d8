#include "ui_mask_layer.hpp"

DESCRIBE_ALL(UIMaskLayer)
