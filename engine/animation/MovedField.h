#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// One float in the scene that a state animates. It is looked up once and then written every frame.
class MovedField {
public:
  /// Looks for the part and its field below an object. If either is missing, that is logged and nothing is written.
  MovedField(Transform& root, const FieldMotion& motion);

  /// Writes the curve's value at a normalized time, blended by `blend` from the value that the field had when the state
  /// began.
  void Write(float time, float blend);

private:
  enum class Kind { None, UniformScale, Position, Rotation, Scale, OfComponent };

  bool FindOnTransform(std::string_view field);
  bool FindOnComponent(std::string_view field);
  float Get() const;
  void Set(float value);

  const Curve* _values;
  Handle<Transform> _part;
  Kind _kind = Kind::None;
  int _axis = 0;
  Handle<Component> _component;
  float* _number = nullptr;  // in the component
  float _start = 0;
};

}  // namespace Engine
