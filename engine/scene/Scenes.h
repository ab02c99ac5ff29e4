#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// The objects that came from one scene file and those that were added to them. They go together.
class Scene : public Mortal {
public:
  const std::string& Name() const { return _name; }
  /// Whether its objects stand.
  bool IsLoaded() const { return _isLoaded; }
  /// The objects without a parent, in their order.
  std::span<Transform* const> Roots() const { return _roots; }

private:
  friend class Scenes;
  friend SceneObject;
  friend Transform;
  explicit Scene(std::string name) : _name(std::move(name)) {}

  std::string _name;
  bool _isLoaded = false;
  std::vector<Transform*> _roots;
};

/// How far the loading of a scene has come.
class SceneLoad {
public:
  /// From 0 to 1.
  float Progress() const { return _progress; }
  bool IsDone() const { return _isDone; }

private:
  friend class Scenes;
  float _progress = 0;
  bool _isDone = false;
};

/// Which scenes are open: the main one, further ones beside it, and the objects that survive them all.
class Scenes {
public:
  /// Ends every open scene and builds the named one anew, also when it is the open one. Everything stays as it is until
  /// the end of the frame. What is made without a parent after that belongs to the coming scene already. Fails when
  /// there is no such scene, before anything ends.
  static std::shared_ptr<const SceneLoad> Load(const std::string& name);

  /// Opens another scene beside the main one; its objects stand at the end of this frame.
  static Handle<Scene> LoadBeside(const std::string& name);
  /// Ends a scene that was opened beside the main one, at the end of this frame.
  static void Unload(Handle<Scene> scene);

  /// The name of the main scene. It changes when the new scene stands.
  static const std::string& MainName();

  /// The first active component of this class among all objects.
  template <class T>
  static T* FindFirst() {
    T* first = nullptr;
    VisitRoots([&](SceneObject& root) { return root.IsActive() && (first = root.FindInChildren<T>()); });
    return first;
  }
  /// Calls visit for each object without a parent until it returns true: those of the main scene, of the scenes beside
  /// it, and the persistent ones.
  static void VisitRoots(const std::function<bool(SceneObject&)>& visit);

  /// Destroys every object at once: the program's last act, and the end of a test.
  static void Clear();
};

}  // namespace Engine
