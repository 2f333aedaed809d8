// The guides of newcomers: when each one begins, and what it does.
#pragma once
#include "client/panels/guide/guide_data_event.hpp"
#include "client/ui/base/ugui_ctrl_base.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "engine/scene/schedule.hpp"

class OrmGuideData;

/// The root of every arrow's template.
class VyGuidePre : public Component {
    CLASS(VyGuidePre, Component);

public:
    void Dispose();
    FIELD(Ref<Button>, btnClick);  // none: it only points
    FIELD(std::string, url);       // its template
};

class OrmGuideEvent : public Object {
    CLASS(OrmGuideEvent, Object);

public:
    virtual bool isMeet() = 0;
    /// The kinds of news after which isMeet() is asked again.
    virtual std::vector<VyGuideDataEvent::DataNotifyType> types() const = 0;
    FIELD(Link<OrmGuideData>, baseData);
};

class OrmGuideAction : public Object {
    CLASS(OrmGuideAction, Object);

public:
    virtual bool Run() = 0;
    virtual void Clear() = 0;  // gives back arrow and timers
    FIELD(Link<OrmGuideData>, baseData);
};

class OrmGuideData : public Object {
    CLASS(OrmGuideData, Object);

public:
    bool isAllMeet();
    FIELD(u32, id);
    FIELD(bool, isComplete);
    FIELD(bool, isRun);
    FIELD(List<Ref<OrmGuideEvent>>, eventType);
    FIELD(Ref<OrmGuideAction>, actionType);
    Weak<VyGuidePre> shown;  // its arrow; scripts know it as `template`

    Ref<VyGuidePre> getTemplate() const;
    void setTemplate(const Ref<VyGuidePre>& arrow);
};
