#pragma once
#include "engine/scene/ComponentFields.h"

namespace Engine {

/// A component class as templates know it.
struct ComponentClass {
  std::string Name;  // without namespace: "NotificationWidget"
  std::type_index Type;
  const RecordType& (*Describe)();
  std::unique_ptr<Component> (*Make)();
  void (*CopyFields)(Component& to, const Component& from, const CopiedParts& parts);
  void (*ExpectReferences)(const Component& component);  // throws when a required one is missing
  bool IsInObject;  // its fields are written at the object's level, and any one of them creates it

  /// The field of that name, or null. The first letter may be in either case, with or without an underscore before it.
  const Field* FindField(std::string_view name) const;
};

/// The registry of the component classes that templates and scenes can name. Each folder registers its own, one line a
/// class, and the program's start calls these functions:
///
///   void AddUiClasses() {
///     ComponentClasses::Add<Canvas>();
///     ComponentClasses::Add<Button>();
///   }
class ComponentClasses {
public:
  /// T is a component with a RECORD. A class that is there already is left as it is.
  template <class T>
  static void Add(bool isInObject = false) {
    std::string name = FullName<T>();
    Add({.Name = name.substr(name.rfind('.') + 1),
         .Type = typeid(T),
         .Describe = &T::Describe,
         .Make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); },
         .CopyFields =
             [](Component& to, const Component& from, const CopiedParts& parts) {
               Detail::CopyField(static_cast<T&>(to), static_cast<const T&>(from), parts);
             },
         .ExpectReferences =
             [](const Component& component) { Detail::ExpectReferences(static_cast<const T&>(component)); },
         .IsInObject = isInObject});
  }
  /// The same for a class whose fields templates write beside the name of the object, as the size of a rectangle.
  template <class T>
  static void AddInObject() {
    Add<T>(true);
  }

  /// Each returns null when the class is not registered.
  static const ComponentClass* Find(std::string_view name);
  static const ComponentClass* Find(const Component& component);
  /// The class added by AddInObject that has a field of this name.
  static const ComponentClass* FindInObject(std::string_view field);

private:
  static void Add(ComponentClass added);
};

}  // namespace Engine
