/*
 * Draws sheets and strips and tells which choice lies under a point. Draw and ChoiceAt build the
 * same Layout from the sheet and the screen's present size, so a tap meets what was drawn. Places
 * are in pixels from the lower left corner with y upwards, and ToPixels turns them over for the
 * painter. Lengths are given in points and multiplied by Unit, which is 3 on a screen of 1080 by
 * 1920.
 */
#include "device/PhoneScreen.h"

#include <algorithm>

#include "engine/drawing/Painter.h"
#include "engine/drawing/Pictures.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/TextLayout.h"

using Phone::Sheet;

namespace {
const Color white{1, 1, 1, 1}, surface{0.97f, 0.97f, 0.98f, 1}, key{0.89f, 0.9f, 0.93f, 1}, ink{0.11f, 0.12f, 0.15f, 1},
    quiet{0.37f, 0.39f, 0.44f, 1}, blue{0.1f, 0.38f, 0.82f, 1}, film{0.07f, 0.07f, 0.09f, 1},
    filmKey{0.2f, 0.2f, 0.24f, 1}, filmQuiet{0.72f, 0.73f, 0.78f, 1}, night{0.055f, 0.07f, 0.18f, 1};

// A phone's fonts are not the game's.
constexpr const char *plain = "Roboto-Regular", *strong = "Roboto-Medium";

// Pixels for one point of a phone that is 360 points wide. Tablets show the same in a middling size.
float Unit() { return std::min(float(Screen::Width()) / 360, float(Screen::Height()) / 640); }

// From the lower left corner to the pixels, which count downwards.
Matrix ToPixels() { return {1, 0, 0, -1, 0, float(Screen::Height())}; }

struct Writing {
  float size;  // in points
  Color color;
  const char* font = plain;
  Align align = Align::Start;
  Align vertical = Align::Start;
};

// Takes a layout and gives it back, so that a caller can pass one through again instead of
// starting with a new one.
TextLayout Set(std::string_view text, const Writing& writing, Vec2 box, TextLayout layout = {}) {
  layout.Set(text,
             {.font = writing.font,
              .size = writing.size * Unit(),
              .color = writing.color,
              .horizontal = writing.align,
              .vertical = writing.vertical,
              .rich = false,
              .lineSpacing = 1.1f},
             box);
  return layout;
}
// Empty text takes no height at all, not that of an empty line.
float HeightOf(std::string_view text, const Writing& writing, float width) {
  return text.empty() ? 0 : Set(text, writing, {width, 0}).PreferredHeight();
}
void Write(Painter& painter, Rect box, std::string_view text, const Writing& writing) {
  painter.DrawText(ToPixels(), box.Min(), Set(text, writing, box.Size()));
}
// For what is drawn as often as the game below it.
void Write(Painter& painter, Rect box, std::string_view text, const Writing& writing, TextLayout& kept) {
  // The kept layout is moved in and comes back set anew, so one object serves from frame to frame.
  kept = Set(text, writing, box.Size(), std::move(kept));
  painter.DrawText(ToPixels(), box.Min(), kept);
}

// A line of twice the radius runs around the inner rectangle and reaches out to the edge of the
// place; the middle is filled afterwards. A place of 100 by 40 with radius 20 leaves an inner one
// of 60 by 0, where the line alone covers everything. The radius must not exceed half the shorter
// side.
void Round(Painter& painter, Rect place, float radius, Color color) {
  Rect inner{place.x + radius, place.y + radius, place.width - 2 * radius, place.height - 2 * radius};
  float right = inner.x + inner.width, top = inner.y + inner.height;
  Vec2 edge[] = {{inner.x, inner.y}, {right, inner.y}, {right, top}, {inner.x, top}, {inner.x, inner.y}};
  painter.DrawLine(ToPixels(), edge, 2 * radius, color, color);
  if (inner.height > 0) painter.DrawRect(ToPixels(), inner, color);
}

// Where everything on a sheet lies. Measured anew for each drawing and each tap: both are rare.
struct Layout {
  explicit Layout(const Sheet& sheet) : sheet(sheet) {
    if (sheet.look == Sheet::Look::Card)
      SetCard();
    else if (sheet.look == Sheet::Look::List)
      SetList();
    else
      SetPage();
  }

  // A reference, so the layout must not outlive its sheet.
  const Sheet& sheet;
  float unit = Unit(), width = float(Screen::Width()), height = float(Screen::Height());
  Rect panel, picture, title, text, letter;
  // In the order of the sheet's choices, one for each. Draw and ChoiceAt use the same index for
  // both.
  std::vector<Rect> choices;
  // As a card has them. Pages and lists change them before they measure.
  Writing titles{20, ink, strong}, texts{15, quiet};

