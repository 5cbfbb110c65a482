/*
 * Dresses one wedge of the wheel and flashes its highlighter in an endless sequence. Init notes
 * the highlighter's resting colour, and StopFlash puts it back. So Init has to run before either
 * Flash or StopFlash.
 */
#include "events/games/BonusGameWheelWedge.h"

#include "engine/motion/Fades.h"

void BonusGameWheelWedge::Init(const std::string& rewardText, const std::string& rewardIcon,
                               const std::string& faceColor, bool best) {
  label->text = rewardText;
  icon->picture = rewardIcon;
  face->picture = "bonus/wheel/wedge_" + (best ? "gold" : faceColor);
  medal->SetActive(best);
  if (best) label->color = colorOnGold;
  wedgeColor = wedgeHighlighter->color;
}

void BonusGameWheelWedge::Flash(Color flashColor, float flashDuration, float startDelay, float endDelay) {
  // Ends a sequence that still runs, so that two never pull at the same colour and the new one
  // starts from the resting colour.
  StopFlash();
  flashSeq = Sequence(this)
                 .Interval(startDelay)
                 .Append(ColorTo(wedgeHighlighter, flashColor, flashDuration).Ease(Ease::Flash))
                 .Interval(endDelay)
                 .Endless();
}

void BonusGameWheelWedge::StopFlash() {
  flashSeq.Kill();
  wedgeHighlighter->color = wedgeColor;
}

void BonusGameWheelWedge::Describe(Members<BonusGameWheelWedge>& m) {
  using W = BonusGameWheelWedge;
  m.field("label", &W::label)
      .field("icon", &W::icon)
      .field("face", &W::face)
      .field("wedgeHighlighter", &W::wedgeHighlighter)
      .field("medal", &W::medal)
      .field("colorOnGold", &W::colorOnGold);
}
REGISTER(BonusGameWheelWedge, Component);
