#pragma once

#include <string>

// Hands the game's texts and links to other people, through the programs of the phone. A picture is the path of its
// file.
namespace SharePlugin {
void Share(const std::string& text, const std::string& url, const std::string& subject,
           const std::string& picture = {});  // by whatever the player chooses
void SendEmail(const std::string& subject, const std::string& body, const std::string& url,
               const std::string& picture = {});
void SendSMS(const std::string& text, const std::string& url);
void ShareTwitter(const std::string& message, const std::string& url);
}  // namespace SharePlugin
