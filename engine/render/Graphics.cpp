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

struct State {
  GraphicsDevice Hardware{Graphics::Globals()};
  TargetPool Pool;
  ScenePainter Scene{Hardware};
  OverlayPainter Overlays{Hardware};
  std::shared_ptr<RenderTexture> Picture;  // of the screen
  MaterialValues PassValues;               // of the pass that is being drawn; kept, so that no frame allocates
  bool HasWindow = false;
  std::vector<Camera*> Cameras;  // of the running frame, in their order
};

std::unique_ptr<State>& Current() {
  static std::unique_ptr<State> state;
  return state;
}

State& Running() {
  if (!Current()) throw std::logic_error("nothing can be drawn before Graphics::Start");
  return *Current();
}

const Material& Copying() {
  static const Material material("Hidden/Copy");
  return material;
}

/// A shader for the last step of a picture. What goes into a window keeps how much it covers.
class LastStep {
public:
  explicit LastStep(const char* shader) : _opaque(shader), _open(shader) {
    _open.SetSwitch(PropertyId("PRESERVE_ALPHA"), true);
  }
  const Material& For(bool isOpen) const { return isOpen ? _open : _opaque; }

private:
  Material _opaque;
  Material _open;
};

const LastStep& Presenting() {
  static const LastStep step("Hidden/Present");
  return step;
}

const LastStep& Smoothing() {
  static const LastStep step("Hidden/Postprocessing/FXAA");
  return step;
}

/// Makes the screen's picture anew when the player has changed the size of the window.
void FitScreen(State& state) {
  Vector2Int size = Screen::Size();
  if (state.Picture && size == Vector2Int(state.Picture->Width(), state.Picture->Height())) return;
  state.Picture =
      std::make_shared<RenderTexture>(size.x, size.y, RenderTexture::Format::Picture, RenderTexture::Depth::None);
  if (state.HasWindow) state.Hardware.Textures.MakeWindow(*state.Picture);
}

/// The size at which a camera draws its scene.
Vector2Int WorkingSize(const Camera& camera, const RenderTexture& screen) {
  if (camera.Target) return {camera.Target->Width(), camera.Target->Height()};
  double scale = camera.ChainEnabled ? camera.RenderScale : 1;
  return glm::max(Vector2Int(Round(screen.Width() * scale), Round(screen.Height() * scale)), Vector2Int(1));
}

/// The passes that want to draw in this picture.
RenderPasses Prepare(const RenderPasses& passes, Camera& camera) {
  RenderPasses ready;
  std::copy_if(passes.begin(), passes.end(), std::back_inserter(ready),
               [&](RenderPass* pass) { return pass->Prepare(camera); });
  return ready;
}

/// Turns a camera's light into the colours of its target.
void Present(const Camera& camera, std::shared_ptr<RenderTexture> light, const std::shared_ptr<RenderTexture>& target) {
  bool isOpen = camera.Target && camera.ClearColor.A < 1;
  if (!Quality::SmoothEdges) return Graphics::Blit(Texture(light), target, Presenting().For(isOpen));
  if (light->Colors() != RenderTexture::Format::Light || !Graphics::CanReadWritten()) {
    std::shared_ptr<RenderTexture> colors = Graphics::Temporary(light->Width(), light->Height());
    Graphics::Blit(Texture(light), colors, Presenting().For(false));
    light = colors;
  }
  Graphics::Blit(Texture(light), target, Smoothing().For(isOpen));
}

}  // namespace

void Graphics::Start(Vector2Int screenSize, bool hasWindow) {
  Current() = std::make_unique<State>();
  Current()->HasWindow = hasWindow;
  if (!hasWindow) Screen::Set(screenSize, Screen::DotsPerInch());
  FitScreen(*Current());
}

void Graphics::Stop() {
  Current().reset();
  Globals().Clear();  // their pictures belong to the content, which may go next
}

bool Graphics::IsRunning() { return Current() != nullptr; }
bool Graphics::IsSoftware() { return IsRunning() && Running().Hardware.IsSoftware(); }
bool Graphics::CanReadWritten() { return IsRunning() && Running().Hardware.Textures.CanReadWritten(); }

MaterialValues& Graphics::Globals() {
  static MaterialValues values;
  return values;
}

void Graphics::DrawMesh(const Mesh& mesh, const Matrix4& toWorld, std::shared_ptr<const Material> material) {
  if (IsRunning()) Running().Scene.SingleMeshes.push_back({&mesh, toWorld, std::move(material)});
}

