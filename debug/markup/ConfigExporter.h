#pragma once
#include "engine/assets/TextAsset.h"
#include "engine/scene/Optional.h"
#include "engine/scene/SceneObject.h"

namespace Features::Configuration {

/// A level design tool: exports the markers in a scene as a configuration document. Some documents can also be imported
/// as markers.
class ConfigExporter : public Component {
public:
  /// The document that the markers belong to.
  Optional<const TextAsset*> Config;

  /// The default file name for this kind of document.
  virtual std::string FileName() const = 0;
  /// Serializes the current markers.
  virtual std::string GetExportedFileContent() const = 0;
  /// Replaces the markers with those of a document. Throws, and changes nothing, when it cannot be read.
  virtual void SetFromFileContent(std::string_view fileContent) = 0;
};

}  // namespace Features::Configuration
