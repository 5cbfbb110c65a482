/*
 * Builds a sheet with the text and, if it can be decoded, the picture. Choosing "send" stores what
 * was shared and passes the text to InventedPeople with the server's address; "cancel" has no
 * action.
 */
#include "device/Sharing.h"

#include "device/Accounts.h"
#include "device/Phone.h"
#include "engine/storage/Disk.h"

void Sharing::Share(By by, const std::string& subject, const std::string& text, const std::string& picture,
                    const std::string& server) {
  std::string title = by == By::Mail      ? Phone::Words("New mail", "Correo nuevo")
                      : by == By::Message ? Phone::Words("New message", "Mensaje nuevo")
                                          : Phone::Words("Share", "Compartir");
  // A text that already begins with the subject does not get it twice. This also covers an empty
  // subject, which would otherwise add a blank first line.
  std::string whole = text.starts_with(subject) ? text : subject + "\n" + text;
  Phone::Sheet sheet{.title = title, .text = whole};
  if (auto bitmap = picture.empty() ? std::nullopt : Bitmap::Decode(Disk::Read(picture).value_or("")))
    sheet.shared = Picture(std::move(*bitmap));
  auto send = [=] {
    Phone::Remember("shared", picture.empty() ? whole : whole + "\n" + picture);
    InventedPeople::Read(whole, server);
  };
  sheet.choices = {{"send", Phone::Words("Send", "Enviar"), send},
                   {"cancel", Phone::Words("Cancel", "Cancelar"), {}}};
  Phone::Show(std::move(sheet));
}
