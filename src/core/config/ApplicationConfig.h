#pragma once

#include <optional>

#include "core/config/ProductConfig.h"

// What a title is called, where its services answer and by which keys they know it. Set in the title's template.
struct ApplicationConfig {
  enum class BonusCollectType { None, Login, BonusWheel, DailyTreasure };

  std::string gameName;
  std::string gamePathName;
  std::string internalAcronym;
  BonusCollectType bonusCollectType = BonusCollectType::None;
  std::string facebookAppId;
  std::string facebookDisplayName;
  std::string facebookPageId;
  std::string facebookPermissions = "email";
  std::string amplitudeApiKey;
  std::string companyName = "Marrowfen";
  std::string gmsAppId;
  std::string googleAnalyticsTrackingId;
  std::string deeplinkScheme;
  std::string domainName;
  std::string vipEmail;
  bool uploadLevelGenerationStatistics = false;
  AndroidConfig freeAndroid;
  IosConfig freeIos;
  WebGLConfig freeWebgl;
  std::string applovinSdkKey = "SDK Key for AppLovin";
  std::string propertiesFile = "(PROG) Ant Properties File";
  std::string antProjectName = "(PROG) Ant Project Name";
  std::string gameObjectName = "(PROG) Game Obj Name";
  std::string stagingServerURL = "Staging Server URL";
  std::string productionServerURL = "Production Server URL";
  std::string connectivityURL;     // a page that is always there; empty: the game server's
  std::string loggerURL;           // takes reports of requests; empty: the game server does
  std::string levelStatisticsURL;  // takes what players do in levels; empty: the game server does
  std::string importMarker;        // by which the game server knows a developer's imports
  std::string automationURL;       // hears how the game plays itself; empty: the game server does
  std::string automationMarker;    // by which it knows that these reports are the studio's own
  std::string automationKey;       // its public key, in base64; empty: any that the network vouches for
  std::string resourcesDataPath = "Resources Data path for this game";
  std::vector<std::string> enabledScenes = {"override_me"};
  std::vector<std::string> resourcesToDisable = {"override_me"};
  bool isMultiTitle = false;
  bool deprecated = false;
  int priority = 1;
  std::string googleSheetForData;
  std::string stagingPath;
  std::string buildTime;
  std::string gitBranch;
  std::string gdprTosUrl;
  std::string gdprPrivacyUrl;

  // The setting of that name, as text: the platform's, but for "applovinSdkKey" the title's own. None when there is
  // none.
  std::optional<std::string> Key(std::string_view name) const;
  std::optional<std::string> GetPropertyForPlatform(std::string_view key) const;
  const AndroidConfig& ChooseConfig() const { return freeAndroid; }
  const std::string& GetSupportUrl() const { return freeAndroid.supportUrl; }

  const std::string& GetServerURL() const { return productionServerURL; }
  const std::string& GetServerProductionURL() const { return productionServerURL; }
  std::string GetAdminURL() const;
  bool HasCustomEndpoint() const { return false; }
  bool IsProduction() const { return true; }
  std::string_view Environment() const { return "PRODUCTION"; }

  static void Describe(Members<ApplicationConfig>& m);
};
