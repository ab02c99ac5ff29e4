/*
 * Sets up real drawing for a test and takes it down again. A test places quads with Put, calls
 * Draw to get one finished frame as pixels, and compares single pixels with Is. The constructor
 * and the destructor rely on their order: content and a graphics context come before Graphics, and
 * the scene goes before Graphics stops.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/Scenes.h"

namespace Engine {

/// A small screen without a window, and a camera that looks at the origin from two metres in front of it.
class Stage : public testing::Test {
protected:
  static constexpr int Size = 64;

  Stage() {
    Assets::Open({"tests/content", "assets"});
    _context.emplace();
    Graphics::Start({Size, Size}, false);
    Eye = &SceneObject::Make("Eye").Add<Camera>();
    Eye->GetTransform().SetPosition({0, 0, -2});
    // On the square screen, 90 degrees from two metres away show 4 by 4 metres at the origin. That
    // is 64 / 4 = 16 pixels a metre, so Quad(1) at the origin covers 16 by 16 pixels.
    Eye->FieldOfView = 90;
  }
  // Scene objects go while Graphics still runs. The context is a member, so it is destroyed only
  // after this body, when Graphics has stopped.
  ~Stage() override {
    Scenes::Clear();
    Graphics::Stop();
    Assets::Close();
  }

  /// A quad of this size that faces the camera.
  static Mesh Quad(float size) {
    MeshData data;
    for (Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(-1, 1), Vector2(1, 1)})
      data.Positions.emplace_back(corner * size * 0.5f, 0);
    data.Normals.assign(4, {0, 0, -1});
    data.Uvs = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
    // Both triangles run clockwise as the camera sees them, with x to the right and y up: lower
    // left, upper left, lower right, then upper left, upper right, lower right.
    data.Indices = {0, 2, 1, 2, 3, 1};
    return Mesh(std::move(data));
  }

  MeshRenderer& Put(const Mesh& mesh, Vector3 position, const std::string& shader, const Color& color) {
    SceneObject& object = SceneObject::Make("Thing");
    object.GetTransform().SetPosition(position);
    object.Add<MeshFilter>().SetMesh(&mesh);
    MeshRenderer& renderer = object.Add<MeshRenderer>();
    // Each call makes its own material, so the colour of one thing does not change another.
    auto material = std::make_shared<Material>(shader);
    material->SetColor(PropertyId("_Color"), color);
    renderer.SetMaterial(material);
    return renderer;
  }

  static TextureData Draw() {
    Graphics::DrawFrame();
    return Graphics::Read();
  }

  /// Whether a pixel has a colour, within a tolerance for rounding.
  static testing::AssertionResult Is(Pixel pixel, Pixel wanted) {
    // A difference of 3 still passes: 252 counts as 255, 251 does not. Alpha is not compared.
    auto far = [](int a, int b) { return std::abs(a - b) > 3; };
    if (!far(pixel.R, wanted.R) && !far(pixel.G, wanted.G) && !far(pixel.B, wanted.B))
      return testing::AssertionSuccess();
    return testing::AssertionFailure() << fmt::format("({}, {}, {}) in place of ({}, {}, {})", pixel.R, pixel.G,
                                                      pixel.B, wanted.R, wanted.G, wanted.B);
  }

  static constexpr Pixel Black{0, 0, 0, 255}, Red{255, 0, 0, 255}, Green{0, 255, 0, 255}, Blue{0, 0, 255, 255};

  Camera* Eye = nullptr;

private:
  std::optional<GraphicsContext> _context;
};

}  // namespace Engine
