/*
 * Builds contact sheets of visual effects: each table row becomes three pictures of one effect at
 * rising ages. AddEffectSheets registers a picture for each table, whose callback builds a Sheet
 * and calls Run. The Sheet constructor sizes the grid and gives each view a floor, a camera and a
 * render texture. Run then starts the effects at staggered times and steps the frames. Both find a
 * scene through the same view number and PlaceOf, which puts each effect before its own camera.
 */
#include "skills/gallery/EffectSheets.h"

#include "core/pictures/Pictures.h"
#include "core/pictures/Studio.h"
#include "engine/assets/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/particles/LineRenderer.h"
#include "engine/render/particles/ParticleSystem.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/layout/GridLayout.h"
#include "shared/data/configs/CameraConfigs.h"
#include "skills/effects/HealingMarkEffect.h"
#include "skills/effects/HealWaveEffect.h"
#include "units/combat/ProjectileViews.h"
#include "units/gallery/UnitStage.h"

namespace Features::Player::Skills::Views {

namespace {

using Units::UnitReferenceContainer;

// Where the effect starts relative to its unit. PlacementOf turns each value into a pose, and
// Flying also makes Run move the effect.
enum class Where { Feet, Unit, Body, Head, Ahead, Flying };

// One row of a sheet. The defaults suit a small effect at the feet of a hero, with no circle
// drawn.
struct Shown {
  const char* Name;  // of the template below "Prefabs/Effects", or its path below "Prefabs"
  Where Place = Where::Feet;
  float Radius = 0;    // of the area that it strikes
  float Width = 3.6f;  // of the view, in metres
  const char* UnitType = "Hero";
};

constexpr Shown SkillEffects[] = {{"Clap", Where::Feet, 4, 9},
                                  {"PullOff", Where::Feet, 7, 15},
                                  {"Ram", Where::Unit},
                                  {"Windmill", Where::Body, 2.5f, 6.5f},
                                  {"AggroCast", Where::Feet, 7, 15},
                                  {"Bomb", Where::Head},
                                  {"BombBlast", Where::Feet, 3, 8},
                                  {"TrapBlast", Where::Feet, 2, 6},
                                  {"FireStream", Where::Body, 5, 11},
                                  {"IceStream", Where::Body, 6, 13},
                                  {"Radiance", Where::Body, 3.5f, 8},
                                  {"RadianceTarget", Where::Body, 0, 3.6f, "Imp"},
                                  {"Meteor", Where::Feet, 0, 7, "Imp"},
                                  {"CorpseExplosion", Where::Feet, 3, 8, "Imp"},
                                  {"LightningBolt", Where::Flying, 0, 8},
                                  {"MagicShield", Where::Unit},
                                  {"WindWall", Where::Ahead, 0, 6},
                                  {"Heal", Where::Feet},
                                  {"HealWave", Where::Body, 0, 12},
                                  {"BlockAura", Where::Unit, 4, 9},
                                  {"MarkTotem", Where::Ahead, 4, 9},
                                  {"LifestealCast", Where::Body, 5, 11},
                                  {"LifestealTarget", Where::Body, 0, 3.6f, "Imp"},
                                  {"LifestealChain", Where::Feet, 0, 6},
                                  {"Ghost", Where::Body},
                                  {"RespawnCast", Where::Body},
                                  {"RespawnTarget", Where::Feet, 0, 3.6f, "Imp"},
                                  {"MeleeWave", Where::Feet, 0, 5},
                                  {"RangeWave", Where::Feet, 1, 5},
                                  {"Hit", Where::Body}};
// Rows that repeat a name show the same effect on a differently shaped unit.
constexpr Shown BuffEffects[] = {{"HeroRing", Where::Unit},
                                 {"Stun", Where::Head},
                                 {"Stun", Where::Head, 0, 3.6f, "Wolf"},
                                 {"PoisonEffect", Where::Body},
                                 {"PoisonEffect", Where::Body, 0, 3.6f, "Wolf"},
                                 {"BleedEffect", Where::Body},
                                 {"BleedEffect", Where::Body, 0, 3.6f, "Wolf"},
                                 {"BurnEffect", Where::Body},
                                 {"BurnEffect", Where::Body, 0, 3.6f, "Wolf"},
                                 {"FreezeEffect", Where::Body},
                                 {"FreezeEffect", Where::Body, 0, 3.6f, "Wolf"},
                                 {"Aggro", Where::Head},
                                 {"Aggro", Where::Head, 0, 3.6f, "Wolf"},
                                 {"ReflectionDamage", Where::Body}};
constexpr Shown AuraEffects[] = {
    {"FrostAura", Where::Unit, 2.5f, 6.5f, "Wraith"},        {"FrostAuraTarget", Where::Unit, 0, 6},
    {"FireAura", Where::Unit, 2.5f, 6.5f, "Brute"},          {"FireAuraTarget", Where::Unit, 0, 6},
    {"PoisonAura", Where::Unit, 2.5f, 6.5f, "Cutthroat"},    {"PoisonAuraTarget", Where::Unit, 0, 6},
    {"SilenceAura", Where::Unit, 3, 7, "Warlock"},           {"SilenceAuraTarget", Where::Unit, 0, 6},
    {"SpeedAura", Where::Unit, 3.5f, 8, "BoneCaptain"},      {"SpeedAuraTarget", Where::Unit, 0, 6, "Skeleton"},
    {"LifeStealAura", Where::Unit, 3, 7, "DemonWolf"},       {"LifeStealAuraTarget", Where::Unit, 0, 6, "Wolf"},
    {"ReflectionAura", Where::Unit, 3, 7, "SkeletonArcher"}, {"ReflectionAuraTarget", Where::Unit, 0, 6, "Skeleton"},
    {"ShieldAura", Where::Unit, 3, 7, "ImpShaman"},          {"ShieldAuraTarget", Where::Unit, 0, 6, "Imp"},
    {"DemonWolfPrepare", Where::Unit, 0, 3.6f, "DemonWolf"}, {"DogBite", Where::Body}};
// Names with a slash are paths below "Prefabs", as Begin tells them apart by that character.
constexpr Shown MawEffects[] = {{"MawHands", Where::Ahead, 0, 6},
                                {"MawImpact", Where::Feet, 0, 5},
                                {"Projectiles/MawFire", Where::Flying, 0, 8},
                                {"Projectiles/MawWave", Where::Flying, 0, 9},
                                {"Bosses/MawPortal", Where::Ahead, 0, 7}};

/// Builds one sheet: a grid of render textures, each showing a small scene placed far from the others.
class Sheet {
public:
  explicit Sheet(std::span<const Shown> effects) : _effects(effects) {
    Core::LightStudio(50, 35);
    auto& camera = SceneObject::Make("Camera").Add<Camera>();
    camera.Layers = 0;
    camera.Order = 1;
    SceneObject& canvas = SceneObject::Make("Canvas");
    canvas.Add<Canvas>();
    _grid = &SceneObject::Make("Grid", &canvas.GetTransform()).Add<GridLayout>();
    // In canvas units, as the grid's cells are. AddView multiplies by the scale factor to get back
    // to pixels.
    Vector2 size = Canvas::ScreenSize() / Canvas::ScaleFactor();
    // The number of effects side by side that lets square cells fill the screen best. For 30
    // effects on a 1920 by 1080 canvas, the root of 30 * 1.78 / 3 is about 4.2, so 4 groups make
    // 12 columns.
    float groups = std::max(1.0f, std::round(std::sqrt(float(effects.size()) * size.x / size.y / Moments)));
    _grid->Align = Alignment::Center;
    _grid->Columns = int(groups) * Moments;
    // The smaller of the width and height limits keeps cells square and the grid on screen. In
    // that example, 1920 / 12 = 160 and 1080 / 8 = 135, so cells are 135 wide.
    _grid->CellSize =
        Vector2(std::min(size.x / float(_grid->Columns), size.y / std::ceil(float(effects.size()) / groups)));
    // Must follow the grid setup, because AddView sizes its textures from CellSize.
    for (size_t i = 0; i < effects.size() * Moments; i++) AddView(int(i));
  }

