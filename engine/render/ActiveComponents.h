#pragma once

namespace Engine {

/// The active components of one class, in order of activation. They add and remove themselves in Enabled and Disabled.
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
