/*
 * Reads the service's answers into typed fields and refuses those that do not fit. Each Take
 * accepts a missing value but not one of the wrong kind, and Read chains them, stopping at the
 * first refusal. The constructor keeps the result only if all of it was good.
 */
#include "titles/foilrush/sweepstakes/Response.h"

#include "engine/values/Strings.h"

namespace {
constexpr int most = 1'000'000'000;

// These leave the target alone where nothing is told, and are false for what makes no sense.
bool Take(const Json& told, std::string& text) {
  if (told.IsText()) text = told.AsText();
  return told.IsText() || told.IsNull();
}
bool Take(const Json& told, bool& truth) {
  if (told.GetKind() == Json::Kind::Bool) truth = told.AsBool();
  return told.GetKind() == Json::Kind::Bool || told.IsNull();
}
bool Take(const Json& told, Json& object) {
  if (told.IsObject()) object = told;
  return told.IsObject() || told.IsNull();
}
bool Take(const Json& told, std::optional<Decimal>& amount) {
  if (told.IsNull()) return true;
  // The negated range refuses NaN as well as negative and huge amounts.
  if (!told.IsNumber() || !(told.AsDouble() >= 0 && told.AsDouble() <= most)) return false;
  amount = told.AsDecimal().Round(2);
  return true;
}
bool Take(const Json& told, std::optional<int>& count) {
  if (told.IsNull()) return true;
  // What is no number becomes -1, which the range check then refuses.
  int value = told.IsNumber() ? told.AsInt(-1) : -1;
  if (value < 0 || value > most) return false;
  count = value;
  return true;
}
}  // namespace

Response::Response(const Json& rawResponse) {
  // Read works on a copy, so a bad answer leaves the defaults and never a half-filled Response.
  Response read = *this;
  if (read.Read(rawResponse)) *this = read;
}

bool Response::Read(const Json& raw) {
  // Empty objects, so that fields of a part that was not sent read as missing.
  Json envelope = Json::Object(), last = Json::Object(), device = Json::Object();
  bool disable = false;
  bool good = raw.IsObject() && Take(raw["payload"], payload) && Take(raw["response"], envelope) &&
              Take(envelope["error"], error) && Take(envelope["endpoint"], endpoint) &&
              Take(envelope["disable"], disable) && Take(envelope["balance"], balance) &&
              Take(envelope["entries"], entries) && Take(envelope["last"], last) &&
              Take(last["balance"], lastBalance) && Take(last["entries"], lastEntries);
  // Session and device are looked at for this endpoint only, so odd values there do not spoil
  // other answers.
  if (good && endpoint == "initialize")
    good = Take(envelope["session"], session) && Take(payload["device"], device) && Take(device["hash"], deviceHash);
  enabled = !disable;
  return good;
}

// The value is read for cash alone; other prizes keep the default.
Distribution::Distribution(const Json& prize) : type(prize["type"].ToText()) {
  if (type == "cash") value = prize["value"].AsDecimal().Round(2);
  if (prize.Has("frequency")) Strings::Parse(prize["frequency"].ToText(), frequency);
}
