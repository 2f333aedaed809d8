#include "game_csv_base_data.hpp"

DESCRIBE_ALL(GameCsvBaseData)

DESCRIBE(GameDbCompare) { METHODS(Equals, GetHashCode); }
bool GameDbCompare::Equals(GameCsvDataType x, GameCsvDataType y) const {
    HOT(Equals, x, y);
    return x == y;
}
int GameDbCompare::GetHashCode(GameCsvDataType x) const {
    HOT(GetHashCode, x);
    return static_cast<int>(x);
}
