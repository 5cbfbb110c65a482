/*
 * Fills a subject's button with the icon and name that QZAUtils gives for a subcategory, and
 * remembers that subcategory; calling Show again replaces all three.
 */
#include "titles/askerlane/subjects/QZACategoryButton.h"

#include "titles/askerlane/subjects/QZAUtils.h"

void QZACategoryButton::Show(const std::string& subCategory) {
  shown = subCategory;
  categoryImage->picture = QZAUtils::GetCategoryIcon(subCategory);
  categoryName->text = QZAUtils::GetCategoryName(subCategory);
}

void QZACategoryButton::Describe(Members<QZACategoryButton>& m) {
  m.field("button", &QZACategoryButton::button)
      .field("categoryImage", &QZACategoryButton::categoryImage)
      .field("categoryName", &QZACategoryButton::categoryName);
}
REGISTER(QZACategoryButton, Component);
