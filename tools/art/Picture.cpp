/*
 * Holds, blends and saves images, and ray-traces meshes into them. Paint casts a grid of parallel
 * rays per pixel through a RayTree, shades what they hit and averages the samples; an outline is
 * drawn on a second picture beneath the first. Colours stay linear and are not multiplied by alpha
 * until Save encodes them.
 */
#include "Picture.h"

#include "engine/assets/TextureData.h"

#include "RayTree.h"

namespace Art {

void Picture::Draw(const Picture& other, int left, int top) {
  for (int y = 0; y < other._height; y++)
    for (int x = 0; x < other._width; x++) {
      if (x + left < 0 || x + left >= _width || y + top < 0 || y + top >= _height) continue;
      glm::vec4 source = other._pixels[static_cast<size_t>(y) * other._width + x], &target = At(x + left, y + top);
      // Since colours are stored without their alpha, they are weighted by it and divided by the
      // result. Where both pixels are clear there is nothing to divide by, so the target stays.
      float alpha = source.a + target.a * (1 - source.a);
      if (alpha <= 0) continue;
      LinearColor color = (LinearColor(source) * source.a + LinearColor(target) * target.a * (1 - source.a)) / alpha;
      target = glm::vec4(color, alpha);
    }
}

void Picture::Save(const std::string& file) const {
  auto encode = [](float value) { return static_cast<uint8_t>(std::lround(Clamp01(value) * 255)); };
  // Gamma for the colours, while alpha stays linear: 0.5 becomes 186 as a colour. Negative values
  // are cut first, as their power would not be a number.
  auto light = [&](float value) { return encode(std::pow(std::max(value, 0.0f), 1 / 2.2f)); };
  std::vector<Pixel> pixels;
  // Rows are handed over from the bottom up.
  for (int y = _height - 1; y >= 0; y--)
    for (int x = 0; x < _width; x++) {
      const glm::vec4& pixel = _pixels[static_cast<size_t>(y) * _width + x];
      pixels.push_back({light(pixel.r), light(pixel.g), light(pixel.b), encode(pixel.a)});
    }
  WritePng(TextureData(_width, _height, std::move(pixels)), file);
}

// At yaw 0 the camera is turned half round and looks along negative z, towards the front.
Quaternion ViewTurn(const View& view) { return FromEuler({view.Pitch, 180 - view.Yaw, 0}); }

Picture Paint(const Mesh& mesh, const View& view, int width, int height) {
  const int Samples = view.Samples;
  Quaternion turn = ViewTurn(view);
  Vector3 right = turn * Vector3(1, 0, 0), up = turn * Vector3(0, 1, 0), forward = turn * Vector3(0, 0, 1);
  // The sun stays with the viewer, so that every view of a sheet is lit from the upper left.
  Vector3 light = glm::normalize(up * 0.9f - right * 0.55f - forward * 0.75f);
  RayTree tree(mesh);

  Picture picture(width, height);
  // Size of a pixel in the model. The width uses it too, so a wider picture shows more at the same
  // scale.
  float unit = view.Height / static_cast<float>(height);
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      glm::vec4 sum(0);
      for (int sample = 0; sample < Samples * Samples; sample++) {
        // Samples sit in the middle of their cells: two per side lie at 0.25 and 0.75 of the
        // pixel.
        float u = static_cast<float>(x) + (static_cast<float>(sample % Samples) + 0.5f) / Samples -
                  static_cast<float>(width) / 2;
        float v = static_cast<float>(y) + (static_cast<float>(sample / Samples) + 0.5f) / Samples -
                  static_cast<float>(height) / 2;
        // Rays are parallel and start 50 before the plane through the centre; the cast of 100
        // reaches as far behind it.
        Vector3 origin = view.Centre + right * (u * unit) - up * (v * unit) - forward * 50.0f;
        auto hit = tree.Cast(origin, forward, 100);
        if (!hit || !hit->Front) {
          if (!view.Ground || forward.y >= 0) continue;
          // Follows the ray to height 0: from height 10 with a slope of -0.5, that is 20 further
          // on. If something blocks the sun there, the sample is a half-clear black. Back faces
          // count as clear and show no shadow.
          Vector3 point = origin - forward * (origin.y / forward.y);
          if (!hit && tree.Cast(point, light, 20)) sum += glm::vec4(0, 0, 0, 0.45f);
          continue;
        }
        Vertex surface = tree.Surface(*hit);
        float facing = glm::dot(surface.Normal, light);
        // Starts a little above the surface, or it would shadow itself.
        if (facing > 0 && tree.Cast(surface.Position + surface.Normal * 0.01f, light, 20)) facing = 0;
        LinearColor sky =
            glm::mix(LinearColor(0.3f, 0.27f, 0.3f), LinearColor(0.5f, 0.55f, 0.65f), surface.Normal.y * 0.5f + 0.5f);
        LinearColor shine = sky + LinearColor(1.05f, 0.95f, 0.8f) * std::max(facing, 0.0f);
        // The fourth power keeps the rim to surfaces seen nearly edge-on: at a cosine of 0.5 just
        // 0.06 is left.
        float rim = std::pow(1 - std::max(-glm::dot(surface.Normal, forward), 0.0f), 4.0f);
        LinearColor color = surface.Tint * glm::mix(shine, LinearColor(1.3f), surface.Glow) + rim * 0.08f;
        sum += glm::vec4(color, 1);
      }
      float alpha = sum.a;
      // Colour is averaged over what was hit, alpha over all samples. If two of four rays hit, the
      // colour is their mean and alpha is 0.5, so edges do not darken.
      picture.At(x, y) = alpha > 0 ? glm::vec4(LinearColor(sum) / alpha, alpha / (Samples * Samples)) : glm::vec4(0);
    }
  if (view.Outline.x >= 0) {
    Picture outlined(width, height);
    // The line grows with the picture: 2 pixels at a shorter side of 96.
    int reach = std::max(1, std::min(width, height) / 48);
    for (int y = 0; y < height; y++)
      for (int x = 0; x < width; x++) {
        // The strongest alpha within a disc widens the silhouette. It needs a second picture,
        // because neighbours must still be read unchanged.
        float cover = 0;
        for (int dy = -reach; dy <= reach; dy++)
          for (int dx = -reach; dx <= reach; dx++) {
            if (dx * dx + dy * dy > reach * reach || x + dx < 0 || x + dx >= width || y + dy < 0 || y + dy >= height)
              continue;
            cover = std::max(cover, picture.At(x + dx, y + dy).a);
          }
        outlined.At(x, y) = glm::vec4(view.Outline, cover);
      }
    outlined.Draw(picture, 0, 0);
    return outlined;
  }
  return picture;
}

}  // namespace Art
