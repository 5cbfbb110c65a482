/*
 * Leads through the leagues page one step at a time, pairing each entry of `pages` with the
 * highlight of the same index. AdvancePage does all the stepping: Start calls it for the first
 * page, its handler for the rest, and past the last page it closes the window.
 */
#include "social/leagues/LeaguesUIManager.h"
#include "social/leagues/LeaguesWindowManager.h"

// A walk through the club: one thing is lit at a time, with a few words about it.
class LeaguesTutorial_Window : public LeaguesWindow {
 public:
  static void Describe(Members<LeaguesTutorial_Window>& m) {
    m.field("pages", &LeaguesTutorial_Window::pages)
        .field("stage", &LeaguesTutorial_Window::stage)
        .field("speech", &LeaguesTutorial_Window::speech)
        .handler("AdvancePage", &LeaguesTutorial_Window::AdvancePage)
        .handler("Skip", &LeaguesTutorial_Window::CloseWindow);
  }

 private:
  void Start() override {
    // AdvancePage uses the leagues page without checking for it, so the tour doesn't begin where
    // there is none.
    if (!LeaguesUIManager::Instance()) return CloseWindow();
    AdvancePage();
  }
  void Disabled() override {
    // Puts the light out however the tour ends, by its last page or by skipping. The leagues page
    // itself may be gone by then.
    if (LeaguesUIManager* leagues = LeaguesUIManager::Instance()) leagues->Highlights().UnhighlightCurrent();
    LeaguesWindow::Disabled();
  }
  void AdvancePage() {
    PaneMonolithTutorialHighlights& highlights = LeaguesUIManager::Instance()->Highlights();
    // `page` starts at -1, so the first call has nothing to hide and shows page 0. With three
    // pages, the fourth call reaches 3 and closes.
    if (page >= 0) pages[static_cast<size_t>(page)]->SetActive(false);
    highlights.UnhighlightCurrent();
    if (++page >= static_cast<int>(pages.size())) return CloseWindow();
    pages[static_cast<size_t>(page)]->SetActive(true);
    SceneObject* lit = highlights.HighlightByIndex(page, stage.get(), false);
    // The words leave it in sight.
    const bool above = lit && lit->transform.Position().y < stage->transform.Position().y;
    // Words go up when the lit thing lies below the stage's position, and down otherwise, also
    // when nothing was lit.
    speech->transform.SetAnchoredPosition({0, above ? 460.f : -640.f});
  }

  std::vector<Ref<SceneObject>> pages;  // a few words each
  Ref<SceneObject> stage, speech;
  int page = -1;
};
REGISTER(LeaguesTutorial_Window, LeaguesWindow);
