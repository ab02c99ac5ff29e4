/*
 * Registers each view in two languages, with a function that makes a camera and a gallery and then
 * lets the view fill it.
 */
#include "ui/gallery/Gallery.h"

#include "core/pictures/Pictures.h"

namespace Features::UIBuilder {

namespace {

/// Lets a gallery live as long as the scene that it fills.
class GalleryKeeper : public Component {
public:
  std::unique_ptr<Gallery> Kept;
};

Network::Shared::Configs::Localization::LocalizationConfig ReadTexts(const ConfigurationService& configurations,
                                                                     bool isRussian) {
  auto texts =
      configurations.LoadConfig<Network::Shared::Configs::Localization::LocalizationConfig>("LocalizationConfig");
  // The game always reads the English texts.
  if (isRussian)
    for (auto& text : texts.Data) text.en = text.ru;
  return texts;
}

}  // namespace

// ReadTexts uses _configurations, which must therefore stay declared before _texts in the class.
Gallery::Gallery(bool isRussian) : _texts(ReadTexts(_configurations, isRussian)) {}

// The name "Dialog" gives the views "Dialog" and "Dialog.ru".
void Gallery::Add(const std::string& name, const Show& show) {
  for (bool isRussian : {false, true}) {
    // Both values are captured by copy, as references would dangle once Add has returned.
    Pictures::Add(isRussian ? name + ".ru" : name, [show, isRussian] {
      SceneObject::Make("Camera").Add<Engine::Camera>().ClearColor = ParseColor("#7d8f5c");
      auto& keeper = SceneObject::Make("Gallery").Add<GalleryKeeper>();
      // The component owns the gallery, so its services outlast this function.
      keeper.Kept = std::make_unique<Gallery>(isRussian);
      show(*keeper.Kept);
    });
  }
}

}  // namespace Features::UIBuilder
