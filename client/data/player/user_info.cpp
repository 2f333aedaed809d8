/*
 * Puts the character's levels, team, guild, PK mode, job and sex back to neutral values, leaves
 * account and server fields standing, and stores the two frame rate bounds exactly as given.
 */
#include "user_info.hpp"

DESCRIBE(UserInfo) {}

void UserInfo::ClearData() {
    HOT(ClearData);
    m_oldLevelNum = m_serverOpenDays = m_zsLevel = m_nLevel = 0;
    m_nGroupID = m_uTempID = m_nMinGuildId = 0;
    m_nGroupType = 0;
    m_btGroupMaster = bIsGuild = WaitClientIsReady = false;
    m_curPkModel = emPkModel::PKMODEL_PEACEMODE;
    job = emJobType::NO_JOB;
    sex = emSexType::None;
    myGuildName = "";
}
void UserInfo::SetTargetFrameRateMin(int value) {
    HOT(SetTargetFrameRateMin, value);
    targetFrameRate_Min = value;
}
void UserInfo::SetTargetFrameRateMax(int value) {
    HOT(SetTargetFrameRateMax, value);
    targetFrameRate_Max = value;
}
