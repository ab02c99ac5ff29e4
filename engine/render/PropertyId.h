#pragma once

namespace Engine {

/// The interned name of a shader value, such as "_Color". Any name is valid, whether or not a shader uses it. Create it
/// once and keep it: `static const PropertyId Cutoff{"_Cutoff"};`
class PropertyId {
public:
  explicit PropertyId(std::string_view name);

  const std::string& Name() const;
  auto operator<=>(const PropertyId&) const = default;

private:
  int _index = 0;
};

}  // namespace Engine
