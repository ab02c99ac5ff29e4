#pragma once

namespace Engine {

/// The base of everything that a Handle can refer to.
class Mortal {
public:
  Mortal(const Mortal&) = delete;
  Mortal& operator=(const Mortal&) = delete;

protected:
  Mortal() = default;
  ~Mortal() {
    if (_alive) *_alive = false;
  }

private:
  template <class>
  friend class Handle;
  const std::shared_ptr<bool>& Alive() const {
    if (!_alive) _alive = std::make_shared<bool>(true);
    return _alive;
  }

  mutable std::shared_ptr<bool> _alive;
};

/// A weak reference to a scene object, a transform or a component: it is null once the target is deleted. What was
/// destroyed in this frame is still there until the frame ends. Dereferencing a null handle throws; it never touches
/// freed memory.
///
/// As a field of a component it refers to a part of the same template, see PartField.h.
template <class T>
class Handle {
public:
  Handle() = default;
  Handle(std::nullptr_t) {}
  Handle(T& target) : _target(&target), _alive(static_cast<const Mortal&>(target).Alive()) {}
  Handle(T* target) {
    if (target) *this = Handle(*target);
  }
  template <class U>
  requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Handle(const Handle<U>& other)
      : Handle(other.Get()) {}

  T* Get() const { return _alive && *_alive ? _target : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* target = Get()) return *target;
    throw std::logic_error(_target ? "the object behind a handle is gone" : "a handle that leads to nothing was used");
  }

  friend bool operator==(const Handle& a, const Handle& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Handle& a, const T* b) { return a.Get() == b; }

private:
  T* _target = nullptr;
  std::shared_ptr<const bool> _alive;
};

}  // namespace Engine
