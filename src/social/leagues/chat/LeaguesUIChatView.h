#pragma once

#include "engine/controls/Button.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScrollView.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/interface/layouts/GroupLayout.h"
#include "social/leagues/Guild.h"
#include "ui/lists/Repeated.h"

// One thing said: somebody's face and a bubble, at the right for the player's own; or news of the club.
class LeaguesUIChatLine : public Component {
 public:
  void ShowSaid(const std::string& name, const std::string& words, const Profile* speaker, bool isOwn);
  void ShowNews(const std::string& words);
  void ShowLog(const std::string& name, const std::string& words);
  void SetUnsent(bool unsent);  // it is still on its way

  static void Describe(Members<LeaguesUIChatLine>& m);

 private:
  void Fill(const std::string& name, const std::string& words, const char* color, Align side);

  Ref<HorizontalLayout> row;
  Ref<Image> face, bubble;
  Ref<Text> name, words;
  Ref<LayoutElement> wordsWidth;
  Ref<CanvasGroup> group;
};

// What the club's members write to each other, and what has happened in the club.
class LeaguesUIChatView : public Component {
 public:
  static int CountUnread();  // lines since the player last looked

  static void Describe(Members<LeaguesUIChatView>& m);

 private:
  struct Unsent {
    std::string message;
    std::string name;   // by which the server knows it when it comes again
    size_t before = 0;  // how many like it there were
    bool failed = false;
  };

  void Start() override;
  void SetTextBlock();
  void ShowChats() { Turn(true); }
  void ShowLogs() { Turn(false); }
  void Turn(bool chat);
  void SendChatMessage();
  void Send(const Unsent& unsent);
  void OnRetryMessage();
  void OnMessageResponse(const std::string& name, bool success);
  void OnMyGuildChatUpdate();
  static size_t CountOwn(const std::string& message);
  void UpdateButtons();

  Repeated<LeaguesUIChatLine> lines;
  Ref<ScrollView> scroll;
  Ref<SceneObject> writing, retry, nothing;
  Ref<InputField> textInput;
  Ref<Button> sendButton, chatsButton, logsButton;
  std::vector<Unsent> unsentMessages;
  bool showingChat = true;
  bool blocked = false;  // something could not be sent, and the server hasn't been heard of since
  size_t shown = 0;      // lines
};
