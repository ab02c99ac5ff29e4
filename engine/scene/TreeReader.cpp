/*
 * Builds a tree from JSON in two phases. The constructor walks the whole document, making or
 * changing objects and setting their poses, but only queues the fields of components in
 * _components. ReadNextComponent then reads the queue one component at a time, and Finish reads
 * the rest and hands over the tree. By the second phase all objects exist, so Find can follow a
 * path to one that comes later in the text.
 */
#include "engine/scene/TreeReader.h"

#include "engine/assets/Assets.h"
#include "engine/base/JsonRecords.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Template.h"
#include "engine/scene/TreeCopy.h"

namespace Engine {
namespace {

/// Positions and sizes have three numbers; in the user interface the third may be left out.
Vector3 ReadVector(Json json, float third) {
  Vector3 vector{0, 0, third};
  // Checked before the loop, which would write past the third axis if the list were longer.
  if (json.GetKind() != Json::Kind::List || json.Count() < 2 || json.Count() > 3)
    throw JsonError("expected a list of 2 or 3 numbers");
  int axis = 0;
  for (Json number : json) vector[axis++] = float(number.AsNumber());
  return vector;
}

/// An object's path, for messages: "Panel/Title".
std::string PathOf(const Transform& transform) {
  const Transform* parent = transform.Parent();
  return (parent ? PathOf(*parent) + "/" : "") + transform.GetObject().Name();
}

}  // namespace

std::unique_ptr<SceneObject> TreeReader::Begin(Json json) {
  std::optional<Json> path = json.Find("template");
  if (!path) return std::unique_ptr<SceneObject>(new SceneObject(""));
  if (auto* base = Assets::Load<ObjectTemplate>(path->AsText())) return TreeCopy::Make(base->Root());
  throw JsonError(fmt::format("there is no template {}", path->AsText()));
}

// _document is declared before _root and is therefore in place when Begin reads from it.
TreeReader::TreeReader(JsonDocument document) : _document(std::move(document)), _root(Begin(_document.Root())) {
  ReadObject(*_root, _document.Root());
}

void TreeReader::ReadObject(SceneObject& object, Json json) {
  if (json.GetKind() != Json::Kind::Object) throw JsonError("expected an object of the scene");
  // The name is taken first, wherever it stands in the text, so that ReadInside gets the new one.
  if (std::optional<Json> name = json.Find("name")) object.SetName(std::string(name->AsText()));
  ReadInside(object.Name(), [&] {
    for (Json member : json) ReadInside(member.Name(), [&] { ReadMember(object, member); });
  });
}

void TreeReader::ReadMember(SceneObject& object, Json member) {
  std::string_view name = member.Name();
  Transform& transform = object.GetTransform();
  if (name == "name" || name == "template") return;
  if (name == "layer") {
    object.SetLayer(Layers::Number(member.AsText()));
  } else if (name == "active") {
    object.SetActive(member.AsFlag());
  } else if (name == "position") {
    transform.SetLocalPosition(ReadVector(member, 0));
  } else if (name == "rotation") {
    transform.SetLocalRotation(FromEuler(ReadVector(member, 0)));
  } else if (name == "scale") {
    // A missing third number counts as 1: [2, 3] gives (2, 3, 1), where 0 would flatten the
    // object.
    transform.SetLocalScale(ReadVector(member, 1));
  } else if (name == "components") {
    for (Json component : member) ReadInside(component.Name(), [&] { ReadComponent(object, component); });
  } else if (name == "children") {
    // A copy, since ReadChild adds to _children while this list is searched. It also keeps new
    // children from being matched: two new entries with the same name make two objects.
    std::vector<Transform*> given = transform._children;
    for (Json child : member) ReadChild(object, child, given);
  } else if (const ComponentClass* known = ComponentClasses::FindInObject(name)) {
    // The member itself is queued as a field, under its own name.
    Expect(object, *known).Fields.push_back(member);
  } else {
    throw JsonError("an object has no such member");
  }
}

void TreeReader::ReadComponent(SceneObject& object, Json json) {
  const ComponentClass* known = ComponentClasses::Find(json.Name());
  if (!known) throw JsonError("no folder has listed a component of this class");
  // The reference holds until the next Expect, which may make _components grow.
  Unread& unread = Expect(object, *known);
  for (Json field : json) {
    if (field.Name() == "enabled")
      unread.Target->SetEnabled(field.AsFlag());
    else
      unread.Fields.push_back(field);
  }
}

void TreeReader::ReadChild(SceneObject& parent, Json json, std::span<Transform* const> given) {
  if (std::optional<Json> name = json.Find("name"); name && !json.Find("template"))
    for (Transform* child : given)
      if (child->GetObject().Name() == name->AsText()) return ReadObject(child->GetObject(), json);
  SceneObject& child = *Begin(json).release();
  child._transform.Attach(&parent._transform);
  ReadObject(child, json);
}

TreeReader::Unread& TreeReader::Expect(SceneObject& object, const ComponentClass& known) {
  Component* target = object.FindExactly(known.Type);
  if (!target) target = &object.Attach(known.Make);
  // Each component has one entry, however often it is mentioned. With 3 entries a new target gets
  // index 3, which emplace_back then fills; a known one keeps its old index.
  auto [place, isNew] = _places.emplace(target, _components.size());
  return isNew ? _components.emplace_back(Unread{target, &known, {}}) : _components[place->second];
}

void TreeReader::ReadFields(const Unread& unread) {
  // Gives the address of the complete object, which can differ from that of its Component base.
  void* record = dynamic_cast<void*>(unread.Target);
  for (Json json : unread.Fields) {
    ReadInside(json.Name(), [&] {
      const Field* field = unread.Class->FindField(json.Name());
      if (!field) throw JsonError("the component has no such field");
      ReadJson(*field->Type, field->Of(record), json, this);
    });
  }
  unread.Class->ExpectReferences(*unread.Target);
}

void TreeReader::ReadNextComponent() {
  // Advanced before reading, so during the read the current component is at _read - 1, where Find
  // looks for it.
  const Unread& unread = _components.at(_read++);
  ReadInside(PathOf(unread.Target->GetTransform()),
             [&] { ReadInside(unread.Class->Name, [&] { ReadFields(unread); }); });
}

std::unique_ptr<SceneObject> TreeReader::Finish() {
  while (_read < _components.size()) ReadNextComponent();
  return std::move(_root);
}

SceneObject& TreeReader::Find(std::string_view path) {
  // Transform::Find skips the empty name before a leading slash, so only the starting point
  // differs.
  Transform& from = path.starts_with('/') ? _root->_transform : _components[_read - 1].Target->GetTransform();
  Transform* found = from.Find(path);
  if (!found) throw JsonError(fmt::format("there is no object {}", path));
  return found->GetObject();
}

}  // namespace Engine
