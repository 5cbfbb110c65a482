#pragma once

#include "engine/input/Pointer.h"
#include "engine/interface/CanvasGroup.h"
#include "levels/GameLevel.h"
#include "play/wheel/LetterTile.h"
#include "play/wheel/WGGameplayMessage.h"

// The letter wheel. A slot is a place on it, counted counter-clockwise from the top; which letter stands there changes
// with every shuffle.
class Pan : public Component, public PressHandler, public DragHandler {
 public:
  static Pan* Instance();

  void Load(const GameLevel& level);
  void EnablePan();  // from now on it hears of fingers
  void Shuffle();

  const std::string& GetLetter(int slot) const;
  void HighlightLetter(int slot, bool on);
  void UnhighlightAllLetters();
  std::vector<int> Spell(std::string_view word) const;  // the slots that make it; empty when letters are missing
  int IsInRectofAnyTile(Vec2 screenPoint) const;        // the first slot there, -1 for none
  bool IsInRectofTile(int slot, Vec2 screenPoint) const;

  const std::vector<std::string>& GetTileStrings() const { return tileStrings; }
  int NumberOfLetters() const { return static_cast<int>(tileStrings.size()); }
  const std::vector<Ref<LetterTile>>& LetterTexts() const { return letterTexts; }  // in the order of the tile strings
  const std::vector<int>& Indexes() const { return indexes; }                      // the tile in each slot
  Vec3 SlotPosition(int slot) const;                                               // in the world
  bool IsShuffling() const { return isShuffling; }

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  static void Describe(Members<Pan>& m);

 protected:
  void Created() override;
  void Start() override;
  void SizeChanged() override;

 private:
  LetterTile* CreateTile(const SceneObject& type, const std::string& letter);
  std::vector<int> FirstOrder(const GameLevel& level) const;
  void Arrange(std::vector<int> order);
  Routine AllowLetters();
  void FadeLetters();
  Vec3 LocalPosition(int slot) const;
  int SlotOf(size_t tile) const;
  LetterTile& TileAt(int slot) const { return *letterTexts[static_cast<size_t>(indexes[static_cast<size_t>(slot)])]; }

  void Gather();
  void Scatter();
  void OnTap();

  Ref<SceneObject> centerPoint;  // carries the tiles
  Ref<CanvasGroup> canvasGroup;
  Ref<WGGameplayMessage> swipeLettersMessage;

  std::vector<std::string> tileStrings;
  std::vector<int> indexes;
  std::vector<Ref<LetterTile>> letterTexts;
  bool isShuffling = false, didDrag = false;
  int taps = 0;  // in a row, without a swipe
};
