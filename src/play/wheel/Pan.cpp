#include "play/wheel/Pan.h"

#include <algorithm>
#include <numbers>

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/scenes/MonoUtils.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/interface/Camera.h"
#include "engine/motion/Moves.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "levels/LevelScene.h"
#include "play/MainController.h"
#include "play/tutorial/WGFTUXManager.h"
#include "play/wheel/LineDrawer.h"
#include "play/wheel/WheelOrder.h"
#include "player/Prefs.h"
#include "ui/Localization.h"

namespace {
Ref<Pan> latestPan;

Random& Chance() { return Random::Shared(); }

Vec2 Turned(Vec2 point, float radians) {
  float c = std::cos(radians), s = std::sin(radians);
  return {point.x * c - point.y * s, point.x * s + point.y * c};
}
}  // namespace

Pan* Pan::Instance() { return latestPan.get(); }

void Pan::Created() {
  latestPan = this;
  canvasGroup = object->GetOrAdd<CanvasGroup>();
  canvasGroup->interactable = canvasGroup->blocksTaps = false;
}

void Pan::Start() {
  if (MainController* controller = MainController::Instance()) controller->onLevelComplete.Add(this, &Pan::FadeLetters);
}

void Pan::FadeLetters() {
  for (auto& tile : letterTexts) tile->FadeLetter();
}

void Pan::EnablePan() { canvasGroup->interactable = canvasGroup->blocksTaps = true; }

void Pan::Load(const GameLevel& level) {
  tileStrings = WheelOrder::Tiles(level.word);
  const SceneObject& tileType = *MonoUtils::LetterTile();
  for (const std::string& letter : tileStrings) letterTexts.push_back(CreateTile(tileType, letter));

  Arrange(FirstOrder(level));
  for (size_t tile = 0; tile < letterTexts.size(); tile++)
    letterTexts[tile]->transform().SetLocalPosition(LocalPosition(SlotOf(tile)));
  SizeChanged();
  AllowLetters();
}

// A level always opens with the same one.
std::vector<int> Pan::FirstOrder(const GameLevel& level) const {
  std::vector<int> taught = WheelOrder::Spell(tileStrings, WGFTUXManager::FirstWheel());
  if (!taught.empty() && taught.size() == tileStrings.size()) return taught;

  bool daily = LevelScene::isDaily;
  bool easy = App::Title().PlayerLevel() <= App::GetGameEcon().finalForcedLetterLayoutLevel;
  if (easy && !daily)
    if (std::vector<int> clockwise = WheelOrder::Clockwise(tileStrings, level.answers); !clockwise.empty())
      return clockwise;
  return WheelOrder::Seeded(tileStrings.size(), Prefs::CurrentLevel());
}

LetterTile* Pan::CreateTile(const SceneObject& type, const std::string& letter) {
  LetterTile* tile = type.Instantiate(centerPoint.get())->Get<LetterTile>();
  tile->transform().SetLocalScale(App::Gameplay().SetWordTileScale(NumberOfLetters()));
  tile->transform().SetLocalRotation(static_cast<float>(Chance().Range(-10, 10)));
  tile->SetLetter(Strings::Upper(letter));
  return tile;
}

void Pan::Arrange(std::vector<int> order) {
  indexes = std::move(order);
  std::vector<std::string> bySlot;
  for (int tile : indexes) bySlot.push_back(tileStrings[static_cast<size_t>(tile)]);
  if (TextPreview* preview = TextPreview::Instance()) preview->tileStrings = std::move(bySlot);
}

// A frame late, so that nobody spells before the board is ready to listen. The tutorial begins with one word alone.
Routine Pan::AllowLetters() {
  co_await NextFrame();
  std::vector<int> taught = WheelOrder::Spell(tileStrings, WGFTUXManager::FirstWord());
  auto& allowed = LineDrawer::Instance()->allowedPositions;
  allowed.clear();
  for (int tile : indexes) allowed.push_back(taught.empty() || std::ranges::find(taught, tile) != taught.end());
}

void Pan::SizeChanged() {
  float scale = transform().Size().y / App::Gameplay().GetLetterTileContainerScale();
  centerPoint->transform.SetLocalScale({scale, scale, 1});
}

Vec3 Pan::LocalPosition(int slot) const {
  float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(slot) / static_cast<float>(tileStrings.size());
  float ellipse = App::Gameplay().GetPanElipseAdjustment(),
        radius = static_cast<float>(App::Gameplay().GetWordPanRadius(0));
  return {-std::sin(angle) * radius * ellipse, std::cos(angle) * radius / ellipse};
}

Vec3 Pan::SlotPosition(int slot) const { return Vec3(centerPoint->transform.ToWorld(LocalPosition(slot).xy())); }

int Pan::SlotOf(size_t tile) const {
  return static_cast<int>(std::ranges::find(indexes, static_cast<int>(tile)) - indexes.begin());
}

