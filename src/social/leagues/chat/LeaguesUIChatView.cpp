/*
 * Shows the club's chat or its log as a list of lines, and sends what the player writes. A new
 * message waits in unsentMessages and is drawn faded behind the chat; the answer removes it or
 * marks it as failed, and a retry sends the failed ones again. Tabs, updates and answers all end
 * in SetTextBlock, which refills the list from the guild's data and the waiting messages. Showing
 * the chat also stores its newest entry, from which CountUnread works out how many came later.
 */
#include "social/leagues/chat/LeaguesUIChatView.h"

#include "core/NotificationCenter.h"
#include "engine/drawing/Colors.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/storage/Store.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Strings.h"
#include "social/accounts/AvatarConfig.h"
#include "social/accounts/SocialPicture.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/LeaguesWindowManager.h"

namespace {
const char* const lastSeenKey = "leagues_last_message_seen";
constexpr float widest = 640;  // of what is written, in design units

// What stands before the sign and behind it; without one all of it is behind.
std::pair<std::string, std::string> Part(const std::string& line, char sign) {
  // Only the first sign divides: "Ann: back at 5:30" gives "Ann" and "back at 5:30".
  const size_t at = line.find(sign);
  if (at == std::string::npos) return {"", line};
  return {std::string(Strings::Trim(line.substr(0, at))), std::string(Strings::Trim(line.substr(at + 1)))};
}
}  // namespace

// Sets every part of a line anew, since the same line may have shown something else before. What
// differs, such as the face or another text color, has to be set after this call.
void LeaguesUIChatLine::Fill(const std::string& who, const std::string& what, const char* color, Align side) {
  row->align = side;
  bubble->color = *Colors::Find(color);
  name->object->SetActive(!who.empty());
  name->text = who;
  words->text = what;
  words->color = *Colors::Find("ink");
  // As wide as the longer of name and words, up to the limit: 200 and 120 give 201, while 900
  // gives 640.
  wordsWidth->width = std::min(widest, std::max(words->PreferredWidth(), name->PreferredWidth()) + 1);
  face->object->SetActive(false);
  SetUnsent(false);
}
void LeaguesUIChatLine::ShowSaid(const std::string& who, const std::string& what, const Profile* speaker, bool isOwn) {
  Fill(isOwn ? "" : who, what, isOwn ? "violet" : "paper", isOwn ? Align::End : Align::Start);
  if (isOwn) words->color = *Colors::Find("moon");
  face->object->SetActive(!isOwn);
  if (isOwn) return;
  // For a speaker who isn't among the members, the length of the name picks the face, so the same
  // name gets the same one each time.
  face->picture = AvatarConfig::GetAvatarSpriteByID(
      speaker ? speaker->avatarId : static_cast<int>(who.size()) % AvatarConfig::AvatarSpritesCount);
  SocialPicture::LayOver(*face, speaker ? speaker->SocialPicture() : "");
}
void LeaguesUIChatLine::ShowNews(const std::string& what) {
  Fill("", what, "#2A3A5C", Align::Center);
  words->color = *Colors::Find("moon");
}
void LeaguesUIChatLine::ShowLog(const std::string& who, const std::string& what) {
  Fill("", who.empty() ? what : who + " " + what, "#2A3A5C", Align::Start);
  words->color = *Colors::Find("moon");
}
void LeaguesUIChatLine::SetUnsent(bool unsent) { group->alpha = unsent ? 0.55f : 1; }

int LeaguesUIChatView::CountUnread() {
  const Guild* club = LeaguesManager::MyGuild();
  if (!club) return 0;
  // Searches from the newest entry, which is last. If the third of five was seen last, two are
  // unread; if it isn't found, all five count.
  auto seen = std::find(club->chat.rbegin(), club->chat.rend(), Store::GetText(lastSeenKey));
  return static_cast<int>(seen - club->chat.rbegin());
}

void LeaguesUIChatView::Start() {
  NotificationCenter::AddObserver(this, "OnMyGuildChatUpdate");
  NotificationCenter::AddObserver(this, "OnMyGuildLogsUpdate");
  textInput->changed.Add(this, &LeaguesUIChatView::UpdateButtons);
  LeaguesManager::Instance()->data.GetGuildChat();
  UpdateButtons();
  // Draws what the club already holds, without waiting for the chat asked for above.
  Turn(true);
}

