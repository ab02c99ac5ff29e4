#pragma once
#include "core/analytics/AnalyticsServiceStub.h"
#include "core/frame/WorldUpdate.h"
#include "core/localization/LocalizationService.h"
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCameraStub.h"

namespace Features::UIBuilder {

/// Shows a window or a widget with sample data, for inspection. Each is a view for the --picture option, once in
/// English and once in Russian.
///
///   Gallery::Add("MailWindow", [](Gallery& gallery) {
///     gallery.Builder().ShowWindow<MailWindow>("MailWindow", {.Title = gallery.Say("mail.title")});
///   });
class Gallery {
public:
  using Show = std::function<void(Gallery& gallery)>;
  static void Add(const std::string& name, const Show& show);

  explicit Gallery(bool isRussian);

  UIBuilderService& Builder() { return _builder; }
  EngineWrappers::WorldUpdate& World() { return _worldUpdate; }
  ResourcesService& Resources() { return _resourcesService; }
  /// The game's texts in the language of the view.
  const LocalizationService& Texts() const { return _texts; }
  std::string Say(const char* key) const { return _texts.Localize(key); }

  /// One of the game's configuration documents, for as long as the view.
  template <class TConfig>
  const TConfig& Config(std::string_view name) {
    auto config = std::make_shared<TConfig>(_configurations.LoadConfig<TConfig>(name));
    _kept.push_back(config);
    return *config;
  }
  /// Makes a service that lives as long as the view.
  template <class T, class... A>
  T& Make(A&&... services) {
    auto made = std::make_shared<T>(std::forward<A>(services)...);
    _kept.push_back(made);
    return *made;
  }

private:
  EngineWrappers::WorldUpdate& _worldUpdate = SceneObject::Make("World Update").Add<EngineWrappers::WorldUpdate>();
  JsonSerializationService _serialization;
  ConfigurationService _configurations{_serialization};
  ResourcesService _resourcesService;
  Camera::GameCameraStub _gameCamera;
  AnalyticsServiceStub _analytics;
  UIBuilderService _builder{_resourcesService, _gameCamera, _analytics};
  LocalizationService _texts;
  std::vector<std::shared_ptr<void>> _kept;
};

/// Add this folder's windows and widgets to the gallery, and the parts that windows are made of.
void AddInterfaceViews();
void AddPartViews();

}  // namespace Features::UIBuilder
