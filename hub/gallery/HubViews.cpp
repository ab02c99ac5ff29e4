/*
 * Registers the views of the teacher's windows, then one of its own that shows two badges over
 * bare scene objects.
 */
#include "hub/gallery/HubViews.h"

#include "engine/scene/Scenes.h"
#include "hub/gallery/TeacherViews.h"
#include "hub/MarkerBadgesWidget.h"
#include "ui/gallery/Gallery.h"

namespace Features::Hub {

void AddHubViews() {
  using UIBuilder::Gallery;
  AddTeacherViews();
  Gallery::Add("MarkerBadges", [](Gallery& gallery) {
    // Made by the gallery and not a local, since the widget subscribes to the list and still needs
    // it after this lambda returns.
    auto& badges = gallery.Make<ReactiveList<MarkerBadge>>();
    for (Vector3 place : {Vector3(-2, -2, 8), Vector3(2, -3, 10)}) {
      SceneObject& target = SceneObject::Make("Target");
      target.GetTransform().SetPosition(place);
      badges.Add({target.GetTransform()});
    }
    gallery.Builder().BuildWidget<MarkerBadgesWidget>(
        "MarkerBadges", UIBuilder::WidgetGroup::Markers,
        {.Badges = badges, .Camera = *Scenes::FindFirst<Engine::Camera>()});
  });
}

}  // namespace Features::Hub