// Rebuilds the visible tab from scratch. While the view is hidden it does nothing, so messages
// that arrive then aren't marked as seen.
void LeaguesUIChatView::SetTextBlock() {
  const Guild* club = LeaguesManager::MyGuild();
  if (!club || !object->IsActiveInHierarchy()) return;
  const std::vector<std::string>& told = showingChat ? club->chat : club->log;
  const size_t count = told.size() + (showingChat ? unsentMessages.size() : 0);
  const Profile& me = LeaguesManager::MyProfile();
  const bool fits = scroll->Content()->transform.Rectangle().height <= scroll->transform().Rectangle().height;
  // Has to be found out before the lines change, as new ones alter the height and with it the
  // scroll position.
  const bool atEnd = shown == 0 || fits || scroll->Position().y < 0.02f;  // else somebody reads what was said before
  lines.Show(count);
  for (size_t at = 0; at < count; at++) {
    LeaguesUIChatLine& line = lines[at];
    if (at >= told.size()) {
      line.ShowSaid(me.name, unsentMessages[at - told.size()].message, &me, true);
      line.SetUnsent(true);
    } else if (!showingChat) {
      auto [who, what] = Part(told[at], '|');
      line.ShowLog(who, what);
    } else if (told[at].find('|') != std::string::npos) {
      // In the chat, a line with this sign is news and not speech; only what stands behind the
      // sign is shown.
      line.ShowNews(Part(told[at], '|').second);
    } else {
      auto [who, what] = Part(told[at], ':');
      // Speakers run parallel to the chat, one id for each line. An id of 0 means that it isn't
      // known, and then the name has to do.
      const int id = club->speakers[at];
      auto said = [&](const Profile& each) { return id ? each.guildMemberId == id : each.name == who; };
      auto speaker = std::ranges::find_if(club->members, said);
      line.ShowSaid(who, what, speaker == club->members.end() ? nullptr : &*speaker, said(me));
    }
  }
  retry->SetActive(showingChat && std::ranges::any_of(unsentMessages, &Unsent::failed));
  retry->SetSiblingIndex(retry->Parent()->Children().size());  // below what it would send
  nothing->SetActive(count == 0);
  // Only the chat tab counts as reading; looking at the log leaves the mark where it was.
  if (showingChat && !club->chat.empty()) Store::SetText(lastSeenKey, club->chat.back());
  // The scroll calls below need the new height, so the layout can't wait.
  Layout::RebuildNow(scroll->Content());
  // A freshly opened log starts at its top, and later updates leave it where it is. The chat
  // follows its end only if the player was already there.
  if (!showingChat && shown == 0)
    scroll->ScrollToTop();
  else if (showingChat && atEnd)
    scroll->ScrollToBottom();
  shown = count;
}

void LeaguesUIChatView::Turn(bool chat) {
  showingChat = chat;
  // Makes SetTextBlock treat the tab as freshly opened, which decides where it scrolls to.
  shown = 0;
  writing->SetActive(chat);
  for (auto& [tab, open] : {std::pair{chatsButton, chat}, {logsButton, !chat}}) {
    tab->interactable = !open;
    tab->object->Find("Label")->Get<Text>()->color = *Colors::Find(open ? "ink" : "moon");
  }
  if (!chat) LeaguesManager::Instance()->data.GetGuildLog();
  SetTextBlock();
}

// In the club's chat.
size_t LeaguesUIChatView::CountOwn(const std::string& message) {
  const Guild* club = LeaguesManager::MyGuild();
  const int me = LeaguesManager::MyProfile().guildMemberId;
  size_t count = 0;
  // Without a club the loop doesn't run, and the count is 0.
  for (size_t at = 0; club && at < club->chat.size(); at++)
    count += club->speakers[at] == me && Part(club->chat[at], ':').second == message;
  return count;
}

