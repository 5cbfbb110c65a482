#include "engine/drawing/TextLayout.h"

#include "engine/drawing/Glyphs.h"
#include "engine/drawing/Hash.h"
#include "engine/drawing/RichText.h"

namespace {
// A shaped sign. Widths are parts of the font size, so that one shaping serves every size.
struct Shaped {
  TextSign sign;  // its size is 0 where the text's own counts
  float advance = 0;
  Vec2 offset;
  int letter = 0, letters = 1;  // the characters it stands for
  bool space = false, newLine = false, mayBreak = false;
};

struct Line {
  size_t first = 0, last = 0;  // of the shaped signs
  float width = 0;             // without the spaces at its end
  float size = 0;              // the largest on the line
  bool broken = false;         // ends within a word
};

bool IsBreak(char32_t character) {
  bool ideograph = (character >= 0x2e80 && character < 0xa000) || (character >= 0xf900 && character < 0xfb00);
  return character == ' ' || character == '-' || character == 0x2013 || character == 0x2014 || character == 0x200b ||
         ideograph;
}

// Signs that only steer the one before them.
bool IsJoined(char32_t character) {
  return character == 0xfe0f || character == 0x200d || (character >= 0x1f3fb && character <= 0x1f3ff);
}

// Spaced letters stand each for itself: neither joined nor kerned.
void Shape(const std::vector<Letter>& letters, size_t first, size_t last, const Font& font, bool spaced,
           std::vector<Shaped>& result) {
  hb_buffer_t* buffer = hb_buffer_create();
  for (size_t i = first; i < last; i++) {
    char32_t character = letters[i].character;
    hb_buffer_add(buffer, character == '\n' || character == '\t' ? ' ' : character, unsigned(i));
  }
  hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
  hb_buffer_guess_segment_properties(buffer);
  constexpr hb_feature_t apart[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)},
                                    {HB_TAG('k', 'e', 'r', 'n'), 0, 0, unsigned(-1)}};
  hb_shape(font.shaping, buffer, apart, spaced ? std::size(apart) : 0);

  unsigned count = 0;
  const hb_glyph_info_t* info = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* place = hb_buffer_get_glyph_positions(buffer, &count);
  for (unsigned i = 0; i < count; i++) {
    const Letter& letter = letters[info[i].cluster];
    Shaped shaped;
    shaped.sign = {&font, info[i].codepoint, letter.size, {}, letter.color, letter.bold, letter.italic};
    shaped.advance = float(place[i].x_advance) / font.units;
    if (letter.bold && shaped.advance > 0) shaped.advance += TextSign::Boldness;
    shaped.offset = Vec2{float(place[i].x_offset), float(place[i].y_offset)} / float(font.units);
    shaped.letter = int(info[i].cluster);
    size_t next = i + 1 < count ? info[i + 1].cluster : last;
    shaped.letters = next > info[i].cluster ? int(next - info[i].cluster) : next == info[i].cluster ? 0 : 1;
    shaped.newLine = letter.character == '\n';
    shaped.space = letter.character == ' ' || shaped.newLine;
    shaped.mayBreak = IsBreak(letters[info[i].cluster + std::max(0, shaped.letters - 1)].character);
    result.push_back(shaped);
  }
  hb_buffer_destroy(buffer);
}

std::vector<Shaped> Shape(const std::vector<Letter>& letters, const Font& font, bool spaced) {
  std::vector<Shaped> result;
  const Font* current = nullptr;
  size_t first = 0;
  for (size_t i = 0; i <= letters.size(); i++) {
    const Font* next = nullptr;
    if (i < letters.size()) {
      char32_t character = letters[i].character;
      bool follows = i > first && (IsJoined(character) || letters[i - 1].character == 0x200d);
      next = follows ? current : character == '\n' || character == '\t' ? &font : &Fonts::For(character, font);
    }
    bool same = i > first && i < letters.size() && next == current && letters[i].SameLook(letters[i - 1]);
    if (i > first && !same) {
      Shape(letters, first, i, *current, spaced, result);
      first = i;
    }
    current = next;
  }
  return result;
}
}  // namespace

struct TextLayout::Impl {
  std::string text;
  TextStyle style;
  Vec2 box{-1, -1};

  const Font* font = nullptr;
  std::vector<Letter> letters;
  std::vector<Shaped> signs;
  std::vector<Line> lines;
  std::vector<Rect> carets;
  float size = 0;
  std::shared_ptr<const TextGlyphs> glyphs = std::make_shared<TextGlyphs>();

