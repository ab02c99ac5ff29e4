#pragma once

namespace Engine {

/// A reference that a template may leave out, as a field of a component: Optional<Handle<Button>>, Optional<const
/// Sprite*>. Every other reference must be set, or the template does not load.
template <class TReference>
class Optional {
public:
  Optional() = default;
  Optional(TReference reference) : _reference(std::move(reference)) {}

  explicit operator bool() const { return bool(_reference); }
  bool operator==(const Optional&) const = default;
  operator const TReference&() const { return _reference; }
  const TReference& operator->() const { return _reference; }
  decltype(auto) operator*() const { return *_reference; }

  TReference& Value() { return _reference; }
  const TReference& Value() const { return _reference; }

private:
  TReference _reference{};
};

}  // namespace Engine
