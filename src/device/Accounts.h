#pragma once

#include <functional>
#include <string>
#include <vector>

// A person's accounts with outside services, as a phone offers them to its programs. Four invented people stand for all
// who might have one: the phone's sheet asks who the player is, and the other three are that person's friends.

// Answers come in a later frame.
namespace SocialNetwork {
struct Answer {
  std::string error;  // why there is none; else empty
  std::string text;   // JSON
};
struct Shared {
  bool cancelled = false, posted = false;
  std::string error;
};

void Start(std::function<void(bool started)> done);
bool IsLoggedIn();     // the phone remembers it for later starts
std::string UserId();  // of who is
void LogIn(const std::vector<std::string>& permissions, std::function<void()> done);

std::string PictureAddress(const std::string& user, const std::string& server);  // of that game server, in its place
void Get(const std::string& path, std::function<void(const Answer&)> done);  // as "/me/friends"
void PostPhoto(const std::string& fileName, const std::string& bytes, std::function<void(const Answer&)> done);
void Share(const std::string& link, const std::string& title, std::function<void(const Shared&)> done);
void ShareWith(const std::string& friendId, const std::string& link, std::function<void(const Shared&)> done);

// By which of its links the game was opened, and once by which it was found. Both parts are empty where there is none.
using Link = std::function<void(const std::string& link, const std::string& target)>;
void AskForLink(Link told);
void AskForFirstLink(Link told);
}  // namespace SocialNetwork

// Not every phone has these accounts.
namespace AppleAccounts {
bool IsSupported();
// The account's id, and by what the game server can tell that the player really owns it. Both are empty for those who
// have changed their mind.
void SignIn(std::function<void(const std::string& user, const std::string& proof)> done);
}  // namespace AppleAccounts

// What the stand-in's people do when the player writes to them: whoever is sent an invitation plays, too. The game server
// at that address plays them.
namespace InventedPeople {
void Read(const std::string& message, const std::string& server);
}
