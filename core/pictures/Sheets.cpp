/*
 * Registers views that lay out asset files for comparison. A model view gives each file a Shelf
 * row and shows it in quarter turns; the icon view computes a grid that fits the canvas. Files are
 * listed when a view is built, not when it is registered.
 */
#include "core/pictures/Sheets.h"

#include "core/pictures/Pictures.h"
#include "core/pictures/Shelf.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/GridLayout.h"

namespace Core {

namespace {

void ShowModels(const std::string& folder) {
  std::vector<const AssetFile*> files = Assets::Files().List(folder, {".glb"});
  // The 4 must match the number of turns below.
  Shelf shelf(static_cast<int>(files.size()), 4);
  for (const AssetFile* file : files) {
    shelf.BeginRow(file->Name());
    const auto& model = Assets::Load<ObjectTemplate>(file->Path)->Root();
    for (float turn : {0.f, 90.f, 180.f, 270.f}) shelf.Put(Instantiate(model), turn);
  }
}

void ShowIcons() {
  std::vector<const AssetFile*> files = Assets::Files().List("Textures/Icons", {".png"});
  SceneObject::Make("Camera").Add<Camera>().ClearColor = ParseColor("#4a3a2c");
  SceneObject& canvas = SceneObject::Make("Canvas");
  canvas.Add<Canvas>();
  SceneObject& sheet = SceneObject::Make("Icons", &canvas.GetTransform());
  auto& grid = sheet.Add<GridLayout>();
  Vector2 size = Canvas::ScreenSize() / Canvas::ScaleFactor();
  auto count = static_cast<float>(files.size());
  grid.Align = Alignment::Center;
  // Solves rows * columns = count at the canvas's aspect ratio. For 24 icons on 1280 x 720 units,
  // sqrt(24 * 1.78) = 6.5 gives 7 columns, and so 4 rows.
  grid.Columns = static_cast<int>(std::ceil(std::sqrt(count * size.x / size.y)));
  float rows = std::ceil(count / static_cast<float>(grid.Columns));
  grid.CellSize = Vector2(std::min(size.x / static_cast<float>(grid.Columns), size.y / rows) * 0.9f);
  // Cell and spacing together fill the pitch: in that example 162 + 18 = 180, the smaller of 1280
  // / 7 and 720 / 4.
  grid.Spacing = grid.CellSize / 9.f;
  for (const AssetFile* file : files) {
    auto& icon = SceneObject::Make(file->Name(), &sheet.GetTransform()).Add<Image>();
    icon.Picture = Assets::Load<Sprite>(file->Path);
    icon.KeepAspect = true;
  }
}

}  // namespace

void AddSheets() {
  // The lambda keeps the pointer after the loop, which works because string literals last as long
  // as the program.
  for (const char* folder : {"World", "Items", "Armor"})
    Pictures::Add(fmt::format("Sheets.{}", folder), [folder] { ShowModels(fmt::format("Models/{}", folder)); });
  Pictures::Add("Sheets.Icons", &ShowIcons);
}

}  // namespace Core
