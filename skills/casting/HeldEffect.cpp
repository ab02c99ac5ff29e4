/*
 * Hands effects back to their pool: containers through StopAndPushEffect, wind walls through a
 * coroutine that stops them first, and other components at once.
 */
#include "skills/casting/HeldEffect.h"

namespace Features::Player::Skills {

namespace {

// Takes the path by value, because the caller's string may be gone before Stop() has finished.
Task<> VanishAndPush(ComponentsPoolService& pool, Text path, Views::WindWallEffect& effect) {
  co_await effect.Stop();
  pool.Push(path, effect);
}

}  // namespace

void GiveBack(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect) {
  StopAndPushEffect(pool, path, effect);
}

void GiveBack(ComponentsPoolService& pool, const Text& path, Views::WindWallEffect& effect) {
  effect.TasksWhileAlive().Run(VanishAndPush(pool, path, effect));
}

void GiveBack(ComponentsPoolService& pool, const Text& path, Component& effect) { pool.Push(path, effect); }

}  // namespace Features::Player::Skills
