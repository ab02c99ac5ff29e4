/*
 * Loads the JSON documents of a folder into typed configurations and then compares them with the
 * list of known kinds. Failures are collected as problems, so one bad document does not stop the
 * others from being read.
 */
#include "Content.h"

#include "engine/base/JsonRecords.h"
#include "engine/base/TypeName.h"
#include "UnknownMembers.h"

namespace ContentCheck {

using Network::Shared::Configs::Configuration;

namespace {

/// Kinds of documents that nothing in the game reads.
constexpr std::string_view Unused[] = {"StarterPacksConfig"};

}  // namespace

// Without a dot, rfind gives npos, and adding one wraps to 0, so the whole name is returned.
std::string_view ShortName(std::string_view fullName) { return fullName.substr(fullName.rfind('.') + 1); }

Content::Content(const std::filesystem::path& folder, Problems& problems) {
  AssetFiles files({folder});
  for (const AssetFile* file : files.List("", {".json"})) Read(*file, problems);
  ReportMissing(problems);
}

void Content::Read(const AssetFile& file, Problems& problems) {
  std::string name = file.Name();
  try {
    std::string text = file.Read();
    Configuration document = Configuration::Read(text);
    // A document under the wrong name is reported but still kept, so the later checks can use it.
    if (std::string kind(ShortName(FullName(document.Type()))); kind != name)
      problems.push_back(fmt::format("{}: holds a {}", name, kind));
    FindUnknownMembers(ValueTypeOf<Configuration>(), JsonDocument(text).Root(), name, problems);
    _documents.push_back(std::move(document));
  } catch (const std::exception& failure) {
    problems.push_back(fmt::format("{}: {}", name, failure.what()));
  }
}

void Content::ReportMissing(Problems& problems) const {
  for (const Kind& kind : Configuration::AllKinds().All()) {
    // A document that failed to load is not counted, so its kind is reported as missing too.
    // Unused kinds may be absent, but duplicates of them are still a problem.
    auto count = std::ranges::count(_documents, std::type_index(*kind.Type), &Configuration::Type);
    std::string_view name = ShortName(kind.Describe().Name);
    if (count > 1) problems.push_back(fmt::format("{}: there are {} of them", name, count));
    if (count == 0 && std::ranges::find(Unused, name) == std::end(Unused))
      problems.push_back(fmt::format("{}: missing", name));
  }
}

}  // namespace ContentCheck
