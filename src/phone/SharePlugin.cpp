/*
 * Sends texts and links out of the game in two ways. Sharing, mail and messages all end in Hand,
 * which joins text and link and passes them to the phone. Twitter gets no such call: its compose
 * page is opened with both in the address.
 */
#include "phone/SharePlugin.h"

#include "core/app/App.h"
#include "device/Device.h"
#include "device/Sharing.h"
#include "engine/log/Log.h"
#include "engine/net/Http.h"
#include "engine/values/Strings.h"
#include "net/JsonApiRequester.h"

static void Hand(Sharing::By by, const std::string& subject, const std::string& text, const std::string& url,
                 const std::string& picture = {}) {
  // The link goes on a line of its own. Without one the text stays as it is, with no line break at
  // the end.
  Sharing::Share(by, subject, url.empty() ? text : text + "\n" + url, picture, App::ApiRequester().ServerURL());
}

void SharePlugin::Share(const std::string& text, const std::string& url, const std::string& subject,
                        const std::string& picture) {
  Hand(Sharing::By::Anything, subject, text, url, picture);
}

void SharePlugin::SendEmail(const std::string& subject, const std::string& body, const std::string& url,
                            const std::string& picture) {
  Hand(Sharing::By::Mail, subject, body, url, picture);
}

void SharePlugin::SendSMS(const std::string& text, const std::string& url) {
  Hand(Sharing::By::Message, {}, text, url);
}

void SharePlugin::ShareTwitter(const std::string& message, const std::string& url) {
  // The player can still shorten it there.
  if (Strings::Length(message) > 280) Log::Warning("The length of your passed Tweet text should not exceed 280 ");
  // Unescaped, an ampersand in the text would end the parameter early and cut the message.
  Device::OpenAddress("https://twitter.com/intent/tweet?text=" + UrlEscape(message) + "&url=" + UrlEscape(url));
}
