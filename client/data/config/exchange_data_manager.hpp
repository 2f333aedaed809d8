// What can be exchanged, forged and made, sorted for the scripts' dialogs.
// The game itself doesn't use it: scripts and other content do.
#pragma once
#include "client/data/config/rows/crafting.hpp"
#include "client/foundation/singleton.hpp"

// Compared with a row's ntypeMax. The numbers start at 1 but a view's indexes at 0, so emShenjia,
// which is 2, is at index 1.
ENUM(ExchangeTypeEnum, int, emShenbing = 1, emShenjia, emZhuanhuan, emShoushi, emOthers)
// clang-format off
ENUM(SynthesisEnum, int,
    enNone, emLongzhuang, emShengxiao, emDaoju, emShenZhuang, emNeiShi, emHunQi)
// clang-format on

class VyExchangeDataManager : public SingletonTemplate<VyExchangeDataManager> {
    CLASS(VyExchangeDataManager, SingletonTemplate<VyExchangeDataManager>);

public:
    using Rows = List<Ref<ExchangeBaseData>>;

    // Has to run before getAllExchangeData(), which reads only the six views and not the config.
    void editExchangeData();
    void clearData();
    bool isEdit();
    // Takes the sex before the job, while getAllExchangeData() takes the job first. All are ints,
    // so the compiler doesn't notice a swap.
    Rows getChildExchangeData(int exchangetype, int sex, int jobtype);
    List<Rows> getAllExchangeData(int jobtype, int sex);

    // By sex and job; each by tab.
    FIELD(List<Rows>, m_NanZhanData);
    FIELD(List<Rows>, m_NanFaData);
    FIELD(List<Rows>, m_NanDaoData);
    FIELD(List<Rows>, m_NvZhanData);
    FIELD(List<Rows>, m_NvFaData);
    FIELD(List<Rows>, m_NvDaoData);
};

class VyHechengDataManager : public SingletonTemplate<VyHechengDataManager> {
    CLASS(VyHechengDataManager, SingletonTemplate<VyHechengDataManager>);

public:
    using Rows = List<Ref<HechengBaseData>>;
    using SubTypes = Dict<int, List<int>>;

    void editSynthesis();
    bool isEdit();
    SubTypes getSecondTypeDic();
    List<Rows> getminBaseDataDic(const List<int>& minTypeList, int systhesis);
    List<List<Rows>> getallEquipment();

    // By type, then by sub type, then the rows. No job is looked at when it is filled.
    FIELD(List<List<Rows>>, m_zhanHechengData);
    FIELD(SubTypes, m_secondMinType);
};

class VyMoshiDataManager : public SingletonTemplate<VyMoshiDataManager> {
    CLASS(VyMoshiDataManager, SingletonTemplate<VyMoshiDataManager>);

public:
    // Compared with a row's itabID.
    INNER_ENUM(childTablEnum, int, douli = 1, toujin, huxin, shoulian, yupei, zhangu);
    using Rows = List<Ref<MoshiBaseData>>;

    void editMoshiData();
    bool isEdit();
    // Gives one entry for each member of childTablEnum, even without rows, out of m_MoshiDataList.
    List<Rows> equipClassification(int job);
    List<Rows> getShowReel();  // for the player's job

    // By tab, for job 1; the next two are for jobs 2 and 3.
    FIELD(List<Rows>, m_zhanMoshigData);
    FIELD(List<Rows>, m_faMoshiData);
    FIELD(List<Rows>, m_daoMoshiData);
    FIELD(Rows, m_MoshiDataList);
};
