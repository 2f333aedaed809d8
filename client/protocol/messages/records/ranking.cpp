#include "ranking.hpp"

namespace msg {

DESCRIBE_ALL(stHumanRankInfo, stGetRankTopTen)

}  // namespace msg
