#include "server/events/Calendar.h"

// Whoever has been to the last stop has, on all devices.
static const EventData onTheTrail("OnTheTrail",
                                  [](Call&, const Json&, const Json& report, Json& data) {
                                    if (report["rewarded"].AsBool()) data.Set("rewarded", true);
                                  },
                                  {"rewarded"});
