#include "ui/dialogs/AcceptWindow.h"
#include "ui/gallery/Gallery.h"

namespace Features::UIBuilder {

using UniversalAccept::AcceptWindow;

void AddInterfaceViews() {
  Gallery::Add("AcceptWindow", [](Gallery& gallery) {
    gallery.Builder().ShowModalWindow<AcceptWindow>(
        "AcceptWindow",
        {.Style = AcceptWindow::Style::Positive,
         .Layout = AcceptWindow::Layout::AcceptCancel,
         .Title = gallery.Say("You have fallen", "Вы пали в бою"),
         .Description = gallery.Say("Your companions drag you out of the dark. Rise again here, or return to the town?",
                                    "Товарищи вытащили вас из темноты. Подняться здесь или вернуться в город?"),
         .Accept = gallery.Say("Rise", "Подняться"),
         .Cancel = gallery.Say("To the town", "В город")});
  });
  Gallery::Add("AcceptWindow.Warning", [](Gallery& gallery) {
    gallery.Builder().ShowModalWindow<AcceptWindow>(
        "AcceptWindow", {.Title = gallery.Say("Server under maintenance!", "Сервер на обслуживании!"),
                         .Description = gallery.Say("Please wait...", "Пожалуйста, подождите..."),
                         .Accept = gallery.Say("Restart", "Перезапустить")});
  });
}

}  // namespace Features::UIBuilder
