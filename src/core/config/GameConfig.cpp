#include "core/config/GameConfig.h"

void GameConfig::Describe(Members<GameConfig>& m) {
  m.field("vipEmail", &GameConfig::vipEmail)
      .field("termsOfServiceURL", &GameConfig::termsOfServiceURL)
      .field("privacyPolicyUrl", &GameConfig::privacyPolicyUrl)
      .field("facebookRecommenderUrl", &GameConfig::facebookRecommenderUrl)
      .field("recommenderUrl", &GameConfig::recommenderUrl)
      .field("adjustInviteUrl", &GameConfig::adjustInviteUrl)
      .field("twitterInviteURL", &GameConfig::twitterInviteURL)
      .field("facebookViralText", &GameConfig::facebookViralText)
      .field("twitterViralText", &GameConfig::twitterViralText)
      .field("pinterestViralText", &GameConfig::pinterestViralText)
      .field("smsViralText", &GameConfig::smsViralText)
      .field("emailSubjectViralText", &GameConfig::emailSubjectViralText)
      .field("emailBodyViralText", &GameConfig::emailBodyViralText)
      .field("facebookViralImage", &GameConfig::facebookViralImage)
      .field("twitterViralImage", &GameConfig::twitterViralImage)
      .field("pinterestViralImage", &GameConfig::pinterestViralImage)
      .field("dailyBonusNotificationImage", &GameConfig::dailyBonusNotificationImage)
      .field("postAdNotificationImage", &GameConfig::postAdNotificationImage)
      .field("tapForCreditsAmount", &GameConfig::tapForCreditsAmount)
      .field("limitOfTapCreditsAmount", &GameConfig::limitOfTapCreditsAmount)
      .field("tapPaddingSide", &GameConfig::tapPaddingSide)
      .field("tapPaddingButton", &GameConfig::tapPaddingButton)
      .field("socialEnabled", &GameConfig::socialEnabled)
      .field("themesEnabled", &GameConfig::themesEnabled)
      .field("allowedThemes", &GameConfig::allowedThemes);
}

REGISTER(GameConfig);