  float SizeOf(const Shaped& sign, float size) const { return sign.sign.size > 0 ? sign.sign.size : size; }
  float Advance(const Shaped& sign, float size) const {
    if (sign.newLine) return 0;
    return sign.advance * SizeOf(sign, size) + (sign.letters ? style.letterSpacing : 0);
  }
  float LineHeight(const Line& line) const { return font->lineHeight * line.size * style.lineSpacing; }
  float Height(const std::vector<Line>& lines) const;
  std::vector<Line> Break(float size, float width, bool balanced = false) const;
  std::vector<Line> BreakParagraph(size_t first, size_t last, float size, float width) const;
  float FindSize() const;
  void Place();
};

// Balanced lines are about equally long, so that no word stands alone on the last one.
std::vector<Line> TextLayout::Impl::Break(float size, float width, bool balanced) const {
  std::vector<Line> all;
  for (size_t first = 0, last = 0;; first = last) {
    while (last < signs.size() && !signs[last].newLine) last++;
    bool isLast = last == signs.size();
    if (!isLast) last++;
    std::vector<Line> lines = BreakParagraph(first, last, size, width);
    float low = width / 2, high = width;
    for (int i = 0; i < 6 && balanced && lines.size() > 1; i++) {
      float middle = (low + high) / 2;
      std::vector<Line> narrower = BreakParagraph(first, last, size, middle);
      bool broken = std::any_of(narrower.begin(), narrower.end(), [](auto& line) { return line.broken; });
      (narrower.size() > lines.size() || broken ? low : high) = middle;
      if (high == middle) lines = std::move(narrower);
    }
    all.insert(all.end(), lines.begin(), lines.end());
    if (isLast) return all;
  }
}

std::vector<Line> TextLayout::Impl::BreakParagraph(size_t first, size_t last, float size, float width) const {
  std::vector<Line> lines;
  Line line{first, first, 0, 0, false};
  float x = 0;             // where the next sign goes
  size_t breakAt = first;  // behind the last place where the line may end
  float widthAtBreak = 0;
  auto end = [&](size_t next, float lineWidth, bool broken) {
    line.last = next;
    line.width = lineWidth;
    line.broken = broken;
    line.size = 0;
    for (size_t i = line.first; i < next; i++) line.size = std::max(line.size, SizeOf(signs[i], size));
    if (line.size == 0) line.size = size;
    lines.push_back(line);
    line = {next, next, 0, 0, false};
    breakAt = next;
    x = 0;
  };
  float seen = 0;  // up to the last sign that is no space
  for (size_t i = first; i < last; i++) {
    const Shaped& sign = signs[i];
    float advance = Advance(sign, size);
    if (!sign.space && i > line.first && x + advance - style.letterSpacing > width + 0.01f) {
      bool atWord = breakAt > line.first;
      size_t next = atWord ? breakAt : i;
      end(next, atWord ? widthAtBreak : seen, !atWord);
      seen = 0;
      i = next - 1;
      continue;
    }
    x += advance;
    if (!sign.space) seen = x - style.letterSpacing;
    if (sign.mayBreak) {
      breakAt = i + 1;
      widthAtBreak = seen;
    }
  }
  end(last, seen, false);
  return lines;
}

float TextLayout::Impl::Height(const std::vector<Line>& lines) const {
  float height = 0;
  for (const Line& line : lines) height += LineHeight(line);
  // The spacing lies between the lines, not around them.
  return height - (lines.empty() ? 0 : font->lineHeight * lines.back().size * (style.lineSpacing - 1));
}

// The largest size at which the text stays in its box without breaking a word.
float TextLayout::Impl::FindSize() const {
  if (style.largest <= 0) return style.size;
  auto fits = [&](float size) {
    std::vector<Line> lines = Break(size, style.wrap ? box.x : 1e9f);
    bool wide =
        std::any_of(lines.begin(), lines.end(), [&](auto& line) { return line.broken || line.width > box.x + 0.01f; });
    return !wide && Height(lines) <= box.y + 0.01f;
  };
  if (fits(style.largest)) return style.largest;
  float low = std::min(std::max(1.0f, style.smallest), style.largest), high = style.largest;
  for (int i = 0; i < 8; i++) {
    float middle = (low + high) / 2;
    (fits(middle) ? low : high) = middle;
  }
  return low;
}

