/*
 * Owns the open scenes and takes them through loading and unloading in two steps of the frame.
 * Load, LoadBeside and Unload only note what is wanted. EndScenes then destroys what has to go and
 * marks the first waiting main scene as begun, which BuildScenes needs before it reads any of it.
 * Content is read as a separate tree, whose top-level children Populate moves into the scene and
 * wakes together.
 */
#include "engine/scene/Scenes.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Ending.h"
#include "engine/scene/TreeReader.h"
#include "engine/tasks/Frame.h"

namespace Engine {
namespace {

// A scene's components are read in this many frames, so that a loading screen goes on moving.
constexpr size_t FramesOfReading = 20;

/// Runs a step of the loading, and adds the scene's name to any error.
template <class F>
auto Reading(const std::string& name, F&& piece) {
  try {
    return piece();
  } catch (const std::exception& failure) {
    throw std::runtime_error(fmt::format("the scene {} cannot be read: {}", name, failure.what()));
  }
}

const AssetFile& FindFile(const std::string& name) {
  if (const AssetFile* file = Assets::Files().Find("Scenes/" + name, {".scene.json"})) return *file;
  throw std::runtime_error(fmt::format("there is no scene {}", name));
}

JsonDocument ReadFile(const std::string& name) {
  const AssetFile& file = FindFile(name);
  return Reading(name, [&] { return JsonDocument(file.Read()); });
}

std::unique_ptr<SceneObject> Finish(TreeReader&& reader) {
  std::unique_ptr<SceneObject> content = reader.Finish();
  // Populate takes over just the children of the top object, so components on it would be lost
  // without notice.
  if (!content->Components().empty()) throw JsonError("it has components outside of its objects");
  return content;
}

}  // namespace

/// A main scene that is being loaded.
struct Scenes::Loading {
  std::string Name;
  JsonDocument Document;
  std::shared_ptr<SceneLoad> Progress;
  bool HasBegun = false;  // the old scene is gone
  std::unique_ptr<TreeReader> Reader;
};

std::unique_ptr<Scene> Scenes::NewScene(std::string name) { return std::unique_ptr<Scene>(new Scene(std::move(name))); }

struct Scenes::World {
  std::unique_ptr<Scene> Main = NewScene("");
  std::string MainName;
  std::vector<std::unique_ptr<Scene>> Beside;
  std::unique_ptr<Scene> Persistent = NewScene("");
  std::vector<Loading> Coming;  // one after the other
  // Members are destroyed in reverse order, so the two steps go before the scenes that they work
  // on.
  FrameStep Destruction{Phase::Destruction, "end of scenes and objects", &EndScenes};
  FrameStep SceneChange{Phase::SceneChange, "coming scenes", &BuildScenes};
};

Scenes::World& Scenes::All() {
  static World world;
  return world;
}

Scene& Scenes::Main() { return *All().Main; }
Scene& Scenes::Persistent() { return *All().Persistent; }
const std::string& Scenes::MainName() { return All().MainName; }

std::shared_ptr<const SceneLoad> Scenes::Load(const std::string& name) {
  auto progress = std::make_shared<SceneLoad>();
  // ReadFile may throw, which leaves the queue and the open scenes as they were.
  All().Coming.push_back({name, ReadFile(name), progress, false, nullptr});
  return progress;
}

Handle<Scene> Scenes::LoadBeside(const std::string& name) {
  // Called for its exception alone. The scene stays empty until BuildScenes finds it not loaded.
  FindFile(name);
  return *All().Beside.emplace_back(NewScene(name));
}

void Scenes::Unload(Handle<Scene> scene) {
  if (scene) scene->_isEnding = true;
}

void Scenes::VisitRoots(const std::function<bool(SceneObject&)>& visit) {
  // Collects the pointers first, so that a visit may add or move roots without disturbing the
  // loop.
  std::vector<Transform*> roots = Main()._roots;
  for (auto& scene : All().Beside) std::ranges::copy(scene->_roots, std::back_inserter(roots));
  std::ranges::copy(Persistent()._roots, std::back_inserter(roots));
  for (Transform* root : roots)
    if (visit(root->GetObject())) return;
}

void Scenes::End(std::vector<std::unique_ptr<Scene>> scenes) {
  auto isEmpty = [](auto& scene) { return scene->_roots.empty(); };
  // Runs at least once, even with no scene to end: this is also how objects destroyed one by one
  // get deleted in the Destruction step.
  do {
    for (auto& scene : scenes)
      for (Transform* root : scene->_roots) root->GetObject().Destroy();
    Ending::Finish();
  } while (!std::ranges::all_of(scenes, isEmpty));  // a hook may have moved a child to the root
}

void Scenes::EndScenes() {
  World& world = All();
  std::vector<std::unique_ptr<Scene>> ended;
  // True just once for each load. In the later frames of the same load HasBegun is set already,
  // and the next one in the queue has to wait until this one is erased.
  bool endsAll = !world.Coming.empty() && !std::exchange(world.Coming.front().HasBegun, true);
  // The new main scene is in place before End runs the last hooks, so what they make without a
  // parent lands in it.
  if (endsAll) ended.push_back(std::exchange(world.Main, NewScene(world.Coming.front().Name)));
  // A scene beside that is not built yet outlives the change of the main scene. Those moved out
  // leave nulls behind, which the erase below drops.
  for (auto& scene : world.Beside)
    if (scene->_isEnding || (endsAll && scene->_isLoaded)) ended.push_back(std::move(scene));
  std::erase(world.Beside, nullptr);
  End(std::move(ended));
}

void Scenes::Clear() {
  World& world = All();
  world.Coming.clear();
  world.MainName.clear();
  // Fresh scenes replace the old ones before End, because hooks that run there may still ask for
  // Main or Persistent.
  std::vector<std::unique_ptr<Scene>> ended = std::exchange(world.Beside, {});
  ended.push_back(std::exchange(world.Main, NewScene("")));
  ended.push_back(std::exchange(world.Persistent, NewScene("")));
  End(std::move(ended));
}

void Scenes::BuildScenes() {
  World& world = All();
  // Populate runs hooks that may call LoadBeside. The size is read anew, so such a scene is built
  // in this same pass.
  for (size_t i = 0; i < world.Beside.size(); i++) {
    Scene& scene = *world.Beside[i];
    if (scene._isLoaded) continue;
    // Set before reading, so that a file that fails is not tried again in the next frame.
    scene._isLoaded = true;
    JsonDocument document = ReadFile(scene._name);
    Populate(scene, Reading(scene._name, [&] { return Finish(TreeReader(std::move(document))); }));
  }
  if (!world.Coming.empty() && world.Coming.front().HasBegun) BuildMain(world.Coming.front());
}

void Scenes::BuildMain(Loading& loading) {
  World& world = All();
  std::unique_ptr<SceneObject> content;
  try {
    content = Reading(loading.Name, [&] { return ReadOn(loading); });
  } catch (...) {
    // Has to come before the erase, which destroys loading. The waiting caller gets the error from
    // IsDone, and the rethrow reports it here as well.
    loading.Progress->_failure = std::current_exception();
    world.Coming.erase(world.Coming.begin());
    throw;
  }
  if (!content) return;
  // Moved out of the queue first: the erase ends the element that loading refers to, and a hook in
  // Populate may queue another load.
  Loading done = std::move(loading);
  world.Coming.erase(world.Coming.begin());
  world.MainName = done.Name;
  world.Main->_isLoaded = true;
  Populate(*world.Main, std::move(content));
  done.Progress->_progress = 1;
  // Set after Populate, so whoever waits for it finds the objects created.
  done.Progress->_isDone = true;
}

std::unique_ptr<SceneObject> Scenes::ReadOn(Loading& loading) {
  if (!loading.Reader) {
    loading.Reader = std::make_unique<TreeReader>(std::move(loading.Document));
    return nullptr;
  }
  TreeReader& reader = *loading.Reader;
  // The + 1 guarantees headway below 20 components. With 100 it is 100 / 20 + 1 = 6 a call, so 17
  // calls read them all. With none, end is 0 and the content is finished before the division
  // below.
  size_t end =
      std::min(reader.ComponentsRead() + reader.ComponentCount() / FramesOfReading + 1, reader.ComponentCount());
  while (reader.ComponentsRead() < end) reader.ReadNextComponent();
  if (end == reader.ComponentCount()) return Finish(std::move(reader));
  loading.Progress->_progress = float(end) / float(reader.ComponentCount());
  return nullptr;
}

void Scenes::Populate(Scene& scene, std::unique_ptr<SceneObject> content) {
  // A copy, because MoveToScene takes each root out of _children. Afterwards content is childless,
  // and deleting it leaves the roots alone.
  std::vector<Transform*> roots = content->_transform._children;
  for (Transform* root : roots) root->GetObject().MoveToScene(scene);
  SceneObject::Wake(roots);
}

}  // namespace Engine
