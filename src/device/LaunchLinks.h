#pragma once

#include <string>

// What the game was opened by: a link, or the data of a reminder that was tapped. Both stay until the game says that it
// has dealt with them, also when it dies before.
namespace LaunchLinks {
void Open(const std::string& link);  // the text behind the game's own scheme, or a friend's invitation
void Tapped(const std::string& data);

std::string Action();                          // {"identifier": …, "action": the link}, or empty
std::string NotificationData();                // JSON, or empty
void Consumed(const std::string& identifier);  // that of the link; empty for a reminder
std::string Referral();                        // of the advert that led to the install
}  // namespace LaunchLinks
