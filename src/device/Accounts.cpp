/*
 * Plays a social network, an Apple sign-in and a circle of friends with a fixed table of people
 * and the phone's sheets. The only login state is an id under "social" in the phone's memory,
 * which LoggedIn looks up anew at each call. Answers to callers go into one queue, replies, which
 * a frame hook empties in the Events step, so a callback never runs inside the call that asked for
 * it. Choices on a sheet queue their answers in the same way.
 */
#include "device/Accounts.h"

#include <regex>

#include "device/Device.h"
#include "device/Phone.h"
#include "engine/app/Frame.h"
#include "engine/log/Guard.h"
#include "engine/net/HttpClient.h"
#include "engine/net/Proof.h"
#include "engine/time/DeviceClock.h"

using Phone::Words;

namespace {
struct Person {
  const char *name, *id, *first, *last;
  bool hasPicture = true;
};
// Some have a single name, and some show only an outline.
constexpr Person people[] = {{"marisol", "100000000000101", "Marisol", "Ferrer"},
                             {"teodor", "100000000000102", "Teodor", "Lindqvist"},
                             {"wanjiru", "100000000000103", "Wanjiru", ""},
                             {"kasper", "100000000000104", "Kasper", "Holm", false}};

std::vector<std::function<void()>> replies;

// The exchange empties the queue before the first call. A callback that asks for something new
// therefore adds to a fresh list, which waits for a later run, and the loop's iterators stay
// valid.
void Reply() {
  for (auto& reply : std::exchange(replies, {})) Guard(reply);
}
const Frame::Hook replying(Frame::Step::Events, Reply);

// Hands over a pointer into the table, or null when the player cancels.
void AskWhoItIs(const std::string& title, std::function<void(const Person*)> told) {
  Phone::Sheet sheet{.title = title, .look = Phone::Sheet::Look::List};
  for (const Person& person : people) {
    // A space is added only before a last name: "Marisol Ferrer", but "Wanjiru" with nothing after
    // it.
    std::string name = std::string(person.first) + (*person.last ? " " : "") + person.last;
    // The table has static storage, so the captured reference still holds when the choice is made,
    // long after this loop.
    sheet.choices.push_back({person.name, name, [told, &person] { told(&person); }});
  }
  sheet.choices.push_back({"cancel", Words("Cancel", "Cancelar"), [told] { told(nullptr); }});
  Phone::Show(std::move(sheet));
}

// An id that matches nobody in the table gives null and so counts as logged out.
const Person* LoggedIn() {
  const std::string id = Phone::Recall("social").AsText();
  for (const Person& person : people)
    if (id == person.id) return &person;
  return nullptr;
}

// The picture flag is turned round: Kasper, who has no picture, gets is_silhouette true. Wanjiru's
// answer has no last_name member at all, so readers must cope without it.
Json Describe(const Person& person) {
  Json picture = Json::Object({{"data", Json::Object({{"is_silhouette", !person.hasPicture}})}});
  Json known = Json::Object({{"id", person.id}, {"first_name", person.first}, {"picture", picture}});
  if (*person.last) known.Set("last_name", person.last);
  return known;
}

// Network and login are judged when the question is asked, not when the answer is delivered. A
// missing connection is reported before a missing login, and an error replaces the whole answer,
// so its text is then empty.
void ReplyOnline(const std::function<void(const SocialNetwork::Answer&)>& done, const Json& text) {
  SocialNetwork::Answer answer{.text = text.Write()};
  if (!Device::HasNetwork()) answer = {.error = "there is no connection"};
  if (Device::HasNetwork() && !LoggedIn()) answer = {.error = "nobody is logged in"};
  replies.push_back([=] { done(answer); });
}

void AskToPost(const std::string& title, const std::string& text,
               const std::function<void(const SocialNetwork::Shared&)>& done) {
  Phone::Show({.title = title,
               .text = text,
               .choices = {{"post", Words("Post", "Publicar"), [=] { replies.push_back([=] { done({.posted = true}); }); }},
                           {"cancel", Words("Cancel", "Cancelar"),
                            [=] { replies.push_back([=] { done({.cancelled = true}); }); }}}});
}

// The memory is read at once and only the telling waits, so the entry may be changed as soon as
// this returns.
void TellLink(const char* what, const SocialNetwork::Link& told) {
  const Json known = Phone::Recall(what);
  replies.push_back([=] { told(known["link"].AsText(), known["target"].AsText()); });
}
}  // namespace

