/*
 * Finds the component by which a template is addressed, and registers this folder's component
 * class together with the loader for template files.
 */
#include "engine/scene/Template.h"

#include "engine/assets/Assets.h"
#include "engine/base/TypeName.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/TreeReader.h"

namespace Engine {

const Component& Detail::TopComponent(const ObjectTemplate& whole, const std::type_info& type,
                                      bool (*fits)(const Component& component)) {
  const SceneObject& top = whole.Root();
  // Only the top object is searched, not its children. When several components fit, the first in
  // the object's list is taken.
  for (auto& component : top.Components())
    if (fits(*component)) return *component;
  throw std::runtime_error(fmt::format("the template of {} has no {} on its top object", top.Name(), FullName(type)));
}

void AddSceneClasses() {
  ComponentClasses::Add<MeshFilter>();
  Assets::AddKind<ObjectTemplate>(
      "template",
      [](const AssetFiles& files, const std::string& path) -> std::unique_ptr<ObjectTemplate> {
        const AssetFile* file = files.Find(path, {".template.json"});
        if (!file) return nullptr;
        // The reader lasts just for this expression; the ObjectTemplate owns the tree from then
        // on.
        return std::make_unique<ObjectTemplate>(TreeReader(JsonDocument(file->Read())).Finish());
      },
      Assets::ReadOn::MainThread);
}

}  // namespace Engine
