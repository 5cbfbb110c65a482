#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/values/DateTime.h"

// Knows when players may be asked for a rating, and keeps what they answered.
class WGReviewManager : public MonoSingleton<WGReviewManager> {
 public:
  static bool CheckAvailable();  // it is time to ask
  static bool CanShow();         // whoever wants to rate by themselves may do so also after a refusal

  // From 1 to 5 stars, or `declined`. It decides how many days pass until the next time.
  static constexpr int declined = -1;
  static void HandleReviewSelected(int rating, bool forceTracking);
  static void DoAmpTracking(const std::string& optionSelected);  // what would please those who gave fewer than five

  static inline int reviewPopupLevel = 15;
  static inline int reviewFiveStarDelay = 16;  // days after a good one

  static void Describe(Members<WGReviewManager>& m);

 private:
  void InitMonoSingleton() override;
  void OnDeferredReady();

  static inline int selectedRating = declined;
};
