/*
 * Registers the scene's classes by name in one place, and allows four of them to be used in
 * content.
 */
#include "scene_classes.hpp"
#include "engine/core/content.hpp"
#include "engine/core/names.hpp"
#include "pool.hpp"
#include "scenes.hpp"
#include "schedule.hpp"

void addSceneClasses() {
    Names::add<Component, Pool, PooledTemplate, Quaternion, Routine, SceneLoad, SceneObject, Transform, Vector2,
               Vector3, Wait>();
    Content::allow<Quaternion, Transform, Vector2, Vector3>();
}
