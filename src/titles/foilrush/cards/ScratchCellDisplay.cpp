/*
 * Shows one cell of a card and lets it be opened once. ScratcherGameMode first cuts the foil and
 * sets the colours, then calls Init for each new round, which lays the content beneath and undoes
 * what the last round left. OnCollect takes the foil off and reports to the card, which may answer
 * with Ring at once and with StandOut or StepBack at the end. StandOut needs an Init before it,
 * since that adds the Pulse.
 */
#include "titles/foilrush/cards/ScratchCellDisplay.h"

#include "audio/WGSoundController.h"
#include "economy/GameEcon.h"
#include "engine/motion/Fades.h"
#include "engine/values/Format.h"
#include "titles/foilrush/cards/ScratcherGameMode.h"

namespace {
constexpr float fadeTime = 0.175f;

const char* PictureOf(CardSymbol symbol) {
  // CardSymbol is the index here, so a new symbol needs its picture at the same place.
  constexpr const char* pictures[] = {"", "star", "die", "note", "burning", "crown", "diamond"};
  return pictures[static_cast<size_t>(symbol)];
}
}  // namespace

void ScratchCellDisplay::Show(Text* text, const std::string& words) {
  if (!text) return;
  text->object->SetActive(!words.empty());
  text->text = words;
  // Adds the Pulse on first use, and stops one that a won round has left running.
  text->object->GetOrAdd<Pulse>()->SetEnabled(false);
}

void ScratchCellDisplay::Show(Image* image, CardSymbol symbol) {
  if (!image) return;
  image->object->SetActive(symbol != CardSymbol::None);
  if (symbol == CardSymbol::None) return;
  image->picture = std::string("foilrush/play/") + PictureOf(symbol);
}

void ScratchCellDisplay::Init(const CardCell& given, ScratcherGameMode& owner) {
  content = given;
  card = &owner;
  collected = false;
  bool hasAmount = content.cents > 0 || alwaysCounts, isNumbered = content.number >= 0;
  // With an amount and a symbol, the symbol moves to the top and the amount goes without its
  // dollar sign: 105 cents and a star show the star above "1.05", while 105 cents alone show
  // "$1.05". A symbol without an amount takes the centre.
  bool isAbove = hasAmount && content.symbol != CardSymbol::None;
  std::string amount = FormatNumber(Decimal(content.cents) / 100, App::GetGameEcon().numberFormatDecimal);
  std::string nothing = content.symbol == CardSymbol::None ? "–" : "";
  Show(prizeText.get(), !hasAmount ? nothing : isAbove ? amount : "$" + amount);
  Show(secondaryText.get(), isNumbered ? std::to_string(content.number) : "");
  Show(centerImage.get(), isAbove ? CardSymbol::None : content.symbol);
  Show(topImage.get(), isAbove ? content.symbol : CardSymbol::None);
  face->picture = "foilrush/play/face";
  // A fade begun by StepBack could still be running, and would dim the cell again after this
  // reset.
  Tweens::Kill(look.get());
  look->alpha = 1;
  scratchParticles->Clear();
  // Likewise a foil still fading would go on to clear the new one and switch it off.
  Tweens::Kill(coverImage.get());
  coverImage->object->SetActive(true);
  coverImage->color = Color();
}

void ScratchCellDisplay::OnCollect() {
  if (!card || collected) return;
  // Set before the report, because the card looks at Collected() of this cell, too, when it
  // decides whether to ring or to finish.
  collected = true;
  WGSoundController::PlayRandom("Scratching");
  scratchParticles->Play();
  FadeTo(coverImage, 0, fadeTime).OnComplete(this, [this] { coverImage->object->SetActive(false); });
  card->TileScratched(*this);
}

void ScratchCellDisplay::Ring() { WGSoundController::Play("EmphasizeCell"); }

void ScratchCellDisplay::StandOut() {
  face->picture = "foilrush/play/face_won";
  for (Text* text : {prizeText.get(), secondaryText.get()})
    if (text) text->object->Get<Pulse>()->SetEnabled(true);
}

void ScratchCellDisplay::StepBack() { FadeTo(look, 0.4f, 0.3f); }

// The picture begins at the upper left corner of what holds the cells. Between its pieces it is clear, and each takes
// the gap to its right and the one below along.
void ScratchCellDisplay::CutCover(const std::string& picture, Vec2 size) {
  Vec2 corner = transform().AnchoredPosition(), piece = coverImage->transform().Size();
  coverImage->picture = picture;
  // In fractions of the whole, with y counted from the bottom to the lower edge of the piece. For
  // a size of 300 by 200, a piece of 100 by 50 and a corner at (100, -50), this gives x 1/3, y 1 -
  // 100/200 = 0.5, width 1/3 and height 0.25.
  coverImage->window = Rect{corner.x / size.x, 1 + (corner.y - piece.y) / size.y, piece.x / size.x, piece.y / size.y};
}

void ScratchCellDisplay::SetInk(Color ink, Color tint) {
  if (secondaryText) secondaryText->color = ink;
  // Where there is a number, it takes the ink and the amount takes the tint; an amount without one
  // is the main thing and takes the ink itself.
  prizeText->color = secondaryText ? tint : ink;
}

void ScratchCellDisplay::Describe(Members<ScratchCellDisplay>& m) {
  using C = ScratchCellDisplay;
  m.field("coverImage", &C::coverImage)
      .field("face", &C::face)
      .field("prizeText", &C::prizeText)
      .field("secondaryText", &C::secondaryText)
      .field("centerImage", &C::centerImage)
      .field("topImage", &C::topImage)
      .field("scratchParticles", &C::scratchParticles)
      .field("look", &C::look)
      .field("alwaysCounts", &C::alwaysCounts);
}
REGISTER(ScratchCellDisplay, Component);