  // A card at the lower edge, as high as what it says.
  void SetCard() {
    float gap = 8 * unit, pad = 24 * unit, button = 48 * unit;
    // With a unit of 3 and a width of 1080 the panel is 1080 - 48 = 1032 wide, and 888 remain
    // inside the padding.
    panel.width = std::min(width, 400 * unit) - 2 * gap;
    float inside = panel.width - 2 * pad;
    // The price stands beside the title, so the title gives up that width and wraps earlier. It is
    // measured in the size and font in which Draw writes it.
    float aside = sheet.aside.empty() ? 0 : Set(sheet.aside, titles, {inside, 0}).PreferredWidth() + 2 * gap;
    title.height = HeightOf(sheet.title, titles, inside - aside);
    // What the game wants to share may be long.
    while ((text.height = HeightOf(sheet.text, texts, inside)) > height * 0.4f && texts.size > 6) texts.size--;
    if (sheet.letter) letter.height = 140 * unit;
    if (sheet.shared) SetShared(inside, height * 0.36f);
    // What a letter or a shared picture adds between text and buttons, with its padding. Both
    // would take the same spot; the height is then the picture's.
    float count = float(sheet.choices.size()), written = sheet.letter ? letter.height + pad : 0;
    if (sheet.shared) written = picture.height + pad;
    // Must add up to what is laid out below. With a unit of 3, a title of 72, a text of 135 and
    // two choices it is 144 + 72 + 24 + 135 + 72 + 288 + 24 = 759, which leaves one padding of 72
    // between text and upper button.
    panel.height = 2 * pad + title.height + gap + text.height + written + pad + count * button + (count - 1) * gap;
    panel.x = (width - panel.width) / 2;
    panel.y = gap;
    // Until here title, text and picture held their sizes alone. They are now placed from the top
    // down, each from the one above it.
    title = {panel.x + pad, panel.y + panel.height - pad - title.height, inside - aside, title.height};
    text = {title.x, title.y - gap - text.height, inside, text.height};
    letter = {title.x, text.y - written, inside, letter.height};
    picture = {panel.x + (panel.width - picture.width) / 2, text.y - written, picture.width, picture.height};
    Stack(sheet.choices.size(), {title.x, panel.y + pad, inside, button}, gap);
  }

  // The smaller scale keeps the proportions and fits both ways; small pictures grow. One of 400 by
  // 200 in a room of 888 by 691 is scaled by 2.22 to 888 by 444.
  void SetShared(float widest, float highest) {
    Vec2 size = sheet.shared.Size();
    float scale = std::min(widest / size.x, highest / size.y);
    picture.width = size.x * scale;
    picture.height = size.y * scale;
  }

  // The way out is where one looks for it, in the upper corner; the other choices are within the thumb's reach.
  void SetPage() {
    float gap = 8 * unit, pad = 32 * unit, wide = std::min(width, 400 * unit) - 2 * pad;
    titles.align = texts.align = Align::Center;
    titles.size = 26;
    texts.size = 17;
    if (sheet.look == Sheet::Look::Film) {
      titles.color = white;
      texts.color = filmQuiet;
    }
    panel = {0, 0, width, height};
    float left = (width - wide) / 2;
    // Has its place even when the sheet names no picture, since title and text hang from its lower
    // edge.
    picture = {(width - 220 * unit) / 2, height * 0.48f, 220 * unit, 220 * unit};
    title.height = HeightOf(sheet.title, titles, wide);
    text.height = HeightOf(sheet.text, texts, wide);
    title = {left, picture.y - pad - title.height, wide, title.height};
    text = {left, title.y - gap - text.height, wide, text.height};
    // The last choice is left out here and placed by SetWayOut. That must come second, or the
    // places would no longer match the choices' order. A page needs one choice at least.
    Stack(sheet.choices.size() - 1, {left, pad, wide, 48 * unit}, gap);
    SetWayOut();
  }

  // Lines from the top on, below their title.
  void SetList() {
    float gap = 6 * unit, wide = std::min(width, 400 * unit) - 32 * unit, line = 46 * unit;
    panel = {0, 0, width, height};
    titles.size = 24;
    title = {(width - wide) / 2, height - 112 * unit, wide, 32 * unit};
    size_t count = sheet.choices.size() - 1;
    // Stack wants the lowest line, so the room for all is taken off first. With a unit of 3 and
    // three lines, the title's lower edge is at 1584 and the lowest line at 1584 - 36 - 3 * 156 =
    // 1080.
    Stack(count, {title.x, title.y - 12 * unit - float(count) * (line + gap), wide, line}, gap);
    SetWayOut();
  }

  void SetWayOut() {
    // As wide as its label with 16 points on either side, in the font that Draw uses for it.
    float way = Set(sheet.choices.back().label, {15, ink, strong}, {width, 0}).PreferredWidth() + 32 * unit;
    choices.push_back({width - way - 16 * unit, height - 56 * unit, way, 40 * unit});
  }

  // The first choice lies highest. Three buttons 144 high with gaps of 24 lie 336, 168 and 0 above
  // the lowest place.
  void Stack(size_t count, Rect lowest, float gap) {
    for (size_t i = 0; i < count; i++) {
      Rect place = lowest;
      place.y += float(count - 1 - i) * (lowest.height + gap);
      choices.push_back(place);
    }
  }
};
}  // namespace

