#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Particles.h"
#include "titles/askerlane/QZAEcon.h"
#include "ui/buttons/MyButton.h"

// A help for the present question: free at first, then for gems. A lesson introduces it, and it glows when it would be
// of most use.
class QZAPowerupButton : public MyButton {
 public:
  void Hide();          // until the next question is open
  void UpdateButton();  // it is
  void FadeOut();
  void OnButtonClick() override;

  virtual const char* LessonKey() const = 0;
  virtual std::string GetFtuxText() const = 0;

  static void Describe(Members<QZAPowerupButton>& m);

 protected:
  void Start() override;
  virtual QZAEcon::PowerupType Type() const = 0;
  virtual bool IsPowerupAvailable() const { return true; }
  virtual void OnPowerupSuccess(int cost) = 0;

 private:
  const QZAEcon::PowerupEcon& Econ() const;
  int Cost() const;  // 0 while it is free
  bool IsLessonDue() const;
  void SetUsed(bool used);
  void PlayReminderAnim(int secondsLeft);
  void OpenStore();

  Ref<Text> costText;
  Ref<SceneObject> offer, usedUp;
  Ref<Particles> glow;
};
