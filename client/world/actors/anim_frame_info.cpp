/*
 * Takes the length of an animation from its list of frames, so an empty list gives 0.
 */
#include "anim_frame_info.hpp"

DESCRIBE(VyAnimFrameInfo) { READONLY(Length, Length); }
int VyAnimFrameInfo::Length() const {
    HOT(Length);
    return frames.size();
}
