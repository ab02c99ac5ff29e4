/*
 * Walks a configuration document by its type descriptions and hands the non-empty texts it meets
 * to a callback. VisitTexts resolves the document's concrete record, and Walk then recurses
 * through nested records, optional values, polymorphic values and lists, extending the path as it
 * goes.
 */
#include "Texts.h"

#include "engine/base/Describe.h"

namespace ContentCheck {

namespace {

/// Traverses a document's values and tracks the path to each.
class Walk {
public:
  // Only a reference to the callback is kept, so it must outlive the walk.
  explicit Walk(const std::function<void(const FoundText&)>& visit) : _visit(visit) {}

  void Enter(const RecordType& record, const void* value, const std::string& place) {
    for (const Field& field : record.Fields)
      Enter(*field.Type, field.Of(value), place + "." + field.Name, ShortName(record.Name), field.Name);
  }

private:
  // Record and field name the nearest enclosing record member. Optional values and lists pass them
  // on unchanged, so a text inside a list is reported under the field that holds the list.
  void Enter(const ValueType& type, const void* value, const std::string& place, std::string_view record,
             std::string_view field) {
    switch (type.Form) {
      case ValueForm::Text: {
        auto text = static_cast<const TextType&>(type).Get(value);
        if (text && !text->empty()) _visit({place, record, field, *text});
        return;
      }
      case ValueForm::Record:
        return Enter(static_cast<const NestedType&>(type).Describe(), value, place);
      case ValueForm::Maybe:
        if (auto& maybe = static_cast<const MaybeType&>(type); const void* held = maybe.Get(value))
          Enter(*maybe.Value, held, place, record, field);
        return;
      case ValueForm::Polymorphic: {
        auto& polymorphic = static_cast<const PolymorphicType&>(type);
        const std::type_info* kind = nullptr;
        // Get also sets kind to the type of the held object, which selects the description to
        // walk. An empty value is skipped before kind is read.
        if (const void* held = polymorphic.Get(value, kind))
          Enter(polymorphic.AllKinds().Find(*kind)->Describe(), held, place);
        return;
      }
      case ValueForm::List: {
        auto& list = static_cast<const ListType&>(type);
        for (size_t i = 0; i < list.Count(value); i++) {
          const void* element = list.At(value, i);
          Enter(*list.Element, element, fmt::format("{}[{}]", place, NameOf(*list.Element, element, i)), record, field);
        }
        return;
      }
      default:
        return;
    }
  }

  /// An element is named by its first field when that is a text, otherwise by its index.
  static std::string NameOf(const ValueType& type, const void* element, size_t index) {
    // With a first field of "Imp" the path reads Data[Imp]; if that text is null or empty, the
    // first element reads Data[0].
    if (type.Form == ValueForm::Record) {
      const Field& first = static_cast<const NestedType&>(type).Describe().Fields.front();
      if (first.Type->Form == ValueForm::Text)
        if (auto name = static_cast<const TextType&>(*first.Type).Get(first.Of(element)); name && !name->empty())
          return std::string(*name);
    }
    return std::to_string(index);
  }

  const std::function<void(const FoundText&)>& _visit;
};

}  // namespace

void VisitTexts(const Network::Shared::Configs::Configuration& document,
                const std::function<void(const FoundText&)>& visit) {
  const std::type_info* kind = nullptr;
  const void* value = document.Get(kind);
  const RecordType& record = document.AllKinds().Find(*kind)->Describe();
  Walk(visit).Enter(record, value, std::string(ShortName(record.Name)));
}

}  // namespace ContentCheck
