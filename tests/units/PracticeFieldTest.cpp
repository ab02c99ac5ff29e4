#include "PracticeField.h"

#include <gtest/gtest.h>

#include "engine/assets/TextureData.h"
#include "engine/base/Log.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/Graphics.h"

namespace Features {
namespace {

/// Takes pictures of the fight for somebody who wants to see it.
class Painter {
public:
  explicit Painter(std::filesystem::path folder) : _folder(std::move(folder)) { Graphics::Start({1280, 720}, false); }
  ~Painter() { Graphics::Stop(); }

  void TakePicture() {
    Graphics::DrawFrame();
    WritePng(Graphics::Read(), _folder / fmt::format("practice-{:02}.png", _count++));
  }

private:
  GraphicsContext _context;
  std::filesystem::path _folder;
  int _count = 0;
};

/// Long enough for every way to start, break off and repeat an attack, under the eyes of the memory checkers. To see
/// others fight for twenty seconds: PICTURES=FOLDER FIGHTERS="Footman Wolf Brute".
TEST(PracticeFieldTest, TwoTeamsFightForTenMinutesWithoutAComplaint) {
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [](const LogLine& line) {
    if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
  });
  PracticeField field;
  auto& fighters = field.Get<Fighters>();
  fighters.AddWanted("Footman Footman Archer Archer Skeleton Skeleton SkeletonArcher SkeletonArcher");
  std::optional<Painter> painter;
  if (const char* pictures = std::getenv("PICTURES")) painter.emplace(pictures);
  for (int frame = 0; frame < 600 * 20; frame++) {
    fighters.Think();
    Frame::Run(0.05);
    if (painter && frame % 10 == 0) painter->TakePicture();
    if (frame == 20 * 20) painter.reset();
  }
  EXPECT_GT(fighters.Deaths(), 20);
}

}  // namespace
}  // namespace Features
