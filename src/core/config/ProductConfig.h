#pragma once

#include <string>
#include <vector>

#include "engine/objects/ClassInfo.h"

// What one platform's store and services know the title by.
struct ProductConfig {
  std::string appName;
  std::string packageName;
  std::string gameCode;
  std::string freeOrHd = "free|hd";
  std::vector<std::string> icons;
  std::vector<std::string> splashScreens;
  std::vector<std::string> allowedOrientations = {"LANDSCAPE_RIGHT", "LANDSCAPE_LEFT"};
  std::string marketUrl = "Marke URL of this app";
  std::string applovinSdkKey;
  std::string helpshiftApiKey;
  std::string helpshiftDomainName = "Domain Name for Helpshift";
  std::string helpshiftAppId;
  std::string adjustAppToken;
  std::string singularAppToken;
  std::string bannerAdUnitId, rewardedVideAdUnitId, interstitialAdUnitId;
  std::string safeDKAppId, safeDKAppKey;
  std::string adMobAppID;

  static void Describe(Members<ProductConfig>& m);
};

struct AndroidConfig : ProductConfig {
  std::string fcmSenderId;
  std::string loadingDialogTitle = "TODO-SET-THIS";
  std::string loadingDialogMessage;
  std::string loadingDialogCurrency = "coins";
  std::string supportUrl;
  std::string supportText = "Support text stuff";
  std::string androidPlatform = "google|kindle";
  std::string leaderboardId;
  std::string googlePlayKey = "Google purchases key";
  std::string partnerStoreKey = "Partner store purchases key";
  std::string displayName;
  std::vector<std::string> pushNotificationsIcons = {"Assets/Game/UI/Quillora/Icons/24a.png",
                                                     "Assets/Game/UI/Quillora/Icons/32a.png"};

  static void Describe(Members<AndroidConfig>& m);
};

struct IosConfig : ProductConfig {
  std::string keychainAccessGroup;
  std::string adjustUniversalLinkUrl = "TODO-SET-THIS";
  std::string supportUrl;

  static void Describe(Members<IosConfig>& m);
};

struct MacConfig : ProductConfig {
  std::string appleId = "iTunes Connect Apple ID";

  static void Describe(Members<MacConfig>& m);
};

struct WindowsConfig : ProductConfig {
  std::string supportUrl = "Support url for help";

  static void Describe(Members<WindowsConfig>& m);
};

struct WebGLConfig : ProductConfig {
  std::string bundleVersion = "1.0";
  std::string supportUrl;

  static void Describe(Members<WebGLConfig>& m);
};

struct FacebookConfig : ProductConfig {};
