// Shows newcomers what to press next.
#pragma once
#include "client/foundation/singleton.hpp"

class VyGuideManager : public SingletonTemplate<VyGuideManager> {
    CLASS(VyGuideManager, SingletonTemplate<VyGuideManager>);

public:
    void LoadFile(const Bytes& bytes);
    bool isbGuiding();
    void Clear();

    FIELD(bool, bWaitFunctionFly);   // a new function is being shown
    FIELD(bool, specialIsGuilding);  // a dialog that closes goes on with the quest
};
