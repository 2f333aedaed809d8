// Ways through the world.
#include "client/quests/auto_goto_base.hpp"
#include "ugui_comm_func.hpp"

void UGUICommFunc::MapTransfer(u32 mapId, int x, int y, u32 questId, bool boUseStone, bool boForce) {
    HOT_STATIC(MapTransfer, mapId, x, y, questId, boUseStone, boForce);
    logOnce("UGUICommFunc::MapTransfer isn't built yet");
}
void UGUICommFunc::MapTransferNPC(u32 mapId, int x, int y, int npcId, bool boUseStone, bool boForce, bool boAnywhere) {
    HOT_STATIC(MapTransferNPC, mapId, x, y, npcId, boUseStone, boForce, boAnywhere);
    logOnce("UGUICommFunc::MapTransferNPC isn't built yet");
}
void UGUICommFunc::MapTransferFindpoint(int mapId, GridIndex grid, int returnMapId, GridIndex returnGrid) {
    HOT_STATIC(MapTransferFindpoint, mapId, grid, returnMapId, returnGrid);
    logOnce("UGUICommFunc::MapTransferFindpoint isn't built yet");
}
void UGUICommFunc::OnTaskVisitDialog(const std::string& json) {
    HOT_STATIC(OnTaskVisitDialog, json);
    logOnce("UGUICommFunc::OnTaskVisitDialog isn't built yet");
}
List<Ref<VyAutoGotoBase>> UGUICommFunc::gotoListForLua() {
    HOT_STATIC(gotoListForLua);
    return {};
}
