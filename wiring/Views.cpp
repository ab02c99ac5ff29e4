#include "wiring/Views.h"

#include "core/pictures/Sheets.h"
#include "debug/markup/MarkupViews.h"
#include "hub/HubViews.h"
#include "items/gallery/ItemViews.h"
#include "mail/MailViews.h"
#include "mercenaries/gallery/MercenaryViews.h"
#include "quests/QuestViews.h"
#include "skills/effects/EffectSheets.h"
#include "ui/gallery/Gallery.h"
#include "units/feedback/FeedbackViews.h"
#include "units/looks/UnitSheets.h"
#include "units/looks/UnitViews.h"
#include "world/WorldViews.h"

namespace Wiring {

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
