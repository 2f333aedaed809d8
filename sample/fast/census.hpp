// How many objects of each class there are: what only ever grows in a long run is a leak.
#pragma once
#include <map>
#include <string>

std::map<std::string, long> census();
