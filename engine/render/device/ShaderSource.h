#pragma once
#include "engine/base/Math.h"
#include "engine/render/PropertyId.h"

namespace Engine {

/// How the triangles of a shader meet what is there already.
struct ShaderState {
  enum class Blend { Off, Alpha, Add };
  enum class Depth { Write, Test, None };
  enum class Sampling {
    Repeat,     // and have smaller copies for what is far away
    Isotropic,  // the same for what is seen from above, which spares the care for pictures seen at a slant
    Clamp,      // end at their edges
    Copy,       // the same, and are read point for point when they are as large as what is drawn
    Srgb,       // end at their edges, and their colours are read as the screen shows them, not as light
  };

  Blend Blending = Blend::Off;
  Depth DepthUse = Depth::Write;
  bool CastsShadows = true;
  bool IsDoubleSided = false;
  Sampling Sampler = Sampling::Repeat;

  /// Drawn after the solid things, from far to near.
  bool IsTransparent() const { return Blending != Blend::Off; }
};

/// A value that a shader reads, with what it takes when nobody has set it.
struct ShaderValue {
  std::string Type;  // "float", "vec4" or "sampler2D"
  PropertyId Id;
  Vector4 Default{0};
};

/// A shader's file, taken apart. It holds GLSL and a few lines of our own:
///
///   #include "Surface"            another file of the folder Include
///   #value vec4 _Color 1 1 1 1    a value and its default; pictures default to white, black or clear
///   #switch RIM                   a word that is defined when the value of this name is on
///   #state blend alpha | add      drawn transparently
///   #state depth write | none     writes depth also where it blends, or ignores it
///   #state sides both             its back can be seen, too
///   #state shadows none           throws none, as what is transparent
///   #state sampling isotropic | clamp | copy | written    how pictures are read, see ShaderState
///   #vertex, #fragment            what follows belongs to this stage alone
class ShaderSource {
public:
  using Include = std::function<std::string(std::string_view name)>;

  /// Fails when a line of our own is not one of these.
  ShaderSource(std::string_view text, const Include& include);

  const ShaderState& State() const { return _state; }
  std::span<const ShaderValue> Values() const { return _values; }
  std::span<const PropertyId> Switches() const { return _switches; }
  const std::string& Vertex() const { return _vertex; }
  const std::string& Fragment() const { return _fragment; }

private:
  void Read(std::string_view text, const Include& include);
  void ReadState(std::string_view what, std::string_view value);
  void AddValue(std::string_view type, std::string_view name, std::string_view initial);

  ShaderState _state;
  std::vector<ShaderValue> _values;
  std::vector<PropertyId> _switches;
  std::string _vertex;
  std::string _fragment;
};

}  // namespace Engine
