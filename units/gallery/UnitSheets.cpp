/*
 * Lays out frozen models in rows on a shelf, for pictures that compare them. One sheet has a row
 * for each unit type, the others a row for each animation clip of one model. Each cell is a new
 * figure that is spawned on a stage, frozen at a moment of a state and then put on the shelf.
 * AddUnitSheets registers the sheets by name.
 */
#include "units/gallery/UnitSheets.h"

#include "core/pictures/Pictures.h"
#include "core/pictures/Shelf.h"
#include "engine/animation/Animator.h"
#include "units/gallery/UnitStage.h"

namespace Features::Units {
namespace {

/// One unit type for each set of animations, and the hero once with each kind of weapon.
struct Mover {
  const char* Name;
  const char* UnitType;
  // An index into Outfits. The default, 0, is the empty outfit, with which the stage gives a
  // mercenary his starting items.
  size_t Outfit = 0;
};
constexpr Mover Movers[] = {{"Hero", "Hero", 1},     {"Bow", "Hero", 2},        {"Axe", "Hero", 3},
                            {"Staff", "Hero", 4},    {"Citizen", "Merchant"},   {"Imp", "Imp"},
                            {"Wolf", "Wolf"},        {"Brute", "Brute"},        {"Wraith", "Wraith"},
                            {"Portal", "MawPortal"}, {"MotherMaw", "MotherMaw"}};

Animator& AddFigure(UnitStage& stage, const UnitData& data, const std::vector<Piece>& outfit) {
  // Figures all spawn at the origin, and the shelf arranges them afterwards.
  UnitReferenceContainer& view = stage.Add(data, Vector3(0), outfit);
  view.Body().SetEnabled(false);
  return *view.GetObject().FindInChildren<Animator>();
}

/// Freezes a model at a normalized time of an animator state.
void Freeze(Animator& figure, std::string_view state, float time) {
  figure.Play(state, time);
  // Advancing by zero applies the chosen pose without moving on in time. It must come before the
  // animator is disabled, which stops further updates.
  figure.Advance(0);
  figure.SetEnabled(false);
}

void ShowUnits() {
  struct Pose {
    const char* State;
    float Time;
  };
  constexpr Pose Poses[] = {{"Walk", 0.2f}, {"Attack", 0.45f}, {"Death", 0.6f}};
  auto& stage = SceneObject::Make("Stage").Add<UnitStage>();
  // Seven columns hold the four turns and the three poses, so a change to either list must change
  // this number.
  Shelf shelf(static_cast<int>(stage.Types().Data.size()), 7);
  for (const UnitData& data : stage.Types().Data) {
    shelf.BeginRow(data.UnitType);
    for (float turn : {0.f, 90.f, 180.f, 270.f}) {
      Animator& figure = AddFigure(stage, data, {});
      Freeze(figure, "Idle", 0);
      shelf.Put(figure.GetObject(), turn);
    }
    for (const Pose& pose : Poses) {
      Animator& figure = AddFigure(stage, data, {});
      // A model without this state (a portal cannot walk) stays in Idle.
      Freeze(figure, figure.Controller()->FindState(pose.State) < 0 ? "Idle" : pose.State, pose.Time);
      shelf.Put(figure.GetObject(), 40);
    }
  }
}

void ShowClips(const Mover& mover) {
  constexpr int Moments = 8;
  auto& stage = SceneObject::Make("Stage").Add<UnitStage>();
  // Each unit type named in Movers has to occur in the units config, because the entry found is
  // dereferenced at once.
  const UnitData& data = *std::ranges::find(stage.Types().Data, mover.UnitType, &UnitData::UnitType);
  const std::vector<Piece>& outfit = Outfits[mover.Outfit];

  // This figure serves to read the states of the animator that the outfit leads to, and is hidden
  // before the strips are made.
  Animator& first = AddFigure(stage, data, outfit);
  std::map<std::string, const AnimatorState*> clips;  // several states may share one
  // The first state with a clip wins, so two states that share one clip give a single row. States
  // without a clip are left out.
  for (const AnimatorState& state : first.Controller()->States)
    if (state.Clip) clips.try_emplace(state.Clip->Name, &state);
  first.GetObject().SetActive(false);

  Shelf shelf(static_cast<int>(clips.size()), Moments);
  for (auto& [name, state] : clips) {
    shelf.BeginRow(name);
    for (int moment = 0; moment < Moments; moment++) {
      Animator& figure = AddFigure(stage, data, outfit);
      // The times run from 0 to 0.875 in steps of an eighth. The end is left out, as it would
      // repeat the start of a looping clip.
      Freeze(figure, state->Name, static_cast<float>(moment) / Moments);
      shelf.Put(figure.GetObject(), 40);
    }
  }
}

}  // namespace

void AddUnitSheets() {
  Pictures::Add("Sheets.Units", &ShowUnits);
  // Capturing by reference is fine here because Movers has static storage and outlives the
  // registered function.
  for (const Mover& mover : Movers)
    Pictures::Add(fmt::format("Sheets.Clips.{}", mover.Name), [&mover] { ShowClips(mover); });
}

}  // namespace Features::Units
