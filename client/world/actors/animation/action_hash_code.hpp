// The names of the animation machines' parameters and states, as the numbers that stand for them.
#pragma once
#include "client/world/map/face_dir.hpp"
#include "engine/animation/animation_controller.hpp"

// Has static members only, so no object of it is needed. What gets hashed is the string, not the
// member's name: renaming a member leaves its number alone, but another spelling of the string
// gives a number that the animation machines don't know.
class ActionHashCode : public Object {
    CLASS(ActionHashCode, Object);

public:
    static int EFaceDirHashCode(EFaceDir d);  // the trigger that turns an actor; -1 for no facing
    // Gives text and not a hash: Down becomes "die_Bttm", and None falls back to "die_Left".
    static std::string GetDieFrameByEFaceDir(EFaceDir d);
    static std::string GetStandFrameByEFaceDir(EFaceDir d);

    // The same names that EFaceDirHashCode hashes, so both give the same number for a facing.
    static List<int> FaceDirHashCodes;
    static inline int speedHashCode = animationHash("speed");
    // The string starts with a capital here, unlike its neighbours.
    static inline int stepStateCode = animationHash("StepState");
    static inline int runstateCode = animationHash("runstate");
    static inline int moveTrigger = animationHash("moveTrigger");
    static inline int skillstateCode = animationHash("skillstate");
    static inline int skillIDCode = animationHash("skillID");
    static inline int skillIndexCode = animationHash("skillIndex");
    static inline int beatenstate = animationHash("beatenstate");
    static inline int beatenindex = animationHash("beatenindex");
    static inline int idlestate = animationHash("idlestate");
    static inline int idleTrigger = animationHash("idleTrigger");
    static inline int dashTrigger = animationHash("dashTrigger");
    static inline int dashindex = animationHash("dashindex");
    static inline int deadthstate = animationHash("deadthstate");
    static inline int deadthindex = animationHash("deadthindex");
    static inline int attackkeep = animationHash("attackkeep");
};
