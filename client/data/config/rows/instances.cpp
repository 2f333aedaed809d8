/*
 * Builds the class descriptions of the five map tables declared in the header.
 */
#include "instances.hpp"

DESCRIBE_ALL(SWYFubenInfo, FubenShizheData, CangHaiData, LevelMapData, GuajiData)
