#include "wiring/OpenedContent.h"

#include "engine/assets/Assets.h"
#include "engine/physics/Physics.h"
#include "wiring/Classes.h"

namespace Wiring {

using namespace Engine;

OpenedContent::OpenedContent(const std::vector<std::filesystem::path>& folders) {
  AddClasses();
  Assets::Open(folders);
  auto* layers = Assets::Load<LayerSettings>("Configs/Layers");
  if (!layers) throw std::runtime_error(fmt::format("{} is not the game's content", folders.front().string()));
  Physics::SetLayers(*layers);
}

OpenedContent::~OpenedContent() { Assets::Close(); }

}  // namespace Wiring
