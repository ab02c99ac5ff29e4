#pragma once
#include "engine/assets/TextAsset.h"
#include "engine/scene/Optional.h"
#include "engine/scene/SceneObject.h"

namespace Features::Configuration {

/// Turns what is marked in a scene into a configuration document, for whoever designs levels. Some documents can also
/// be turned back into marks.
class ConfigExporter : public Component {
public:
  /// The document that the marks belong to.
  Optional<const TextAsset*> Config;

  /// What a document of this kind is called as long as nobody has named it.
  virtual std::string FileName() const = 0;
  /// The marks as they are now, as a document.
  virtual std::string GetExportedFileContent() const = 0;
  /// Puts the marks of a document in place of those that are there. Fails, and changes nothing, when it cannot be read.
  virtual void SetFromFileContent(std::string_view fileContent) = 0;
};

}  // namespace Features::Configuration
