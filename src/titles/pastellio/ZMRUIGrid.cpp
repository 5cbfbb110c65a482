#include "titles/pastellio/ZMRUIGrid.h"

#include "audio/WGSoundController.h"
#include "engine/interface/Camera.h"
#include "engine/motion/Fades.h"
#include "play/wheel/LineDrawer.h"
#include "titles/pastellio/ZMRMainController.h"

namespace {
Ref<ZMRUIGrid> latestGrid;
constexpr float tileSize = 182;  // with the gap to the next one
}  // namespace

ZMRUIGrid* ZMRUIGrid::Instance() { return latestGrid.get(); }

void ZMRUIGrid::Created() {
  latestGrid = this;
  canvasGroup->interactable = canvasGroup->blocksTaps = false;
  canvasGroup->alpha = 0;
}

void ZMRUIGrid::LoadLevel(ZMRLevel& played) {
  level = &played;
  std::vector<std::string> letters;
  for (const Tile* tile : level->Tiles()) {
    auto* shown = tileType->Instantiate(centerPoint.get())->Get<ZMRLetterTile>();
    shown->object->SetActive(true);
    shown->Show(*tile);
    tiles.push_back(shown);
    letters.push_back(shown->Letter());
  }
  textPreview->tileStrings = std::move(letters);
  Place();
}

void ZMRUIGrid::EnableGrid() {
  canvasGroup->interactable = canvasGroup->blocksTaps = true;
  FadeTo(canvasGroup, 1, 0.25f);
}

// Whatever the shape, its tiles are as large as the room allows and lie in the middle of it.
void ZMRUIGrid::Place() {
  if (!level) return;
  const Vec2 room = transform().Size();
  const float columns = static_cast<float>(level->width), rows = static_cast<float>(level->height);
  const float cell = std::min({largestCell, room.x / columns, room.y / rows});
  centerPoint->transform.SetLocalScale(cell / tileSize);
  for (auto& tile : tiles) {
    const Tile& place = tile->GetTile();
    tile->transform().SetLocalPosition({(static_cast<float>(place.x) - (columns - 1) / 2) * tileSize,
                                        ((rows - 1) / 2 - static_cast<float>(place.y)) * tileSize});
  }
  lineRenderer->width = 0.34f * cell / tileSize;
}

void ZMRUIGrid::SizeChanged() {
  Place();
  DrawLine();
}

void ZMRUIGrid::Refresh() {
  StopRoutines();
  RemoveTiles();
}

Routine ZMRUIGrid::RemoveTiles() {
  for (auto& tile : tiles) {
    const bool goes = !tile->IsRemoved() && tile->GetTile().IsRemoved();
    tile->UpdateTile();
    if (!goes) continue;
    WGSoundController::Play("PaperFold");
    co_await Seconds{0.07f};
  }
}

int ZMRUIGrid::IsInRectofAnyTile(Vec2 screenPoint) const {
  const Vec2 finger = Camera::Main()->ScreenToWorld(Vec3(screenPoint)).xy();
  for (size_t i = 0; i < tiles.size(); i++) {
    const Transform& touch = tiles[i]->bgRect->transform;
    if (!tiles[i]->IsRemoved() && touch.Rectangle().Contains(touch.ToLocal(finger))) return static_cast<int>(i);
  }
  return -1;
}

std::vector<int> ZMRUIGrid::Find(const ZMRLevel::Path& way) const {
  std::vector<int> found;
  for (const Tile* tile : way)
    for (size_t i = 0; i < tiles.size(); i++)
      if (&tiles[i]->GetTile() == tile) found.push_back(static_cast<int>(i));
  return found;
}

bool ZMRUIGrid::MayFollow(int tile) const {
  if (tile < 0 || std::ranges::count(path, tile)) return false;
  return path.empty() ||
         tiles[static_cast<size_t>(path.back())]->GetTile().IsNeighbor(tiles[static_cast<size_t>(tile)]->GetTile());
}

