#pragma once
#include "engine/base/Record.h"

/// Vectors and colours for records. NetworkTypesExtensions.h converts them to the engine's, which calculate.
namespace Network::Shared::Configs::Math {

struct Vector2Network {
  float x = 0;
  float y = 0;
  RECORD(x, y)
};

struct Vector2IntNetwork {
  int32_t x = 0;
  int32_t y = 0;
  RECORD(x, y)

  friend bool operator==(const Vector2IntNetwork&, const Vector2IntNetwork&) = default;
};

struct Vector3Network {
  float x = 0;
  float y = 0;
  float z = 0;
  RECORD(x, y, z)
};

struct Vector4Network {
  float x = 0;
  float y = 0;
  float z = 0;
  float w = 0;
  RECORD(x, y, z, w)
};

struct ColorNetwork {
  float r = 0;
  float g = 0;
  float b = 0;
  float a = 0;
  RECORD(r, g, b, a)
};

}  // namespace Network::Shared::Configs::Math