void SocialNetwork::Start(std::function<void(bool)> done) {
  replies.push_back([done] { done(true); });
}
bool SocialNetwork::IsLoggedIn() { return LoggedIn() != nullptr; }
std::string SocialNetwork::UserId() { return LoggedIn() ? LoggedIn()->id : ""; }

// The callback takes no result and also comes after a cancel, so callers have to ask IsLoggedIn.
// Cancelling leaves an earlier login as it was.
void SocialNetwork::LogIn(const std::vector<std::string>& /*permissions*/, std::function<void()> done) {
  AskWhoItIs(Words("Log in to your social network", "Entra en tu red social"), [done](const Person* person) {
    if (person) Phone::Remember("social", person->id);
    replies.push_back(done);
  });
}

std::string SocialNetwork::PictureAddress(const std::string& user, const std::string& server) {
  return server + "/people/" + UrlEscape(user) + "/picture?width=256&height=256";
}

// A path that starts with "/me?" gets the player, and every other path gets the friends. With
// Teodor logged in these are Marisol, Wanjiru and Kasper. When nobody is logged in, ReplyOnline
// puts an error in place of what is built here.
void SocialNetwork::Get(const std::string& path, std::function<void(const Answer&)> done) {
  const Person* user = LoggedIn();
  if (path.starts_with("/me?")) return ReplyOnline(done, user ? Describe(*user) : Json());
  Json friends = Json::Array();
  for (const Person& person : people)
    if (&person != user) friends.Add(Json::Object({{"id", person.id}, {"name", person.first}}));
  ReplyOnline(done, Json::Object({{"data", friends}}));
}

// Only the name and the size are remembered, as in "cat.png, 2048 bytes"; the picture itself is
// not kept.
void SocialNetwork::PostPhoto(const std::string& fileName, const std::string& bytes,
                              std::function<void(const Answer&)> done) {
  if (IsLoggedIn()) Phone::Remember("posted", fileName + ", " + std::to_string(bytes.size()) + " bytes");
  ReplyOnline(done, Json::Object({{"id", "1"}}));
}

void SocialNetwork::Share(const std::string& link, const std::string& title, std::function<void(const Shared&)> done) {
  AskToPost(title, link, done);
}
void SocialNetwork::ShareWith(const std::string& friendId, const std::string& link,
                              std::function<void(const Shared&)> done) {
  AskToPost(friendId, link, done);
}

void SocialNetwork::AskForLink(Link told) { TellLink("socialLink", told); }
void SocialNetwork::AskForFirstLink(Link told) {
  // This has to come before the entry is cleared, because it reads the link. A second call then
  // finds nothing and tells two empty texts.
  TellLink("firstSocialLink", told);
  if (!Phone::Recall("firstSocialLink").IsNull()) Phone::Remember("firstSocialLink", nullptr);
}

bool AppleAccounts::IsSupported() { return Phone::Recall("accounts").AsText() == "apple"; }

void AppleAccounts::SignIn(std::function<void(const std::string&, const std::string&)> done) {
  AskWhoItIs(Words("Sign in with Apple", "Iniciar sesión con Apple"), [done](const Person* person) {
    // For Marisol this gives "000101.100000000000101". An empty user marks a cancel, and no proof
    // is made for it.
    const std::string user = person ? "000101." + std::string(person->id) : "";
    // The game server's settings know the same key.
    replies.push_back([=] { done(user, user.empty() ? "" : Proof::Of(user, "development")); });
  });
}

// Looks for the first invitation link in the message and reports its code to the server: a link
// that ends in "-invite/?a=42" sends "42" as amb_code. Without a server or such a link nothing
// happens, and the server's answer is ignored.
void InventedPeople::Read(const std::string& message, const std::string& server) {
  // Static, so that the client outlives this call while its request may still be under way.
  static HttpClient mail;
  static const std::regex invitation("https://\\S+-invite\\S*/\\?a=(\\d+)");
  std::smatch found;
  if (server.empty() || !std::regex_search(message, found, invitation)) return;
  HttpRequest request{.method = "POST", .url = server + "/people/invited"};
  request.Json(Json::Object({{"amb_code", found[1].str()}}).Write());
  const TimeSpan now = DeviceClock::UtcNow() - DateTime(1970, 1, 1);
  request.headers.emplace_back("X-Clock", std::to_string(now.TotalSeconds()));  // for a server that follows a script
  mail.Send(request, [](const HttpAnswer&) {});
}
