/*
 * Pops a message up and takes it away again with one sequence. Showing plays the whole of it,
 * closing only the last part, and a new one replaces whatever still runs.
 */
#include "titles/critterly/board/CRVMessageBanner.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"

namespace Critterly {
void CRVMessageBanner::ShowMessage(const std::string& message) {
  labelMessage->text = message;
  SetVisible(true);
}

void CRVMessageBanner::Close() { SetVisible(false); }

void CRVMessageBanner::SetVisible(bool visible) {
  canvasSeq.Kill();
  Sequence steps(this);
  if (visible) {
    canvasGroup->alpha = 0;
    canvasGroup->blocksTaps = true;
    canvasGroup->transform().SetLocalScale(0);
    steps.Append(FadeTo(canvasGroup, 1, 0.2f).Ease(Ease::Linear))
        .Join(ScaleTo(canvasGroup, 1, 0.2f).Ease(Ease::BackOut))
        .Interval(4);
  }
  // After a message this waits for 0.2 + 4 seconds, while Close starts it at once. Taps are
  // blocked until the fade is over.
  steps.Append(FadeTo(canvasGroup, 0, 0.1f).Ease(Ease::Linear))
      .Join(ScaleTo(canvasGroup, 1.15f, 0.1f).Ease(Ease::Linear))
      .Call([this] { canvasGroup->blocksTaps = false; });
  canvasSeq = steps;
}

void CRVMessageBanner::Describe(Members<CRVMessageBanner>& m) {
  m.field("canvasGroup", &CRVMessageBanner::canvasGroup)
      .field("labelMessage", &CRVMessageBanner::labelMessage)
      .handler("Close", &CRVMessageBanner::Close);
}
REGISTER(CRVMessageBanner, Component);
}  // namespace Critterly
