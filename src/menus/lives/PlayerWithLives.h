#pragma once

#include "player/Player.h"
#include "services/adverts/HeyZapAdTag.h"

// What a title says of its lives. Whoever runs out of them buys five, watches a video for one, or waits.
struct LivesRules {
  std::function<int()> most, minutes, price;  // at most so many; until the next one comes; of five, in coins
  HeyZapAdTag videoTag;
  const char* videoSource;  // for analytics
};

// The record of a player who has lives. A title's own derives from it and gives its rules and keys:
//
//   CubrixPlayer::CubrixPlayer() : PlayerWithLives(rules) {}
//   void CubrixPlayer::Describe(Members<CubrixPlayer>& m) { DescribeLives(m, "kbx_plives", "kbx_life_topuptime"); }
//   REGISTER(CubrixPlayer, Player);
class PlayerWithLives : public Player {
 public:
  explicit PlayerWithLives(const LivesRules& rules);
  static PlayerWithLives* Instance();  // none in a title without lives
  const LivesRules& Rules() const { return given; }

  int LivesBalance() const { return livesBalance; }
  bool IsLivesMaxed() const { return livesBalance >= given.most(); }
  // Both give the new balance, which is saved by then. `source` tells analytics of a reward.
  int CreditLife(int amount, const std::string& source = {});
  int DebitLife(int amount);
  bool RefreshPlayerLives();  // adds what time has brought; whether there was any
  TimeSpan NextLifeIn() const;
  TimeSpan LivesMaxTimeLeft() const;
  // Whoever plays on or off hears when all lives are back.
  void SendLivesFullNotification(std::optional<TimeSpan> timeFromNow = {}) const;

 protected:
  void LoadFromLocal() override;
  void TrustServerData(const Json& serverData) override;

  template <class Own>
  static void DescribeLives(Members<Own>& m, const char* balanceKey, const char* clockKey) {
    using P = PlayerWithLives;
    m.field("livesBalance", &P::livesBalance).saved(balanceKey, true).server("experience").debug("Lives", 0, 5);
    m.computed("lastLifeTopupTimeJson", &P::Clock, &P::SetClock).saved(clockKey, true);
  }

 private:
  std::string Clock() const { return Json(lastLifeTopupTime.ToText()).Write(); }
  void SetClock(std::string text);

  const LivesRules& given;
  int livesBalance;
  DateTime lastLifeTopupTime;  // from when the next life is counted
};
