#pragma once
#include <typeindex>

#include "engine/base/TypeName.h"
#include "engine/scene/Component.h"

namespace Engine {

class RecordType;

/// A component class as templates know it.
struct ComponentClass {
  std::string Name;  // without namespace: "NotificationWidget"
  std::type_index Type;
  const RecordType& (*Describe)();
  std::unique_ptr<Component> (*Make)();
  bool IsInObject;  // its fields stand among those of the object, and one of them suffices to make it
};

/// The component classes that templates and scenes can name. Each folder lists its own, one line a class, and the
/// program's start calls these lists:
///
///   void AddUiComponents() {
///     ComponentClasses::Add<Canvas>();
///     ComponentClasses::Add<Button>();
///   }
class ComponentClasses {
public:
  /// T is a component with a RECORD. A class that is there already is left as it is.
  template <class T>
  static void Add(bool isInObject = false) {
    std::string name = FullName<T>();
    Add({name.substr(name.rfind('.') + 1), typeid(T), &T::Describe,
         []() -> std::unique_ptr<Component> { return std::make_unique<T>(); }, isInObject});
  }
  /// The same for a class whose fields templates write beside the name of the object, as the size of a rectangle.
  template <class T>
  static void AddInObject() {
    Add<T>(true);
  }

  /// Each gives none when no folder has listed the class.
  static const ComponentClass* Find(std::string_view name);
  static const ComponentClass* Find(const Component& component);

private:
  static void Add(ComponentClass added);
};

}  // namespace Engine
