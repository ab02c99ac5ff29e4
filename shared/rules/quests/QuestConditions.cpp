/*
 * Decides whether an event satisfies a tree of conditions. Holds picks the handler by the
 * condition's dynamic type: GroupHolds calls Holds again for the children, and ValueHolds looks a
 * name up in the event's parameters and reads the configured text as the type found there. A null
 * child, an unknown kind or an unreadable value throws when it is reached, while an event that
 * lacks the parameter just fails the condition.
 */
#include "shared/rules/quests/QuestConditions.h"

#include "engine/base/ReadNumber.h"

namespace Backend::Shared::Services::Quests {

namespace {

// Ignores the case of ASCII letters but trims nothing: "True" is accepted, " true" throws.
bool ParseFlag(const Text& text) {
  std::string lower = text.Value();
  std::ranges::transform(lower, lower.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; });
  if (lower != "true" && lower != "false") throw std::invalid_argument(fmt::format("\"{}\" is no flag", text));
  return lower == "true";
}

int64_t ParseNumber(const Text& text) {
  if (auto number = Engine::ReadNumber<int64_t>(text.Value())) return *number;
  throw std::invalid_argument(fmt::format("\"{}\" is no number", text));
}

// Flags and texts have no order here, so a comparison such as More holds whatever the values.
template <class T>
bool CompareEqual(const T& parameter, const T& value, ComparisonType comparison) {
  if (comparison == ComparisonType::Equals) return parameter == value;
  return comparison != ComparisonType::NotEquals || parameter != value;
}

// The event's number stands on the left: with More, an event's 7 against a configured 5 holds.
bool CompareNumbers(int64_t parameter, int64_t value, ComparisonType comparison) {
  switch (comparison) {
    case ComparisonType::Equals:
      return parameter == value;
    case ComparisonType::NotEquals:
      return parameter != value;
    case ComparisonType::More:
      return parameter > value;
    case ComparisonType::Less:
      return parameter < value;
    case ComparisonType::MoreOrEquals:
      return parameter >= value;
    case ComparisonType::LessOrEquals:
      return parameter <= value;
  }
  return true;
}

// The name is sought among flags, then texts, then numbers, and the first match decides how the
// configured value is read.
bool ValueHolds(const QuestValueCondition& condition, const ProcessQuestObjectiveProgressOperation& event) {
  const Text& name = condition.ConditionType;
  if (auto flag = event.LogicParameters.find(name); flag != event.LogicParameters.end())
    return CompareEqual(flag->second, ParseFlag(condition.ConditionValue), condition.ComparisonType);
  if (auto text = event.TextParameters.find(name); text != event.TextParameters.end())
    return CompareEqual(text->second, condition.ConditionValue, condition.ComparisonType);
  if (auto number = event.NumberParameters.find(name); number != event.NumberParameters.end())
    return CompareNumbers(number->second, ParseNumber(condition.ConditionValue), condition.ComparisonType);
  return false;
}

bool GroupHolds(const QuestConditionGroup& group, const ProcessQuestObjectiveProgressOperation& event) {
  auto holds = [&](const std::shared_ptr<QuestCondition>& condition) {
    if (!condition) throw std::invalid_argument("a quest's condition is missing");
    return Holds(*condition, event);
  };
  // An empty And group holds and an empty Or group does not. Evaluation stops at the first child
  // that settles the result, so a null child after it goes unnoticed.
  switch (group.Operator) {
    case GroupOperator::And:
      return std::ranges::all_of(group.Conditions, holds);
    case GroupOperator::Or:
      return std::ranges::any_of(group.Conditions, holds);
  }
  throw std::invalid_argument("quest conditions are joined by an unknown operator");
}

}  // namespace

bool Holds(const QuestCondition& condition, const ProcessQuestObjectiveProgressOperation& event) {
  if (auto* group = dynamic_cast<const QuestConditionGroup*>(&condition)) return GroupHolds(*group, event);
  if (auto* value = dynamic_cast<const QuestValueCondition*>(&condition)) return ValueHolds(*value, event);
  throw std::invalid_argument("an unknown kind of quest condition");
}

}  // namespace Backend::Shared::Services::Quests
