/*
 * Registers pictures that show the level's routes and spawn points from above. Each one opens its
 * scene, builds a Sheet over the scene's camera, and lets the Draw functions read a configuration
 * document and mark its places. Sheet projects world positions to the canvas, so the camera must
 * be posed before anything is drawn.
 */
#include "debug/gallery/MarkupViews.h"

#include "core/helpers/AMath.h"
#include "core/pictures/Pictures.h"
#include "debug/markup/SpawnConfigExporter.h"
#include "engine/base/JsonRecords.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "shared/data/NetworkTypesExtensions.h"

namespace Features::Configuration {

namespace {

/// Draws markers on a canvas over a top-down view of the level.
class Sheet {
public:
  /// The level is a square of this size, centred on the origin.
  explicit Sheet(float landSize) : _camera(*Scenes::FindFirst<Camera>()) {
    _camera.FieldOfView = 10;  // from far away, so that houses do not lean over the streets
    // The height at which the view spans landSize: for 70 it is 35 / tan(5°), about 400.
    float height = landSize / 2 / std::tan(_camera.FieldOfView / 2 / DegreesPerRadian);
    _camera.GetTransform().SetPose({0, height, 0}, FromEuler({90, 0, 0}));
    // The ground lies halfway to the far plane.
    _camera.Far = height * 2;
    Canvas::FollowScreen();
  }

  void DrawLine(Vector3 from, Vector3 to, const Color& tint, float width) {
    Vector2 start = Place(from), way = Place(to) - start;
    // The image is centred between both ends, stretched to the distance and then turned. From (0,
    // 0) to (30, 40) that gives the centre (15, 20), a length of 50 and an angle of about 53
    // degrees.
    auto& line = Add<Image>("Line", start + way / 2.0f, {glm::length(way), width});
    line.Tint = tint;
    line.GetTransform().SetLocalRotation(FromAxis(Forward, std::atan2(way.y, way.x) * DegreesPerRadian));
  }
  void DrawPoint(const std::string& text, Vector3 place, const Color& tint) {
    Add<Image>("Point", Place(place), {14, 14}).Tint = tint;
    auto& label = Add<TextLabel>(text, Place(place) + Vector2(0, 20), {240, 30});
    label.Text = text;
    label.Size = 22;
    label.Tint = tint;
    label.Outline = 2;
  }

private:
  Vector2 Place(Vector3 place) const { return Core::AMath::WorldToCanvas(_canvas.GetRect(), _camera, place).Position; }

  template <class T>
  T& Add(const std::string& name, Vector2 place, Vector2 size) {
    auto& graphic = SceneObject::Make(name, &_canvas.GetTransform()).Add<T>();
    // With both anchors in the middle, the position counts from the canvas centre and the size
    // does not depend on the canvas.
    graphic.GetRect().SetAnchors(Vector2(0.5f), Vector2(0.5f));
    graphic.GetRect().SetAnchoredPosition(place);
    graphic.GetRect().SetSize(size);
    return graphic;
  }

  Camera& _camera;
  Canvas& _canvas = SceneObject::Make("Markup").Add<Canvas>();
};

/// Draws each spawn point, with a line for its facing direction.
template <class TExporter>
void DrawPlaces(Sheet& sheet, const std::string& document) {
  auto& exporter = SceneObject::Make("Spawn Points").Add<TExporter>();
  exporter.Config = Assets::Load<TextAsset>(document);
  // Fills SpawnPoints from the document, so it has to come before the loop.
  exporter.SetFromFileContent(exporter.Config->Text);
  for (const SpawnPoint& point : exporter.SpawnPoints) {
    const Transform& place = point.Point->GetTransform();
    sheet.DrawLine(place.Position(), place.Position() + place.Forward() * 1.6f, point.Color, 4);
    sheet.DrawPoint(point.Id, place.Position(), point.Color);
  }
}

void DrawRounds(Sheet& sheet) {
  constexpr std::array Tints{"#ffd23c", "#4fd0ff", "#ff6f91", "#8dff6a"};
  auto config =
      FromJson<Network::Shared::Configs::Routes::RoutesConfig>(Assets::Load<TextAsset>("Configs/RoutesConfig")->Text);
  // Colours repeat after the fourth route, so the fifth is drawn like the first.
  for (size_t i = 0; i < config.Routes.size(); i++) {
    std::vector<Vector3> points;
    for (const auto& point : config.Routes[i].Points) points.push_back(Network::AsEngineVector(point));
    // An empty route has no points[0] to measure from below.
    if (points.empty()) continue;
    Color tint = ParseColor(Tints[i % Tints.size()]);
    for (size_t point = 0; point < points.size(); point++)
      sheet.DrawLine(points[point], points[(point + 1) % points.size()], tint, 4);
    // The name goes to the point farthest from the start, so routes that share a start do not all
    // have their names there.
    auto farthest =
        std::ranges::max_element(points, {}, [&](Vector3 point) { return glm::distance(point, points[0]); });
    sheet.DrawPoint(config.Routes[i].Id, *farthest, tint);
  }
}

}  // namespace

void AddMarkupViews() {
  Core::Pictures::Add("Markup", [] {
    // The scene comes first, because Sheet takes its camera on construction and dereferences it
    // without a check.
    Core::Pictures::Show("Scenes/Hub");
    Sheet sheet(70);
    DrawRounds(sheet);
    DrawPlaces<HubSpawnConfigExporter>(sheet, "Configs/HubSpawnConfig");
  });
  Core::Pictures::Add("Markup.Uterus", [] {
    Core::Pictures::Show("Scenes/Uterus");
    // A smaller level brings the camera lower, to about 286.
    Sheet sheet(50);
    DrawPlaces<UterusSpawnConfigExporter>(sheet, "Configs/UterusSpawnConfig");
  });
}

}  // namespace Features::Configuration
