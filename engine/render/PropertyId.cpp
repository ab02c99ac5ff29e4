/*
 * Interns names in one table for the whole process. Equal names share an index, counted from 0 in
 * order of first use, and no entry is removed.
 */
#include "engine/render/PropertyId.h"

namespace Engine {

namespace {

struct Names {
  std::map<std::string, int, std::less<>> Indices;
  std::vector<const std::string*> Texts;
};

Names& AllNames() {
  static Names names;
  return names;
}

}  // namespace

PropertyId::PropertyId(std::string_view name) {
  Names& names = AllNames();
  auto found = names.Indices.find(name);
  if (found == names.Indices.end()) {
    found = names.Indices.emplace(name, static_cast<int>(names.Texts.size())).first;
    // Map nodes never move, so this pointer to the key stays valid as the table grows.
    names.Texts.push_back(&found->first);
  }
  _index = found->second;
}

const std::string& PropertyId::Name() const { return *AllNames().Texts[_index]; }

}  // namespace Engine
