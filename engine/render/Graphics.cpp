#include "engine/render/Graphics.h"

#include <GLES3/gl3.h>

#include "engine/base/Guard.h"
#include "engine/render/ActiveComponents.h"
#include "engine/render/Camera.h"
#include "engine/render/frame/OverlayPainter.h"
#include "engine/render/frame/ScenePainter.h"
#include "engine/render/frame/TargetPool.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

namespace {

struct State {
  GraphicsDevice Hardware;
  TargetPool Pool;
  ScenePainter Scene{Hardware};
  OverlayPainter Overlays{Hardware};
  std::shared_ptr<RenderTexture> Screen;
  bool HasWindow = false;
  std::vector<Camera*> Cameras;  // of the running frame, in their order
  Graphics::Counts LastFrame;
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

const Material& Presenting() {
  static const Material material("Hidden/Present");
  return material;
}

/// The size at which a camera draws its scene.
Vector2Int WorkingSize(const Camera& camera, const RenderTexture& screen) {
  if (camera.Target) return {camera.Target->Width(), camera.Target->Height()};
  double scale = camera.ChainEnabled ? camera.RenderScale : 1;
  return glm::max(Vector2Int(Round(screen.Width() * scale), Round(screen.Height() * scale)), Vector2Int(1));
}

}  // namespace

void Graphics::Start(Vector2Int screenSize, bool hasWindow) {
  Current() = std::make_unique<State>();
  Current()->HasWindow = hasWindow;
  SetScreenSize(screenSize);
}

void Graphics::Stop() { Current().reset(); }
bool Graphics::IsRunning() { return Current() != nullptr; }

Vector2Int Graphics::ScreenSize() {
  return IsRunning() ? Vector2Int(Running().Screen->Width(), Running().Screen->Height()) : Vector2Int(1920, 1080);
}

void Graphics::SetScreenSize(Vector2Int size) {
  State& state = Running();
  if (state.Screen && ScreenSize() == size) return;
  state.Screen =
      std::make_shared<RenderTexture>(size.x, size.y, RenderTexture::Format::Picture, RenderTexture::Depth::None);
  if (state.HasWindow) state.Hardware.Textures.MakeWindow(*state.Screen);
}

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
  state.Hardware.BeginFrame();
  state.Pool.BeginFrame();
  state.Scene.Counts = {};
  state.Hardware.DrawInto(*state.Screen);
  state.Hardware.Clear({0, 0, 0, 1});

  state.Cameras = ActiveComponents<Camera>::All();
  std::stable_sort(state.Cameras.begin(), state.Cameras.end(),
                   [](const Camera* a, const Camera* b) { return a->Order < b->Order; });
  for (Camera* camera : state.Cameras) Guard("camera " + camera->GetObject().Name(), [&] { Render(*camera); });
  state.Scene.SingleMeshes.clear();

  state.Hardware.DrawInto(*state.Screen);
  state.Overlays.Paint(*state.Screen);
  state.LastFrame = state.Scene.Counts;
}

void Graphics::Render(Camera& camera) {
  if (!IsRunning() || camera.Layers == 0) return;
  State& state = Running();
  RenderPasses chain;
  if (camera.ChainEnabled)
    std::copy_if(camera.Chain.begin(), camera.Chain.end(), std::back_inserter(chain),
                 [&](RenderPass* pass) { return pass->Prepare(camera); });

  Vector2Int size = WorkingSize(camera, *state.Screen);
  auto light = camera.HighRange ? RenderTexture::Format::BrightLight : RenderTexture::Format::Light;
  auto depth = camera.DepthTexture ? RenderTexture::Depth::Readable : RenderTexture::Depth::Hidden;
  std::shared_ptr<RenderTexture> target = camera.Target ? camera.Target : state.Screen;
  std::shared_ptr<RenderTexture> picture = state.Pool.Take(size.x, size.y, light, depth);
  state.Scene.Paint(camera, picture);
  for (RenderPass* pass : chain) {
    // The last pass brings the picture to the size of the screen.
    Vector2Int next = pass == chain.back() ? Vector2Int(target->Width(), target->Height()) : size;
    std::shared_ptr<RenderTexture> result = Temporary(next.x, next.y, light);
    pass->Draw(camera, picture, result);
    picture = result;
  }
  Blit(std::shared_ptr<const RenderTexture>(picture), target, Presenting());
}

void Graphics::Blit(const Texture& source, const std::shared_ptr<RenderTexture>& target, const Material& material,
                    int pass) {
  static const PropertyId mainTexture("_MainTex");
  GraphicsDevice& device = Running().Hardware;
  FrameBlock frame;
  frame.Screen = {target->Width(), target->Height(), 1.0f / target->Width(), 1.0f / target->Height()};
  device.SetFrame(frame);
  device.Textures.DrawInto(*target, false);
  MaterialValues own;
  if (source) own.SetTexture(mainTexture, source);
  device.Use(material, &own, {.Pass = static_cast<uint8_t>(pass)}, ShaderLibrary::MissingImage);
  device.DrawScreen();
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
  std::shared_ptr<RenderTexture> source = target ? target : state.Screen;
  if (source->Colors() != RenderTexture::Format::Picture) {
    std::shared_ptr<RenderTexture> readable = Temporary(source->Width(), source->Height());
    Blit(std::shared_ptr<const RenderTexture>(source), readable, Presenting());
    source = readable;
  }
  state.Hardware.DrawInto(*source);
  std::vector<Pixel> pixels(size_t(source->Width()) * source->Height());
  glReadPixels(0, 0, source->Width(), source->Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  return TextureData(source->Width(), source->Height(), std::move(pixels));
}

Graphics::Counts Graphics::LastFrame() { return IsRunning() ? Running().LastFrame : Counts(); }

}  // namespace Engine
