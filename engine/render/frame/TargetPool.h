#pragma once
#include "engine/render/RenderTexture.h"

namespace Engine {

/// Temporary render targets, reused by size and format. A target is free when only the pool references it.
class TargetPool {
public:
  std::shared_ptr<RenderTexture> Take(int width, int height, RenderTexture::Format format, RenderTexture::Depth depth);
  /// Destroys targets that have been unused for a few frames.
  void BeginFrame();

private:
  struct Entry {
    std::shared_ptr<RenderTexture> Target;
    uint64_t LastUse;
  };
  std::vector<Entry> _entries;
  uint64_t _frame = 0;
};

}  // namespace Engine
