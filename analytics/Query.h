#pragma once
#include "engine/base/EnumNames.h"

namespace Features::Analytics {

/// What the id of a design event begins with.
enum class Root {
  FirstChapter,
  FPSAvg,
  SceneLoadDuration,
  GameLeave,
  DailyQuestCancel,
  TownPortalUse,
  DungeonIncome,
  DungeonComplete,
  DungeonStart,
  DungeonDeath,
};

/// The funnel of a new player, in the expected order.
enum class FunnelEvent { Login, DungeonStarted, DungeonComplete, FirstUnitKill, CharacterLevelUp };

/// The id of a design event: a root and its parts, such as "DungeonStart:12:FreeStatPoints". Enums are written by name;
/// a none part is left empty.
class Query {
public:
  template <class... TParts>
  explicit Query(Root root, const TParts&... parts) : _text(EnumName(root)) {
    (Append(parts), ...);
  }

  const std::string& ToString() const { return _text; }

private:
  template <class T>
  void Append(const T& part) {
    _text += ':';
    if constexpr (std::is_enum_v<T>)
      _text += EnumName(part);
    else
      fmt::format_to(std::back_inserter(_text), "{}", part);
  }

  std::string _text;
};

}  // namespace Features::Analytics
