/*
 * Checks the folders, registers the classes, opens the assets and passes the physics layers on, in
 * that order; the destructor closes the assets.
 */
#include "wiring/OpenedContent.h"

#include "engine/assets/Assets.h"
#include "engine/physics/Physics.h"
#include "wiring/Classes.h"

namespace Wiring {

using namespace Engine;

OpenedContent::OpenedContent(const std::vector<std::filesystem::path>& folders) {
  for (const auto& folder : folders)
    if (!std::filesystem::is_directory(folder))
      throw std::runtime_error(
          fmt::format("The content folder {} is missing.", std::filesystem::weakly_canonical(folder).string()));
  AddClasses();
  Assets::Open(folders);
  // Also tells whether these folders hold the game at all: without this asset, opening fails.
  auto* layers = Assets::Load<LayerSettings>("Configs/Layers");
  if (!layers) throw std::runtime_error(fmt::format("{} is not the game's content", folders.front().string()));
  Physics::SetLayers(*layers);
}

OpenedContent::~OpenedContent() { Assets::Close(); }

}  // namespace Wiring
