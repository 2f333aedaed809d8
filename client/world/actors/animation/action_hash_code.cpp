/*
 * Turns facings into what the animations know them by: hashes of triggers, and names of frames.
 * The hashes use the enum's own names, but the frames have a spelling of their own, so LeftUp is
 * "LeftUp" as a trigger and "LeftTop" in a frame.
 */
#include "action_hash_code.hpp"

DESCRIBE(ActionHashCode) {
    STATICS(FaceDirHashCodes, speedHashCode, stepStateCode, runstateCode, moveTrigger, skillstateCode, skillIDCode,
            skillIndexCode, beatenstate, beatenindex, idlestate, idleTrigger, dashTrigger, dashindex, deadthstate,
            deadthindex, attackkeep);
}

// Goes clockwise from Left in eighths of a turn: index 2 is Up, and opposite facings are 4 apart.
// Keep the order, since an index means nothing without it.
List<int> ActionHashCode::FaceDirHashCodes = {
    animationHash("Left"),  animationHash("LeftUp"),    animationHash("Up"),   animationHash("RightUp"),
    animationHash("Right"), animationHash("RightDown"), animationHash("Down"), animationHash("LeftDown")};

int ActionHashCode::EFaceDirHashCode(EFaceDir d) {
    HOT_STATIC(EFaceDirHashCode, d);
    const auto* known = enumInfo(d).find(static_cast<i64>(d));
    // A number that the enum doesn't know gives -1 too, just as None does.
    return known && d != EFaceDir::None ? animationHash(known->name) : -1;
}

static std::string facing(EFaceDir d) {
    switch (d) {
        case EFaceDir::Up: return "Top";
        case EFaceDir::LeftUp: return "LeftTop";
        case EFaceDir::Right: return "Right";
        case EFaceDir::RightUp: return "RightTop";
        case EFaceDir::Down: return "Bttm";
        case EFaceDir::LeftDown: return "LeftBttm";
        case EFaceDir::RightDown: return "RightBttm";
        // Covers Left, but also None and unknown values, so a frame name always has a direction.
        default: return "Left";
    }
}
std::string ActionHashCode::GetDieFrameByEFaceDir(EFaceDir d) {
    HOT_STATIC(GetDieFrameByEFaceDir, d);
    return "die_" + facing(d);
}
std::string ActionHashCode::GetStandFrameByEFaceDir(EFaceDir d) {
    HOT_STATIC(GetStandFrameByEFaceDir, d);
    return "stand_" + facing(d);
}
