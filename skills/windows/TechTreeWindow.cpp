#include "skills/windows/TechTreeWindow.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Player::Skills::Views {

DESCRIBE(SkillTree)
DESCRIBE(TechTreeWindow)

TechTreeWindow::SetupData::SetupData(const IReadOnlySkillsModel& skills, const IReadOnlyPlayerStatsModel& stats,
                                     const SkillsConfig& config, const LocalizationService& texts)
    : Skills(skills),
      Stats(stats),
      Title(texts.Localize(config.TeacherWindowTitleLocalizationKey)),
      StatPointsTitle(texts.Localize(config.StatPointsLocalizationKey)),
      SkillPointsTitle(texts.Localize(config.SkillPointsLocalizationKey)),
      PassiveSkillsTitle(texts.Localize(config.PassiveSkillsLocalizationKey)),
      ActiveSkillsTitle(texts.Localize(config.ActiveSkillsLocalizationKey)),
      GeneralTipTitle(texts.Localize(config.GeneralTipLocalizationKey)) {
  for (const Text& category : config.CategoryLocalizations) CategoryTitles.push_back(texts.Localize(category));
  for (const auto& group : config.DisplayedStats) {
    std::vector<Units::StatId> shown(group.DependentStats.begin(), group.DependentStats.end());
    shown.push_back(group.StatId);
    StatsGroups.push_back({texts.Localize(group.DescriptionLocalizationKey), std::move(shown), stats});
  }
}

void TechTreeWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _title->Text = setupData.Title;
  _statPointsName->Text = setupData.StatPointsTitle;
  _skillPointsName->Text = setupData.SkillPointsTitle;
  _activeSkillsName->Text = setupData.ActiveSkillsTitle;
  _passiveSkillsName->Text = setupData.PassiveSkillsTitle;
  _generalTip->Text = setupData.GeneralTipTitle;
  for (size_t i = 0; i < _categories.size(); i++) _categories[i]->Text = setupData.CategoryTitles.at(i);

  const IReadOnlySkillsModel& skills = setupData.Skills;
  for (const SkillTree& tree : _skillTrees) Build(tree, skills);
  SetupSlots(_activeSlots, SkillType::Active, skills);
  SetupSlots(_passiveSlots, SkillType::Passive, skills);
  _skillDragNDropWidget->Setup(skills);
  _skillDragNDropWidget->Changed.Subscribe(_subscriptions, this, &TechTreeWindow::ShowWantingSlots);
  _skillDragNDropWidget->OnSkillDrop.Subscribe(
      _subscriptions,
      [this](const Text& skillId, int32_t index, SkillType type) { SlotDrop.Raise(skillId, index, type); });
  _tabGroup->RefreshSelection();

  for (const auto& group : setupData.StatsGroups) {
    auto& widget = Instantiate(*_statsGroupWidgetPrefab, *_statsRoot);
    widget.Setup(group);
    widget.OnUpgrade.Subscribe(_subscriptions, [this](Units::StatId stat) { StatUpgradeClicked.Raise(stat); });
  }
  Follow(skills.SkillPoints(), *_skillPointsValue);
  Follow(setupData.Stats.StatPoints(), *_statPointsValue);
  Core::Follow(setupData.Stats.StatPoints(), _subscriptions, [this](int32_t count) {
    _statPointsValue->GetTransform().Parent()->GetObject().SetActive(count > 0);  // hidden without points to spend
  });
}

void TechTreeWindow::Follow(const IReadOnlyReactiveValue<int32_t>& points, TextLabel& label) {
  Core::Follow(points, _subscriptions, [&label](int32_t count) { label.Text = fmt::format("{}", count); });
}

void TechTreeWindow::Build(const SkillTree& tree, const IReadOnlySkillsModel& skills) {
  SkillDragNDropWidget& drag = *_skillDragNDropWidget;
  for (const auto& skill : skills.Skills()) {
    if (!(skill->Category == tree.Category)) continue;
    auto& widget = Instantiate(*_skillWidgetPrefab, *tree.Root);
    RectTransform::Of(widget.GetObject()).SetAnchoredPosition(skill->Position * _cellSize * Vector2(1, -1));
    widget.GetObject().SetName(skill->Id.Value());
    widget.Setup(*skill);
    widget.DragStart.Subscribe(_subscriptions, [&drag, skill] { drag.StartDrag(*skill); });
    widget.DragEnd.Subscribe(_subscriptions, &drag, &SkillDragNDropWidget::EndDrag);
    widget.Clicked.Subscribe(_subscriptions, [this, skill] { SlotClick.Raise(skill->Id); });
  }
}

void TechTreeWindow::SetupSlots(const Slots& slots, SkillType type, const IReadOnlySkillsModel& skills) {
  SkillDragNDropWidget& drag = *_skillDragNDropWidget;
  for (int32_t index = 0; const auto& slot : slots) {
    slot->Setup(skills, type, index);
    slot->PointerEnter.Subscribe(_subscriptions, [&drag, type, index] { drag.SlotEnter(type, index); });
    slot->PointerExit.Subscribe(_subscriptions, [&drag] { drag.SlotExit(); });
    slot->DragStart.Subscribe(_subscriptions, [&drag, type, index] { drag.StartSlotDrag(type, index); });
    slot->DragEnd.Subscribe(_subscriptions, &drag, &SkillDragNDropWidget::EndDrag);
    index++;
  }
}

void TechTreeWindow::ShowWantingSlots() {
  for (const auto& slot : _activeSlots) slot->SetWanting(_skillDragNDropWidget->FitsInto(SkillType::Active));
  for (const auto& slot : _passiveSlots) slot->SetWanting(_skillDragNDropWidget->FitsInto(SkillType::Passive));
}

}  // namespace Features::Player::Skills::Views
