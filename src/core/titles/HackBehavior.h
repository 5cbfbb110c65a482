#pragma once

#include <string>

class Component;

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
  virtual Component* GetGameSpecificSROptions() const;  // the title's first page of the debug panel
};
