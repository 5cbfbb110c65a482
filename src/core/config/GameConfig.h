#pragma once

#include "core/themes/Themes.h"
#include "engine/objects/ClassInfo.h"

// What a title shows and shares: legal pages, invitations, themes. Set in the title's template.
struct GameConfig {
  std::string vipEmail = "VIP Support Email";
  std::string termsOfServiceURL;
  std::string privacyPolicyUrl;
  std::string facebookRecommenderUrl = "Redirect Url for Recommend (facebook)";
  std::string recommenderUrl = "Redirect Url for Recommend";
  std::string adjustInviteUrl;
  std::string twitterInviteURL = "defualtURL";
  std::string facebookViralText = "facebookViralText";
  std::string twitterViralText = "twitterViralText";
  std::string pinterestViralText = "pinterestViralText";
  std::string smsViralText = "smsViralText";
  std::string emailSubjectViralText = "emailSubjectViralText";
  std::string emailBodyViralText = "emailBodyViralText";
  std::string facebookViralImage = "/facebook/achievements/1?img=true&p=fb";
  std::string twitterViralImage = "/facebook/achievements/1?img=true&p=tw";
  std::string pinterestViralImage = "/facebook/achievements/1?img=true&p=pi";
  std::string dailyBonusNotificationImage;
  std::string postAdNotificationImage;
  std::string tapForCreditsAmount = "1";
  std::string limitOfTapCreditsAmount = "500";
  int tapPaddingSide = 0;
  int tapPaddingButton = 0;
  bool socialEnabled = false;
  bool themesEnabled = false;
  std::vector<Themes> allowedThemes = {Themes::Skeuomorphic};

  static void Describe(Members<GameConfig>& m);
};
