/*
 * Shows the simulated date while the clock is shifted, refreshed when DateTimeCheat reports a
 * change and when this component is enabled.
 */
#include "debug/overlays/MRFDateTimeDisplay.h"

#include "core/time/DateTimeCheat.h"

void MRFDateTimeDisplay::InitMonoSingleton() { DateTimeCheat::changed.Add(this, &MRFDateTimeDisplay::Refresh); }

void MRFDateTimeDisplay::Refresh() {
  // An offset back, such as -3600, shows it too; only exactly 0 hides it.
  if (uiobject) uiobject->SetActive(DateTimeCheat::AdjustedSeconds() != 0);
  if (label) label->text = DateTimeCheat::GetSimulatedDate();
}

void MRFDateTimeDisplay::Describe(Members<MRFDateTimeDisplay>& m) {
  m.field("uiobject", &MRFDateTimeDisplay::uiobject).field("label", &MRFDateTimeDisplay::label);
}
REGISTER(MRFDateTimeDisplay, Component);
