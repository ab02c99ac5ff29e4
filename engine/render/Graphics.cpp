/*
 * Turns the active cameras into one frame, and offers full-screen blits, pooled targets and
 * read-back. DrawFrame clears the backbuffer, renders the cameras in ascending Order, then paints
 * the overlays on top. Render paints a camera's scene into a pooled image and sends that through
 * the chain, or through Present when no chain pass is ready, into the camera's target or the
 * backbuffer. All of this shares one State, which exists between Start and Stop; Globals lives
 * outside it, so shader values can be set before Start.
 */
#include "engine/render/Graphics.h"

#include <GLES3/gl3.h>

#include "engine/base/Guard.h"
#include "engine/platform/Screen.h"
#include "engine/render/ActiveComponents.h"
#include "engine/render/Camera.h"
#include "engine/render/frame/OverlayPainter.h"
#include "engine/render/frame/ScenePainter.h"
#include "engine/render/frame/TargetPool.h"
#include "engine/render/Quality.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {

// Device is declared before Scene and Overlays because both are constructed with it; members are
// destroyed in reverse order, so it also outlives them.
struct State {
  GraphicsDevice Device{Graphics::Globals()};
  TargetPool Pool;
  ScenePainter Scene{Device};
  OverlayPainter Overlays{Device};
  std::shared_ptr<RenderTexture> Backbuffer;  // the screen
  MaterialValues PassValues;                  // of the current pass; reused to avoid allocations
  bool HasWindow = false;
  std::vector<Camera*> Cameras;  // of the current frame, sorted by Order
};

std::unique_ptr<State>& Current() {
  static std::unique_ptr<State> state;
  return state;
}

// Blit, Temporary and Read come through here unchecked and so throw before Start, whereas
// DrawMesh, SetOverlays, DrawFrame and Render test IsRunning first and do nothing.
State& Running() {
  if (!Current()) throw std::logic_error("nothing can be drawn before Graphics::Start");
  return *Current();
}

const Material& CopyMaterial() {
  static const Material material("Hidden/Copy");
  return material;
}

/// The materials of a final pass: an opaque one, and one that preserves alpha for images shown in the UI.
class FinalPass {
public:
  explicit FinalPass(const char* shader) : _opaque(shader), _withAlpha(shader) {
    _withAlpha.SetSwitch(PropertyId("PRESERVE_ALPHA"), true);
  }
  const Material& For(bool preservesAlpha) const { return preservesAlpha ? _withAlpha : _opaque; }

private:
  Material _opaque;
  Material _withAlpha;
};

const FinalPass& PresentPass() {
  static const FinalPass pass("Hidden/Present");
  return pass;
}

const FinalPass& FxaaPass() {
  static const FinalPass pass("Hidden/Postprocessing/FXAA");
  return pass;
}

/// Recreates the backbuffer when the window size has changed.
void ResizeBackbuffer(State& state) {
  Vector2Int size = Screen::Size();
  if (state.Backbuffer && size == Vector2Int(state.Backbuffer->Width(), state.Backbuffer->Height())) return;
  state.Backbuffer =
      std::make_shared<RenderTexture>(size.x, size.y, RenderTexture::Format::Srgb, RenderTexture::Depth::None);
  if (state.HasWindow) state.Device.Textures.UseDefaultFramebuffer(*state.Backbuffer);
}

/// The resolution at which a camera renders its scene.
Vector2Int RenderSize(const Camera& camera, const RenderTexture& screen) {
  if (camera.Target) return {camera.Target->Width(), camera.Target->Height()};
  // RenderScale counts only for a camera that draws to the screen with its chain enabled: at 0.5 a
  // 1920 by 1080 screen gives 960 by 540. The lower limit of 1 keeps a tiny scale from rounding to
  // an empty image.
  double scale = camera.ChainEnabled ? camera.RenderScale : 1;
  return glm::max(Vector2Int(Round(screen.Width() * scale), Round(screen.Height() * scale)), Vector2Int(1));
}

