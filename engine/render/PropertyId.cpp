#include "engine/render/PropertyId.h"

namespace Engine {

namespace {

struct Names {
  std::map<std::string, int, std::less<>> Places;
  std::vector<const std::string*> Texts;
};

Names& AllNames() {
  static Names names;
  return names;
}

}  // namespace

PropertyId::PropertyId(std::string_view name) {
  Names& names = AllNames();
  auto found = names.Places.find(name);
  if (found == names.Places.end()) {
    found = names.Places.emplace(name, static_cast<int>(names.Texts.size())).first;
    names.Texts.push_back(&found->first);
  }
  _index = found->second;
}

const std::string& PropertyId::Name() const { return *AllNames().Texts[_index]; }

}  // namespace Engine
