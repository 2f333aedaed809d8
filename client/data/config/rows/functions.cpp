/*
 * Describes the function rows and joins their separate X and Y fields into positions. Each
 * position is built again on every call, so it follows later changes of the fields.
 */
#include "functions.hpp"

DESCRIBE_ALL(FunctionLingQuData, FunctionOpenData, KaiqiInfo, ToStrongData, TiShengData)

DESCRIBE(GongNengKaiQiData) { READONLY(TargetPos, TargetPos); }
Vector3 GongNengKaiQiData::TargetPos() const {
    HOT(TargetPos);
    // Only x and y are given; the third component is left to Vector3.
    return {TargetXIndex, TargetYIndex};
}

DESCRIBE(GongNengDaoJiShiData) { READONLY(DlgModelImagePos, DlgModelImagePos); }
Vector3 GongNengDaoJiShiData::DlgModelImagePos() const {
    HOT(DlgModelImagePos);
    return {ModelImagePosX, ModelImagePosY};
}

DESCRIBE(GongNengKaiFuDaoJiShiData) { READONLY(DlgModelImagePos, DlgModelImagePos); }
Vector3 GongNengKaiFuDaoJiShiData::DlgModelImagePos() const {
    HOT(DlgModelImagePos);
    return {ModelImagePosX, ModelImagePosY};
}
