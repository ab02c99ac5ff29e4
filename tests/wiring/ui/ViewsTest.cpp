#include "wiring/Views.h"

#include <gtest/gtest.h>

#include "core/pictures/Pictures.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/graphics/TextLabel.h"
#include "TemporaryFolder.h"
#include "wiring/GameHost.h"

namespace Wiring {
namespace {

using namespace Engine;

class ViewsTest : public testing::Test {
protected:
  ViewsTest() { AddViews(); }

  TemporaryFolder _user;
  GameHost _host{{.UserFolder = _user.Path, .ScreenSize = {1920, 1080}}};  // other aspect ratios only add room
};

/// Every window and widget with sample data, in both languages.
TEST_F(ViewsTest, EveryTextHasRoomAndNothingIsMissing) {
  std::string view;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) {
    if (line.Kind != LogKind::Information) ADD_FAILURE() << view << ": " << line.Text;
  });
  std::vector<std::string> names = Core::Pictures::Names();
  for (const std::string& name : names) {
    bool isRussian = name.ends_with(".ru");
    if (!isRussian && !std::ranges::binary_search(names, name + ".ru")) continue;
    view = name;
    Core::Pictures::Show(name);
    for (int i = 0; i < 30; i++) Frame::Run(0.02);
    Scenes::VisitRoots([&](SceneObject& root) {
      for (TextLabel* label : root.FindAllInChildren<TextLabel>()) {
        Vector2 room = label->GetRect().Size();
        Vector2 needed = label->PreferredSize(room.x);
        EXPECT_LE(needed.x, room.x + 1) << name << ": " << label->Text;
        EXPECT_LE(needed.y, room.y + 1) << name << ": " << label->Text;
      }
      return false;
    });
    Scenes::Clear();
    Frame::Run(0.02);
  }
}

}  // namespace
}  // namespace Wiring
