/*
 * Fuzzes the document formats: the first input byte chooses a type, and the remaining bytes are
 * read as a document of that type. What can be read is written, read and written again, and a
 * difference between the two writings aborts the run.
 */
#include "shared/data/Documents.h"

#include "shared/data/MessageMapper.h"

using namespace Network::Shared;

namespace {

template <class T>
void ReadAndWrite(std::span<const uint8_t> document) {
  try {
    // Whatever deserializes must survive a round trip unchanged.
    Engine::Bytes written = Serialize(Deserialize<T>(document));
    // Compares the second writing with the first and not with the input, since different bytes may
    // stand for the same value.
    if (Serialize(Deserialize<T>(written)) != written) std::abort();
  } catch (const SerializationError&) {
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  // The choice of type takes one byte; an input of exactly one byte goes on with an empty
  // document.
  if (size == 0) return 0;
  std::span document(data + 1, size - 1);
  switch (data[0]) {
    case 0xff:
      ReadAndWrite<Backend::Shared::Data::UserProfile::SharedProfile>(document);
      break;
    case 0xfe:
      ReadAndWrite<Backend::Shared::Response::GetMailResponse>(document);
      break;
    case 0xfd:
      ReadAndWrite<Backend::Shared::Response::ResponseContainer>(document);
      break;
    default:
      try {
        // VisitType turns the byte into a type and calls the lambda with it. A byte that it
        // answers with std::out_of_range is passed over.
        Backend::Shared::OperationMapper::VisitType(data[0], [&]<class T>() { ReadAndWrite<T>(document); });
      } catch (const std::out_of_range&) {
      }
  }
  return 0;
}
