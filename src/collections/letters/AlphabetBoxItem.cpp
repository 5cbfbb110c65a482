/*
 * Dresses one letter tile of an opened box by its rarity, which Alphabet2Manager supplies and
 * which then picks the ground picture, the label and the colours.
 */
#include "collections/letters/AlphabetBoxItem.h"

#include "collections/letters/Alphabet2Manager.h"
#include "engine/values/EnumNames.h"
#include "ui/Localization.h"

void AlphabetBoxItem::Setup(const std::string& letter, float aside) {
  // The rarity's number is the index here and in ColorOf, so both tables must keep the order of
  // LetterRarity.
  static constexpr Phrase names[] = {Phrase{"rarity_common", "COMMON"}, Phrase{"rarity_uncommon", "UNCOMMON"},
                                     Phrase{"rarity_rare", "RARE"}, Phrase{"rarity_super", "SUPER RARE"}};
  LetterRarity rarity = Alphabet2Manager::Instance()->GetRarity(letter);
  ground->picture = "letters/" + Strings::Lower(EnumNames::Of(rarity));
  rarityLabel->text = names[static_cast<size_t>(rarity)].Localized();
  rarityLabel->color = ColorOf(rarity);
  light->color = ColorOf(rarity).WithAlpha(0.6f);
  letterObject->Get<Text>()->text = letter;
  // The letter stays hidden until the popup turns the tile up.
  letterObject->SetActive(false);
  // They hover in a bow above the box.
  whole->transform.SetLocalPosition({0, -110 * aside * aside, 0});
  // Both ends lie 110 below the middle and lean opposite ways: aside -1 turns by 16, aside 1 by
  // -16. At 0.5 the drop is 27.5.
  whole->transform.SetLocalRotation(-16 * aside);
}

// Bright ones, for what shines or stands on the night.
Color AlphabetBoxItem::ColorOf(LetterRarity rarity) {
  constexpr Color colors[] = {
      {1, 0.94f, 0.82f, 1}, {0.37f, 0.91f, 0.69f, 1}, {0.42f, 0.64f, 1, 1}, {1, 0.72f, 0.23f, 1}};
  return colors[static_cast<size_t>(rarity)];
}

void AlphabetBoxItem::Describe(Members<AlphabetBoxItem>& m) {
  using I = AlphabetBoxItem;
  m.field("whole", &I::whole)
      .field("tile", &I::tile)
      .field("light", &I::light)
      .field("letterObject", &I::letterObject)
      .field("ground", &I::ground)
      .field("rarityLabel", &I::rarityLabel);
}
REGISTER(AlphabetBoxItem, Component);
