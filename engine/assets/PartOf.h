#pragma once

namespace Engine {

/// Says that objects of class T are parts of an asset of another class, as meshes and clips are parts of models.
/// It is specialised beside T, so that nobody who knows T can load it the wrong way:
///
///     template <>
///     struct PartOf<Mesh> {
///       using Whole = Model;
///       static const Mesh* Find(const Model& model, std::string_view name);  // name is what follows '#' in the path
///     };
template <class T>
struct PartOf {};

template <class T>
concept IsPart = requires {
  typename PartOf<T>::Whole;
};

}  // namespace Engine
