/*
 * Hands the reported prize flag on to two events: LightningWords gets it inside progress,
 * LightningLevels directly in its data. Without a prize neither adds anything, so the game finds
 * no flag rather than a false one.
 */
#include "server/events/Calendar.h"

// Whoever has the prize has it on all devices.
static const EventData words("LightningWords",
                             [](Call&, const Json&, const Json& report, Json& data) {
                               if (report["rewarded"].AsBool())
                                 data.Set("progress", Json::Object({{"rewarded", true}}));
                             },
                             {"rewarded"});
static const EventData levels("LightningLevels",
                              [](Call&, const Json&, const Json& report, Json& data) {
                                if (report["rewarded"].AsBool()) data.Set("rewarded", true);
                              },
                              {"rewarded"});
