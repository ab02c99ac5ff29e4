/*
 * Runs the canvases in two steps of a frame. The input step hands the fingers to the pointers; the
 * layout step computes the rectangles and then refreshes one mesh per canvas. Both first let the
 * canvases follow the screen. The renderer holds plain pointers to the meshes in the layers, so it
 * is told of a new list before old meshes go.
 */
#include "engine/ui/UserInterface.h"

#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/render/text/GlyphAtlas.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/layout/Layout.h"

namespace Engine {

namespace {

// Searches depth first, an element before its children. An inactive element ends the search of its
// whole branch.
RectTransform* FindNamed(RectTransform& element, const std::string& name) {
  if (!element.GetObject().IsActive()) return nullptr;
  if (element.GetObject().Name() == name) return &element;
  for (RectTransform* child : element.Children())
    if (RectTransform* found = FindNamed(*child, name)) return found;
  return nullptr;
}

}  // namespace

// The two steps are the last members, so they are destroyed before the pointers and layers that
// their callbacks use.
UserInterface::UserInterface(const Font* font)
    : _input(Phase::Input, "pointers", [this] { TakeInput(); }),
      _layout(Phase::Layout, "canvases", [this] { Show(); }) {
  TextLabel::SetDefaultFont(font);
}

// This runs before the members are destroyed, so the renderer lets go of the meshes while they
// still exist.
UserInterface::~UserInterface() { Graphics::SetOverlays({}); }

void UserInterface::TakeInput() {
  Canvas::FollowScreen();
  Pointers::SetDragThreshold(Screen::DotsPerInch());
  for (const Finger& finger : Fingers::Now()) _pointers.Process(finger);
}

void UserInterface::Show() {
  Canvas::FollowScreen();
  // The scale starts at 0, so the first frame with a real scale also clears the atlas. This comes
  // before the layout and the meshes are brought up to date.
  if (_scale != Canvas::ScaleFactor()) GlyphAtlas::Shared().Clear();
  _scale = Canvas::ScaleFactor();
  Layout::Update();

  const std::vector<Canvas*>& canvases = Canvas::All();
  // Compares in order, so a canvas that was added, removed or moved to another place leads to a
  // new list.
  if (!std::ranges::equal(_layers, canvases, {}, [](const Layer& layer) { return layer.Shown.Get(); })) {
    std::vector<Layer> layers;
    std::vector<const OverlayMesh*> meshes;
    for (Canvas* canvas : canvases) {
      // A canvas that was already shown keeps its mesh. Meshes lie on the heap, so the pointers
      // collected here survive the growth of the vector and its move into the member.
      auto known = std::ranges::find(_layers, canvas, [](const Layer& layer) { return layer.Shown.Get(); });
      layers.push_back({*canvas, known == _layers.end() ? std::make_unique<CanvasMesh>() : std::move(known->Mesh)});
      meshes.push_back(&layers.back().Mesh->Triangles());
    }
    // The renderer must drop the old meshes before they are destroyed.
    Graphics::SetOverlays(std::move(meshes));
    _layers = std::move(layers);
  }
  for (Layer& layer : _layers) layer.Mesh->Update(layer.Shown->GetRect());
}

// Takes the first match in a canvas; if that one is covered, the search goes on in the next
// canvas, not with a namesake in the same one.
std::optional<Vector2> UserInterface::FindPoint(const std::string& element, Vector2 offset) {
  for (Canvas* canvas : Canvas::All()) {
    RectTransform* found = FindNamed(canvas->GetRect(), element);
    if (!found) continue;
    auto toScreen = [&](Vector2 point) { return Vector2(found->GetTransform().PointToWorld(Vector3(point, 0))); };
    Vector2 middle = found->Area().Center();
    // Only the centre is tested, and a hit on a descendant counts. The point with the offset is
    // returned untested.
    SceneObject* hit = Pointers::HitTest(toScreen(middle));
    if (hit && hit->GetTransform().IsIn(found->GetTransform())) return toScreen(middle + offset);
  }
  return std::nullopt;
}

}  // namespace Engine
