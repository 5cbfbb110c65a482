#include "engine/drawing/Bitmap.h"

#include <SDL_image.h>

#include "engine/log/Log.h"

namespace {
constexpr int LargestSide = 4096;

struct Size {
  int width = 0, height = 0;
};

int BigEndian(std::string_view bytes, size_t at, int count) {
  int value = 0;
  for (int i = 0; i < count; i++) value = value << 8 | uint8_t(bytes[at + i]);
  return value;
}

// The size that the file's own header claims; the decoder reserves memory for it before it reads a single pixel.
Size PngSize(std::string_view bytes) {
  if (!bytes.starts_with("\x89PNG\r\n\x1a\n") || bytes.size() < 24) return {};
  return {BigEndian(bytes, 16, 4), BigEndian(bytes, 20, 4)};
}

Size JpegSize(std::string_view bytes) {
  if (!bytes.starts_with("\xff\xd8")) return {};
  for (size_t at = 2; at + 9 <= bytes.size();) {
    if (uint8_t(bytes[at]) != 0xff) return {};
    int marker = uint8_t(bytes[at + 1]);
    if (marker == 0xff) {  // a fill byte
      at++;
      continue;
    }
    bool startOfFrame = marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
    if (startOfFrame) return {BigEndian(bytes, at + 7, 2), BigEndian(bytes, at + 5, 2)};
    at += 2 + BigEndian(bytes, at + 2, 2);
  }
  return {};
}

uint32_t Premultiply(uint32_t pixel) {
  uint32_t alpha = pixel >> 24;
  if (alpha == 255) return pixel;
  auto channel = [&](int shift) { return ((pixel >> shift & 255) * alpha + 127) / 255 << shift; };
  return alpha << 24 | channel(16) | channel(8) | channel(0);
}

uint32_t Divide(uint32_t pixel) {
  uint32_t alpha = pixel >> 24;
  if (alpha == 255 || alpha == 0) return pixel;
  auto channel = [&](int shift) { return std::min(255u, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha) << shift; };
  return alpha << 24 | channel(16) | channel(8) | channel(0);
}
}  // namespace

Bitmap::Bitmap(int width, int height, uint32_t fill)
    : width(width), height(height), opaque(fill >> 24 == 255), pixels(size_t(width) * height, fill) {}

std::optional<Bitmap> Bitmap::Decode(std::string_view bytes) {
  Size size = PngSize(bytes);
  const char* kind = size.width ? "PNG" : "JPG";
  if (!size.width) size = JpegSize(bytes);
  if (size.width <= 0 || size.height <= 0 || size.width > LargestSide || size.height > LargestSide) return {};

  SDL_Surface* read = IMG_LoadTyped_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, kind);
  SDL_Surface* surface = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr;
  SDL_FreeSurface(read);
  if (!surface) return {};

  Bitmap result(surface->w, surface->h);
  uint32_t all = 0xff000000;
  for (int y = 0; y < result.height; y++) {
    auto* from = reinterpret_cast<const uint32_t*>(static_cast<const char*>(surface->pixels) + y * surface->pitch);
    uint32_t* to = result.Row(y);
    for (int x = 0; x < result.width; x++) {
      all &= from[x];
      to[x] = Premultiply(from[x]);
    }
  }
  result.opaque = all >> 24 == 255;
  SDL_FreeSurface(surface);
  return result;
}

std::string Bitmap::EncodePng() const {
  std::vector<uint32_t> plain(pixels.size());
  std::transform(pixels.begin(), pixels.end(), plain.begin(), Divide);
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), width, height, 32, width * 4,
                                                            opaque ? SDL_PIXELFORMAT_RGB888 : SDL_PIXELFORMAT_ARGB8888);
  std::string bytes(Bytes() + Bytes() / 8 + 4096, 0);  // noise comes out a little longer than it went in
  SDL_RWops* file = SDL_RWFromMem(bytes.data(), int(bytes.size()));
  bool written = surface && IMG_SavePNG_RW(surface, file, 0) == 0;
  bytes.resize(written ? size_t(SDL_RWtell(file)) : 0);
  if (!written) Log::Error(std::string("A picture could not be written as PNG: ") + SDL_GetError());
  SDL_RWclose(file);
  SDL_FreeSurface(surface);
  return bytes;
}

uint32_t Premultiplied(Color color) {
  auto byte = [](float value) { return uint32_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
  float alpha = std::clamp(color.a, 0.0f, 1.0f);
  return byte(alpha) << 24 | byte(color.r * alpha) << 16 | byte(color.g * alpha) << 8 | byte(color.b * alpha);
}
