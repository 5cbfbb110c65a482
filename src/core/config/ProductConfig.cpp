#include "core/config/ProductConfig.h"

void ProductConfig::Describe(Members<ProductConfig>& m) {
  m.field("appName", &ProductConfig::appName)
      .field("packageName", &ProductConfig::packageName)
      .field("gameCode", &ProductConfig::gameCode)
      .field("freeOrHd", &ProductConfig::freeOrHd)
      .field("icons", &ProductConfig::icons)
      .field("splashScreens", &ProductConfig::splashScreens)
      .field("allowedOrientations", &ProductConfig::allowedOrientations)
      .field("marketUrl", &ProductConfig::marketUrl)
      .field("applovinSdkKey", &ProductConfig::applovinSdkKey)
      .field("helpshiftApiKey", &ProductConfig::helpshiftApiKey)
      .field("helpshiftDomainName", &ProductConfig::helpshiftDomainName)
      .field("helpshiftAppId", &ProductConfig::helpshiftAppId)
      .field("adjustAppToken", &ProductConfig::adjustAppToken)
      .field("singularAppToken", &ProductConfig::singularAppToken)
      .field("bannerAdUnitId", &ProductConfig::bannerAdUnitId)
      .field("rewardedVideAdUnitId", &ProductConfig::rewardedVideAdUnitId)
      .field("interstitialAdUnitId", &ProductConfig::interstitialAdUnitId)
      .field("safeDKAppId", &ProductConfig::safeDKAppId)
      .field("safeDKAppKey", &ProductConfig::safeDKAppKey)
      .field("adMobAppID", &ProductConfig::adMobAppID);
}

void AndroidConfig::Describe(Members<AndroidConfig>& m) {
  m.field("fcmSenderId", &AndroidConfig::fcmSenderId)
      .field("loadingDialogTitle", &AndroidConfig::loadingDialogTitle)
      .field("loadingDialogMessage", &AndroidConfig::loadingDialogMessage)
      .field("loadingDialogCurrency", &AndroidConfig::loadingDialogCurrency)
      .field("supportUrl", &AndroidConfig::supportUrl)
      .field("supportText", &AndroidConfig::supportText)
      .field("androidPlatform", &AndroidConfig::androidPlatform)
      .field("leaderboardId", &AndroidConfig::leaderboardId)
      .field("googlePlayKey", &AndroidConfig::googlePlayKey)
      .field("partnerStoreKey", &AndroidConfig::partnerStoreKey)
      .field("displayName", &AndroidConfig::displayName)
      .field("pushNotificationsIcons", &AndroidConfig::pushNotificationsIcons);
}

void IosConfig::Describe(Members<IosConfig>& m) {
  m.field("keychainAccessGroup", &IosConfig::keychainAccessGroup)
      .field("adjustUniversalLinkUrl", &IosConfig::adjustUniversalLinkUrl)
      .field("supportUrl", &IosConfig::supportUrl);
}

void MacConfig::Describe(Members<MacConfig>& m) { m.field("appleId", &MacConfig::appleId); }

void WindowsConfig::Describe(Members<WindowsConfig>& m) { m.field("supportUrl", &WindowsConfig::supportUrl); }

void WebGLConfig::Describe(Members<WebGLConfig>& m) {
  m.field("bundleVersion", &WebGLConfig::bundleVersion).field("supportUrl", &WebGLConfig::supportUrl);
}

REGISTER(ProductConfig);
REGISTER(AndroidConfig, ProductConfig);
REGISTER(IosConfig, ProductConfig);
REGISTER(MacConfig, ProductConfig);
REGISTER(WindowsConfig, ProductConfig);
REGISTER(WebGLConfig, ProductConfig);
REGISTER(FacebookConfig, ProductConfig);
