#pragma once

namespace Engine {

/// The number that stands for the name of a shader's value, such as "_Color". Every name has one, whether or not a
/// shader knows it. Made once and kept: `static const PropertyId Cutoff{"_Cutoff"};`
class PropertyId {
public:
  explicit PropertyId(std::string_view name);

  const std::string& Name() const;
  auto operator<=>(const PropertyId&) const = default;

private:
  int _index = 0;
};

}  // namespace Engine
