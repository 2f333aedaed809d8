// The conditions of guides.
#pragma once
#include "client/panels/guide/guide_data.hpp"

#define GUIDE_EVENT_(Name)      \
    CLASS(Name, OrmGuideEvent); \
                                \
public:                         \
    bool isMeet() override;     \
    std::vector<VyGuideDataEvent::DataNotifyType> types() const override;

/// The player's level; state 1: above, 0: equal, -1: below.
class VyGuideEventLevel : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideEventLevel)
    FIELD(i16, level);
    FIELD(i16, state);
};
class VyGuideEventIsComplete : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideEventIsComplete)
    FIELD(u32, id);
    FIELD(bool, isComplete);
};
/// On that map, or not.
class VyGuideMapChange : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideMapChange)
    FIELD(u32, id);
    FIELD(bool, isMapChange);
};
class VyGuideEventIsRun : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideEventIsRun)
    FIELD(u32, id);
    FIELD(bool, isRun);
};
class VyGuideShowDlg : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideShowDlg)
    FIELD(std::string, strDialogName);
    FIELD(bool, isOpen);
};
/// Always met: it only has its guide looked at each second.
class VyGuideFunOpen : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideFunOpen)
    FIELD(int, id);
    FIELD(bool, isOpen);
};
class VyGuideTaskGet : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideTaskGet)
    FIELD(int, id);
    FIELD(bool, isOpen);
};
class VyGuideTaskComplete : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideTaskComplete)
    FIELD(int, id);
    FIELD(bool, isOpen);
};
/// A control of a panel can be seen, or not.
class VyGuideTragetIsShow : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideTragetIsShow)
    FIELD(std::string, strDialogName);
    FIELD(std::string, strPreName);
    FIELD(bool, isShow);
};
class VyGuideEventIsMove : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideEventIsMove)
    FIELD(bool, isMove);
};
class VyGuideEventIsDead : public OrmGuideEvent {
    GUIDE_EVENT_(VyGuideEventIsDead)
    FIELD(bool, isDead);
};
#undef GUIDE_EVENT_
