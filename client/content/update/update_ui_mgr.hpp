// Turns the progress of downloads into what the update's screen shows.
#pragma once
#include "engine/scene/component.hpp"

class ResourceOrCodeUpdateUIMgr : public Component {
    CLASS(ResourceOrCodeUpdateUIMgr, Component);

public:
    void started() override;
    /// What UpdateMgr::OnProgress says.
    void OnResourceProcessUpdate(i64 received, i64 total, float seconds, int kind);

private:
    float speed_ = 0;
    std::string unit_ = "KB/S";
    int calls_ = 5;  // since the speed was worked out
};