const std::string& Pan::GetLetter(int slot) const {
  return tileStrings[static_cast<size_t>(indexes[static_cast<size_t>(slot)])];
}

std::vector<int> Pan::Spell(std::string_view word) const {
  std::vector<int> slots = WheelOrder::Spell(tileStrings, word);
  for (int& slot : slots) slot = SlotOf(static_cast<size_t>(slot));
  return slots;
}

void Pan::HighlightLetter(int slot, bool on) {
  if (!letterTexts.empty()) TileAt(slot).SetHighlight(on);
}

void Pan::UnhighlightAllLetters() {
  for (auto& tile : letterTexts) tile->SetHighlight(false);
}

int Pan::IsInRectofAnyTile(Vec2 screenPoint) const {
  for (int slot = 0; slot < static_cast<int>(letterTexts.size()); slot++)
    if (IsInRectofTile(slot, screenPoint)) return slot;
  return -1;
}

// The rectangles face the middle of the wheel: so they can be generous, and a swipe straight from one letter to the one
// after the next still passes the letter between them. A letter counts where it belongs, also while it is shuffled
// there or lifted above a darkened screen.
bool Pan::IsInRectofTile(int slot, Vec2 screenPoint) const {
  Vec2 place = LocalPosition(slot).xy();
  Vec2 finger = centerPoint->transform.ToLocal(Camera::Main()->ScreenToWorld(Vec3(screenPoint)).xy());
  Vec2 apart =
      Turned(finger - place, -std::atan2(place.y, place.x)) / App::Gameplay().SetWordTileScale(NumberOfLetters());
  return TileAt(slot).bgRect->transform.Rectangle().Contains(apart);
}

void Pan::Shuffle() {
  if (isShuffling || tileStrings.size() < 2 || WGFTUXManager::IsShowing()) return;
  std::vector<int> order = indexes;
  while (order == indexes) Chance().Shuffle(order);
  Arrange(std::move(order));
  Gather();
  MainController* controller = MainController::Instance();
  if (controller && !controller->IsForDailyChallenge()) controller->Count(&LevelCounters::shufflesUsed);
}

void Pan::Gather() {
  isShuffling = true;
  WGSoundController::Play(GeneralClip::ShuffleWords);
  Tween last;
  for (auto& tile : letterTexts) {
    Tweens::Kill(tile->object);
    float seconds = Chance().Range(0.12f, 0.2f);
    last = LocalMoveTo(tile, {Chance().Range(-15.f, 15.f), Chance().Range(-15.f, 15.f)}, seconds).Ease(Ease::QuadIn);
    RotateTo(tile, static_cast<float>(Chance().Range(-720, 720)), seconds).Ease(Ease::QuadIn);
  }
  last.OnComplete(this, &Pan::Scatter);
}

void Pan::Scatter() {
  Tween last;
  for (size_t i = 0; i < letterTexts.size(); i++) {
    auto& tile = letterTexts[i];
    Tweens::Kill(tile->object);  // some may still be on their way to the middle
    float seconds = Chance().Range(0.12f, 0.2f) + Chance().Range(0.f, 0.2f);
    last = LocalMoveTo(tile, LocalPosition(SlotOf(i)), seconds);
    RotateTo(tile, Chance().Range(-10.f, 10.f), seconds);
  }
  last.OnComplete(this, [this] { isShuffling = false; });
}

void Pan::OnPointerDown(const PointerEvent& event) {
  if (LineDrawer* line = LineDrawer::Instance()) line->DoPointerDown(event.position);
}

void Pan::OnBeginDrag(const PointerEvent&) {
  didDrag = true;
  if (LineDrawer* line = LineDrawer::Instance()) line->BeginDrag();
}

void Pan::OnDrag(const PointerEvent& event) {
  if (LineDrawer* line = LineDrawer::Instance()) line->DoDrag(event.position);
}

// A swipe ends with a release and with the end of its drag, in this order.
void Pan::OnPointerUp(const PointerEvent&) {
  if (didDrag)
    taps = 0;
  else
    OnTap();
  if (LineDrawer* line = LineDrawer::Instance()) line->EndDrag(true);
}

void Pan::OnEndDrag(const PointerEvent&) {
  didDrag = false;
  if (LineDrawer* line = LineDrawer::Instance()) line->EndDrag(true);
}

// Whoever keeps tapping has not understood yet how words are made.
void Pan::OnTap() {
  if (++taps < 3) return;
  taps = 0;
  if (swipeLettersMessage)
    swipeLettersMessage->ShowMessage(Localization::Localize("gameplay_message_swipe_letters", "Swipe the Letters"));
}

void Pan::Describe(Members<Pan>& m) {
  m.field("centerPoint", &Pan::centerPoint)
      .field("swipeLettersMessage", &Pan::swipeLettersMessage)
      .handler("Shuffle", &Pan::Shuffle);
}
REGISTER(Pan, Component);
