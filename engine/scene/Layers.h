#pragma once

namespace Engine {

/// The names of the layers that scene objects lie in. The game's settings give them once at the start; layer 0 is the
/// one of every object that names none.
class Layers {
public:
  static constexpr int Most = 32;

  static void SetNames(std::vector<std::string> names);
  /// Objects in these layers are only visual: the navigation mesh ignores them.
  static void SetForShow(uint32_t layers);
  static uint32_t ForShow();

  /// The number of a layer. Throws when there is none of that name.
  static int Number(std::string_view name);

  /// One bit for each named layer: cameras, rays and overlaps take only what lies in their mask.
  static uint32_t Mask(std::initializer_list<std::string_view> names);
  static constexpr uint32_t Bit(int layer) { return uint32_t(1) << layer; }
  static constexpr uint32_t All = ~uint32_t(0);
};

}  // namespace Engine
