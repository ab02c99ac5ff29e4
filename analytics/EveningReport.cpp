/*
 * Formats each analytics call as text and passes it to Tell, which puts the local date and time in
 * front and adds the line to the file. Initialize must come first, because Tell dereferences _file
 * without checking it.
 */
#include "analytics/EveningReport.h"

#include <fmt/chrono.h>

#include "core/container/Service.h"
#include "engine/base/EnumNames.h"
#include "engine/platform/Application.h"

namespace Features::Analytics {

void EveningReport::Initialize() { _file.emplace(Application::About().UserFolder / FileName); }

void EveningReport::Tell(std::string_view event) {
  // %F %T prints the time as in 2024-05-01 21:30:00.
  _file->Add(fmt::format("{:%F %T} {}", fmt::localtime(std::time(nullptr)), event));
}

void EveningReport::SetExternalUserId(std::string_view userId) { Tell(fmt::format("user {}", userId)); }

void EveningReport::NewDesignEvent(std::string_view id, float value) { Tell(fmt::format("{} {}", id, value)); }

void EveningReport::NewResourceEvent(ResourceFlow flow, std::string_view currency, float amount,
                                     std::string_view itemType, std::string_view itemId) {
  Tell(fmt::format("{} {} {} {} {}", EnumName(flow), currency, amount, itemType, itemId));
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::EveningReport>;
