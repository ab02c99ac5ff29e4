#pragma once
#include "engine/base/List.h"
#include "engine/base/Text.h"
#include "engine/base/TypeName.h"

namespace Backend::Shared::Services {

/// The first element of a list whose field has this value, or null. The order of configuration and profile lists is
/// part of the rules, and they are short: this is how everything is looked up.
template <class TList, class TRecord, class TField>
auto* Find(TList& list, TField TRecord::*field, const std::type_identity_t<TField>& value) {
  auto found = std::ranges::find(list, value, field);
  return found == list.end() ? nullptr : &*found;
}

/// Like Find, but throws std::out_of_range when there is no such element.
template <class TList, class TRecord, class TField>
auto& Get(TList& list, TField TRecord::*field, const std::type_identity_t<TField>& value) {
  if (auto* found = Find(list, field, value)) return *found;
  if constexpr (fmt::is_formattable<TField>())
    throw std::out_of_range(fmt::format("no {} is called {}", FullName<TRecord>(), value));
  else
    throw std::out_of_range(fmt::format("no {} has number {}", FullName<TRecord>(), int(value)));
}

/// The first element whose range from MinLevel to MaxLevel holds the level, or null.
template <class TList>
auto* FindForLevel(TList& list, int32_t level) {
  auto found = std::ranges::find_if(list, [&](auto& e) { return e.MinLevel <= level && level <= e.MaxLevel; });
  return found == list.end() ? nullptr : &*found;
}

/// The element at the index, or the last one when the list is shorter.
template <class TList>
auto& AtOrLast(TList& list, int64_t index) {
  return list[size_t(std::min(index, int64_t(list.size()) - 1))];
}

// Lists of ids.
inline bool Contains(const List<Text>& ids, const Text& id) { return std::ranges::find(ids, id) != ids.end(); }

inline bool Remove(List<Text>& ids, const Text& id) {
  return erase_if(ids, [&](const Text& other) { return other == id; }) > 0;
}

}  // namespace Backend::Shared::Services
