/*
 * Describes Color as a written text and holds two helpers of MakeRecordType: one splits the field
 * names, the other looks for fields left out.
 */
#include "engine/base/Describe.h"

namespace Engine {

const ValueType& OwnValueType<Color>::Get() {
  static constexpr WrittenType type{
      {ValueForm::Written, sizeof(Color)},
      [](const void* value) { return static_cast<const Color*>(value)->ToString(); },
      [](void* value, std::string_view text) { *static_cast<Color*>(value) = Color::Parse(text); },
      false};
  return type;
}

}  // namespace Engine

namespace Engine::Detail {

std::vector<std::string> SplitNames(std::string_view fieldNames) {
  std::vector<std::string> names;
  for (size_t begin = 0; begin < fieldNames.size();) {
    size_t end = std::min(fieldNames.find(',', begin), fieldNames.size());
    while (fieldNames[begin] == ' ') begin++;
    names.emplace_back(fieldNames.substr(begin, end - begin));
    begin = end + 1;
  }
  return names;
}

void CheckListing(const RecordType& type, size_t begin, size_t end) {
  // Ordered by offset, because the listing may differ from the layout in memory.
  std::map<size_t, const Field*> fields;
  for (const Field& field : type.Fields) fields[field.Offset] = &field;
  for (const auto& [offset, field] : fields) {
    // Here begin is where the previous field ends. A gap under 8 bytes can be alignment padding
    // and passes: after a field ending at 4, the next may start at 8 but not at 12.
    if (offset >= begin + 8)
      throw std::logic_error(fmt::format("{}: a member before {} is not listed in RECORD", type.Name, field->Name));
    begin = offset + field->Type->Size;
  }
  if (end >= begin + 8) throw std::logic_error(fmt::format("{}: the last member is not listed in RECORD", type.Name));
}

}  // namespace Engine::Detail
