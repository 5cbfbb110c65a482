#include "engine/storage/Disk.h"
#include "server/GameServer.h"

// The pages that the studio owes its players. Each is written in pages/, a file for each language.
namespace {
constexpr const char* head =
    "<!doctype html><meta charset=\"utf-8\"><meta name=\"viewport\" content=\"width=device-width\">"
    "<style>body{margin:0;background:#241650;color:#2b1d52;font:18px/1.6 sans-serif}"
    "main{max-width:34em;margin:2em auto;padding:1.5em 2em;background:#fff8ea;border-radius:24px}"
    "h1{font:bold 2em/1.2 serif}h2{font:bold 1.2em/1.2 serif;margin-top:1.6em}</style><main>";

Answer Page(Call& call, const std::string& name) {
  const char* language = call.query["language"].AsText() == "es" ? ".es" : ".en";
  auto text = Disk::Read(Disk::ProjectFolder() / "server/pages" / (name + language + ".html"));
  if (!text) throw Refusal(404, "there is no such page");
  return {head + *text + "</main>", "text/html"};
}

const Address terms(
    "GET /terms", [](Call& call) { return Page(call, "terms"); }, Address::For::Anyone);
const Address privacy(
    "GET /privacy", [](Call& call) { return Page(call, "privacy"); }, Address::For::Anyone);
}  // namespace
