#pragma once

namespace Engine {

/// A list that can be none (null), which stored records and messages distinguish from an empty one. It is used like a
/// std::vector: none reads as an empty list, and becomes a list with the first element put in. Every index is checked.
template <class T>
class List {
public:
  using value_type = T;
  using iterator = typename std::vector<T>::iterator;
  using const_iterator = typename std::vector<T>::const_iterator;

  List() = default;
  List(std::nullptr_t) : _isNone(true) {}
  List(std::initializer_list<T> items) : _items(items) {}
  List(std::vector<T> items) : _items(std::move(items)) {}
  template <std::input_iterator TIterator>
  List(TIterator begin, TIterator end) : _items(begin, end) {}

  bool IsNone() const { return _isNone; }

  bool empty() const { return _items.empty(); }
  size_t size() const { return _items.size(); }
  T* data() { return _items.data(); }
  const T* data() const { return _items.data(); }
  T& operator[](size_t index) { return _items.at(index); }
  const T& operator[](size_t index) const { return _items.at(index); }
  T& front() { return _items.at(0); }
  const T& front() const { return _items.at(0); }
  T& back() { return _items.at(_items.size() - 1); }
  const T& back() const { return _items.at(_items.size() - 1); }

  iterator begin() { return _items.begin(); }
  iterator end() { return _items.end(); }
  const_iterator begin() const { return _items.begin(); }
  const_iterator end() const { return _items.end(); }

  void push_back(T item) { Filled().push_back(std::move(item)); }
  template <class... A>
  T& emplace_back(A&&... arguments) {
    return Filled().emplace_back(std::forward<A>(arguments)...);
  }
  iterator insert(const_iterator at, T item) { return Filled().insert(at, std::move(item)); }
  template <class TIterator>
  void assign(TIterator begin, TIterator end) {
    Filled().assign(begin, end);
  }
  iterator erase(const_iterator at) { return _items.erase(at); }
  iterator erase(const_iterator begin, const_iterator end) { return _items.erase(begin, end); }
  void clear() { Filled().clear(); }

  bool operator==(const List&) const = default;

private:
  std::vector<T>& Filled() {
    _isNone = false;
    return _items;
  }

  std::vector<T> _items;
  bool _isNone = false;
};

/// Removes every element that matches and returns how many there were.
template <class T, class TPredicate>
size_t erase_if(List<T>& list, TPredicate predicate) {
  auto removed = std::remove_if(list.begin(), list.end(), predicate);
  size_t count = size_t(list.end() - removed);
  list.erase(removed, list.end());
  return count;
}

/// Raw bytes that can be none.
using Bytes = List<uint8_t>;

}  // namespace Engine
