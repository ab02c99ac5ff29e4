#pragma once
#include "core/frame/WorldUpdate.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCameraStub.h"

namespace Features::UIBuilder {

/// Shows a window or a widget with sample data, so that it can be looked at: each is a prepared view of the command
/// line, once in English and once in Russian.
///
///   Gallery::Add("MailWindow", [](Gallery& gallery) {
///     gallery.Builder().ShowWindow<MailWindow>("MailWindow", {.Title = gallery.Say("Mail", "Почта")});
///   });
class Gallery : public Component {
public:
  using Show = std::function<void(Gallery& gallery)>;
  static void Add(const std::string& name, const Show& show);

  UIBuilderService& Builder() { return _builder; }
  EngineWrappers::WorldUpdate& World() { return _worldUpdate; }

  /// A text in the language of the view.
  std::string Say(const char* english, const char* russian) const { return _isRussian ? russian : english; }

private:
  static void Open(const Show& show, bool isRussian);

  bool _isRussian = false;
  EngineWrappers::WorldUpdate& _worldUpdate = SceneObject::Make("World Update").Add<EngineWrappers::WorldUpdate>();
  ResourcesService _resourcesService;
  Camera::GameCameraStub _gameCamera;
  UIBuilderService _builder{_resourcesService, _worldUpdate, _gameCamera};
};

/// Puts this folder's windows and widgets into the gallery. Called once at the start of the program.
void AddInterfaceViews();

}  // namespace Features::UIBuilder
