/*
 * Caches every asset by class and path as a Reading, a task that runs at most once and whose
 * result all callers share. Get runs the task itself or waits for the thread that has begun it;
 * Begin only queues it for the workers. Find creates the entry without reading anything, so both
 * use the same one. The readers are registered per class and outlive the open content, while the
 * cache and the workers belong to Opened and go with it.
 */
#include "engine/assets/Assets.h"

#include <atomic>
#include <future>

#include "engine/assets/Atlas.h"
#include "engine/assets/Model.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/Workers.h"
#include "engine/base/Log.h"
#include "engine/base/TypeName.h"

namespace Engine {

/// One asset, loading or loaded. Whichever thread gets to it first reads it.
class Assets::Reading {
public:
  // The future has to be taken from the task that is already stored, so _task must be declared
  // before _result.
  explicit Reading(std::function<Asset()> read) : _task(std::move(read)), _result(_task.get_future()) {}

  void Run() {
    // The exchange lets exactly one caller through; calling a packaged_task a second time would
    // throw.
    if (!_hasBegun.exchange(true)) _task();
  }
  bool HasBegun() const { return _hasBegun; }
  bool IsDone() const { return _result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
  // Waits until the reading is done and rethrows its exception if it failed, on every call. The
  // pointer stays valid because the shared state keeps owning the asset.
  const void* Result() const { return _result.get().get(); }

private:
  std::packaged_task<Asset()> _task;
  std::shared_future<Asset> _result;
  std::atomic<bool> _hasBegun = false;
};

/// How one class of assets is read.
struct Assets::Kind {
  std::string Name;
  ReadOn Thread;
  AnyReader Read;
};

/// What was loaded from the content folders that are open.
struct Assets::Opened {
  AssetFiles Files;
  std::unordered_map<std::type_index, std::map<std::string, std::shared_ptr<Reading>, std::less<>>> Readings;
  // hardware_concurrency may return 0 when the number is unknown, which becomes one worker.
  Workers Background{std::clamp<int>(std::thread::hardware_concurrency(), 1, 4)};  // last, so destroyed first
};

std::unordered_map<std::type_index, Assets::Kind>& Assets::Kinds() {
  static std::unordered_map<std::type_index, Kind> kinds;
  // The built-in kinds are in place before anyone can add to the table, so a later AddKind for the
  // same class replaces them.
  if (kinds.empty()) {
    auto add = [](std::type_index type, const char* name, auto* read) {
      kinds.emplace(type, Kind{name, ReadOn::AnyThread, read});
    };
    add(typeid(TextAsset), "text", ReadText);
    add(typeid(SettingsAsset), "settings asset", ReadSettings);
    add(typeid(TextureData), "picture", ReadPicture);
    add(typeid(Atlas), "sprite atlas", ReadAtlas);
    add(typeid(Model), "model", ReadModel);
  }
  return kinds;
}

std::unique_ptr<Assets::Opened>& Assets::Current() {
  static std::unique_ptr<Opened> current;
  return current;
}

void Assets::Open(const std::vector<std::filesystem::path>& folders) {
  // Closing first frees the old content before the new folders are indexed. If indexing throws,
  // nothing is open.
  Close();
  Current().reset(new Opened{.Files = AssetFiles(folders), .Readings = {}});
}

void Assets::Close() { Current().reset(); }

const AssetFiles& Assets::Files() {
  if (!Current()) throw std::logic_error("the content is not open");
  return Current()->Files;
}

std::pair<std::string_view, std::string_view> Assets::SplitPath(std::string_view path) {
  // "Models/Hero#Idle" is split into "Models/Hero" and "Idle"; without a mark the part is empty.
  size_t mark = path.find('#');
  if (mark == std::string_view::npos) return {path, {}};
  return {path.substr(0, mark), path.substr(mark + 1)};
}

void Assets::AddReader(std::type_index type, std::string name, ReadOn thread, AnyReader reader) {
  Kinds().insert_or_assign(type, Kind{std::move(name), thread, std::move(reader)});
}

const std::shared_ptr<Assets::Reading>& Assets::Find(std::type_index type, std::string_view path) {
  auto kind = Kinds().find(type);
  if (kind == Kinds().end()) throw std::logic_error(fmt::format("nobody knows how to load a {}", FullName(type)));
  const AssetFiles& files = Files();
  auto& readings = Current()->Readings[type];
  if (auto found = readings.find(path); found != readings.end()) return found->second;

  std::string key(path);
  // The kind and the key are copied because the task may run later on a worker. The index is only
  // referenced; it lives in the same Opened as the workers.
  auto read = [&files, kind = kind->second, key] {
    try {
      return kind.Read(files, key);
    } catch (const std::exception& failure) {
      // The exception ends up in the task's future, so a broken file is not read again but reports
      // the same error at each Load.
      throw std::runtime_error(fmt::format("the {} {} cannot be read: {}", kind.Name, key, failure.what()));
    }
  };
  return readings.emplace(key, std::make_shared<Reading>(read)).first->second;
}

const void* Assets::Get(std::type_index type, std::string_view path) {
  std::shared_ptr<Reading> reading = Find(type, path);
  const Kind& kind = Kinds().at(type);
  // Such a reading runs on this very thread, so one that has begun but is not done is further up
  // the call stack. Waiting for it would never end.
  if (kind.Thread == ReadOn::MainThread && reading->HasBegun() && !reading->IsDone())
    throw std::runtime_error(fmt::format("the {} {} contains itself", kind.Name, path));
  reading->Run();
  const void* asset = reading->Result();
  // The missing asset is cached as null as well, until the content is opened anew.
  if (!asset) Log::WarnOnce(fmt::format("{} {}", kind.Name, path), "There is no {} at {}", kind.Name, path);
  return asset;
}

void Assets::Begin(std::type_index type, std::string_view path) {
  std::shared_ptr<Reading> reading = Find(type, path);
  if (reading->HasBegun() || Kinds().at(type).Thread == ReadOn::MainThread) return;
  // The lambda shares ownership of the reading. If a Load gets to it before a worker does, Run
  // does nothing here.
  Current()->Background.Run([reading] { reading->Run(); });
}

}  // namespace Engine