  /// Starts the oldest effects first, so that each has its intended age in the last frame.
  void Run() {
    // Ages in seconds at the end of the run. The closing 0 lets the loop below treat the last
    // interval like the others.
    constexpr float Ages[Moments + 1] = {1.1f, 0.5f, 0.16f, 0};
    for (int moment = 0; moment < Moments; moment++) {
      // The oldest goes in the last of an effect's three cells, so age rises from left to right.
      for (size_t i = 0; i < _effects.size(); i++) Begin(_effects[i], PlaceOf(int(i) * Moments + Moments - 1 - moment));
      // Runs until the next start: from 1.1 to 0.5 takes 30 steps. The small tolerance keeps
      // rounding errors from adding another step.
      for (float time = Ages[moment]; time > Ages[moment + 1] + 0.001f; time -= StepSeconds) {
        // Moves 0.2 metres a step. The youngest flying effect gets 8 steps, so it goes from 4
        // metres left of its unit to 2.4.
        for (Transform* flying : _flying) flying->SetPosition(flying->Position() + Right * (FlyingSpeed * StepSeconds));
        Frame::Run(StepSeconds);
      }
    }
  }

private:
  static constexpr int Moments = 3;
  static constexpr float StepSeconds = 0.02f, FlyingSpeed = 10;

