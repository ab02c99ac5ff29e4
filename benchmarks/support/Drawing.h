#pragma once
#include <benchmark/benchmark.h>

#include "engine/render/Graphics.h"

namespace Engine {

/// Measures a frame of the open scene including the read-back of its pixels, and counts its draw calls and triangles.
inline void MeasureDrawing(benchmark::State& state) {
  auto draw = [] {
    Graphics::DrawFrame();
    benchmark::DoNotOptimize(Graphics::Read());
  };
  draw();  // the first frame compiles shaders and uploads meshes
  for (auto _ : state) draw();
  state.counters["draws"] = Graphics::LastFrame().Draws;
  state.counters["triangles"] = Graphics::LastFrame().Triangles;
}

}  // namespace Engine
