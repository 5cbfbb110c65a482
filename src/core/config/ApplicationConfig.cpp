#include "core/config/ApplicationConfig.h"

#include "engine/values/Strings.h"

std::optional<std::string> ApplicationConfig::Key(std::string_view name) const {
  return name == "applovinSdkKey" ? applovinSdkKey : GetPropertyForPlatform(name);
}

std::optional<std::string> ApplicationConfig::GetPropertyForPlatform(std::string_view key) const {
  const Member* member = ClassDetail::Of<AndroidConfig>().FindMember(key);
  if (!member) return {};
  return member->Write(&freeAndroid).ToText();
}

// The administration server stands beside the game server: api.… and admin.…
std::string ApplicationConfig::GetAdminURL() const { return Strings::Replace(productionServerURL, "api", "admin"); }

void ApplicationConfig::Describe(Members<ApplicationConfig>& m) {
  m.field("gameName", &ApplicationConfig::gameName)
      .field("gamePathName", &ApplicationConfig::gamePathName)
      .field("internalAcronym", &ApplicationConfig::internalAcronym)
      .field("bonusCollectType", &ApplicationConfig::bonusCollectType)
      .field("facebookAppId", &ApplicationConfig::facebookAppId)
      .field("facebookDisplayName", &ApplicationConfig::facebookDisplayName)
      .field("facebookPageId", &ApplicationConfig::facebookPageId)
      .field("facebookPermissions", &ApplicationConfig::facebookPermissions)
      .field("amplitudeApiKey", &ApplicationConfig::amplitudeApiKey)
      .field("companyName", &ApplicationConfig::companyName)
      .field("gmsAppId", &ApplicationConfig::gmsAppId)
      .field("googleAnalyticsTrackingId", &ApplicationConfig::googleAnalyticsTrackingId)
      .field("deeplinkScheme", &ApplicationConfig::deeplinkScheme)
      .field("domainName", &ApplicationConfig::domainName)
      .field("vipEmail", &ApplicationConfig::vipEmail)
      .field("uploadLevelGenerationStatistics", &ApplicationConfig::uploadLevelGenerationStatistics)
      .field("freeAndroid", &ApplicationConfig::freeAndroid)
      .field("freeIos", &ApplicationConfig::freeIos)
      .field("freeWebgl", &ApplicationConfig::freeWebgl)
      .field("applovinSdkKey", &ApplicationConfig::applovinSdkKey)
      .field("propertiesFile", &ApplicationConfig::propertiesFile)
      .field("antProjectName", &ApplicationConfig::antProjectName)
      .field("gameObjectName", &ApplicationConfig::gameObjectName)
      .field("stagingServerURL", &ApplicationConfig::stagingServerURL)
      .field("productionServerURL", &ApplicationConfig::productionServerURL)
      .field("connectivityURL", &ApplicationConfig::connectivityURL)
      .field("loggerURL", &ApplicationConfig::loggerURL)
      .field("levelStatisticsURL", &ApplicationConfig::levelStatisticsURL)
      .field("importMarker", &ApplicationConfig::importMarker)
      .field("automationURL", &ApplicationConfig::automationURL)
      .field("automationMarker", &ApplicationConfig::automationMarker)
      .field("automationKey", &ApplicationConfig::automationKey)
      .field("resourcesDataPath", &ApplicationConfig::resourcesDataPath)
      .field("enabledScenes", &ApplicationConfig::enabledScenes)
      .field("resourcesToDisable", &ApplicationConfig::resourcesToDisable)
      .field("isMultiTitle", &ApplicationConfig::isMultiTitle)
      .field("deprecated", &ApplicationConfig::deprecated)
      .field("priority", &ApplicationConfig::priority)
      .field("googleSheetForData", &ApplicationConfig::googleSheetForData)
      .field("stagingPath", &ApplicationConfig::stagingPath)
      .field("buildTime", &ApplicationConfig::buildTime)
      .field("gitBranch", &ApplicationConfig::gitBranch)
      .field("gdprTosUrl", &ApplicationConfig::gdprTosUrl)
      .field("gdprPrivacyUrl", &ApplicationConfig::gdprPrivacyUrl);
}

REGISTER(ApplicationConfig);
