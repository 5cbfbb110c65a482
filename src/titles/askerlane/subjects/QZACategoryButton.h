#pragma once

#include "engine/controls/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A subject to choose: its picture and its name.
class QZACategoryButton : public Component {
 public:
  void Show(const std::string& subCategory);
  const std::string& Category() const { return shown; }
  Button& GetButton() const { return *button; }

  static void Describe(Members<QZACategoryButton>& m);

 private:
  std::string shown;
  Ref<Button> button;
  Ref<Image> categoryImage;
  Ref<Text> categoryName;
};
