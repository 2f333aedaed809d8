// What several kinds of actors do alike.
#pragma once
#include "client/world/actors/actor_base.hpp"

class VyEffectCastInfo;

/// Asks for the attack that belongs to a cast.
void attack(VyActorBase& actor, const VyEffectCastInfo& cast, bool isChecked);
/// Where a dying actor is thrown; none without the player.
EFaceDir awayFromPlayer(const VyActorBase& actor);
/// Slides so many cells that way; false when something stands there.
bool slideAway(VyActorBase& actor, EFaceDir away, int cells, std::optional<float> z = {});
/// Whether both numbers mean the same camp, guild or team; 0 means none.
inline bool isSame(u32 a, u32 b) { return a && a == b; }
/// Whether it shares the player's camp, guild or team.
bool isFriend(const VyActorBase& actor);
void showArrow(VyActorBase& actor, bool isShown);
/// An effect on the cell that was left, for two seconds; 0 is none.
void footprint(GridIndex cell, EFaceDir face, int baseLayer, int effectID);
