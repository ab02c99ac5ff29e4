/*
 * Fills the gallery by calling the registration functions of the feature folders one after
 * another.
 */
#include "wiring/Views.h"

#include "core/pictures/Sheets.h"
#include "debug/gallery/MarkupViews.h"
#include "hub/gallery/HubViews.h"
#include "items/gallery/ItemViews.h"
#include "mail/gallery/MailViews.h"
#include "mercenaries/gallery/MercenaryViews.h"
#include "quests/gallery/QuestViews.h"
#include "skills/gallery/EffectSheets.h"
#include "ui/gallery/Gallery.h"
#include "units/gallery/FeedbackViews.h"
#include "units/gallery/UnitSheets.h"
#include "units/gallery/UnitViews.h"
#include "world/gallery/WorldViews.h"

namespace Wiring {

// Nothing is found by itself: a new group of views needs its header above and its call here, or it
// stays out of the gallery. A second call would run all registrations again.
void AddViews() {
  Core::AddSheets();
  Features::UIBuilder::AddInterfaceViews();
  Features::UIBuilder::AddPartViews();
  Features::Units::AddUnitViews();
  Features::Units::AddUnitSheets();
  Features::Player::AddFeedbackViews();
  Features::World::AddWorldViews();
  Features::Quests::AddQuestViews();
  Features::Hub::AddHubViews();
  Features::Player::Skills::Views::AddEffectSheets();
  Features::Items::AddItemViews();
  Features::Mail::AddMailViews();
  Features::Mercenaries::AddMercenaryViews();
  Features::Configuration::AddMarkupViews();
}

}  // namespace Wiring
