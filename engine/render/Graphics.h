#pragma once
#include "engine/assets/Mesh.h"
#include "engine/render/Material.h"
#include "engine/render/OverlayMesh.h"
#include "engine/render/RenderTexture.h"

namespace Engine {

class Camera;

/// Draws the frame: each camera's view of the scene, and the user interface on top of them.
///
/// A program that shows nothing never starts it. All components of this folder are harmless then.
class Graphics {
public:
  /// Takes over the OpenGL context that is current. Without a window the screen is a picture in memory of this size;
  /// with one it follows the window.
  static void Start(Vector2Int screenSize, bool hasWindow);
  static void Stop();
  static bool IsRunning();
  /// Whether the processor draws, for want of graphics hardware. Then each pass over the whole picture is dear.
  static bool IsSoftware();
  /// Whether shaders with "#state pictures written" get light up to white in the colours of the screen. Some devices
  /// cannot do so, and the shader has to turn the light itself.
  static bool CanSkipSrgbDecode();

  /// Values that hold for every shader that finds no nearer ones.
  static MaterialValues& Globals();

  /// Draws a mesh in the coming frame only: on layer 0, for every camera, without shadows and light probes.
  static void DrawMesh(const Mesh& mesh, const Matrix4& toWorld, std::shared_ptr<const Material> material);

  /// What lies over the cameras' pictures from now on, the lowest first. The meshes stay with their owner, who gives a
  /// new list before any of them dies.
  static void SetOverlays(std::vector<const OverlayMesh*> overlays);

  /// Draws all enabled cameras and then the overlays.
  static void DrawFrame();
  /// Draws one camera, now.
  static void Render(Camera& camera);

  /// Draws one full-screen triangle. The material reads the source as "_MainTex".
  static void Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target, const Material& material,
                   int pass = 0);
  /// The same without a material: the picture as it is, stretched to the target.
  static void Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target);

  /// A texture to draw into for as long as the caller holds it. It comes from a pool and goes back by itself.
  static std::shared_ptr<RenderTexture> Temporary(int width, int height,
                                                  RenderTexture::Format format = RenderTexture::Format::Srgb,
                                                  RenderTexture::Depth depth = RenderTexture::Depth::None);

  /// The points of a texture or, without one, of the screen. Waits until everything is drawn.
  static TextureData Read(const std::shared_ptr<RenderTexture>& target = nullptr);

  /// What the last frame has cost, with its shadows and the user interface.
  struct Counts {
    int Draws = 0;  // without passes
    int Triangles = 0;
    int Passes = 0;  // over a picture as large as the screen; smaller ones cost little
  };
  static Counts LastFrame();
};

}  // namespace Engine
