#pragma once
#include "engine/base/Math.h"
#include "engine/render/PropertyId.h"

namespace Engine {

/// A shader's render state: blending, depth, culling, shadow casting and texture sampling.
struct ShaderState {
  enum class Blend { Off, Alpha, Add };
  enum class Depth { Write, Test, None };
  enum class Sampling {
    Repeat,     // wraps, with mipmaps and anisotropic filtering
    Isotropic,  // like Repeat without anisotropic filtering, for surfaces seen from above
    Clamp,      // clamps to the edge, bilinear
    Copy,       // like Clamp, but unfiltered when the texture has the size of the render target
    Srgb,       // like Clamp, but skips sRGB decoding (see Graphics::CanSkipSrgbDecode)
  };

  Blend Blending = Blend::Off;
  Depth DepthUse = Depth::Write;
  bool CastsShadows = true;
  bool IsDoubleSided = false;
  Sampling Sampler = Sampling::Repeat;

  /// Transparent geometry is drawn after opaque geometry, back to front.
  bool IsTransparent() const { return Blending != Blend::Off; }
};

/// A uniform declared with `#value`, and its default.
struct ShaderValue {
  std::string Type;  // "float", "vec4" or "sampler2D"
  PropertyId Id;
  Vector4 Default{0};
};

/// A parsed shader file: GLSL with a few directives of our own.
///
///   #include "Surface"            inserts a file from the Include folder
///   #value vec4 _Color 1 1 1 1    a uniform and its default; textures default to white, black or clear
///   #switch RIM                   a macro that is defined when the material value of this name is true
///   #state blend alpha | add      alpha or additive blending
///   #state depth write | none     writes depth even when blending, or disables the depth test
///   #state sides both             disables back-face culling
///   #state shadows none           casts no shadows; blending implies this
///   #state sampling isotropic | clamp | copy | srgb    the sampler, see ShaderState::Sampling
///   #vertex, #fragment            the lines that follow belong to this stage only
class ShaderSource {
public:
  using Include = std::function<std::string(std::string_view name)>;

  /// Throws for a malformed directive.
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
