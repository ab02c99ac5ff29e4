/*
 * Queues what the sources report for each finger and plays it out one event a frame, so that a
 * press and a release between two frames still show as separate phases. The reporting calls find a
 * finger's track by source and id and add to its queue; Advance moves the front of a queue into
 * the list that Now returns. All of them share one state without a lock, so calls must not overlap
 * across threads.
 */
#include "engine/input/Fingers.h"

namespace Engine {

namespace {

constexpr size_t MostFingers = 10;

/// A finger with its reported events that no frame has applied yet.
struct Track {
  std::pair<Fingers::Source, int64_t> Name;
  int Id;
  std::deque<std::pair<FingerPhase, Vector2>> Coming;
};

struct {
  std::vector<Track> Tracks;
  std::vector<Finger> Now;
  int LastId = 0;
  bool MultiTouch = true;
} state;

// Relies on the order of FingerPhase: Up and Cancelled come after Down and Held.
bool HasEnded(const Track& track) { return !track.Coming.empty() && track.Coming.back().first >= FingerPhase::Up; }

// Skips ended tracks, so a source may reuse its id while the earlier touch is still playing out.
Track* Find(Fingers::Source source, int64_t finger) {
  for (Track& track : state.Tracks)
    if (track.Name == std::pair(source, finger) && !HasEnded(track)) return &track;
  return nullptr;
}

void End(Track& track, FingerPhase phase, std::optional<Vector2> position = {}) {
  if (HasEnded(track)) return;
  auto last = std::ranges::find(state.Now, track.Id, &Finger::Id);
  Vector2 lastPosition = !track.Coming.empty()     ? track.Coming.back().second
                         : last != state.Now.end() ? last->Position
                                                   : Vector2(0);
  track.Coming.emplace_back(phase, position.value_or(lastPosition));
}

}  // namespace

const std::vector<Finger>& Fingers::Now() { return state.Now; }

bool Fingers::MultiTouch() { return state.MultiTouch; }

void Fingers::SetMultiTouch(bool isOn) {
  state.MultiTouch = isOn;
  if (!isOn) CancelAll();
}

void Fingers::Down(Source source, int64_t finger, Vector2 position) {
  // A finger that comes down twice without an end has its first touch cancelled, so there are
  // never two live tracks of one name.
  if (Track* forgotten = Find(source, finger)) End(*forgotten, FingerPhase::Cancelled);
  auto count = static_cast<size_t>(std::ranges::count_if(state.Tracks, std::not_fn(HasEnded)));
  if (count >= (state.MultiTouch ? MostFingers : 1)) return;
  state.Tracks.push_back({{source, finger}, ++state.LastId, {{FingerPhase::Down, position}}});
}

void Fingers::Move(Source source, int64_t finger, Vector2 position) {
  Track* track = Find(source, finger);
  if (!track) return;
  // Down keeps its own entry so that its frame shows where the press began; later moves overwrite
  // one Held entry, so a queue holds three events at most.
  if (track->Coming.empty() || track->Coming.back().first == FingerPhase::Down)
    track->Coming.emplace_back(FingerPhase::Held, position);
  else
    track->Coming.back().second = position;
}

void Fingers::Up(Source source, int64_t finger, Vector2 position) {
  if (Track* track = Find(source, finger)) End(*track, FingerPhase::Up, position);
}

void Fingers::Cancel(Source source, int64_t finger) {
  if (Track* track = Find(source, finger)) End(*track, FingerPhase::Cancelled);
}

void Fingers::CancelAll() {
  for (Track& track : state.Tracks) End(track, FingerPhase::Cancelled);
}

void Fingers::Advance() {
  std::erase_if(state.Now, [](const Finger& finger) { return finger.Phase >= FingerPhase::Up; });
  for (Track& track : state.Tracks) {
    auto finger = std::ranges::find(state.Now, track.Id, &Finger::Id);
    if (finger == state.Now.end()) {
      if (!state.MultiTouch && !state.Now.empty()) continue;  // waits until the previous finger is gone
      finger = state.Now.insert(finger, Finger{track.Id, {}, {}, track.Name.first == Source::Keys});
    }
    if (track.Coming.empty()) {
      finger->Phase = FingerPhase::Held;
      continue;
    }
    std::tie(finger->Phase, finger->Position) = track.Coming.front();
    track.Coming.pop_front();
  }
  // The track goes as soon as its end is shown, while the finger stays in Now until the next
  // Advance. A track still waiting to appear is kept.
  std::erase_if(state.Tracks, [](const Track& track) {
    auto finger = std::ranges::find(state.Now, track.Id, &Finger::Id);
    return finger != state.Now.end() && finger->Phase >= FingerPhase::Up;
  });
}

}  // namespace Engine
