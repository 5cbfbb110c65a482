#include "server/events/Calendar.h"

// A guest of the party is one on all devices.
static const EventData vipParty("VipParty",
                                [](Call&, const Json&, const Json& report, Json& data) {
                                  data.Set("status", Json::Object({{"isVIP", report["isVIP"].AsBool()}}));
                                },
                                {"isVIP"});
