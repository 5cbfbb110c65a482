#pragma once

#include <string>
#include <string_view>

// What a phone tells of itself and does for its programs. Desktop.cpp answers for a desktop, in the way of an Android
// phone.
namespace Device {
std::string SystemId();  // stays the same as long as the player's data
std::string Model();
std::string Locale();  // "en-US"
std::string SystemVersion();
inline bool IsEmulator() { return false; }

struct Hardware {
  std::string processor;
  int processors;
  int memory, graphicsMemory;  // in megabytes
  std::string graphics, graphicsVendor;
};
Hardware GetHardware();
std::string HardwareAddress();  // of the network: "02:42:ac:11:00:02", empty where it is not told

bool HasNetwork();
void KeepScreenOn(bool value);  // or let it go dark when the system wants

// Other apps, by names such as "com.example.game".
bool HasApp(const std::string& package);
// Or its page in the phone's store. Titles of this game start, and find the game server at that address.
void OpenApp(const std::string& package, const std::string& referrer, const std::string& server = {});
// In the browser or the mail program, which lies over the game until the player returns.
void OpenAddress(std::string_view url);

std::string Clipboard();
void SetClipboard(const std::string& text);
}  // namespace Device
