#pragma once

#include "economy/purchases/TrackerPurchasePoints.h"
#include "ui/windows/WGWindow.h"

// A step between two questions. It stands on the stage itself, in the question's place; menu and store take its place
// for a while. The back key leads where its menu button does.
class QZAStageWindow : public WGWindow {
 public:
  // Comes behind the present window; also for whoever is no window.
  static Component* OpenGemStore(TrackerPurchasePoints point);

  static void Describe(Members<QZAStageWindow>& m);

 protected:
  void Enabled() override;
  void Disabled() override;
  virtual void OnBack() { OpenMenu(); }
  virtual TrackerPurchasePoints StorePoint() const { return TrackerPurchasePoints::Unknown; }

  void OpenMenu() { OpenInPlace("WGFeatureMenu"); }
  void OpenStore();
  void OfferGems(TrackerPurchasePoints point) { GiveWayTo(OpenGemStore(point)); }

 private:
  void Back();
};