void ZMRUIGrid::Append(int tile) {
  tiles[static_cast<size_t>(tile)]->SetHighlight(true);
  path.push_back(tile);
  WGSoundController::Play("LetterSelect", static_cast<int>(path.size()) - 1);  // a step higher each time
}

void ZMRUIGrid::CutBack(size_t length) {
  for (size_t i = length; i < path.size(); i++) tiles[static_cast<size_t>(path[i])]->SetHighlight(false);
  path.resize(length);
}

void ZMRUIGrid::ShowWord(bool useButtons) {
  textPreview->SetIndexes(path);
  textPreview->SetActive(!path.empty());
  if (!path.empty()) textPreview->FadeIn();
  for (auto& button : {submitButton, denyButton}) button->SetActive(useButtons && !path.empty());
  DrawLine();
  onPathChanged.Run();
}

void ZMRUIGrid::DrawLine() {
  std::vector<Vec3> points;
  for (int tile : path) points.push_back(tiles[static_cast<size_t>(tile)]->transform().Position());
  lineRenderer->points = points.size() < 2 ? std::vector<Vec3>() : SmoothLine(points);
}

void ZMRUIGrid::OnBeginDrag(const PointerEvent&) { isDragging = true; }

void ZMRUIGrid::OnDrag(const PointerEvent& event) {
  const int tile = IsInRectofAnyTile(event.position);
  if (tile < 0) return;
  if (path.size() > 1 && path[path.size() - 2] == tile)
    CutBack(path.size() - 1);
  else if (MayFollow(tile))
    Append(tile);
  else
    return;
  ShowWord(false);
}

void ZMRUIGrid::OnEndDrag(const PointerEvent&) {
  isDragging = false;
  EndWord(true);
}

void ZMRUIGrid::OnPointerDown(const PointerEvent& event) {
  const int tile = IsInRectofAnyTile(event.position);
  beganPath = tile >= 0 && path.empty();
  if (!beganPath) return;
  Append(tile);
  ShowWord(false);
}

// A tap adds a tile, takes the last one back, or goes back to an earlier one. The release of a swipe is none.
void ZMRUIGrid::OnPointerUp(const PointerEvent& event) {
  const int tile = IsInRectofAnyTile(event.position);
  if (isDragging || tile < 0) return;
  if (auto chosen = std::ranges::find(path, tile); chosen != path.end()) {
    const bool isLast = tile == path.back();
    if (!isLast || !beganPath) CutBack(static_cast<size_t>(chosen - path.begin()) + (isLast ? 0 : 1));
  } else if (MayFollow(tile)) {
    Append(tile);
  }
  ShowWord(true);
}

void ZMRUIGrid::EndWord(bool checkAnswer) {
  if (path.empty()) return;
  const std::vector<int> spelled = std::exchange(path, {});
  for (int tile : spelled) tiles[static_cast<size_t>(tile)]->SetHighlight(false);
  for (auto& button : {submitButton, denyButton}) button->SetActive(false);
  DrawLine();
  ZMRLevel::Path way;
  for (int tile : spelled) {
    const Tile& place = tiles[static_cast<size_t>(tile)]->GetTile();
    way.push_back(&level->GetTile(place.x, place.y));
  }
  auto* controller = ZMRMainController::Instance();
  if (checkAnswer && controller)
    controller->CheckAnswer(textPreview->GetText(), way);
  else
    textPreview->FadeOut();
}

void ZMRUIGrid::Describe(Members<ZMRUIGrid>& m) {
  m.field("tileType", &ZMRUIGrid::tileType)
      .field("centerPoint", &ZMRUIGrid::centerPoint)
      .field("submitButton", &ZMRUIGrid::submitButton)
      .field("denyButton", &ZMRUIGrid::denyButton)
      .field("canvasGroup", &ZMRUIGrid::canvasGroup)
      .field("textPreview", &ZMRUIGrid::textPreview)
      .field("lineRenderer", &ZMRUIGrid::lineRenderer)
      .field("largestCell", &ZMRUIGrid::largestCell)
      .handler("EndWord", &ZMRUIGrid::EndWord);
}
REGISTER(ZMRUIGrid, Component);
