/*
 * Runs a help desk as a chain of sheets: a list of questions leads to an answer or to a letter,
 * and a sent letter to a thank-you. Each sheet is opened by a choice on the one before or by the
 * game. Letters are kept under "messages" in the phone's memory, together with the player's data
 * and name. SetMetadata and LogIn should therefore come before a letter is sent, as later values
 * do not reach those already kept.
 */
#include "device/HelpDesk.h"

#include "device/Phone.h"
#include "engine/storage/Resources.h"

using Phone::Words;

// The stand-in keeps what is written, with what the staff would see beside it.
namespace {
Json player;
std::string writer;

Phone::Choice Back() { return {"back", Words("Back to the game", "Volver al juego"), {}}; }

// A letter of nothing but spaces and line breaks is not kept; the player gets a new, empty form
// instead.
void Keep(const std::string& message) {
  if (message.find_first_not_of(" \n") == message.npos) return HelpDesk::ShowConversation();
  // The list is stored as one value, so it is read whole, extended and written back.
  std::vector<Json> messages = Phone::RecallList("messages");
  messages.push_back(Json::Object({{"message", message}, {"user", writer}, {"player", player}}));
  Phone::Remember("messages", Json::Array(messages));
  Phone::Show({.title = Words("Thank you!", "¡Gracias!"),
               .text = Words("Your message is kept on this device. This is where our answer would come.",
                             "Tu mensaje queda guardado en este dispositivo. Aquí llegaría nuestra respuesta."),
               .choices = {Back()}});
}

void ShowAnswer(const Json& entry) {
  // Here Words picks the key of the entry's translation, not a text to show.
  const Json& words = entry[Words("en", "es")];
  Phone::Show({.title = words["question"].AsText(),
               .text = words["answer"].AsText(),
               .choices = {{"questions", Words("More questions", "Más preguntas"), HelpDesk::ShowAnswers}, Back()}});
}
}  // namespace

// Only checks that all three values are there; none of them is kept or used.
bool HelpDesk::Start(const std::string& apiKey, const std::string& domain, const std::string& appId) {
  return !apiKey.empty() && !domain.empty() && !appId.empty();
}
void HelpDesk::SetMetadata(const Json& known) { player = known; }
void HelpDesk::LogIn(const std::string& name) { writer = name; }
void HelpDesk::RegisterToken(const std::string& token) { Phone::Remember("helpToken", token); }
void HelpDesk::TakeReply(const std::string& payload) { Phone::Remember("helpReply", payload); }

void HelpDesk::ShowConversation() {
  // Shared by the sheet and its send choice, because this function has returned long before the
  // player finishes writing.
  auto letter = std::make_shared<std::string>();
  Phone::Show({.title = Words("Write to us", "Escríbenos"),
               .text = Words("What has happened, and what did you expect?", "¿Qué ha pasado y qué esperabas?"),
               .choices = {{"send", Words("Send", "Enviar"), [letter] { Keep(*letter); }}, Back()},
               .letter = letter});
}

// The questions keep the order of the resource. Writing a letter comes after them, so that players
// pass the ready answers first.
void HelpDesk::ShowAnswers() {
  Phone::Sheet sheet{.title = Words("How can we help?", "¿En qué te ayudamos?"), .look = Phone::Sheet::Look::List};
  for (const Json& entry : Resources::Json(Resources::Nearest("phone/help")).Items())
    sheet.choices.push_back(
        {entry["name"].AsText(), entry[Words("en", "es")]["question"].AsText(), [entry] { ShowAnswer(entry); }});
  sheet.choices.push_back({"write", Words("Something else? Write to us", "¿Otra cosa? Escríbenos"), ShowConversation});
  sheet.choices.push_back(Back());
  Phone::Show(std::move(sheet));
}
