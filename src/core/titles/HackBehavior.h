#pragma once  // answered by debug/HackBehavior.cpp, as that asks features

#include <string>

// What a developer's debug buttons do in the title.
class HackBehavior {
 public:
  virtual ~HackBehavior() = default;

  virtual std::string SR_ChapterName() const { return "Sr_chapter overload not set"; }
  virtual void ReloadGameplayLevel();
  virtual void Hack_CompleteLevelBehavior();
  virtual void Hack_CompleteChapterBehavior();
  virtual void Hack_RestartLevel();
  virtual void SetInfinityMode(bool on);
  virtual void AppendGameLevelInfo(std::string& text) const;
  // The first page of the debug panel: the one called like the title, where there is one.
  virtual std::string GetGameSpecificSROptions() const;

  // The level in play, for the pages of all titles: entries.Watch("Current Level Info",
  // HackBehavior::GetGameLevelInfo).
  static std::string GetGameLevelInfo();
  static std::string GetGameLevelTrackingInfo();  // what the player has done in it; nothing outside of one
};
