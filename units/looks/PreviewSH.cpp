#include "units/looks/PreviewSH.h"

#include "engine/base/Describe.h"

namespace Rendering {

DESCRIBE(SHSerialized)
DESCRIBE(PreviewSH)

std::shared_ptr<const std::vector<LightProbe>> PreviewSH::MakeProbes() const {
  auto probes = std::make_shared<std::vector<LightProbe>>();
  for (const SHSerialized& serialized : SHs) {
    LightProbe& probe = probes->emplace_back();
    if (serialized.Values.size() != probe.Values.size()) throw std::invalid_argument("a light probe has 27 numbers");
    std::ranges::copy(serialized.Values, probe.Values.begin());
  }
  return probes;
}

}  // namespace Rendering
