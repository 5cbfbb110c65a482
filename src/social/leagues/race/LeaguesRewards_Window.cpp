#include "social/leagues/LeaguesEconomy.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesUIRows.h"
#include "social/leagues/LeaguesWindowManager.h"
#include "ui/lists/Repeated.h"

// What each place of the week's race brings, in any league, and where it leads.
class LeaguesRewards_Window : public LeaguesWindow {
 public:
  static void Describe(Members<LeaguesRewards_Window>& m) {
    using L = LeaguesRewards_Window;
    m.field("medal", &L::medal)
        .field("numeral", &L::numeral)
        .field("mainTierDisplay", &L::tierText)
        .field("rewards", &L::rewards)
        .handler("OnClick_Previous", &L::OnClick_Previous)
        .handler("OnClick_Next", &L::OnClick_Next);
  }

 private:
  struct Row {
    const char* places;
    int rank;    // one of them
    int change;  // of the tier
  };
  static constexpr Row rows[] = {{"1", 1, -1}, {"2", 2, -1},   {"3", 3, 0},     {"4", 4, 0},
                                 {"5", 5, 0},  {"6-11", 6, 0}, {"12-15", 12, 1}};

  void Enabled() override {
    LeaguesWindow::Enabled();
    const Guild* club = LeaguesManager::MyGuild();
    currentTier = club ? club->tier : GuildTier::best;
    UpdateUITier();
  }

  void UpdateUITier() {
    ShowMedal(*medal, *numeral, currentTier);
    tierText->text = GuildTier::GetLocalizedTier(currentTier);
    rewards.Show(std::size(rows));
    for (size_t at = 0; at < std::size(rows); at++) {
      const int next = currentTier + rows[at].change;
      const bool moves = next != currentTier && next >= GuildTier::best && next <= GuildTier::last;
      rewards[at].Find("Rank")->Get<Text>()->text = rows[at].places;
      rewards[at].Find("Amount")->Get<Text>()->text =
          LeaguesNumber(LeaguesEconomy::GetSeasonReward(currentTier, rows[at].rank));
      rewards[at].Find("Coin")->Get<Image>()->picture = LeaguesPrizePicture();
      rewards[at].Find("Leads")->SetActive(moves);
      if (moves) rewards[at].Find("Leads/Words")->Get<Text>()->text = GuildTier::GetLocalizedTier(next);
      rewards[at].Find("Leads/Up")->SetActive(rows[at].change < 0);
      rewards[at].Find("Leads/Down")->SetActive(rows[at].change > 0);
    }
  }

  void Turn(int by) {
    currentTier = GuildTier::Turned(currentTier, by);
    UpdateUITier();
  }
  void OnClick_Previous() { Turn(1); }
  void OnClick_Next() { Turn(-1); }

  int currentTier = GuildTier::best;
  Ref<Image> medal;
  Ref<Text> numeral, tierText;
  Repeated<SceneObject> rewards;
};
REGISTER(LeaguesRewards_Window, LeaguesWindow);