/// Prepares the passes and returns those that run in this frame.
RenderPasses Prepare(const RenderPasses& passes, Camera& camera) {
  RenderPasses ready;
  // Each pass is asked once, in order, and one that returns false is left out of this frame.
  // Render needs the filtered list to know which pass comes last and must write the target.
  std::copy_if(passes.begin(), passes.end(), std::back_inserter(ready),
               [&](RenderPass* pass) { return pass->Prepare(camera); });
  return ready;
}

/// Converts a camera's linear image to sRGB in its target, with FXAA if it is enabled.
void Present(const Camera& camera, std::shared_ptr<RenderTexture> source,
             const std::shared_ptr<RenderTexture>& target) {
  bool preservesAlpha = camera.Target && camera.ClearColor.A < 1;
  if (!Quality::Antialiasing) return Graphics::Blit(Texture(source), target, PresentPass().For(preservesAlpha));
  // FXAA gets sRGB values. A Linear source can go straight to it when the shader can skip the
  // decoding; otherwise, and for an Hdr source, a converted copy of the same size is made first.
  if (source->ColorFormat() != RenderTexture::Format::Linear || !Graphics::CanSkipSrgbDecode()) {
    std::shared_ptr<RenderTexture> srgb = Graphics::Temporary(source->Width(), source->Height());
    Graphics::Blit(Texture(source), srgb, PresentPass().For(false));
    source = srgb;
  }
  Graphics::Blit(Texture(source), target, FxaaPass().For(preservesAlpha));
}

}  // namespace

void Graphics::Start(Vector2Int screenSize, bool hasWindow) {
  Current() = std::make_unique<State>();
  // ResizeBackbuffer reads both HasWindow and the screen size, so they must be set before it runs.
  Current()->HasWindow = hasWindow;
  if (!hasWindow) Screen::Set(screenSize, Screen::DotsPerInch());
  ResizeBackbuffer(*Current());
}

void Graphics::Stop() {
  Current().reset();
  Globals().Clear();  // their textures are assets, which may be unloaded next
}

bool Graphics::IsRunning() { return Current() != nullptr; }
bool Graphics::IsSoftware() { return IsRunning() && Running().Device.IsSoftware(); }
bool Graphics::CanSkipSrgbDecode() { return IsRunning() && Running().Device.Textures.CanSkipSrgbDecode(); }

MaterialValues& Graphics::Globals() {
  static MaterialValues values;
  return values;
}

void Graphics::DrawMesh(const Mesh& mesh, const Matrix4& toWorld, std::shared_ptr<const Material> material) {
  // Only the mesh's address is kept, so the mesh must live until the next DrawFrame has cleared
  // the list; the shared pointer keeps the material alive.
  if (IsRunning()) Running().Scene.SingleMeshes.push_back({&mesh, toWorld, std::move(material)});
}

void Graphics::SetOverlays(std::vector<const OverlayMesh*> overlays) {
  if (IsRunning()) Running().Overlays.SetMeshes(std::move(overlays));
}

void Graphics::DrawFrame() {
  if (!IsRunning()) return;
  State& state = Running();
  ResizeBackbuffer(state);
  state.Device.BeginFrame();
  state.Pool.BeginFrame();
  state.Device.DrawInto(*state.Backbuffer);
  state.Device.Clear({0, 0, 0, 1});

  state.Cameras.clear();
  for (Camera* camera : ActiveComponents<Camera>::All()) {
    auto isLater = [](float order, const Camera* other) { return order < other->Order; };
    // Inserts behind cameras of equal Order, so ties keep their order of activation: orders 1, 0,
    // 1 become 0, 1, 1 with the first 1 still ahead of the second.
    state.Cameras.insert(std::upper_bound(state.Cameras.begin(), state.Cameras.end(), camera->Order, isLater), camera);
  }
  for (Camera* camera : state.Cameras) Guard(camera->GetObject().Name(), [&] { Render(*camera); });
  // Cleared after the last camera, so that all cameras of the frame can draw these meshes.
  state.Scene.SingleMeshes.clear();

  // Cameras draw into targets of their own, so the backbuffer must be bound again before the
  // overlays are painted.
  state.Device.DrawInto(*state.Backbuffer);
  state.Overlays.Paint(*state.Backbuffer);
}