void TextLayout::Impl::Place() {
  size = FindSize();
  lines = Break(size, style.wrap ? box.x : 1e9f, style.wrap && style.horizontal == Align::Center);
  carets.assign(letters.size() + 1, {});
  auto result = std::make_shared<TextGlyphs>();
  auto part = [](Align align) { return align == Align::Start ? 0 : align == Align::Center ? 0.5f : 1; };
  float top = box.y - (box.y - Height(lines)) * part(style.vertical), right = 0, left = box.x, low = top, most = top;
  for (const Line& line : lines) {
    float x = (box.x - line.width) * part(style.horizontal), natural = font->lineHeight * line.size;
    float baseline = top - (natural - (font->ascent + font->descent) * line.size) / 2 - font->ascent * line.size;
    Rect caret{x, baseline - font->descent * line.size, 0, (font->ascent + font->descent) * line.size};
    left = std::min(left, x);
    right = std::max(right, x + line.width);
    for (size_t i = line.first; i < line.last; i++) {
      const Shaped& shaped = signs[i];
      float own = SizeOf(shaped, size), advance = Advance(shaped, size);
      for (int letter = 0; letter < shaped.letters; letter++) {
        caret.x = x + advance * letter / shaped.letters;
        carets[shaped.letter + letter] = caret;
      }
      if (!shaped.space) {
        TextSign sign = shaped.sign;
        sign.size = own;
        sign.position = Vec2{x, baseline} + shaped.offset * own;
        result->signs.push_back(sign);
      }
      x += advance;
    }
    caret.x = x;
    carets.back() = caret;
    low = top - natural;
    top -= LineHeight(line);
  }
  // Letters may reach a little beyond their own measures, slanted and accented ones above all.
  float more = size * 0.35f + style.outline + std::max(std::abs(style.shadow.x), std::abs(style.shadow.y));
  result->bounds = {left - more, low - more, right - left + 2 * more, most - low + 2 * more};
  result->outline = style.outline;
  result->outlineColor = style.outlineColor;
  result->shadow = style.shadow;
  result->shadowColor = style.shadowColor;
  Hash hash(result->outline, result->outlineColor, result->shadow, result->shadowColor);
  for (const TextSign& sign : result->signs)
    hash.Add(sign.font)
        .Add(sign.glyph)
        .Add(sign.size)
        .Add(sign.position)
        .Add(sign.color)
        .Add(sign.bold)
        .Add(sign.italic);
  result->hash = hash;
  glyphs = std::move(result);
}

TextLayout::TextLayout() : impl(std::make_unique<Impl>()) {}
TextLayout::~TextLayout() = default;
TextLayout::TextLayout(TextLayout&&) noexcept = default;
TextLayout& TextLayout::operator=(TextLayout&&) noexcept = default;

void TextLayout::Set(std::string_view text, const TextStyle& style, Vec2 box) {
  bool sameText = impl->font && impl->text == text && impl->style == style;
  if (sameText && impl->box == box) return;
  if (!sameText) {
    impl->text = text;
    impl->style = style;
    impl->font = &Fonts::Find(style.font);
    impl->letters = ReadLetters(text, style.color, style.rich);
    impl->signs = Shape(impl->letters, *impl->font, style.letterSpacing != 0);
  }
  impl->box = box;
  impl->Place();
}

float TextLayout::PreferredWidth() const {
  float width = 0;
  if (!impl->font) return width;
  for (const Line& line : impl->Break(impl->size, 1e9f)) width = std::max(width, line.width);
  return width;
}

float TextLayout::PreferredHeight() const { return impl->font ? impl->Height(impl->lines) : 0; }
float TextLayout::Size() const { return impl->size; }
int TextLayout::LineCount() const { return int(impl->lines.size()); }
int TextLayout::CharacterCount() const { return int(impl->letters.size()); }

Rect TextLayout::Caret(int character) const {
  if (impl->carets.empty()) return {};
  return impl->carets[std::clamp(character, 0, CharacterCount())];
}

int TextLayout::CaretAt(Vec2 point) const {
  int best = 0;
  float least = 1e18f;
  for (int i = 0; i <= CharacterCount(); i++) {
    Rect caret = Caret(i);
    float off = std::max({0.0f, caret.y - point.y, point.y - caret.y - caret.height});
    float distance = off * 1e4f + std::abs(caret.x - point.x);  // the right line first
    if (distance < least) least = distance, best = i;
  }
  return best;
}

std::shared_ptr<const TextGlyphs> TextLayout::Glyphs() const { return impl->glyphs; }