void PhoneScreen::Draw(Painter& painter, const Sheet& sheet) {
  Layout layout(sheet);
  float unit = layout.unit;
  bool isCard = sheet.look == Sheet::Look::Card, isFilm = sheet.look == Sheet::Look::Film,
       isList = sheet.look == Sheet::Look::List;
  if (isCard) {
    // Dims the game around the card; the other looks cover it wholly.
    painter.DrawRect(ToPixels(), {0, 0, layout.width, layout.height}, {0, 0, 0, 0.5f});
    Round(painter, layout.panel, 28 * unit, surface);
    Write(painter, layout.text, sheet.text, layout.texts);
    // Spans the text's full width at the title's height and is set to the right, into the room
    // that SetCard kept free of the title.
    Rect aside{layout.text.x, layout.title.y, layout.text.width, layout.title.height};
    Write(painter, aside, sheet.aside, {20, ink, strong, Align::End});
    if (sheet.shared) painter.DrawPicture(ToPixels(), layout.picture, sheet.shared);
  } else {
    painter.DrawRect(ToPixels(), layout.panel, isFilm ? film : white);
    if (!sheet.picture.empty()) painter.DrawPicture(ToPixels(), layout.picture, Pictures::Find(sheet.picture));
    Write(painter, layout.text, sheet.text, layout.texts);
    // On the line of the way out, but at the left.
    Rect corner{24 * unit, layout.choices.back().y, layout.width, layout.choices.back().height};
    Write(painter, corner, sheet.aside, {13, layout.texts.color, plain, Align::Start, Align::Center});
  }
  Write(painter, layout.title, sheet.title, layout.titles);
  if (sheet.letter) {
    Round(painter, layout.letter, 12 * unit, white);
    // The bar at the end of the letter marks where typing goes on. It is measured too, so that it
    // stays inside when the writing shrinks to fit, down to size 6.
    Rect inner = layout.letter;
    inner = {inner.x + 12 * unit, inner.y + 8 * unit, inner.width - 24 * unit, inner.height - 16 * unit};
    Writing written{15, ink};
    while (HeightOf(*sheet.letter + "|", written, inner.width) > inner.height && written.size > 6) written.size--;
    Write(painter, inner, *sheet.letter + "|", written);
  }
  for (size_t i = 0; i < sheet.choices.size(); i++) {
    // The obvious choice is blue if there is another to tell it from. A lone choice is the way out
    // and stays plain.
    bool first = i == 0 && sheet.choices.size() > 1 && !isList;
    Rect place = layout.choices[i];
    // Lines of a list are set from the left. Its last choice falls through to be drawn as a
    // button.
    if (isList && i + 1 < sheet.choices.size()) {
      Round(painter, place, 12 * unit, key);
      place = {place.x + 16 * unit, place.y, place.width - 32 * unit, place.height};
      Write(painter, place, sheet.choices[i].label, {15, ink, plain, Align::Start, Align::Center});
      continue;
    }
    Round(painter, place, place.height / 2, first ? blue : isFilm ? filmKey : key);
    Write(painter, place, sheet.choices[i].label,
          {15, first || isFilm ? white : ink, strong, Align::Center, Align::Center});
  }
}

// Gives an index into the sheet's choices, or -1 beside them all.
int PhoneScreen::ChoiceAt(const Sheet& sheet, Vec2 point) {
  Layout layout(sheet);
  for (size_t i = 0; i < layout.choices.size(); i++)
    if (layout.choices[i].Contains(point)) return int(i);
  return -1;
}

// Also decides which presses the strip takes, so drawing and touch agree. A height of 0.1 on a
// screen 1920 high gives 192 pixels.
Rect PhoneScreen::Place(const Phone::Strip& strip) {
  return {0, 0, float(Screen::Width()), float(Screen::Height()) * strip.height};
}

void PhoneScreen::Draw(Painter& painter, const Phone::Strip& strip) {
  Rect place = Place(strip);
  painter.DrawRect(ToPixels(), place, night);
  // The picture is a square of 44 points, or less where the strip is low: at a height of 150 and a
  // unit of 3 it is 120, not 132. The content stays within 360 points in the middle of a wider
  // screen.
  float unit = Unit(), side = std::min(44 * unit, place.height * 0.8f), wide = std::min(place.width, 360 * unit);
  float left = (place.width - wide) / 2 + 16 * unit, middle = place.height / 2;
  if (!strip.picture.empty())
    painter.DrawPicture(ToPixels(), {left, middle - side / 2, side, side}, Pictures::Find(strip.picture));
  // The 44 points are the margins of 16 on both sides and the 12 between picture and text. The
  // title stands on the middle line, the text hangs below it.
  Rect line{left + side + 12 * unit, middle, wide - side - 44 * unit, 20 * unit};
  static TextLayout title, text;
  Write(painter, line, strip.title, {15, white, strong, Align::Start, Align::End}, title);
  line.y = middle - 20 * unit;
  Write(painter, line, strip.text, {13, filmQuiet}, text);
}