  // Rows of 30 scenes, 40 metres apart, against a widest view of 15 metres. View 31 lies at (40,
  // 0, 40).
  static Vector3 PlaceOf(int view) { return {float(view % 30) * 40, 0, float(view / 30) * 40}; }

  void AddView(int view) {
    // One floor colour for each moment, so every effect is seen against all three.
    static constexpr const char* Floors[Moments] = {"#6f8a48", "#8d8a86", "#34303c"};
    const Shown& effect = _effects[size_t(view / Moments)];
    const Vector3 place = PlaceOf(view);
    Core::LayFloor(place, ParseColor(Floors[view % Moments]));
    auto look = _configurations.LoadConfig<Network::Shared::Configs::Camera::CameraConfig>("CameraConfig");
    Vector3 offset(look.Offset.x, look.Offset.y, look.Offset.z);
    auto& camera = SceneObject::Make("View").Add<Camera>();
    // Uses the offset and pitch of the camera config, aimed around a point 0.8 metres above the
    // floor.
    camera.GetTransform().SetPose(place + Vector3(0, 0.8f, 0) + offset, FromEuler({look.Rotation.x, 0, 0}));
    // Chosen so that the view spans Width metres at the unit's distance: 8 metres seen from 10
    // metres away needs 2 * atan(0.4), about 43.6 degrees. The texture is square, so this holds
    // both ways.
    camera.FieldOfView = glm::degrees(2 * std::atan(effect.Width / 2 / glm::length(offset)));
    auto size = int(_grid->CellSize.x * Canvas::ScaleFactor());
    camera.Target = std::make_shared<RenderTexture>(size, size);

    auto& image = SceneObject::Make(effect.Name, &_grid->GetTransform()).Add<RawImage>();
    // The picture shares ownership of the texture that the camera draws into.
    image.Picture = Texture(std::shared_ptr<const RenderTexture>(camera.Target));
    // Only the first of the three cells carries the name.
    if (view % Moments != 0) return;
    auto& label = SceneObject::Make("Name", &image.GetTransform()).Add<TextLabel>();
    label.Text = effect.Name;
    label.Size = 15;
    label.Outline = 2;
    label.Align = Alignment::Bottom;
    RectTransform::Of(label.GetObject()).SetAnchors(Vector2(0), Vector2(1));
    RectTransform::Of(label.GetObject()).SetSizeDelta(Vector2(0));
  }

