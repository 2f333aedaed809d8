/*
 * Turns download reports from UpdateMgr into one line of text plus a percentage and passes it on
 * as a DataUpdate notice. The component subscribes once it has started, so earlier reports don't
 * reach it. Sizes and percentage are new in each notice, while speed and unit are kept between
 * calls and worked out anew only now and then.
 */
#include "update_ui_mgr.hpp"
#include "client/content/update/update_mgr.hpp"
#include "client/foundation/data_subjects.hpp"
#include "engine/core/saturated.hpp"

DESCRIBE(ResourceOrCodeUpdateUIMgr) {}

/// 1234.5 is "1,234.50".
static std::string grouped(double x) {
    std::string text = fixedText(x, 2);
    // Six characters back lie the point, two decimals and three digits: "1234.50" has seven, so a
    // comma goes in at 1, while "234.50" gives 0 and stays whole.
    for (auto at = static_cast<int>(text.size()) - 6; at > 0; at -= 3) text.insert(static_cast<std::size_t>(at), ",");
    return text;
}
static std::string megabytes(i64 bytes) { return grouped(static_cast<double>(bytes) / 1024 / 1024); }

void ResourceOrCodeUpdateUIMgr::started() {
    HOT(started);
    UpdateMgr::Get()->callBack.add(on<&ResourceOrCodeUpdateUIMgr::OnResourceProcessUpdate>(this));
}

void ResourceOrCodeUpdateUIMgr::OnResourceProcessUpdate(i64 received, i64 total, float seconds, int kind) {
    HOT(OnResourceProcessUpdate, received, total, seconds, kind);
    // As the counter starts at 5, the first report still shows 0.00KB/S, the second works out a
    // speed, and from then on every seventh does.
    if (calls_++ >= 6) {  // a speed that changes with every file can't be read
        calls_ = 0;
        speed_ = seconds > 0 ? static_cast<float>(received) / 1024 / seconds : 0;
        // The unit is chosen before the division below changes the speed: 2048 becomes 2.00M/S.
        unit_ = speed_ >= 1024 ? "M/S" : "KB/S";
        if (speed_ >= 1024) speed_ /= 1024;
    }
    // 3 of 12 bytes give 25; an unknown total gives 0 instead of a division by zero.
    const int percent = total > 0 ? saturated<int>(static_cast<float>(received) * 100 / static_cast<float>(total)) : 0;
    const std::string tip = formatText("{0}({1}M/{2}M  {3}{4})", {"游戏更新中，请不要关闭游戏界面", megabytes(received),
                                                                  megabytes(total), grouped(speed_), unit_});
    const auto event = kind == 1 ? DataUpdate::EventType::UpdateTips : DataUpdate::EventType::UpdateMapTips;
    VyDataSubjectManager::Instance()->Notify(VyBaseData::GetData<DataUpdate>(), static_cast<int>(event),
                                             tip + "|" + std::to_string(percent));
}
