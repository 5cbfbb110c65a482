#include "social/invitations/WGScreenshotter.h"

#include <algorithm>
#include <future>

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/titles/GameBehavior.h"
#include "engine/drawing/Painter.h"
#include "engine/drawing/Pictures.h"
#include "engine/drawing/TextLayout.h"
#include "engine/interface/Stage.h"
#include "engine/net/Http.h"
#include "engine/storage/Files.h"
#include "engine/time/DeviceClock.h"
#include "engine/values/Format.h"
#include "engine/values/Strings.h"
#include "phone/SharePlugin.h"
#include "play/PlayingLevel.h"
#include "play/board/WordRegion.h"
#include "tracking/TrackingComponent.h"
#include "ui/covers/ScreenOverlay.h"

namespace {
constexpr float flash = 0.35f;          // seconds
constexpr size_t mostWordsInLink = 8;   // the shortest
constexpr const char* ownPicture = "share-default.png";

// Where the picture could not be kept, text and link go alone.
void HandOver(const std::string& file) {
  std::string name = App::Configuration().appConfig.gameName;
  std::erase(name, ' ');
  const std::string text = FormatText(App::Title().GetShareTextScreenShot(), "#" + name);
  const Files files = Files::Lasting();
  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::Share);
  SharePlugin::Share(text, WGScreenshotter::CurrentLevelLink(), text, files.Has(file) ? files.Find(file).string() : "");
}

// All titles share the drawing, on which there is room for their name.
std::string DrawOwnPicture() {
  const Picture drawing = Pictures::Find("Default/share-default");
  if (!drawing) return {};
  const Vec2 size = drawing.Size();
  const Matrix upwards{1, 0, 0, -1, 0, size.y};
  const Rect place{40, 170, 600, 200};
  TextLayout name;
  name.Set(App::Configuration().appConfig.gameName,
           {.font = "Fraunces-Black",
            .color = Color{1, 0.957f, 0.863f, 1},
            .horizontal = Align::Center,
            .vertical = Align::Center,
            .wrap = false,
            .smallest = 50,
            .largest = 126},
           place.Size());
  Painter painter;
  painter.DrawPicture(upwards, {0, 0, size.x, size.y}, drawing);
  painter.DrawText(upwards, place.Min(), name);
  Bitmap drawn(int(size.x), int(size.y), 0xff000000);
  drawn.opaque = true;
  painter.Draw(drawn);
  return drawn.EncodePng();
}

// The level on the screen, whatever its mode; in the lobby the next one.
PlayingLevel::Level ShownLevel() {
  const WordRegion* board = WordRegion::Instance();
  return board && board->GetLevel() ? board->GetLevel() : PlayingLevel::GetLevelForPlayerLevel();
}

std::string WithoutSign(std::string text, char sign) {
  std::erase(text, sign);
  return text;
}

std::vector<std::string> ShortestAnswers(const GameLevel& level) {
  std::vector<std::string> answers = Strings::Split(WithoutSign(level.answers, '*'), "|", false);
  std::ranges::stable_sort(answers, {}, [](const std::string& word) { return Strings::Length(word); });
  if (answers.size() > mostWordsInLink) answers.resize(mostWordsInLink);
  return answers;
}
}  // namespace

std::string WGScreenshotter::UrlShare() {
  std::string host = App::Configuration().gameConfig.recommenderUrl;
  if (!App::Configuration().appConfig.IsProduction()) host.insert(std::min(host.find('.'), host.size()), "-stage");
  return FormatText(App::Title().GetUrlSharePrefix(), host);
}

// The friend sees which words are there, and reads those that the player has found.
std::string WGScreenshotter::CurrentLevelLink() {
  const PlayingLevel::Level level = App::Title().ShareLinkTellsLevel() ? ShownLevel() : nullptr;
  if (!level) return UrlShare();
  const WordRegion* board = WordRegion::Instance();
  const std::vector<std::string> found = board ? board->GetCompletedWords() : std::vector<std::string>();
  std::vector<std::string> words = ShortestAnswers(*level);
  for (std::string& word : words)
    if (std::ranges::count(found, word) == 0) word = std::string(Strings::Length(word), '0');
  return UrlShare() + "chars=" + UrlEscape(WithoutSign(level->word, '|')) + "&level=" + UrlEscape(level->LevelName()) +
         "&words=" + UrlEscape(Strings::Join(words, "_"));
}

void WGScreenshotter::DoTakeScreenshot(bool share) {
  if (!taking) Take(share);
}

Routine WGScreenshotter::Take(bool share) {
  taking = true;
  co_await EndOfFrame{};
  taken = Stage::Capture();
  if (share) {
    const std::string file = DeviceClock::LocalNow().ToText("yyyy-MM-dd-HHmmss") + ".png";
    // Packing it takes longer than a frame may.
    auto png = std::async(std::launch::async, [bitmap = taken.bitmap] { return bitmap->EncodePng(); });
    WGSoundController::Play("Shutter");
    if (ScreenOverlay* screen = ScreenOverlay::Instance()) {
      screen->SetColor({1, 1, 1, 0.85f});
      screen->ToggleWhiteout(false, true, flash);
    }
    co_await Seconds{flash};
    Files::Lasting().Replace(file, png.get());
    HandOver(file);
  }
  taking = false;
  onScreenshotTaken();
}

void WGScreenshotter::ShareDefault() {
  const Files files = Files::Lasting();
  if (!files.Has(ownPicture))
    if (std::string png = DrawOwnPicture(); !png.empty()) files.Replace(ownPicture, png);
  HandOver(ownPicture);
}

REGISTER(WGScreenshotter, Component);
