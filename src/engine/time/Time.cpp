/*
 * Gives the shared clocks their starting values, with fifty fixed steps to a second.
 */
#include "engine/time/Time.h"

float Time::scale = 1;
float Time::delta = 0;
float Time::unscaledDelta = 0;
double Time::game = 0;
double Time::running = 0;
int64_t Time::frame = 0;
float Time::fixedStep = 0.02f;
