#include "ui/windows/WGWindow.h"

// The pieces from which windows are made, to be judged at a glance: "open SamplePage" in a script.
class SamplePage : public WGWindow {};
REGISTER(SamplePage, WGWindow);
class SampleSheet : public WGWindow {};
REGISTER(SampleSheet, WGWindow);
class SampleCelebration : public WGWindow {};
REGISTER(SampleCelebration, WGWindow);
