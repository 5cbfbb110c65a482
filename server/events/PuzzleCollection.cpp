#include "engine/drawing/Bitmap.h"
#include "engine/storage/Resources.h"
#include "server/events/Calendar.h"

// The pictures are drawn with all others while the project is built. Where this server can be found changes with every
// start.
static const EventData puzzleCollection(
    "PuzzleCollection",
    [](Call& call, const Json&, const Json& report, Json& data) {
      Json economy = Json::Object(data["economy"].Members());
      if (!economy.Has("base_url")) economy.Set("base_url", call.server.Url() + "/puzzles/REPLACEME.png");
      data.Set("economy", economy);
      const Json& completed = report["completed_words"];
      data.Set("puzzles", Json::Object({{"completed", completed.IsArray() ? completed : Json::Array()}}));
    },
    {"completed_words"});

static const Address picture(
    "GET /puzzles/{}",
    [](Call& call) -> Answer {
      std::string name = call.parts[0].substr(0, call.parts[0].rfind('.'));
      auto packed = Resources::Bytes("backgrounds/paintings/" + name + ".pixels");
      auto bitmap = packed ? Bitmap::FromPacked(*packed) : std::nullopt;
      if (!bitmap) throw Refusal(404, "there is no such picture");
      return {bitmap->EncodePng(), "image/png"};
    },
    Address::For::Anyone);
