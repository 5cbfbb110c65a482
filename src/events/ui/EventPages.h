#pragma once

#include "economy/counters/CurrencyCollectAnimationInstantiator.h"
#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "events/WGEventHandler.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ExtraProgress.h"
#include "ui/windows/WGWindow.h"

// A picture and the amount or name of each prize, side by side.
class EventOffer : public Component {
 public:
  void Show(const std::vector<EventPrize>& prizes);

  static void Describe(Members<EventOffer>& m);

 private:
  Ref<SceneObject> first, second;
};

// The inside of an event's window, which stands beside it: what the event is about, how far the player has come, and
// the way to play on. Once a prize waits it shows that and nothing else. All of it comes from the handler. Windows of
// another kind may do without emblem, bar and games of luck.
class EventPages : public Component {
 public:
  void Refresh();

  static void Describe(Members<EventPages>& m);

 private:
  void Created() override;
  void Enabled() override;
  void Start() override;
  void Disabled() override;
  void ShowInfo();
  void ShowPrizes();
  void TakeBackKey();
  void Play();
  void Collect();
  void End();
  void GoOn();
  void Close() { object->Get<MRFWindow>()->CloseWindow(); }

  bool hasStarted = false;
  Ref<WGEventHandler> handler;
  Ref<SceneObject> info, prizes, closeButton, ribbon;
  Ref<Text> ribbonTitle, title, description, progressText, playText, prizeText, collectText;
  Ref<Image> emblem, emblemGround, prizePicture, prizeEmblem;
  Ref<SceneObject> progress, game;
  Ref<EventOffer> offer;
  Ref<ExtraProgress> bar;
  Ref<Countdown> time;
  Ref<Button> playButton, collectButton;
  Ref<Text> coinsAmount, pearsAmount, gameName;
  Ref<CurrencyCollectAnimationInstantiator> coins, pears;
};
