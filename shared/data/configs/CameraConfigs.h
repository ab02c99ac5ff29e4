#pragma once
#include "engine/base/Record.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Camera {

/// The camera that follows the hero.
struct CameraConfig {
  float FieldOfView = 45;                                 // vertical, in degrees
  Math::Vector3Network Offset{0, 6.5f, -5.5f};            // from the hero
  Math::Vector3Network Rotation{50, 0, 0};                // Euler angles in degrees
  float SmoothTime = 8;                                   // how fast it follows, per second
  float YOffsetDamping = 18;                              // how fast its height follows
  float XRotationDamping = 0.5f;                          // how fast it tilts
  float MovementOffset = 1;                               // higher while the hero runs
  float UnitOffset = 0.1f;                                // higher for every enemy around him
  float MaxUnitOffset = 1;                                // but not by more than this
  float UnitRotationOffset = 0.25f;                       // steeper for every enemy around him, degrees
  float MinUnitDistance = 10;                             // metres that count as around him
  Math::Vector4Network Bounds{-1000, 1000, -1000, 1000};  // min and max x, then min and max z
  RECORD(FieldOfView, Offset, Rotation, SmoothTime, YOffsetDamping, XRotationDamping, MovementOffset, UnitOffset,
         MaxUnitOffset, UnitRotationOffset, MinUnitDistance, Bounds)
};

}  // namespace Network::Shared::Configs::Camera
