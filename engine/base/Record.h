#pragma once

namespace Engine {
class RecordType;
template <class TBase>
class KindsOf;  // the kinds that a base of records comes in, see Describe.h
}  // namespace Engine

/// Makes a struct a record: lists its fields once, in order, inherited ones first. From this one list come the
/// JSON form, the binary form, equality and the fields that an object template can set.
///
///   struct SkillState {
///     Text SkillId;
///     int32_t Level = 0;
///     RECORD(SkillId, Level)
///   };
///
/// The record's .cpp holds DESCRIBE(SkillState), see Describe.h.
#define RECORD(...)                                          \
  static const ::Engine::RecordType& Describe();             \
  static constexpr const char* FieldNames = "" #__VA_ARGS__; \
  template <class TVisitor>                                  \
  void VisitFields(TVisitor&& visit) {                       \
    visit(__VA_ARGS__);                                      \
  }
