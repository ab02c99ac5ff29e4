/*
 * Resolves the textual name of an animated field to one float, on a transform or inside a
 * component, and writes curve values there. The constructor finds the part, tries the transform's
 * own fields first and then the components, and remembers the value it finds as the start of the
 * blend. After that, Write only evaluates the curve and lets Set switch on the kind that the
 * lookup chose.
 */
#include "engine/animation/MovedField.h"

#include "engine/base/Log.h"
#include "engine/base/ValueType.h"
#include "engine/scene/ComponentClasses.h"

namespace Engine {
namespace {

/// Cuts ".x" and the like off a field's name and returns the axis index, or -1.
int TakeAxis(std::string_view& field) {
  // At least one character has to precede the dot, so "a.x" is cut to "a" and yields 0, while ".x"
  // is left whole.
  if (field.size() < 3 || field[field.size() - 2] != '.') return -1;
  size_t axis = std::string_view("xyzw").find(field.back());
  if (axis == std::string_view::npos) return -1;
  field.remove_suffix(2);
  return static_cast<int>(axis);
}

}  // namespace

MovedField::MovedField(Transform& root, const FieldMotion& motion) : _values(&motion.Values) {
  _part = motion.Part.empty() ? &root : root.Find(motion.Part);
  // Both lookups take their own copy of the name, so an axis cut off by the first is still there
  // for the second.
  if (_part && (FindOnTransform(motion.Field) || FindOnComponent(motion.Field)))
    _start = Get();
  else
    Log::WarnOnce(motion.Part + ":" + motion.Field, "An animation moves {} of \"{}\", which {} does not have",
                  motion.Field, motion.Part, root.GetObject().Name());
}

bool MovedField::FindOnTransform(std::string_view field) {
  // A scale without an axis drives all three axes at once; "scale.x" goes on to the code below.
  if (field == "scale") {
    _kind = Kind::UniformScale;
    return true;
  }
  _axis = TakeAxis(field);
  // Transform fields have three axes, so "rotation.w" is refused here.
  if (_axis < 0 || _axis > 2) return false;
  if (field == "position") _kind = Kind::Position;
  if (field == "rotation") _kind = Kind::Rotation;
  if (field == "scale") _kind = Kind::Scale;
  return _kind != Kind::None;
}

bool MovedField::FindOnComponent(std::string_view field) {
  int axis = TakeAxis(field);
  size_t dot = field.find('.');
  if (dot == std::string_view::npos) return false;
  // For "Image.Color.w" the axis is 3, the class name is "Image" and the field is "Color".
  const ComponentClass* type = ComponentClasses::Find(field.substr(0, dot));
  Component* component = type ? _part->GetObject().FindExactly(type->Type) : nullptr;
  if (!component) return false;

  size_t next = 0;
  const Field* found = type->Describe().Find(field.substr(dot + 1), next);
  if (!found) return false;
  const ValueType* number = found->Type;
  // A tuple is judged by its element type, because a single element is what gets written.
  if (number->Form == ValueForm::Tuple) number = static_cast<const TupleType*>(number)->Element;
  if (number->Form != ValueForm::Real || number->Size != sizeof(float)) return false;
  // A tuple of three floats allows the axes 0 to 2. A plain float has room for one number, so only
  // no axis or ".x" passes.
  if (static_cast<size_t>(std::max(axis, 0)) >= found->Type->Size / sizeof(float)) return false;

  _kind = Kind::OfComponent;
  _component = component;
  // The field is located from the start of the complete object, which dynamic_cast to void* yields
  // even if the Component base lies elsewhere in it.
  _number = static_cast<float*>(found->Of(dynamic_cast<void*>(component))) + std::max(axis, 0);
  return true;
}

float MovedField::Get() const {
  switch (_kind) {
    case Kind::UniformScale:
      return _part->LocalScale().x;
    case Kind::Position:
      return _part->LocalPosition()[_axis];
    case Kind::Rotation:
      return ToEuler(_part->LocalRotation())[_axis];
    case Kind::Scale:
      return _part->LocalScale()[_axis];
    case Kind::OfComponent:
      return *_number;
    case Kind::None:
      break;
  }
  return 0;
}

void MovedField::Set(float value) {
  auto with = [&](Vector3 vector) {
    vector[_axis] = value;
    return vector;
  };
  switch (_kind) {
    case Kind::UniformScale:
      return _part->SetLocalScale(Vector3(value));
    case Kind::Position:
      return _part->SetLocalPosition(with(_part->LocalPosition()));
    case Kind::Rotation:
      // A quaternion has no separate angles, so the rotation goes through Euler angles to replace
      // one and keep the other two.
      return _part->SetLocalRotation(FromEuler(with(ToEuler(_part->LocalRotation()))));
    case Kind::Scale:
      return _part->SetLocalScale(with(_part->LocalScale()));
    case Kind::OfComponent:
      *_number = value;
      return;
    case Kind::None:
      return;
  }
}

void MovedField::Write(float time, float blend) {
  // The number points into the component, so it may be followed only while the handle still holds.
  if (!_part || (_kind == Kind::OfComponent && !_component)) return;
  // With a start of 2, a curve value of 6 and a blend of 0.25, this writes 3.
  Set(Lerp(_start, _values->Evaluate(time), blend));
}

}  // namespace Engine
