#include "Lives.h"

#include <signal.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>

#include <atomic>
#include <chrono>
#include <random>
#include <thread>

#include "engine/assets/StoredSettings.h"
#include "engine/tasks/Frame.h"
#include "shared/data/Base64.h"

namespace Journey {

namespace {

using Seconds = std::chrono::duration<double>;

double Now() { return Seconds(std::chrono::steady_clock::now().time_since_epoch()).count(); }
size_t Hash(const std::string& profileText) { return std::hash<std::string>()(profileText); }

}  // namespace

struct Lives::Memory {
  struct Moment {
    size_t Profile;
    double Since;
  };
  std::array<Moment, 1024> Latest;
  std::atomic<size_t> Count;       // of all moments; the older ones are overwritten
  std::atomic<bool> MayBeChanged;  // the disk may already have a profile that isn't noted yet
  double Died;
  int Poorer;
  double Lost;  // seconds, the most of all lives

  Moment& At(size_t number) { return Latest[number % Latest.size()]; }
  void Note(size_t profile) {
    if (Count == 0 || At(Count - 1).Profile != profile) {
      At(Count) = {profile, Now()};
      Count++;
    }
  }
};

Lives::Lives(const std::filesystem::path& folder, uint64_t seed)
    : _folder(folder),
      _seed(seed),
      _memory(*static_cast<Memory*>(
          mmap(nullptr, sizeof(Memory), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0))) {}

Lives::~Lives() { munmap(&_memory, sizeof(Memory)); }

bool Lives::Live(int count) {
  std::mt19937_64 random(_seed);
  std::exponential_distribution<double> length(1 / 3.0);  // seconds
  for (int life = 1; life <= count; life++) {
    pid_t process = fork();
    if (process == 0) {
      prctl(PR_SET_PDEATHSIG, SIGKILL);  // dies with its parent process
      _exit(Play(life) == Player::Outcome::Stuck ? 1 : 0);
    }
    std::this_thread::sleep_for(Seconds(length(random)));
    _memory.Died = Now();
    kill(process, SIGKILL);
    int end = 0;
    waitpid(process, &end, 0);
    if (WIFSIGNALED(end) && WTERMSIG(end) == SIGKILL) continue;
    if (!WIFEXITED(end) || WEXITSTATUS(end) != 0) {
      fmt::print("life {}: he died by himself, {}\n", life, end);
      _memory.Poorer++;
    }
  }
  fmt::print("{} lives, {} of them poorer, by {:.0f} ms at most\n", count, _memory.Poorer, _memory.Lost * 1000);
  return _memory.Poorer == 0;
}

void Lives::Remember(int life) {
  constexpr double LongestFrame = 0.033;
  StoredSettings::Open(_folder / "user");
  size_t profile = Hash(StoredSettings::GetText("Profile")), count = _memory.Count;
  if (count == 0) return;
  size_t oldest = count - std::min(count, _memory.Latest.size()), known = count;
  while (known > oldest && _memory.At(known - 1).Profile != profile) known--;
  double lost = 0;
  if (known == oldest)
    lost = _memory.MayBeChanged && !StoredSettings::GetText("Profile").empty() ? 0 : INFINITY;
  else if (known < count)
    lost = _memory.Died - _memory.At(known).Since;
  _memory.Lost = std::max(_memory.Lost, lost);
  _memory.Count = 0;  // so that a loss is counted only once
  _memory.Note(profile);
  if (lost <= LongestFrame) return;
  _memory.Poorer++;
  fmt::print("life {}: {:.0f} ms are lost\n", life, lost * 1000);
  std::fflush(stdout);
}

Player::Outcome Lives::Play(int life) {
  Remember(life);
  _memory.MayBeChanged = true;
  bool isOpen = false;
  FrameStep before(Phase::SceneChange, "before the profile is stored", [&] { _memory.MayBeChanged = true; });
  UnseenGame game({.User = _folder / "user", .Pictures = {}, .Seed = _seed + uint64_t(life)});
  FrameStep after(Phase::SceneChange, "after it", [&] {
    isOpen = isOpen || game.IsOpen();
    if (isOpen) _memory.Note(Hash(Network::Shared::ToBase64(game.LiveProfile())));
    _memory.MayBeChanged = !isOpen;
  });
  Diary diary(_folder / "diary.md");
  constexpr float Forever = 1e6;
  return Player(game, diary).Play(Forever);
}

}  // namespace Journey
