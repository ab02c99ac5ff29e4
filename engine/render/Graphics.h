#pragma once
#include "engine/assets/Mesh.h"
#include "engine/render/Material.h"
#include "engine/render/OverlayMesh.h"
#include "engine/render/RenderTexture.h"

namespace Engine {

class Camera;

/// Renders the frame: each camera's view of the scene, then the UI on top.
///
/// Headless programs never start it. The components of this folder are still safe to use then.
class Graphics {
public:
  /// Uses the current OpenGL context. Without a window the screen is an offscreen target of this size; with one it
  /// follows the window's size.
  static void Start(Vector2Int screenSize, bool hasWindow);
  static void Stop();
  static bool IsRunning();
  /// Whether a software rasterizer runs in place of a GPU. Full-screen passes are expensive then.
  static bool IsSoftware();
  /// Whether shaders with "#state sampling srgb" read a `Format::Linear` target as sRGB values. This needs an
  /// extension; without it the shader gets linear values and must convert them itself.
  static bool CanSkipSrgbDecode();

  /// Global shader values, used where neither the renderer nor its material sets one.
  static MaterialValues& Globals();

  /// Draws a mesh in the next frame only: on layer 0, for every camera, without shadows or light probes.
  static void DrawMesh(const Mesh& mesh, const Matrix4& toWorld, std::shared_ptr<const Material> material);

  /// Sets the UI meshes that are drawn over the cameras' output, back to front. The caller keeps ownership and must set
  /// a new list before destroying any of them.
  static void SetOverlays(std::vector<const OverlayMesh*> overlays);

  /// Renders all enabled cameras, then the overlays.
  static void DrawFrame();
  /// Renders one camera immediately.
  static void Render(Camera& camera);

  /// Draws a full-screen triangle. The material samples the source as "_MainTex".
  static void Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target, const Material& material,
                   int pass = 0);
  /// Copies the source, scaled to the target.
  static void Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target);

  /// A pooled render target. It returns to the pool when the last reference is dropped.
  static std::shared_ptr<RenderTexture> Temporary(int width, int height,
                                                  RenderTexture::Format format = RenderTexture::Format::Srgb,
                                                  RenderTexture::Depth depth = RenderTexture::Depth::None);

  /// Reads back the pixels of a render target, or of the screen if it is null. Blocks until the GPU has finished.
  static TextureData Read(const std::shared_ptr<RenderTexture>& target = nullptr);

  /// Statistics of the last frame, including shadows and UI.
  struct Counts {
    int Draws = 0;  // draw calls, not counting blits
    int Triangles = 0;
    int Passes = 0;  // blits of at least screen size; smaller ones are cheap
  };
  static Counts LastFrame();
};

}  // namespace Engine
