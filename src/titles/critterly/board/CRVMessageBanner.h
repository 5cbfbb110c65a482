/*
 * Declares a banner that needs only a text from its callers; Close is there to end it early.
 */
#pragma once

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Text.h"
#include "engine/motion/Sequence.h"

namespace Critterly {
// A short message that goes by itself.
class CRVMessageBanner : public Component {
 public:
  void ShowMessage(const std::string& message);
  void Close();

  static void Describe(Members<CRVMessageBanner>& m);

 private:
  void SetVisible(bool visible);

  Ref<CanvasGroup> canvasGroup;
  Ref<Text> labelMessage;
  // The latest sequence, kept so that the next can stop it.
  Tween canvasSeq;
};
}  // namespace Critterly
