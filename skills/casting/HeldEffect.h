#pragma once
#include "core/pool/PoolExtensions.h"
#include "skills/effects/WindWallEffect.h"

namespace Features::Player::Skills {

// How an effect goes back to its pool: those that can fade do so first.
void GiveBack(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect);
void GiveBack(ComponentsPoolService& pool, const Text& path, Views::WindWallEffect& effect);
void GiveBack(ComponentsPoolService& pool, const Text& path, Component& effect);

/// An effect out of the pool that is seen for as long as this object lives, and goes back by itself. It may be gone
/// before, with the unit that wears it.
template <class T>
class HeldEffect {
public:
  HeldEffect() = default;
  HeldEffect(ComponentsPoolService& pool, Text path, T& effect)
      : _pool(&pool), _path(std::move(path)), _effect(effect) {}
  HeldEffect(HeldEffect&& other) noexcept { *this = std::move(other); }
  HeldEffect& operator=(HeldEffect&& other) noexcept {
    std::swap(_pool, other._pool);
    std::swap(_path, other._path);
    std::swap(_effect, other._effect);
    return *this;
  }
  ~HeldEffect() {
    if (T* effect = _effect.Get()) GiveBack(*_pool, _path, *effect);
  }

  explicit operator bool() const { return bool(_effect); }
  T& operator*() const { return *_effect; }
  T* operator->() const { return &*_effect; }

private:
  ComponentsPoolService* _pool = nullptr;
  Text _path;
  Handle<T> _effect;
};

}  // namespace Features::Player::Skills
