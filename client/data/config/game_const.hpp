// The designers' constants. A settings asset overrules the values that stand here.
#pragma once
#include "client/foundation/settings_singleton.hpp"

class GameConst : public VySingleScritableObject<GameConst> {
    CLASS(GameConst, VySingleScritableObject<GameConst>);

public:
    FIELD(float, SEND_MOVERUNCMD_INTERVAL) = 0.3f;
    FIELD(float, SEND_MOVEWALKCMD_INTERVAL) = 0.6f;
    FIELD(float, MOVESPEED_RATIO) = 0.5f;  // move-speed factor while the actor carries the slowing buff
    FIELD(float, f_OrthographicSize) = 2.5f;
    FIELD(float, PLAYER_MOVESPEED_RATIO) = 1;
    FIELD(float, NETWORK_MOVESPEED_RATIO) = 0.9f;
    FIELD(float, PET_MOVESPEED_RATIO) = 0.75f;      // pets' move-speed ratio
    FIELD(float, MONSTER_MOVESPEED_RATIO) = 0.65f;  // monsters' move-speed ratio
    FIELD(float, ZHANSHEN_MOVESPEED_RATIO) = 1;
    FIELD(int, N_ATTACK_RANGE) = 12;  // cells searched for an auto-battle target
    FIELD(float, f_ETCJoyStickDisValue) = 0.45f;
    FIELD(float,
          f_ETCJoyStickDelayCallValue) = 0.1f;  // seconds from the joystick's move start to the player's move start
    FIELD(float, f_AutoPickItemDelta) = 1;      // seconds waited between steps of the automatic pick-up
    FIELD(int, PickItemRange) = 3;              // range within which drop items are picked up
    FIELD(int, SCREENWIDTH) = 1366;             // design screen width
    FIELD(int, SCREENHEIGHT) = 768;             // design screen height
    FIELD(int, N_VISITNPCRANGEIN) = 10;
    FIELD(int, N_RANGEMINTRANSTONPC) = 12;
    FIELD(int, N_MAXMOVECMDNUM) = 5;        // most move replies kept queued for an actor; older ones are skipped
    FIELD(float, F_QUICKMOVERATIO) = 1.5f;  // move-speed factor of an actor in quick-move mode
    FIELD(int, N_GridNetWorkNumMax) = 2;    // most other players shown on one cell
    FIELD(int, N_AUTOTASK_MAXLEVEL) = 150;  // level up to which the automatic quest runner works
    FIELD(float, F_HIGHLIGHT_TIME) = 0.15f;
    FIELD(int, N_MAPGOTOSAFETIME) = 60;   // safety time of each step of the automatic walking
    FIELD(int, nMapRowNum) = 5;           // rows of map background pieces grouped into one bundle
    FIELD(int, nMapColNum) = 4;           // columns of map background pieces grouped into one bundle
    FIELD(int, m_Package_NumTotal) = 40;  // number of bag cells
    FIELD(int, m_level_1) = 60;
    FIELD(int, m_level_4) = 66;
    FIELD(int, m_level_5) = 65;
    FIELD(int, m_wanfenbi_1) = 1;
    FIELD(int, m_baifenbi_1) = 100;
    FIELD(int, m_JYBossTaskID) = 18001;
    FIELD(u32, m_wakuangQuestID) = 12001;  // quest id of the mining quest
    FIELD(int, m_chumoMainTaskFirstID) = 791;
    FIELD(int, m_lunhuiMax) = 36;
    FIELD(int, m_iMoshiPosStar) = 20;
    FIELD(int, m_iMoshiPosEnd) = 25;
    FIELD(int, m_millisecToSec) = 1000;
    FIELD(int, m_rmbGoldID) = 20;
    FIELD(int, m_GoldID) = 20000;
    FIELD(int, minTaskLevelFre) = 100;  // lowest level at which a level-up refreshes the daily tasks
    FIELD(int, maxTaskLevelFre) = 300;  // highest level at which a level-up refreshes the daily tasks
    FIELD(int, firstBossMainTaskID) = 769;
    FIELD(int, secondBossMainTaskID) = 778;
    FIELD(int, sixtySecond) = 60;
    FIELD(int, m_showOpenDaysSLJY) = 30;
    FIELD(int, m_showOpenDaysCM) = 30;
    FIELD(int, m_showOpenDaysWK) = 30;
    FIELD(int, m_showOpenDaysTTT) = 0;
    FIELD(int, m_showOpenDaysCLFB) = 30;
    FIELD(int, m_taskidGuide1) = 783;
    FIELD(int, m_taskidGuide2) = 783;
    FIELD(int, m_taskidGuide3) = 783;
    FIELD(int, m_RequireCDNUrlCD) = 15;
    FIELD(int, m_InitialAttackSpeed) = 500;
    FIELD(int, m_AttackSpeedMin) = 300;  // smallest attack interval
    FIELD(int, m_AttackPreCheck) = 90;
    FIELD(int, m_AttackSpeedDelta) = 50;  // taken off the interval per point of attack speed
    FIELD(int, m_CD_Attack_AttakKeep_Warrior) = 0;
    FIELD(int, m_CD_Attack_AttakKeep_Mage) = 250;
    FIELD(int, m_CD_Attack_AttakKeep_Monk) = 250;
    FIELD(int, m_CD_Move_AttackKeep_Warrior) = 0;
    FIELD(int, m_CD_Move_AttackKeep_Mage) = 0;
    FIELD(int, m_CD_Move_AttackKeep_Monk) = 0;
    FIELD(float, m_CD_MonsterAttack_PlayAudio) = 30;  // shortest time between two attack sounds of one monster
    FIELD(float, FSceneFadeTime) = 0.5f;              // seconds of the screen fade
    FIELD(float, FSceneShadsTime) = 3;                // seconds of the screen shade
    FIELD(int, m_NDisBiaoChe) = 3;
    FIELD(float, fpsCompare1) = 20;
    FIELD(float, fpsCompare2) = 20;           // the same threshold when the target frame rate is above 45
    FIELD(int, m_ShowShadowOrNotDis) = 1000;  // cells: range of the in-range test of other players
    FIELD(std::string, str_ClothIDDefault_FeMale) = "31006";   // look id of the default cloth, female
    FIELD(std::string, str_ClothIDDefault_Male) = "30006";     // look id of the default cloth, male
    FIELD(std::string, str_WeaponIDDefault_FeMale) = "21001";  // look id of the default weapon, female
    FIELD(std::string, str_WeaponIDDefault_Male) = "21001";    // look id of the default weapon, male
    FIELD(std::string, str_DouliIDDefault_FeMale);             // look id of the default douli, female
    FIELD(std::string, str_DouliIDDefault_Male);               // look id of the default douli, male
    FIELD(int, n_AutoDisposeDropItemCD) = 360;                 // time after which a drop item is removed from the map
};
