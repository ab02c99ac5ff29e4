#pragma once

namespace Engine {

/// A map in ascending order of its keys, texts compared byte by byte. It can be none (null), which stored records and
/// messages distinguish from an empty one; none reads as empty and becomes a map with its first entry.
template <class TKey, class TValue>
class SortedMap : public std::map<TKey, TValue> {
public:
  using std::map<TKey, TValue>::map;
  SortedMap() = default;
  SortedMap(std::nullptr_t) : _isNone(true) {}

  bool IsNone() const { return _isNone && this->empty(); }

private:
  bool _isNone = false;
};

/// A map that keeps insertion order. It can be none, as a SortedMap can.
template <class TKey, class TValue>
class OrderedMap {
public:
  using key_type = TKey;
  using mapped_type = TValue;
  using value_type = std::pair<TKey, TValue>;

  OrderedMap() = default;
  OrderedMap(std::nullptr_t) : _isNone(true) {}
  OrderedMap(std::initializer_list<value_type> entries) : _entries(entries) {}

  bool IsNone() const { return _isNone && empty(); }

  bool empty() const { return _entries.empty(); }
  size_t size() const { return _entries.size(); }
  auto begin() { return _entries.begin(); }
  auto end() { return _entries.end(); }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }

  auto find(const TKey& key) { return std::ranges::find(_entries, key, &value_type::first); }
  auto find(const TKey& key) const { return std::ranges::find(_entries, key, &value_type::first); }
  size_t erase(const TKey& key) {
    return std::erase_if(_entries, [&](const value_type& entry) { return entry.first == key; });
  }
  bool contains(const TKey& key) const { return find(key) != end(); }

  /// The key's value; a new one at the end when there is none yet.
  TValue& operator[](const TKey& key) {
    auto found = find(key);
    return found != end() ? found->second : Append(key);
  }
  /// Adds a key that the map does not hold yet, without looking for it.
  TValue& Append(TKey key) { return _entries.emplace_back(std::move(key), TValue()).second; }

private:
  std::vector<value_type> _entries;
  bool _isNone = false;
};

}  // namespace Engine
