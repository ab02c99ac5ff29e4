#pragma once
#include "engine/base/Event.h"

namespace Core {

/// Values by key that a view can look up and observe.
template <class TKey, class TValue>
class IReadOnlyReactiveDictionary {
public:
  /// Throws when the key is missing.
  const TValue& operator[](const TKey& key) const {
    const TValue* value = TryGetValue(key);
    if (!value) throw std::out_of_range("the key is not in the dictionary");
    return *value;
  }

  Subscribable<TKey, TValue>& OnAdd() const { return _onAdd; }
  Subscribable<TKey>& OnRemove() const { return _onRemove; }

protected:
  using Pairs = std::vector<std::pair<TKey, TValue>>;
  explicit IReadOnlyReactiveDictionary(Pairs pairs) : _pairs(std::move(pairs)) {}
  ~IReadOnlyReactiveDictionary() = default;

  const TValue* TryGetValue(const TKey& key) const {
    auto found = std::find_if(_pairs.begin(), _pairs.end(), [&](const auto& pair) { return pair.first == key; });
    return found == _pairs.end() ? nullptr : &found->second;
  }

  Pairs _pairs;  // in order of insertion
  mutable Event<TKey, TValue> _onAdd;
  mutable Event<TKey> _onRemove;
};

/// Values by key. Only Add and Remove notify the subscribers; Set does not. No scene uses it.
template <class TKey, class TValue>
class ReactiveDictionary : public IReadOnlyReactiveDictionary<TKey, TValue> {
public:
  using typename IReadOnlyReactiveDictionary<TKey, TValue>::Pairs;
  explicit ReactiveDictionary(Pairs pairs = {}) : IReadOnlyReactiveDictionary<TKey, TValue>(std::move(pairs)) {}

  using IReadOnlyReactiveDictionary<TKey, TValue>::TryGetValue;
  bool ContainsKey(const TKey& key) const { return TryGetValue(key) != nullptr; }
  auto begin() const { return this->_pairs.begin(); }
  auto end() const { return this->_pairs.end(); }

  void Add(TKey key, TValue value) {
    if (ContainsKey(key)) throw std::invalid_argument("the key is already in the dictionary");
    this->_pairs.emplace_back(key, value);
    this->_onAdd.Raise(key, value);
  }

  /// Notifies the subscribers even when there was nothing to remove.
  void Remove(const TKey& key) {
    TKey removed = key;
    std::erase_if(this->_pairs, [&](const auto& pair) { return pair.first == removed; });
    this->_onRemove.Raise(removed);
  }

  void Set(const TKey& key, TValue value) {
    auto found = std::find_if(this->_pairs.begin(), this->_pairs.end(), [&](auto& pair) { return pair.first == key; });
    if (found == this->_pairs.end())
      this->_pairs.emplace_back(key, std::move(value));
    else
      found->second = std::move(value);
  }
};

}  // namespace Core
