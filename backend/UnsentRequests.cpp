#include "backend/UnsentRequests.h"

#include <fstream>

#include "engine/base/Log.h"
#include "shared/data/Base64.h"
#include "shared/data/ProfileExtensions.h"

namespace Network {

using Backend::Shared::Data::UserProfile::ProfileExtensions;

namespace {
constexpr std::string_view Confirmed = "confirmed";  // marks a line that confirms its request and all earlier ones
}

UnsentRequests::UnsentRequests(std::filesystem::path file) : _file(std::move(file)) { Read(); }

void UnsentRequests::Read() {
  std::ifstream in(_file);
  std::string line;
  while (std::getline(in, line)) try {
      std::istringstream words(line);
      int64_t number = 0;
      std::string hash, text;
      if (!(words >> number)) continue;
      _last = std::max(_last, number);
      words >> hash >> text;
      if (hash == Confirmed) {
        std::erase_if(_left, [&](const Request& request) { return request.Number <= number; });
        continue;
      }
      std::vector<uint8_t> bytes = Shared::FromBase64(text);
      if (std::to_string(ProfileExtensions::GetSerializedProfileHash(bytes)) != hash)
        throw std::runtime_error("it is damaged");
      _left.push_back({number, Bytes(bytes.begin(), bytes.end())});
    } catch (const std::exception& failure) {
      Log::Error("A request of the last time is lost: {}", failure.what());
    }
}

int64_t UnsentRequests::Add(const Bytes& envelope) {
  _last++;
  // The leading line break terminates a line that a crash may have cut off.
  Write(fmt::format("\n{} {} {}\n", _last, ProfileExtensions::GetSerializedProfileHash(envelope),
                    Shared::ToBase64(envelope)),
        std::ios::app);
  return _last;
}

void UnsentRequests::Confirm(int64_t number) {
  if (number == _last)
    Write("", std::ios::trunc);
  else
    Write(fmt::format("\n{} {}\n", number, Confirmed), std::ios::app);
}

void UnsentRequests::Write(const std::string& line, std::ios::openmode mode) {
  std::ofstream out(_file, mode);
  out << line << std::flush;
  if (!out) Log::WarnOnce("unsent requests", "{} can't be written", _file.string());
}

}  // namespace Network
