#pragma once
#include "engine/base/Json.h"
#include "engine/scene/ComponentClasses.h"
#include "engine/scene/PartField.h"

namespace Engine {

/// Makes a tree of objects from the text of a template or a scene. References may lead anywhere in the tree, so first
/// all objects are made, then the fields of their components are read, as many at a time as the caller likes.
class TreeReader : PartBinder {
public:
  explicit TreeReader(JsonDocument document);

  size_t ComponentCount() const { return _components.size(); }
  size_t ComponentsRead() const { return _read; }
  void ReadNextComponent();

  /// The whole tree, with everything read that was still to be read.
  std::unique_ptr<SceneObject> Finish();

private:
  /// A component whose fields are still to be read.
  struct Unread {
    Component* Target;
    const ComponentClass* Class;
    std::vector<Json> Fields;
  };

  /// What an object is before its own members are read: bare, or a copy of the template that it names.
  static std::unique_ptr<SceneObject> Begin(Json json);
  void ReadObject(SceneObject& object, Json json);
  void ReadMember(SceneObject& object, Json member);
  void ReadComponent(SceneObject& object, Json json);
  /// A child that has the name of a given one changes that; any other is new.
  void ReadChild(SceneObject& parent, Json json, std::span<Transform* const> given);
  void ReadFields(const Unread& unread);
  /// The component of a class on an object, ready to take fields.
  Unread& Expect(SceneObject& object, const ComponentClass& known);
  SceneObject& Find(std::string_view path) override;

  JsonDocument _document;
  std::unique_ptr<SceneObject> _root;
  std::vector<Unread> _components;
  std::unordered_map<const Component*, size_t> _places;  // indices into _components
  size_t _read = 0;
};

}  // namespace Engine
