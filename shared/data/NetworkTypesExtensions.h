/*
 * Copies vectors and colours between records and engine types, component by component and without
 * scaling. The argument's type selects the overload, so callers use one name for each direction,
 * with separate names for colours. The braces make a narrowing conversion a compile error, so a
 * component type can't silently lose range on either side.
 */
#pragma once
#include "engine/base/Color.h"
#include "shared/data/Math.h"

namespace Network {

// Conversions between the vectors and colours of shared records and those of the engine.

inline Vector2 AsEngineVector(const Shared::Configs::Math::Vector2Network& v) { return {v.x, v.y}; }
inline Vector2Int AsEngineVector(const Shared::Configs::Math::Vector2IntNetwork& v) { return {v.x, v.y}; }
inline Vector3 AsEngineVector(const Shared::Configs::Math::Vector3Network& v) { return {v.x, v.y, v.z}; }
inline Vector4 AsEngineVector(const Shared::Configs::Math::Vector4Network& v) { return {v.x, v.y, v.z, v.w}; }
inline Color AsEngineColor(const Shared::Configs::Math::ColorNetwork& c) { return {c.r, c.g, c.b, c.a}; }

inline Shared::Configs::Math::Vector2Network AsNetworkVector(Vector2 v) { return {v.x, v.y}; }
inline Shared::Configs::Math::Vector2IntNetwork AsNetworkVector(Vector2Int v) { return {v.x, v.y}; }
inline Shared::Configs::Math::Vector3Network AsNetworkVector(Vector3 v) { return {v.x, v.y, v.z}; }
inline Shared::Configs::Math::Vector4Network AsNetworkVector(Vector4 v) { return {v.x, v.y, v.z, v.w}; }
// The engine's colour names its channels in capitals, the record in small letters.
inline Shared::Configs::Math::ColorNetwork AsNetworkColor(const Color& c) { return {c.R, c.G, c.B, c.A}; }

}  // namespace Network
