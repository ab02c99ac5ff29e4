/*
 * Hands out render targets, reusing a free one that matches exactly and creating one otherwise.
 * The caller's shared pointer marks a target as taken; dropping it frees the target.
 */
#include "engine/render/frame/TargetPool.h"

namespace Engine {

std::shared_ptr<RenderTexture> TargetPool::Take(int width, int height, RenderTexture::Format format,
                                                RenderTexture::Depth depth) {
  for (Entry& entry : _entries) {
    const RenderTexture& target = *entry.Target;
    if (entry.Target.use_count() > 1 || target.Width() != width || target.Height() != height ||
        target.ColorFormat() != format || target.DepthKind() != depth)
      continue;
    entry.LastUse = _frame;
    return entry.Target;
  }
  _entries.push_back({std::make_shared<RenderTexture>(width, height, format, depth), _frame});
  return _entries.back().Target;
}

void TargetPool::BeginFrame() {
  // Short, because resizing the window requests targets of a new size in every frame.
  constexpr uint64_t framesUntilEviction = 3;
  _frame++;
  // LastUse is the frame of the Take, not of the release. A free target taken in frame 10 survives
  // frame 13 and goes in frame 14.
  std::erase_if(_entries, [&](const Entry& entry) {
    return entry.Target.use_count() == 1 && entry.LastUse + framesUntilEviction < _frame;
  });
}

}  // namespace Engine
