#pragma once

#include "core/records/JsonDictionary.h"
#include "core/singletons/MonoSingleton.h"

// The window of a tutorial, while it is open.
class FTUXDemoWindow : public Component {
 protected:
  void Enabled() override;
  void Disabled() override;
};

// Teaches new players in their first levels, and offers quick ones to skip some.
class WGFTUXManager : public MonoSingleton<WGFTUXManager> {
 public:
  static int LevelLimit();   // up to here levels teach
  static bool IsEnabled();   // by the economy
  static bool TimeToShow();  // the player is new and in a normal level
  static bool CanShow() { return TimeToShow() && IsEnabled(); }
  static bool IsShowing();
  static std::string_view FirstWheel();  // its letters from the top, counter-clockwise; empty after the tutorial
  // The word that must be found before all others; empty when any will do.
  static std::string FirstWord();

  void OnMainControllerLoaded();  // board and wheel are there
  Routine ShowFTUX();             // also when no tutorial is due
  void SkipTutorial();
  void SkipToLevel(int level);  // only ahead

  // Experienced players may skip ahead.
  bool CheckAvailable() const;
  void ShowAdvancedPlayerPopup();

  bool DisplaySkipTutorial() const;
  int SkipTutorialLevel() const;
  bool DisplayAdvancedPlayerPopup() const;
  int DisplayAdvancedPlayerLevel() const;
  int AdvancedPlayerLevelSkip() const;  // the level that it leads to

  static void Describe(Members<WGFTUXManager>& m);

 protected:
  void InitMonoSingleton() override;

 private:
  friend class FTUXDemoWindow;
  void LoadKnobs();
  // What the server says of it, its usual value where the server says nothing, or that of a game without knobs.
  bool Knob(std::string_view key, bool usual, bool offline) const;
  int Knob(std::string_view key, int usual, int offline) const;

  JsonDictionary gameplayKnobs;  // empty until the server has sent some
  Ref<FTUXDemoWindow> currDemoWindow;
};
