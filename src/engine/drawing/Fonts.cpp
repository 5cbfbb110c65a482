/*
 * Finds fonts by name, loads each at most once and keeps it for the rest of the run, so that
 * references to fonts stay valid. A name goes through the cache to the loader, which tries the
 * program's own resources before the system's folders. On top of that lie two kinds of help:
 * another font for a missing name, and another font for a character that the wanted one lacks.
 */
#include "engine/drawing/Fonts.h"

#include <set>
#include <stdexcept>

#include "engine/log/Log.h"
#include "engine/storage/Resources.h"

namespace {
constexpr const char* SystemFolders[] = {"/usr/share/fonts/truetype/dejavu/", "/usr/share/fonts/truetype/noto/"};
// Who helps out with signs that a font lacks, in this order.
constexpr const char* Helpers[] = {"DejaVuSans-Bold", "DejaVuSans", "NotoColorEmoji"};

FT_Library Library() {
  static FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return library;
}

std::unique_ptr<Font> Load(const std::string& name) {
  std::vector<std::string> paths{Resources::File("fonts/" + name + ".ttf"), Resources::File(name + ".ttf")};
  for (const char* folder : SystemFolders) paths.push_back(folder + name + ".ttf");
  for (const std::string& path : paths) {
    hb_blob_t* blob = hb_blob_create_from_file_or_fail(path.c_str());
    if (!blob) continue;
    unsigned size = 0;
    auto* data = reinterpret_cast<const FT_Byte*>(hb_blob_get_data(blob, &size));
    auto font = std::make_unique<Font>();
    // FreeType reads from this memory for as long as the face lives and makes no copy, so the blob
    // must not be released.
    if (FT_New_Memory_Face(Library(), data, size, 0, &font->face) != 0) continue;
    hb_face_t* face = hb_face_create(blob, 0);  // keeps the blob, as fonts stay for good
    font->shaping = hb_font_create(face);
    font->units = int(hb_face_get_upem(face));  // FreeType knows none for fonts made of pictures
    // The HarfBuzz font holds its own reference, so this gives up only ours.
    hb_face_destroy(face);
    font->name = name;
    // With 2048 units, an ascender of 1901 becomes about 0.928 of the font size. FreeType's
    // descender is negative below the baseline, so its sign is turned.
    font->ascent = float(font->face->ascender) / font->units;
    font->descent = float(-font->face->descender) / font->units;
    font->lineHeight = float(font->face->height) / font->units;
    return font;
  }
  return nullptr;
}

const Font* FindOrNone(const std::string& name) {
  static std::map<std::string, std::unique_ptr<Font>, std::less<>> fonts;
  auto known = fonts.find(name);
  // A failed load is kept as null, so the disk is searched only once for a missing name.
  if (known == fonts.end()) known = fonts.emplace(name, Load(name)).first;
  return known->second.get();
}
}  // namespace

const Font& Fonts::Find(const std::string& name) {
  if (const Font* font = FindOrNone(name)) return *font;
  static std::set<std::string> reported;
  if (reported.insert(name).second) Log::Warning("There is no font " + name);
  if (const Font* font = FindOrNone("DejaVuSans")) return *font;
  throw std::runtime_error("DejaVu Sans is not installed");
}

const Font& Fonts::For(char32_t character, const Font& wanted) {
  if (wanted.Has(character)) return wanted;
  constexpr char32_t FirstEmoji = 0x1f000;  // DejaVu has some of these too, but without colour
  const Font* emoji = character >= FirstEmoji ? FindOrNone("NotoColorEmoji") : nullptr;
  if (emoji && emoji->Has(character)) return *emoji;
  for (const char* helper : Helpers)
    if (const Font* font = FindOrNone(helper); font && font->Has(character)) return *font;
  // No font has the character, so the wanted one draws its own sign for missing characters.
  return wanted;
}
