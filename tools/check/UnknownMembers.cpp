/*
 * Compares a JSON tree with the type description that it should fit, and reports surplus and
 * repeated members by their path. FindUnknownMembers picks the step for a value's form, and
 * FindInRecord calls it again for each known member, so the two recurse together down the tree.
 */
#include "UnknownMembers.h"

namespace ContentCheck {

namespace {

// The "$type" member names the concrete kind; without it the base kind applies.
const RecordType& FindKind(const PolymorphicType& type, Json json) {
  std::optional<Json> name = json.Find("$type");
  return (name ? type.AllKinds().FindName(name->AsText()) : type.AllKinds().FindBase())->Describe();
}

// Each occurrence after the first is reported, so a name that stands there three times gives two
// messages.
void FindRepeated(Json json, const std::string& place, Problems& problems) {
  std::set<std::string, std::less<>> seen;
  for (Json member : json)
    if (!seen.emplace(member.Name()).second)
      problems.push_back(fmt::format("{}.{}: stands there twice", place, member.Name()));
}

void FindInRecord(const RecordType& record, Json json, const std::string& place, Problems& problems) {
  FindRepeated(json, place, problems);
  for (Json member : json) {
    // This member selects the kind and is not a field of the record.
    if (member.Name() == "$type") continue;
    std::string memberPlace = fmt::format("{}.{}", place, member.Name());
    auto field = std::ranges::find(record.Fields, member.Name(), &Field::Name);
    if (field == record.Fields.end())
      problems.push_back(fmt::format("{}: there is no such member", memberPlace));
    else
      FindUnknownMembers(*field->Type, member, memberPlace, problems);
  }
}

}  // namespace

void FindUnknownMembers(const ValueType& type, Json json, const std::string& place, Problems& problems) {
  if (json.IsNull()) return;
  switch (type.Form) {
    case ValueForm::Record:
      return FindInRecord(static_cast<const NestedType&>(type).Describe(), json, place, problems);
    case ValueForm::Polymorphic:
      return FindInRecord(FindKind(static_cast<const PolymorphicType&>(type), json), json, place, problems);
    // An optional value has no JSON level of its own, so the path stays the same.
    case ValueForm::Maybe:
      return FindUnknownMembers(*static_cast<const MaybeType&>(type).Value, json, place, problems);
    case ValueForm::List:
      for (int index = 0; Json element : json)
        FindUnknownMembers(*static_cast<const ListType&>(type).Element, element, fmt::format("{}[{}]", place, index++),
                           problems);
      return;
    // The keys of a map are data, so they can only be repeated, not unknown.
    case ValueForm::Map:
      FindRepeated(json, place, problems);
      for (Json entry : json)
        FindUnknownMembers(*static_cast<const MapType&>(type).Value, entry, fmt::format("{}.{}", place, entry.Name()),
                           problems);
      return;
    default:
      return;
  }
}

}  // namespace ContentCheck