  void Begin(const Shown& effect, Vector3 place) {
    // The UnitType of a row must be among the stage's types, since the search result is used
    // directly.
    auto data = std::ranges::find(_stage.Types().Data, effect.UnitType, &Units::UnitData::UnitType);
    UnitReferenceContainer& unit = _stage.Add(*data, place, {});
    if (effect.Radius > 0) DrawCircle(place, effect.Radius);
    const char* folder = std::strchr(effect.Name, '/') ? "" : "Effects/";
    auto* what = Assets::Load<ObjectTemplate>(fmt::format("Prefabs/{}{}", folder, effect.Name));
    // Without a template, the cell shows just the unit and any circle.
    if (!what) return;
    SceneObject& shown = Instantiate(what->Root(), PlacementOf(effect.Place, unit));
    // Systems that emit from a figure need the mesh of this very unit, which the template cannot
    // know. The unit's first default renderer supplies it.
    for (auto* system : shown.FindAllInChildren<ParticleSystem>())
      if (system->Shape.Kind == EmissionKind::Figure)
        system->Shape.Body = Handle(dynamic_cast<SkinnedMeshRenderer*>(unit.DefaultRenderers().front().Renderer.Get()));
    if (effect.Place == Where::Flying) _flying.push_back(&shown.GetTransform());
    // A blocker view starts its fade-in only when told to.
    if (auto* wall = shown.Find<ProjectileBlockerView>()) wall->Play();
    // The range root is one metre wide at scale 1, so it takes the diameter: a radius of 4 gives a
    // scale of 8.
    if (auto* mark = shown.Find<HealingMarkEffect>()) mark->RangeRoot().SetLocalScale(Vector3(effect.Radius * 2));
    // Stands in for the caller that would set both ends, with a beam from 2 metres to the left.
    if (auto* link = shown.Find<HealWaveEffect>()) link->Line().Points = {place + Vector3(-2, 1, 0), place + Up};
  }

  // Unit, Body and Head also pass a transform to attach to, so the effect follows the unit. The
  // others stay where they start.
  static Placement PlacementOf(Where place, UnitReferenceContainer& unit) {
    constexpr Quaternion Upright(1, 0, 0, 0);
    Transform& feet = unit.GetTransform();
    Transform& body = unit.HitEffectAttachPoint();
    switch (place) {
      case Where::Feet:
        return {feet.Position(), Upright};
      case Where::Unit:
        return {feet.Position(), feet.Rotation(), &feet};
      case Where::Body:
        // Sits at the attach point but takes the rotation of the whole unit, not of the body part.
        return {body.Position(), feet.Rotation(), &body};
      case Where::Head:
        return {feet.Position() + Vector3(0, 1.8f, 0), Upright, &feet};
      case Where::Ahead:
        return {feet.Position() + feet.Forward() * 1.25f, feet.Rotation()};
      case Where::Flying:
        return {feet.Position() + Vector3(-4, 1, 0), Upright};
    }
    return {};
  }

  static void DrawCircle(Vector3 middle, float radius) {
    constexpr int Corners = 64;
    auto& circle = SceneObject::Make("Circle").Add<LineRenderer>();
    circle.SetMaterial({std::shared_ptr<void>(), Assets::Load<Material>("Materials/Effects/Trail")});
    // Grows with the radius, as larger areas are shown in wider views: a radius of 4 gives 0.048
    // metres.
    circle.Look.Width = 0.012f * radius;
    // The inclusive bound adds a 65th point equal to the first, which closes the circle.
    for (int i = 0; i <= Corners; i++)
      circle.Points.push_back(middle + FromEuler({0, 360.f * float(i) / Corners, 0}) * Vector3(0, 0.05f, radius));
  }

  std::span<const Shown> _effects;
  Core::JsonSerializationService _serialization;
  // Built from _serialization, so it must be declared after it.
  Core::ConfigurationService _configurations{_serialization};
  Units::UnitStage& _stage = SceneObject::Make("Stage").Add<Units::UnitStage>();
  GridLayout* _grid = nullptr;
  std::vector<Transform*> _flying;
};

}  // namespace

void AddEffectSheets() {
  const std::pair<const char*, std::span<const Shown>> sheets[] = {
      {"Skills", SkillEffects}, {"Buffs", BuffEffects}, {"Auras", AuraEffects}, {"Maw", MawEffects}};
  // Nothing is built until a callback runs. The captured span stays valid because the tables are
  // static.
  for (const auto& [name, effects] : sheets)
    Core::Pictures::Add(fmt::format("Sheets.Effects.{}", name), [effects = effects] { Sheet(effects).Run(); });
}

}  // namespace Features::Player::Skills::Views