void LeaguesUIChatView::SendChatMessage() {
  const std::string message(Strings::Trim(textInput->Value()));
  if (message.empty()) return;
  textInput->SetValue("");
  // Equal messages still waiting count too. If the chat holds one "hi" of the player's and another
  // waits, a third gets a count of 2 and is taken as delivered only once the chat has three.
  const auto waiting = static_cast<size_t>(std::ranges::count(unsentMessages, message, &Unsent::message));
  // The time in ticks becomes the name by which the answer finds this entry again; the text
  // wouldn't do, as the same words may wait twice.
  unsentMessages.push_back({message, std::to_string(DeviceClock::UtcNow().Ticks()), CountOwn(message) + waiting});
  shown = 0;  // the player sees it
  Send(unsentMessages.back());
  SetTextBlock();
}

void LeaguesUIChatView::Send(const Unsent& unsent) {
  LeaguesManager::Instance()->data.SendChatMessage(
      unsent.message, unsent.name,
      {this, [this, name = unsent.name](bool success) { OnMessageResponse(name, success); }});
}

// Only what has failed goes again.
void LeaguesUIChatView::OnRetryMessage() {
  for (Unsent& unsent : unsentMessages)
    if (std::exchange(unsent.failed, false)) Send(unsent);
  SetTextBlock();
}

void LeaguesUIChatView::OnMessageResponse(const std::string& name, bool success) {
  auto sent = std::ranges::find(unsentMessages, name, &Unsent::name);
  // An entry that is no longer there is passed over.
  if (sent != unsentMessages.end() && success)
    unsentMessages.erase(sent);
  else if (sent != unsentMessages.end())
    sent->failed = blocked = true;
  UpdateButtons();
  SetTextBlock();
}

// The server answers, so more can be said. Of a message that failed only the answer may have got lost.
void LeaguesUIChatView::OnMyGuildChatUpdate() {
  blocked = false;
  // A message whose count was 2 goes once the chat holds three like it. Those not marked as failed
  // stay, since their own answer will settle them.
  std::erase_if(unsentMessages,
                [](const Unsent& unsent) { return unsent.failed && CountOwn(unsent.message) > unsent.before; });
  UpdateButtons();
  SetTextBlock();
}

void LeaguesUIChatView::UpdateButtons() {
  // Spaces alone can't be sent, just as SendChatMessage drops them.
  sendButton->interactable = !blocked && !Strings::Trim(textInput->Value()).empty();
}

void LeaguesUIChatLine::Describe(Members<LeaguesUIChatLine>& m) {
  using L = LeaguesUIChatLine;
  m.field("row", &L::row)
      .field("face", &L::face)
      .field("bubble", &L::bubble)
      .field("name", &L::name)
      .field("words", &L::words)
      .field("wordsWidth", &L::wordsWidth)
      .field("group", &L::group);
}
REGISTER(LeaguesUIChatLine, Component);

void LeaguesUIChatView::Describe(Members<LeaguesUIChatView>& m) {
  using L = LeaguesUIChatView;
  m.field("lines", &L::lines)
      .field("scroll", &L::scroll)
      .field("writing", &L::writing)
      .field("retryButton", &L::retry)
      .field("nothing", &L::nothing)
      .field("textInput", &L::textInput)
      .field("sendButton", &L::sendButton)
      .field("chatsButton", &L::chatsButton)
      .field("logsButton", &L::logsButton)
      .handler("OnMyGuildChatUpdate", &L::OnMyGuildChatUpdate)
      .handler("OnMyGuildLogsUpdate", &L::SetTextBlock)
      .handler("ShowChats", &L::ShowChats)
      .handler("ShowLogs", &L::ShowLogs)
      .handler("SendChatMessage", &L::SendChatMessage)
      .handler("OnRetryMessage", &L::OnRetryMessage);
}
REGISTER(LeaguesUIChatView, Component);

// The page it stands on. It goes with the membership.
class LeaguesChat_Window : public LeaguesWindow {
 public:
  static void Describe(Members<LeaguesChat_Window>& m) {
    m.handler("OnMyProfileUpdate", &LeaguesChat_Window::OnMyProfileUpdate);
  }

 private:
  void Created() override {
    LeaguesWindow::Created();
    NotificationCenter::AddObserver(this, "OnMyProfileUpdate");
  }
  void OnMyProfileUpdate() {
    // Ids of clubs start at 1, so anything below means that the player no longer has one.
    if (LeaguesManager::MyProfile().guildServerId < 1) CloseWindow();
  }
};
REGISTER(LeaguesChat_Window, LeaguesWindow);
