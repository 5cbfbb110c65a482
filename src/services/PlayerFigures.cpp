/*
 * Fills the JSON of user properties for analytics from the player record, the device and the
 * stored values. Each UserProperties object holds a function for one group of figures, and all of
 * them write into the JSON they are handed. The groups share no state and need no order among
 * themselves. Figures of features that the title doesn't support are left out in several places,
 * not sent as zero.
 */
#include <algorithm>

#include "audio/WGAudioController.h"
#include "core/app/App.h"
#include "core/config/CompanyDevices.h"
#include "core/titles/GameBehavior.h"
#include "device/DeviceIdPlugin.h"
#include "economy/GameEcon.h"
#include "engine/storage/Store.h"
#include "phone/LocalNotificationsPlugin.h"
#include "play/tutorial/WGFTUXManager.h"
#include "player/Player.h"
#include "tracking/AmplitudePluginHelper.h"

// What the player record and the device tell analytics. Yes and no are texts where the service has always had them so.
namespace {
// For figures that go out as the texts "True" and "False"; where a bool is set directly, it stays
// a JSON bool.
std::string Flag(bool value) { return value ? "True" : "False"; }

const UserProperties device([](Json& user) {
  user.Set("google_ad_id", DeviceIdPlugin::GetGoogleAdId());
  user.Set("fbauid", Store::GetText("facebook_app_user_id"));
  user.Set("is_emulator", DeviceIdPlugin::IsEmulator());
  user.Set("low_end_device", CompanyDevices::Instance().IsLowEndDevice());
  // Only a stored 1 counts as a crash; any other number is sent as false.
  user.Set("engine_crashed", Store::GetInt("engine_crashed") == 1);
  user.Set("Notifications On", LocalNotificationsPlugin::AllOn());
  user.Set("Current Language", App::Title().GetCurrentLanguage() == "en" ? "English" : "Spanish");
  // Without an audio controller both figures are missing, which is different from being sent as
  // false.
  if (WGAudioController* audio = WGAudioController::Instance()) {
    user.Set("Music On", audio->IsMusicEnabled());
    user.Set("Sound On", audio->IsSoundEnabled());
  }
});

const UserProperties person([](Json& user) {
  // Fetched inside the function and not captured: these objects are built during static
  // initialization, before the app has a player.
  Player& player = App::Player();
  PlayerProperties& properties = player.Properties();
  user.Set("imported_user", properties.imported ? 1 : 0);
  user.Set("imported_old_support_id", properties.oldSupportId);
  // An unknown address is left out, so no empty text is sent in its place.
  if (!player.email.empty()) user.Set("user_email", player.email);
  if (App::Title().SupportsFBConnect()) user.Set("connected_to_fb", !properties.offlineFbId.empty());
  user.Set("Last Seen", properties.lastSeenDateString);
  user.Set("Story Mode Vote", properties.storyModeVote);
});

const UserProperties balances([](Json& user) {
  Player& player = App::Player();
  // The coins are a Decimal and go out as text, the gems just as the player gives them.
  user.Set("coin_balance", player.Credits().ToText());
  user.Set("Gems", player.Gems());
});

const UserProperties customer([](Json& user) {
  Player& player = App::Player();
  PlayerProperties& properties = player.Properties();
  user.Set("purchaser", Flag(player.totalPurchased > 0));
  user.Set("Network Purchaser", Flag(player.NetworkPurchaser()));
  // The limits are exclusive: a second purchase makes a repeat purchaser, exactly 250 is not yet a
  // super_whale, and the thirtieth click makes an ad_whale.
  user.Set("repeat_purchaser", player.numPurchase > 1);
  user.Set("super_whale", player.totalPurchased > 250);
  user.Set("total_transactions", player.numPurchase);
  user.Set("total_purchase", player.totalPurchased);
  user.Set("Lapsing Purchaser", player.isLapsingPurchaser);
  user.Set("Lapsing Non-purchaser", player.isLapsingNonPurchaser);
  user.Set("Lifetime VIP Purchases", properties.lifetimeVipPartyPurchases);
  user.Set("Golden Ticket Sub Purchases", properties.numSubscriptionsPurchased);
  user.Set("Silver Ticket Sub Purchases", properties.numSubscriptionsPurchasedSilver);
  user.Set("Adjust Segment", properties.adsSegment);
  user.Set("alt_payer", Store::GetInt("altPayer") == 1);
  user.Set("ads_clicked", player.numAdClicks);
  user.Set("ad_whale", Flag(player.numAdClicks > 29));
});

const UserProperties progress([](Json& user) {
  Player& player = App::Player();
  PlayerProperties& properties = player.Properties();
  const GameplayBehavior& gameplay = App::Gameplay();
  int level = App::Title().PlayerLevel();
  user.Set("Level", level);
  user.Set("Levels Removed", player.levelsRemoved);
  user.Set("User IQ", properties.playerIQ);
  user.Set("Lifetime Largest Word Streak", properties.lifetimeLargestStreak);
  user.Set("Lifetime Definitions Viewed", properties.lifetimeDefinitionsViewed);
  // Both must hold: the flag alone says nothing until the player's level is above the tutorial's
  // limit.
  user.Set("FTUX Was Disabled", level > WGFTUXManager::LevelLimit() && properties.ftuxWasBlockedByKnob);
  if (gameplay.SupportSkipTutorial()) user.Set("Skip Tutorial", properties.skippedTutorial);
  if (gameplay.SupportAdvancedPlayerPopup()) user.Set("Skip Advanced Used", properties.advancedSkipLevel);
  user.Set("Lifetime Alphabet Collections Completed", properties.abTotalCollectionsComplete);
  user.Set("Lifetime Alphabet Redraw Used", properties.abLifetimeRedraws);
  if (App::Title().DailyChallengeSupported()) {
    user.Set("Lifetime DC Stars", player.dcStars);
    user.Set("Lifetime Challenge Hints", properties.lifetimeDCHints);
  }
  // Leaves the function, not just a block, so a figure that doesn't depend on extra words has to
  // be set above this line.
  if (!gameplay.SupportExtraWords()) return;
  const GameEcon& econ = App::GetGameEcon();
  // Grows with each chapter played without hints, up to a maximum. With a default of 5, an
  // increment of 2 and 3 such chapters it is 5 + 3 * 2 = 11; a maximum of 10 would then send 10.
  int levels = econ.extraReqDefaultLevelsPerChapter + properties.chaptersPlayedWithoutHints * econ.extraReqIncrement;
  user.Set("Extra Required Words Levels", std::min(levels, econ.extraReqMaxLevelsPerChapter));
});

const UserProperties hints([](Json& user) {
  PlayerProperties& properties = App::Player().Properties();
  const GameplayBehavior& gameplay = App::Gameplay();
  // The sum of six counters, taken whether or not the title supports each kind. Free and struggle
  // hints are not added here; they are sent only as figures of their own. With 4 original hints, 2
  // from the daily challenge and 1 mega hint it is 7.
  user.Set("Lifetime Hint Usage", properties.lifetimeHints + properties.lifetimeDCHints +
                                      properties.lifetimeHintPickers + properties.lifetimeMegaHints +
                                      properties.lifetimeCheckHints + properties.mgHintsCount);
  user.Set("Lifetime Original Hints", properties.lifetimeHints);
  user.Set("Lifetime Free Hints", properties.lifetimeFreeHints);
  user.Set("Lifetime Struggle Hints", properties.lifetimeStruggleHints);
  // A kind of hint that the title lacks gets no figure of its own, though its counter is still in
  // the sum above.
  if (gameplay.SupportsPickerHint()) user.Set("Lifetime Picker Hints", properties.lifetimeHintPickers);
  if (gameplay.SupportsMegaHint()) user.Set("Lifetime Mega Hints", properties.lifetimeMegaHints);
  if (gameplay.SupportsCheckHint()) user.Set("Lifetime Checks Used", properties.lifetimeCheckHints);
});

// The player's goal counters, sent as they stand in the record and without any condition.
const UserProperties goals([](Json& user) {
  PlayerProperties& properties = App::Player().Properties();
  user.Set("Goal Extra Words", properties.goalExtraWords);
  user.Set("Goal Use Hints", properties.goalUseHints);
  user.Set("Goal Golden Currency", properties.goalGoldenCurrency);
  user.Set("Goal Daily Challenge", properties.goalDailyChallenge);
  user.Set("Goal Twitter Post", properties.goalTwitterPosts);
  user.Set("Goal Friend Inviter", properties.goalFriendInvites);
});
}  // namespace
