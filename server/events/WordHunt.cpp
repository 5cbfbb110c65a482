/*
 * Chooses a list by the run's id modulo their number, so of three lists id 7 takes the second, and
 * copies its members into the economy; the lists themselves are removed.
 */
#include "server/events/Calendar.h"

// Each run hunts another list.
static const EventData wordHunt(
    "WordHunt",
    [](Call&, const Json& entry, const Json&, Json& data) {
      const Json lists = data["lists"];
      data.Remove("lists");
      if (lists.Items().empty()) return;
      Json economy = data["economy"];
      const Json& list = lists.Items()[static_cast<size_t>(entry["id"].AsInteger()) % lists.Items().size()];
      for (const auto& [name, value] : list.Members()) economy.Set(name, value);
      data.Set("economy", economy);
    },
    {});
