#pragma once
#include "core/reactive/Observers.h"
#include "core/reactive/Presence.h"

namespace Core {

/// A list that a view can read and observe, but not change.
///
/// Changing the list invalidates its iterators: they throw at their next step.
template <class T>
class IReadOnlyReactiveList {
public:
  class Iterator {
  public:
    using difference_type = std::ptrdiff_t;
    using value_type = T;

    Iterator() = default;
    const T& operator*() const { return _list->Checked(_version)[_index]; }
    const T* operator->() const { return &**this; }
    Iterator& operator++() {
      _list->Checked(_version);
      _index++;
      return *this;
    }
    Iterator operator++(int) {
      Iterator before = *this;
      ++*this;
      return before;
    }
    bool operator==(const Iterator& other) const { return _index == other._index; }

  private:
    friend IReadOnlyReactiveList;
    Iterator(const IReadOnlyReactiveList* list, size_t index) : _list(list), _index(index), _version(list->_version) {}

    const IReadOnlyReactiveList* _list = nullptr;
    size_t _index = 0;
    uint32_t _version = 0;
  };

  Iterator begin() const { return {this, 0}; }
  Iterator end() const { return {this, _list.size()}; }
  const T& operator[](int index) const { return _list.at(index); }

  Subscribable<T>& OnAdd() const { return _onAdd; }
  Subscribable<T>& OnRemove() const { return _onRemove; }
  /// Raised with the index and the new item when an item is replaced.
  Subscribable<int, T>& OnChanged() const { return _onChanged; }

protected:
  explicit IReadOnlyReactiveList(std::vector<T> list) : _list(std::move(list)) {}
  ~IReadOnlyReactiveList() = default;

  const std::vector<T>& Checked(uint32_t version) const {
    if (version != _version) throw std::logic_error("the list was changed while it was enumerated");
    return _list;
  }

  std::vector<T> _list;
  uint32_t _version = 0;
  mutable Observers<T> _onAdd;
  mutable Observers<T> _onRemove;
  mutable Observers<int, T> _onChanged;
};

/// The items of a model, such as the mercenaries of a team. Subscribers are notified of each change after it was made;
/// they may destroy the list.
template <class T>
class ReactiveList : public IReadOnlyReactiveList<T> {
public:
  explicit ReactiveList(std::vector<T> list = {}) : IReadOnlyReactiveList<T>(std::move(list)) {}

  void Add(T element) {
    this->_version++;
    this->_list.push_back(element);
    this->_onAdd.Notify(element);
  }

  /// Removes the first item that is equal, and returns whether there was one.
  bool Remove(const T& element) {
    T removed = element;  // the argument may refer to the erased item
    if (!Erase(removed)) return false;
    this->_onRemove.Notify(removed);
    return true;
  }

  /// Removes the items that match, from the last to the first, and returns their number.
  template <class F>
  int RemoveAll(F match) {
    Presence::Call call(_presence);
    int count = 0;
    for (size_t index = this->_list.size(); index-- > 0;) {
      T item = this->_list.at(index);
      if (!match(item)) continue;
      this->_version++;
      this->_list.erase(this->_list.begin() + static_cast<std::ptrdiff_t>(index));
      count++;
      this->_onRemove.Notify(item);
      if (call.HasEnded()) break;
    }
    return count;
  }

  /// Removes the items that are there now, from the first to the last.
  void Clear() {
    Presence::Call call(_presence);
    std::vector<T> items = this->_list;
    for (const T& item : items) {
      Erase(item);
      this->_onRemove.Notify(item);
      if (call.HasEnded()) return;
    }
  }

  void Set(int index, T value) {
    this->_list.at(index) = value;
    this->_version++;
    this->_onChanged.Notify(index, value);
  }

  template <class F>
  int FindIndex(F match) const {
    auto found = std::find_if(this->_list.begin(), this->_list.end(), match);
    return found == this->_list.end() ? -1 : static_cast<int>(found - this->_list.begin());
  }

  /// The first item that matches, or a default-constructed one.
  template <class F>
  T Find(F match) const {
    int index = FindIndex(match);
    return index < 0 ? T() : this->_list[index];
  }

  /// Does not notify: the caller must refresh any view of the list.
  template <class F>
  void Sort(F comesBefore) {
    this->_version++;
    std::sort(this->_list.begin(), this->_list.end(), comesBefore);
  }

private:
  bool Erase(const T& element) {
    auto found = std::find(this->_list.begin(), this->_list.end(), element);
    if (found == this->_list.end()) return false;
    this->_version++;
    this->_list.erase(found);
    return true;
  }

  Presence _presence;
};

}  // namespace Core
