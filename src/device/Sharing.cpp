#include "device/Sharing.h"

#include "device/Phone.h"

void Sharing::Share(By by, const std::string& subject, const std::string& text) {
  std::string title = by == By::Mail      ? Phone::Words("New mail", "Correo nuevo")
                      : by == By::Message ? Phone::Words("New message", "Mensaje nuevo")
                                          : Phone::Words("Share", "Compartir");
  Phone::Show({.title = title,
               .text = subject.empty() ? text : subject + "\n" + text,
               .choices = {{"send", Phone::Words("Send", "Enviar"), [text] { Phone::Remember("shared", text); }},
                           {"cancel", Phone::Words("Cancel", "Cancelar"), {}}}});
}