void Graphics::Render(Camera& camera) {
  if (!IsRunning() || camera.Layers == 0) return;
  State& state = Running();
  RenderPasses chain = camera.ChainEnabled ? Prepare(camera.Chain, camera) : RenderPasses();
  RenderPasses afterOpaque = Prepare(camera.AfterOpaque, camera);
  RenderPasses afterTransparent = Prepare(camera.AfterTransparent, camera);

  Vector2Int size = RenderSize(camera, *state.Backbuffer);
  bool isHdr = camera.Hdr && camera.ChainEnabled;
  auto format = isHdr ? RenderTexture::Format::Hdr : RenderTexture::Format::Linear;
  auto depth = camera.DepthTexture ? RenderTexture::Depth::Readable : RenderTexture::Depth::TestOnly;
  std::shared_ptr<RenderTexture> target = camera.Target ? camera.Target : state.Backbuffer;
  std::shared_ptr<RenderTexture> image = state.Pool.Take(size.x, size.y, format, depth);
  state.Scene.Paint(camera, image, afterOpaque, afterTransparent);
  for (RenderPass* pass : chain) {
    std::shared_ptr<RenderTexture> result = pass == chain.back() ? target : Temporary(size.x, size.y, format);
    pass->Draw(camera, image, result);
    // Drops this function's hold on the previous image, so that a later pass in the chain can get
    // it back from the pool.
    image = result;
  }
  if (chain.empty()) Present(camera, image, target);
}

void Graphics::Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target, const Material& material,
                    int pass) {
  static const PropertyId mainTexture("_MainTex");
  GraphicsDevice& device = Running().Device;
  MaterialValues& overrides = Running().PassValues;
  FrameBlock frame;
  frame.Screen = {target->Width(), target->Height(), 1.0f / target->Width(), 1.0f / target->Height()};
  device.SetFrame(frame);
  device.Textures.DrawInto(*target, false);
  if (source) overrides.SetTexture(mainTexture, source);
  device.Use(material, &overrides, {.Pass = static_cast<uint8_t>(pass)}, ShaderLibrary::MissingImage);
  device.DrawFullScreenTriangle();
  const RenderTexture& screen = *Running().Backbuffer;
  // Both dimensions must reach the screen's: on a 1920 by 1080 screen, a blit of 1920 by 540 isn't
  // counted.
  if (target->Width() >= screen.Width() && target->Height() >= screen.Height()) device.CountPass();
  overrides.Clear();  // releases the source, so that the pool can reuse it
}

void Graphics::Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target) {
  Blit(source, target, CopyMaterial());
}

std::shared_ptr<RenderTexture> Graphics::Temporary(int width, int height, RenderTexture::Format format,
                                                   RenderTexture::Depth depth) {
  return Running().Pool.Take(width, height, format, depth);
}

TextureData Graphics::Read(const std::shared_ptr<RenderTexture>& target) {
  State& state = Running();
  std::shared_ptr<RenderTexture> source = target ? target : state.Backbuffer;
  // The read below takes 8 bits a channel, so linear and HDR images are first converted to sRGB.
  // The backbuffer is Srgb already and is read directly.
  if (source->ColorFormat() != RenderTexture::Format::Srgb) {
    std::shared_ptr<RenderTexture> readable = Temporary(source->Width(), source->Height());
    Blit(Texture(source), readable, PresentPass().For(false));
    source = readable;
  }
  state.Device.DrawInto(*source);
  // Widening before the multiplication avoids an int overflow. glReadPixels fills the rows from
  // the bottom up.
  std::vector<Pixel> pixels(size_t(source->Width()) * source->Height());
  glReadPixels(0, 0, source->Width(), source->Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  return TextureData(source->Width(), source->Height(), std::move(pixels));
}

Graphics::Counts Graphics::LastFrame() {
  if (!IsRunning()) return {};
  const GraphicsDevice& device = Running().Device;
  return {device.Draws(), device.Triangles(), device.Passes()};
}

}  // namespace Engine