void Graphics::SetOverlays(std::vector<const OverlayMesh*> overlays) {
  if (IsRunning()) Running().Overlays.SetMeshes(std::move(overlays));
}

void Graphics::DrawFrame() {
  if (!IsRunning()) return;
  State& state = Running();
  FitScreen(state);
  state.Hardware.BeginFrame();
  state.Pool.BeginFrame();
  state.Hardware.DrawInto(*state.Picture);
  state.Hardware.Clear({0, 0, 0, 1});

  state.Cameras.clear();
  for (Camera* camera : ActiveComponents<Camera>::All()) {
    auto isLater = [](float order, const Camera* other) { return order < other->Order; };
    state.Cameras.insert(std::upper_bound(state.Cameras.begin(), state.Cameras.end(), camera->Order, isLater), camera);
  }
  for (Camera* camera : state.Cameras) Guard(camera->GetObject().Name(), [&] { Render(*camera); });
  state.Scene.SingleMeshes.clear();

  state.Hardware.DrawInto(*state.Picture);
  state.Overlays.Paint(*state.Picture);
}

void Graphics::Render(Camera& camera) {
  if (!IsRunning() || camera.Layers == 0) return;
  State& state = Running();
  RenderPasses chain = camera.ChainEnabled ? Prepare(camera.Chain, camera) : RenderPasses();
  RenderPasses afterOpaque = Prepare(camera.AfterOpaque, camera);
  RenderPasses afterTransparent = Prepare(camera.AfterTransparent, camera);

  Vector2Int size = WorkingSize(camera, *state.Picture);
  bool isBright = camera.HighRange && camera.ChainEnabled;
  auto light = isBright ? RenderTexture::Format::BrightLight : RenderTexture::Format::Light;
  auto depth = camera.DepthTexture ? RenderTexture::Depth::Readable : RenderTexture::Depth::Hidden;
  std::shared_ptr<RenderTexture> target = camera.Target ? camera.Target : state.Picture;
  std::shared_ptr<RenderTexture> picture = state.Pool.Take(size.x, size.y, light, depth);
  state.Scene.Paint(camera, picture, afterOpaque, afterTransparent);
  for (RenderPass* pass : chain) {
    std::shared_ptr<RenderTexture> result = pass == chain.back() ? target : Temporary(size.x, size.y, light);
    pass->Draw(camera, picture, result);
    picture = result;
  }
  if (chain.empty()) Present(camera, picture, target);
}

void Graphics::Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target, const Material& material,
                    int pass) {
  static const PropertyId mainTexture("_MainTex");
  GraphicsDevice& device = Running().Hardware;
  MaterialValues& own = Running().PassValues;
  FrameBlock frame;
  frame.Screen = {target->Width(), target->Height(), 1.0f / target->Width(), 1.0f / target->Height()};
  device.SetFrame(frame);
  device.Textures.DrawInto(*target, false);
  if (source) own.SetTexture(mainTexture, source);
  device.Use(material, &own, {.Pass = static_cast<uint8_t>(pass)}, ShaderLibrary::MissingImage);
  device.DrawScreen();
  const RenderTexture& screen = *Running().Picture;
  if (target->Width() >= screen.Width() && target->Height() >= screen.Height()) device.CountPass();
  own.Clear();  // or the source would never be free again
}

void Graphics::Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target) {
  Blit(source, target, Copying());
}

std::shared_ptr<RenderTexture> Graphics::Temporary(int width, int height, RenderTexture::Format format,
                                                   RenderTexture::Depth depth) {
  return Running().Pool.Take(width, height, format, depth);
}

TextureData Graphics::Read(const std::shared_ptr<RenderTexture>& target) {
  State& state = Running();
  std::shared_ptr<RenderTexture> source = target ? target : state.Picture;
  if (source->Colors() != RenderTexture::Format::Picture) {
    std::shared_ptr<RenderTexture> readable = Temporary(source->Width(), source->Height());
    Blit(Texture(source), readable, Presenting().For(false));
    source = readable;
  }
  state.Hardware.DrawInto(*source);
  std::vector<Pixel> pixels(size_t(source->Width()) * source->Height());
  glReadPixels(0, 0, source->Width(), source->Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  return TextureData(source->Width(), source->Height(), std::move(pixels));
}

Graphics::Counts Graphics::LastFrame() {
  if (!IsRunning()) return {};
  const GraphicsDevice& device = Running().Hardware;
  return {device.Draws(), device.Triangles(), device.Passes()};
}

}  // namespace Engine
