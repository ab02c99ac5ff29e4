#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// The objects that came from one scene file and those that were added to them. They are destroyed together.
class Scene : public Mortal {
public:
  const std::string& Name() const { return _name; }
  /// Whether its objects have been created.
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
  bool _isEnding = false;
  std::vector<Transform*> _roots;
};

/// How far the loading of a scene has come.
class SceneLoad {
public:
  /// From 0 to 1.
  float Progress() const { return _progress; }
  /// Whether the scene is loaded. Rethrows the exception if loading has failed.
  bool IsDone() const {
    if (_failure) std::rethrow_exception(_failure);
    return _isDone;
  }

private:
  friend class Scenes;
  float _progress = 0;
  bool _isDone = false;
  std::exception_ptr _failure;
};

/// Which scenes are open: the main one, further ones beside it, and the objects that survive them all.
///
/// A scene is a file like a template, "Scenes/Hub.scene.json"; the children of its top object are the scene's objects.
class Scenes {
public:
  /// Unloads every open scene and loads the named one, also when it is the open one. Everything stays as it is until
  /// the end of this frame; what is made without a parent after that belongs to the coming scene already. The scene is
  /// built over several frames and activated as a whole. Throws when there is no such scene, before anything is
  /// unloaded.
  static std::shared_ptr<const SceneLoad> Load(const std::string& name);

  /// Loads another scene additively, beside the main one; its objects exist at the end of this frame.
  static Handle<Scene> LoadBeside(const std::string& name);
  /// Unloads a scene that was opened beside the main one, at the end of this frame.
  static void Unload(Handle<Scene> scene);

  /// The name of the main scene. It changes when the new scene is loaded.
  static const std::string& MainName();

  /// The first active component of this class among all objects.
  template <class T>
  static T* FindFirst() {
    T* first = nullptr;
    VisitRoots([&](SceneObject& root) { return (first = root.FindInChildren<T>()) != nullptr; });
    return first;
  }
  /// Calls visit for each object without a parent until it returns true: those of the main scene, of the scenes beside
  /// it, and the persistent ones.
  static void VisitRoots(const std::function<bool(SceneObject&)>& visit);

  /// Destroys every scene and every object at once: at shutdown, and at the end of a test.
  static void Clear();

private:
  friend SceneObject;
  friend class TreeCopy;
  struct Loading;
  struct World;

  static World& All();
  static Scene& Main();
  static Scene& Persistent();
  static std::unique_ptr<Scene> NewScene(std::string name);

  static void EndScenes();
  static void End(std::vector<std::unique_ptr<Scene>> scenes);
  static void BuildScenes();
  static void BuildMain(Loading& loading);
  /// Does one frame's part of the reading. Returns the whole content when it is complete.
  static std::unique_ptr<SceneObject> ReadOn(Loading& loading);
  static void Populate(Scene& scene, std::unique_ptr<SceneObject> content);
};

}  // namespace Engine
