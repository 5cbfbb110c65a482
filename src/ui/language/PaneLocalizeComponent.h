#pragma once

#include <string>
#include <vector>

#include "engine/interface/Text.h"

// Shows the text beside it in the player's language, and again in every language chosen later. What the template says
// there is the English text.
class PaneLocalizeComponent : public Component {
 public:
  std::string key;
  std::vector<std::string> keyParams;  // for the text's {0}, {1} …
  bool localizeKeyParams = false;      // they are keys themselves
  bool isTitle = false;                // written in the title's way of headings

  void Localize();
  void OnLocalize();
  static void Describe(Members<PaneLocalizeComponent>& m);

 private:
  void Created() override;
  void Enabled() override;
  void Start() override;
  std::string Fill(const std::string& text) const;

  std::string language;  // of the text shown
  bool started = false;
  bool hasFormattedUnlocalizedText = false;
};
