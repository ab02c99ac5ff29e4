/*
 * Opens the mail windows with made-up content, so that they can be looked at without the mail
 * service. AddMailViews registers one entry for each case; the entry's function gets a gallery,
 * builds sample data and shows the real window with it. Data that a window takes by reference is
 * created with gallery.Make and not as a local variable, because the window needs it after the
 * function has returned.
 */
#include "mail/gallery/MailViews.h"

#include "mail/MailLetterWindow.h"
#include "mail/MailWindow.h"
#include "ui/gallery/SampleTrader.h"

namespace Features::Mail {

using UIBuilder::Gallery;

namespace {

// Covers both states of a row: letters 0 and 1 are read, the others are new. A count of 7 gives
// two read and five new letters; the titles alternate, so four use the weekly text and three the
// daily one.
void ShowLetters(Gallery& gallery, int count) {
  auto& letters = gallery.Make<ReactiveList<MailLetterWidget::SetupData>>();
  for (int i = 0; i < count; i++)
    letters.Add({Text(std::to_string(i)), gallery.Say(i % 2 ? "arena.dailyRewards" : "arena.weeklyRewards"),
                 std::make_shared<ReactiveValue<bool>>(i < 2)});
  gallery.Builder().ShowWindow<MailWindow>("MailWindow", {.Letters = letters,
                                                          .Title = gallery.Say("mail.title"),
                                                          .ClearAll = gallery.Say("mail.clear"),
                                                          .OnClose = {},
                                                          .OnClear = {},
                                                          .OnOpenLetter = {}});
}

// Without a gift the rewards stay empty, which makes the window hide its rewards block.
void ShowLetter(Gallery& gallery, bool hasGift) {
  auto& trader = gallery.Make<UIBuilder::SampleTrader>(gallery);
  Items::Views::Rewards rewards;
  if (hasGift)
    rewards = {{{Items::Rarity::Epic, nullptr}, {}}, {trader.Make("hard", 10), trader.Make("plain_staff", 1)}};
  gallery.Builder().ShowModalWindow<MailLetterWindow>("MailLetterWindow",
                                                      {.OnClose = {},
                                                       .OnRemove = {},
                                                       .OnGather = {},
                                                       .Title = gallery.Say("arena.dailyRewards"),
                                                       .Message = gallery.Say("dialog.elder1"),
                                                       .Remove = gallery.Say("mail.remove"),
                                                       .Gather = gallery.Say("mail.take"),
                                                       .Rewards = rewards,
                                                       .RewardClaimed = gallery.Make<ReactiveValue<bool>>(false),
                                                       .ItemDataProvider = trader});
}

}  // namespace

void AddMailViews() {
  Gallery::Add("MailWindow", [](Gallery& gallery) { ShowLetters(gallery, 7); });
  // A count of 0 skips the loop, which brings up the mark for an empty box and hides the clear
  // button.
  Gallery::Add("MailWindow.Empty", [](Gallery& gallery) { ShowLetters(gallery, 0); });
  Gallery::Add("MailLetterWindow", [](Gallery& gallery) { ShowLetter(gallery, true); });
  Gallery::Add("MailLetterWindow.NoGift", [](Gallery& gallery) { ShowLetter(gallery, false); });
}

}  // namespace Features::Mail
