/*
 * Shows a random praise that grows in, rests and fades away. The sequence kept in `shown` is also
 * the busy flag: ShowRandom gives up while it is active. The "OnWordBegin" notice leads to Hide,
 * which ends the praise early.
 */
#include "play/board/WGCompliment.h"

#include "core/NotificationCenter.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/values/Random.h"
#include "ui/Localization.h"

namespace {
constexpr Phrase praises[] = {Phrase{"amazing_upper_ex", "AMAZING!"},
                              Phrase{"fantastic_upper_ex", "FANTASTIC!"},
                              Phrase{"sweet_upper_ex", "SWEET!"},
                              Phrase{"whoa_upper_ex", "WHOA!"},
                              Phrase{"incredible_upper_ex", "INCREDIBLE!"},
                              Phrase{"spectacular_upper_ex", "SPECTACULAR!"},
                              Phrase{"wow_upper_ex", "WOW!"},
                              Phrase{"super_upper_ex", "SUPER!"},
                              Phrase{"great_upper_ex", "GREAT!"},
                              Phrase{"awesome_upper_ex", "AWESOME!"}};
}

// The name must match the handler registered in Describe, which ties it to Hide.
void WGCompliment::Created() { NotificationCenter::AddObserver(this, "OnWordBegin"); }

void WGCompliment::ShowRandom() {
  if (!IsAvailable2Show()) return;
  displayText->text = praises[Random::Shared().Range(0, std::size(praises))].Localized();
  // The tweens start from these values, so a praise that Hide cut short leaves no trace in the
  // next one.
  group->alpha = 0;
  transform().SetLocalScale(0.5f);
  // It grows until 0.3 seconds, being opaque from 0.15 on, rests until 1.0 and is gone at 1.3.
  shown = Sequence(this)
              .Append(ScaleTo(this, 1, 0.3f).Ease(Ease::BackOut))
              .Join(FadeTo(group, 1, 0.15f))
              .Interval(0.7f)
              .Append(ScaleTo(this, 1.1f, 0.3f))
              .Join(FadeTo(group, 0, 0.3f));
}

// The player's next word appears in the same place.
void WGCompliment::Hide() {
  // The sequence is stopped first, since a fade still running would raise the alpha again.
  shown.Kill();
  group->alpha = 0;
}

void WGCompliment::Describe(Members<WGCompliment>& m) {
  m.field("isEnabled", &WGCompliment::isEnabled)
      .field("displayText", &WGCompliment::displayText)
      .field("group", &WGCompliment::group)
      .handler("OnWordBegin", &WGCompliment::Hide);
}
REGISTER(WGCompliment, Component);
