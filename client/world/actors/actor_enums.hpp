#pragma once
#include "engine/core/enum.hpp"

// clang-format off
/// What an actor is doing; the texts name the classes of its states.
ENUM(emStateType, int,
    emIdle       TEXT("VyActorIdleState"),
    emMove       TEXT("VyActorMoveState"),
    emAttack     TEXT("VyActorAttackState"),
    emBeaten     TEXT("VyActorBeatenState"),
    emDeath      TEXT("VyActorDeadthState"),
    emDash       TEXT("VyActorDashState"),
    emDashKeep   TEXT("VyActorDashKeepState"),
    emAttackKeep TEXT("VyActorAttackKeepState"),
    emSkill,
    emMaxNum)

/// What an actor is asked to do.
ENUM(emBehavior, int,
    emNone,
    emIdle    TEXT("Idle"),
    emMove    TEXT("Move"),
    emAttack  TEXT("Attack"),
    emDeadth  TEXT("Deadth"),
    emBeaten  TEXT("Beaten"),
    emDash    TEXT("Dash"),
    emMaxNum)

/// How an animation's frames follow each other.
ENUM(PlayMode, int,
    NORMAL,    // once; the last one stays
    LOOP,
    LASTLOOP)  // the last one only

/// What the minimap is told.
ENUM(emMinMapType, int,
    UpdatePath,
    CleanPath,
    UpdateObject,
    RemoveObject)
// clang-format on
