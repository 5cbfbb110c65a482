#include "device/Sharing.h"

#include "device/Phone.h"

void Sharing::Share(By by, const std::string& subject, const std::string& text, const std::string& picture) {
  std::string title = by == By::Mail      ? Phone::Words("New mail", "Correo nuevo")
                      : by == By::Message ? Phone::Words("New message", "Mensaje nuevo")
                                          : Phone::Words("Share", "Compartir");
  std::string whole = subject.empty() ? text : subject + "\n" + text;
  if (!picture.empty()) whole += "\n" + picture;
  Phone::Show({.title = title,
               .text = whole,
               .choices = {{"send", Phone::Words("Send", "Enviar"), [whole] { Phone::Remember("shared", whole); }},
                           {"cancel", Phone::Words("Cancel", "Cancelar"), {}}}});
}
