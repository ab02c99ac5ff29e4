#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// One number of the scene that a state moves, found once and then written every frame.
class MovedField {
public:
  /// Looks for the part and its field below an object. What is not there is logged and left alone.
  MovedField(Transform& root, const FieldMotion& motion);

  /// Writes the value at a share of the state, a share of the way from where the field was when the state began.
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
