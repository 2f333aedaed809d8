// The bar that the loading and the update screen share.
#pragma once
#include "engine/ui/image.hpp"

class LoadingComPosUpdate : public Component {
    CLASS(LoadingComPosUpdate, Component);

public:
    void UpdateProgress(float value);  // 0 to 1; shows the bar
    void ClosedMoe();

    FIELD(Ref<Image>, fill);
};
