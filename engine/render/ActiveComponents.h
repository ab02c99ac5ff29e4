#pragma once

namespace Engine {

/// The active components of a class in the order in which they became active. They enter and leave by their hooks
/// Enabled and Disabled.
template <class T>
class ActiveComponents {
public:
  static const std::vector<T*>& All() { return List(); }
  static void Add(T& component) { List().push_back(&component); }
  static void Remove(T& component) {
    auto& list = List();
    auto found = std::find(list.rbegin(), list.rend(), &component);
    if (found != list.rend()) list.erase(std::next(found).base());
  }

private:
  static std::vector<T*>& List() {
    static std::vector<T*> list;
    return list;
  }
};

}  // namespace Engine
