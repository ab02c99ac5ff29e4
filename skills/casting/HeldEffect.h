#pragma once
#include "core/pool/PoolExtensions.h"
#include "skills/effects/WindWallEffect.h"

namespace Features::Player::Skills {

// Return an effect to its pool. Effects that can fade out do so first.
void GiveBack(ComponentsPoolService& pool, const Text& path, EffectReferenceContainer& effect);
void GiveBack(ComponentsPoolService& pool, const Text& path, Views::WindWallEffect& effect);
void GiveBack(ComponentsPoolService& pool, const Text& path, Component& effect);

/// Owns a pooled effect, and returns it to the pool on destruction. The effect may be destroyed earlier, with the unit
/// that it is attached to.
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
