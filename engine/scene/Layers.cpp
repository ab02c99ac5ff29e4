/*
 * Keeps the layer names in one list whose index is the layer's number, so that names turn into
 * numbers and into bits of a 32-bit mask.
 */
#include "engine/scene/Layers.h"

namespace Engine {
namespace {

std::vector<std::string>& Known() {
  static std::vector<std::string> names{"Default"};
  return names;
}

uint32_t forShow = 0;

}  // namespace

void Layers::SetNames(std::vector<std::string> names) {
  if (names.empty() || names.size() > Most) throw std::logic_error("there must be 1 to 32 layers");
  Known() = std::move(names);
}

void Layers::SetForShow(uint32_t layers) { forShow = layers; }
uint32_t Layers::ForShow() { return forShow; }

int Layers::Number(std::string_view name) {
  auto found = std::ranges::find(Known(), name);
  if (found == Known().end()) throw std::out_of_range(fmt::format("there is no layer {}", name));
  return int(found - Known().begin());
}

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
  uint32_t mask = 0;
  // With the names Default, Water and Enemy, the mask of Default and Enemy is 1 | 4 = 5. Naming a
  // layer twice changes nothing.
  for (std::string_view name : names) mask |= Bit(Number(name));
  return mask;
}

}  // namespace Engine
