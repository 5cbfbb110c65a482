#pragma once

#include "engine/objects/Component.h"

class MRFWindowSetting;

// The base of all windows: closing, the back key, and callbacks for both. The manager of its family queues and shows
// it. Each family has a base class such as WGWindow; a window derives from it or is a component beside it.
class MRFWindow : public Component {
 public:
  bool postOnCloseNotification = true;
  bool dontDestroyOnDisable = false;  // it can be shown again as it was left
  bool tapToCloseOnAwake = false;     // a tap anywhere closes it
  bool backButtonCanClose = true;
  bool shared = true;     // whoever asks for its class meanwhile gets this one, and not another
  bool unasked = false;   // comes by itself, and so answers only once the player can have seen it
  Action Action_OnClose;  // runs once, with the next close
  Action onShown;         // after the manager has put it on the screen

  virtual void Setup(const MRFWindowSetting* settings);
  void CloseWindow() { Close(*object); }
  static void Close(SceneObject& window);
  static void Close(SceneObject& window, bool keep);  // or destroy, whatever was set before
  void SetupTapToClose();
  void DoOnCloseAction();

  // True from the call that closes it until it is off the screen. A leaving window is not used again.
  bool IsLeaving() const { return leaving; }
  void PostClosed();
  void IgnoreBack();  // from now on the back key does not close it

  static void Describe(Members<MRFWindow>& m);

 protected:
  // Whoever overrides these calls them too.
  void Created() override;
  void Enabled() override { leaving = false; }
  void Disabled() override;

 private:
  bool leaving = false;
};

// How a window wants to be shown. Without this it gets a darkened background.
class MRFWindowSetting : public Component {
 public:
  enum class Background {
    Unblocked,
    Darken,
    Vignette,
    VignetteDark,
    Invisible,  // takes the taps all the same
    BlurTranslucent,
    Exclusive,  // the window fills the screen
    BlurExclusive
  };

  Background backgroundType = Background::Darken;
  bool backButtonCanClose = true;

  static void Describe(Members<MRFWindowSetting>& m);
};

inline auto Names(MRFWindowSetting::Background) {
  using Background = MRFWindowSetting::Background;
  return std::to_array<std::pair<std::string_view, Background>>({{"Unblocked", Background::Unblocked},
                                                                 {"Darken", Background::Darken},
                                                                 {"Vignette", Background::Vignette},
                                                                 {"VignetteDark", Background::VignetteDark},
                                                                 {"Invisible", Background::Invisible},
                                                                 {"BlurTranslucent", Background::BlurTranslucent},
                                                                 {"Exclusive", Background::Exclusive},
                                                                 {"BlurExclusive", Background::BlurExclusive}});
}
