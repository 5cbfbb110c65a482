/*
 * Checks how pets are unlocked, fed, upgraded, saved and carried to another device. The clock
 * stands still until a test shifts it, because being fed, the weekly food and the reminders all
 * depend on it. Restart writes the store and loads the pets from it again, which shows what was
 * really saved. A pet helps only for four hours after its meal, so tests about abilities feed it
 * first.
 */
#include "collections/pets/QLRPetsManager.h"
#include "core/app/App.h"
#include "device/Reminders.h"
#include "economy/CurrencyController.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/EnumNames.h"
#include "net/ServerHandler.h"
#include "player/Player.h"
#include "tests/net/GameFixture.h"
#include "tracking/TrackerManager.h"

namespace {
using enum QLRPetName;
using Ability = QLRPetsTriggeredAbility;
using Bonus = QLRPetsPassiveAbility;
using Condition = QLRPetsUnlockCondition;

class PetsTest : public GameFixture {
 protected:
  void SetUp() override {
    Options::current.data = folder.path;
    // Noon in local time, so that the reminders' hours come out the same in every time zone. It is
    // set before Begin, which then starts with the stopped clock.
    DeviceClock::StopAt(DateTime(2026, 3, 1, 12).ToUtc());
    Begin("");
  }
  void TearDown() override {
    GameFixture::TearDown();
    DeviceClock::Reset();
    // The options are shared by the whole process and must not go on naming this test's folder.
    Options::current.data.clear();
  }
  // As if the process had been killed after this frame.
  void Restart() {
    Store::Flush();
    Begin("");
  }
  static QLRPetsManager& Pets() { return *QLRPetsManager::Instance(); }
  static QLRPet& Pet(QLRPetName name) {
    // There is no check for a missing pet, so the name must be in the collection.
    return *std::ranges::find(Pets().GetAllPetsCollection(), name, [](QLRPet& pet) { return pet.info->name; });
  }
  static QLRPet& Fed(QLRPetName name) {
    Pet(name).MarkUnlocked();
    Pet(name).MarkFed();
    return Pet(name);
  }
  // Hides the fixture's own Pass: only the clock moves here, and no frames are run.
  static void Pass(TimeSpan time) { DeviceClock::Shift(time); }
};

TEST_F(PetsTest, APetIsFedAndGrows) {
  App::Player().level = 9;
  Pets().CheckNonAccumulativePetsUnlockCondition();
  EXPECT_FALSE(QLRPetsManager::IsFeatureUnlocked());
  App::Player().level = 10;
  Pets().CheckNonAccumulativePetsUnlockCondition();
  QLRPet& amber = Pet(AMBER);
  EXPECT_TRUE(amber.IsActive());
  Pass(TimeSpan::FromHours(4));
  EXPECT_TRUE(amber.IsHungry());

  EXPECT_TRUE(Pets().FeedPet(amber));
  EXPECT_EQ(App::Player().Food(), 1);
  EXPECT_EQ(QLRPetsManager::GetFormattedTimeText(amber.TimeCountdownToNextFeed()), "4:00:00");
  // Three payments each gain a level, for 300 of the 500 potions. The fourth puts the last 200
  // towards a step of 250, so it is taken but returns false.
  for (int payment = 1; payment <= 4; payment++) EXPECT_EQ(Pets().UpgradePet(amber), payment < 4);
  EXPECT_FALSE(Pets().UpgradePet(amber));  // there are no potions left
  Restart();
  EXPECT_EQ(QLRPetsManager::GetPetLevelDisplay(Pet(AMBER)), "4");
  EXPECT_EQ(QLRPetsManager::GetPotionsProgress(Pet(AMBER)).second, "200/250");
  EXPECT_TRUE(Pet(AMBER).IsActive());
  EXPECT_EQ(QLRPetsManager::GetLevelCurveModifier(Bonus::DECREASE_HINT_COST), 14);
  EXPECT_EQ(App::Player().Potions(), 0);

  App::Player().SetPetsPotions(60);
  // Only the missing 50 are taken from the 60, as the 200 paid before the restart still count.
  EXPECT_TRUE(Pets().UpgradePet(Pet(AMBER)));
  EXPECT_EQ(App::Player().Potions(), 10);
  App::Player().SetPetsFood(0);
  Pass(TimeSpan::FromHours(4));
  EXPECT_FALSE(Pets().FeedPet(Pet(AMBER)));
  // A hungry pet gives no bonus, while its description goes on naming the 17 coins of its level.
  EXPECT_EQ(QLRPetsManager::GetLevelCurveModifier(Bonus::DECREASE_HINT_COST), 0);
  EXPECT_EQ(QLRPetsManager::GetPassiveAbilityDescriptionText(Pet(AMBER)), "Hint cost reduced by 17 coins.");
}

TEST_F(PetsTest, CoinsBringClover) {
  CurrencyController::CreditBalance(999, "test");
  // Spending does not lower the count, which stays at 999. The one coin after the restart
  // completes it, so the count is also saved.
  CurrencyController::DebitBalance(500, "test");
  EXPECT_FALSE(Pet(CLOVER).unlocked);
  EXPECT_EQ(QLRPetsManager::GetUnlockConditionDescriptionText(Pet(CLOVER)), "UNLOCK\nCollect 1000 Coins (999/1000)");
  Restart();
  CurrencyController::CreditBalance(1, "test");
  EXPECT_TRUE(Pet(CLOVER).IsActive());
}

TEST_F(PetsTest, OnlyFedPetsHelpAndSomeOnceALevel) {
  auto helps = [](Ability ability, int extraWords = 0) {
    return Pets().IsPetTriggeredAbilityConditionMet(ability, extraWords);
  };
  constexpr auto clover = Ability::COMPLETE_X_EXTRA_WORDS_GIVES_FREE_HINT, maple = Ability::SAVES_PLAYER_STREAK;
  EXPECT_FALSE(helps(maple));
  Fed(MAPLE), Fed(CLOVER);
  // CLOVER is named before any pet has helped, and MAPLE once it has.
  EXPECT_EQ(QLRPetsManager::GetSurfacingPet(), &Pet(CLOVER));
  EXPECT_TRUE(helps(maple));
  EXPECT_EQ(QLRPetsManager::GetSurfacingPet(), &Pet(MAPLE));
  // MAPLE helps a single time until ResetPetStats, whereas CLOVER helps at 5 and again at 10 words
  // without a reset between.
  EXPECT_FALSE(helps(maple));
  Pets().ResetPetStats();
  EXPECT_TRUE(helps(maple));
  for (int words = 1; words <= 10; words++) EXPECT_EQ(helps(clover, words), words % 5 == 0);
  Pass(TimeSpan::FromHours(4));
  EXPECT_FALSE(helps(clover, 5));
}

TEST_F(PetsTest, FoodIsFreeOnceAWeek) {
  EXPECT_TRUE(QLRPetsTimer::IsDailyBonusFoodReadyToCollect());
  Pets().GrantDailyBonusFood();
  EXPECT_EQ(App::Player().Food(), 9);
  // Seven days to the second are not enough; the week has to be over.
  Pass(TimeSpan::FromDays(7));
  EXPECT_FALSE(QLRPetsTimer::IsDailyBonusFoodReadyToCollect());
  Pass(TimeSpan::FromSeconds(1));
  EXPECT_TRUE(QLRPetsTimer::IsDailyBonusFoodReadyToCollect());
  // A clock that was a year ahead costs a week, not a year.
  Pets().GrantDailyBonusFood();
  Pass(TimeSpan::FromDays(-365));
  EXPECT_FALSE(QLRPetsTimer::IsDailyBonusFoodReadyToCollect());
  // The last collection lies almost a year ahead of the clock by now, yet a week from the
  // turned-back time is enough.
  Pass(TimeSpan::FromDays(7.1));
  EXPECT_TRUE(QLRPetsTimer::IsDailyBonusFoodReadyToCollect());
}

TEST_F(PetsTest, EachPetHasOneReminder) {
  Fed(AMBER), Fed(CLOVER);
  // Meals at 12, 13 and 14 o'clock each call for a reminder four hours later. AMBER's second one,
  // at 18:00, replaces that of 16:00.
  for (QLRPetName name : {AMBER, CLOVER, AMBER}) {
    App::Player().SetPetsFood(1);
    Pets().FeedPet(Pet(name));
    Pass(TimeSpan::FromHours(1));
  }
  std::string waiting;
  for (auto& reminder : Reminders::Waiting())
    waiting += reminder.when.ToLocal().ToText("HH:mm") + " " + reminder.message + "\n";
  EXPECT_EQ(waiting,
            "17:00 Feed CLOVER, and your pet will help you again!\n"
            "18:00 Feed AMBER, and your pet will help you again!\n");
}

TEST_F(PetsTest, DamagedValuesLoadAsWellAsTheyCan) {
  struct Case {
    const char* stored;
    const char* expected;  // level and status
  };
  // The level shown is the stored one plus 1, kept between 1 and 10, and 0 for a locked pet: 3
  // shows as 4, 99 as 10 and -7 as 1. A meal time that cannot be read leaves the pet unlocked but
  // inactive, and the text True counts as unlocked.
  for (auto& [stored, expected] :
       {Case{R"({"level": 3, "unlocked": true, "lastFed": "soon"})", "4 INACTIVE"},
        Case{R"({"level": 99, "unlocked": "True", "lastFed": "01/01/9999 00:00:00"})", "10 ACTIVE"},
        Case{R"({"level": -7, "unlocked": true, "potions_progress": "many"})", "1 INACTIVE"},
        Case{R"({"level": {}, "unlocked": 7})", "0 LOCKED"}, Case{"[1]", "0 LOCKED"}}) {
    Store::SetText("qlrpet_MAPLE", stored);
    Restart();
    EXPECT_EQ(QLRPetsManager::GetPetLevelDisplay(Pet(MAPLE)) + " " + QLRPetsManager::GetPetStatus(MAPLE), expected);
  }
}

// The server keeps only the record that it got last.
TEST_F(PetsTest, PetsFollowThePlayerToAnotherDevice) {
  // Builds the record as it would be sent: the player's own data, to which the handlers add
  // theirs, the pets among them.
  auto record = [] {
    Json user = App::Player().Encode();
    ServerHandler::injectAdditionalPlayerData.Run(user);
    return user;
  };
  App::Player().level = 50;
  Fed(AMBER).levelIndex = 3;
  // The level was set directly and not by an upgrade, so it has to be saved by hand.
  Pet(AMBER).Save();
  Json sent = record();
  EXPECT_EQ(sent["pets"], R"({"AMBER":3})");

  Begin("", "another");
  App::Player().UpdateData(sent);
  Begin("", "another");  // killed at once
  // The restart came right after the record was taken in. If the pets were not saved by then, the
  // next record would go out without them.
  EXPECT_EQ(record()["pets"], R"({"AMBER":3})");
  EXPECT_EQ(Pet(AMBER).levelIndex, 3);
  EXPECT_FALSE(QLRPetsManager::IsReinstall());

  sent.Set("level", 51);
  sent.Set("pets", R"({"AMBER": "x", "CLOVER": 99, "amber": 5, "BISCUIT": null})");
  App::Player().UpdateData(sent);
  // Each entry is judged alone: the text x leaves AMBER at 3, 99 is cut to the highest index 9,
  // and the small-letter name and the null are passed over.
  EXPECT_EQ(record()["pets"], R"({"AMBER":3,"CLOVER":9})");
}

TEST_F(PetsTest, AnalyticsHearsOfAllPotionsOfALevelAtOnce) {
  std::string heard;
  App::Tracker().tracked.Add({&Pets(), [&](std::string event, Json properties) {
                                // Events are joined and not replaced, so a second award would show
                                // in the comparison.
                                if (event == "NonCoin Award") heard += properties.Write();
                              }});
  for (int word = 0; word < 3; word++) {
    App::Player().AddPetsPotions(1, "");
    Pets().TrackPotionsEarned();
  }
  Pets().TrackPotionsOnLevelComplete();
  // The first call has sent the three potions as one award, from 500 to 503, and this one finds
  // nothing left to report.
  Pets().TrackPotionsOnLevelComplete();
  EXPECT_EQ(heard, R"({"Source":"Potions Earned from Completing Required Words","Amount":"3","Type":"Potions",)"
                   R"("Previous Potion":500,"Current Potion":503,"Daily Challenge":false})");
  EXPECT_EQ(App::Player().Potions(), 503);
  // The lifetime count includes the 500 potions the player started with.
  EXPECT_EQ(Pets().lifetimeTracking.potions, 503);
}
}  // namespace
