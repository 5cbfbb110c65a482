/*
 * Turns PNG, JPEG and packed pictures into premultiplied pixels, and pixels back into PNG. Decode
 * picks a decoder by the first bytes, multiplies the colours by alpha and then finds out whether
 * the picture is opaque. FromPacked only checks the head and keeps the compressed bytes, which
 * Unpack expands at the first read through the const Row. The ways in from bytes all pass Fits
 * before memory for the pixels is reserved.
 */
#include "engine/drawing/Bitmap.h"

#include <SDL_image.h>
#include <png.h>
#include <zstd.h>

#include <cstring>

#include "engine/log/Log.h"

namespace {
constexpr int LargestSide = 4096;

struct Size {
  int width = 0, height = 0;
};

// The size that the file's own header claims; the decoder reserves memory for it before it reads a single pixel.
Size JpegSize(std::string_view bytes) {
  auto number = [&](size_t at) { return uint8_t(bytes[at]) << 8 | uint8_t(bytes[at + 1]); };
  if (!bytes.starts_with("\xff\xd8")) return {};
  // The nine bytes reach to the end of the width in a frame header, so the reads below stay
  // inside. Each round moves forward, so the loop ends with damaged data too.
  for (size_t at = 2; at + 9 <= bytes.size();) {
    if (uint8_t(bytes[at]) != 0xff) return {};
    int marker = uint8_t(bytes[at + 1]);
    if (marker == 0xff) {  // a fill byte
      at++;
      continue;
    }
    // The three left out lie in the same range but are no frame headers.
    bool startOfFrame = marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
    if (startOfFrame) return {number(at + 7), number(at + 5)};
    // The length counts its own two bytes but not the marker: a segment at 2 with length 16 is
    // followed by one at 20.
    at += 2 + number(at + 2);
  }
  return {};
}

bool Fits(Size size) {
  // Testing for more than 0 also turns away unsigned sizes that became negative as int.
  return size.width > 0 && size.height > 0 && size.width <= LargestSide && size.height <= LargestSide;
}

std::optional<Bitmap> DecodeJpeg(std::string_view bytes) {
  if (!Fits(JpegSize(bytes))) return {};
  SDL_Surface* read = IMG_LoadTyped_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, "JPG");
  SDL_Surface* surface = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr;
  SDL_FreeSurface(read);
  if (!surface) return {};
  Bitmap result(surface->w, surface->h);
  // Row by row, because a surface may pad its rows while a Bitmap does not.
  for (int y = 0; y < result.height; y++)
    std::memcpy(result.Row(y), static_cast<char*>(surface->pixels) + y * surface->pitch, size_t(result.width) * 4);
  SDL_FreeSurface(surface);
  return result;
}

std::optional<Bitmap> DecodePng(std::string_view bytes) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  std::optional<Bitmap> result;
  if (png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()) &&
      Fits({int(image.width), int(image.height)})) {
    // Blue first in memory is 0xAARRGGBB as a number on a little-endian machine.
    image.format = PNG_FORMAT_BGRA;
    result.emplace(int(image.width), int(image.height));
    if (!png_image_finish_read(&image, nullptr, result->pixels.data(), 0, nullptr)) result.reset();
  }
  png_image_free(&image);
  return result;
}

uint32_t Premultiply(uint32_t pixel) {
  uint32_t alpha = pixel >> 24;
  if (alpha == 255) return pixel;
  // Adding 127 rounds to the nearest: 200 at alpha 128 becomes 100.
  auto channel = [&](int shift) { return ((pixel >> shift & 255) * alpha + 127) / 255 << shift; };
  return alpha << 24 | channel(16) | channel(8) | channel(0);
}

uint32_t Divide(uint32_t pixel) {
  uint32_t alpha = pixel >> 24;
  if (alpha == 255 || alpha == 0) return pixel;
  // The way back is not exact: 100 at alpha 128 gives 199, where Premultiply had started from 200.
  // The limit keeps a colour larger than its alpha from running into the next channel.
  auto channel = [&](int shift) { return std::min(255u, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha) << shift; };
  return alpha << 24 | channel(16) | channel(8) | channel(0);
}
}  // namespace

Bitmap::Bitmap(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}

Bitmap::Bitmap(int width, int height, uint32_t fill)
    : width(width), height(height), opaque(fill >> 24 == 255), pixels(size_t(width) * height, fill) {}

std::optional<Bitmap> Bitmap::Decode(std::string_view bytes) {
  std::optional<Bitmap> result = bytes.starts_with("\x89PNG") ? DecodePng(bytes) : DecodeJpeg(bytes);
  if (!result) return {};
  for (uint32_t& pixel : result->pixels) pixel = Premultiply(pixel);
  // Judged by the pixels and not by the format, so a PNG whose alpha channel is full throughout
  // counts as opaque.
  result->opaque = IsOpaque(result->pixels);
  return result;
}

std::optional<Bitmap> Bitmap::FromPacked(std::string bytes) {
  uint32_t head[3]{};
  // At least one byte has to follow the head, because a bitmap counts as packed only while packed
  // is not empty.
  if (bytes.size() <= sizeof head) return {};
  std::memcpy(head, bytes.data(), sizeof head);
  Bitmap result;
  result.width = int(head[0]);
  result.height = int(head[1]);
  result.opaque = head[2] != 0;
  if (!Fits({result.width, result.height})) return {};
  bytes.erase(0, sizeof head);
  // The frame has to promise exactly the bytes that the head's size needs. Damage further in shows
  // only in Unpack.
  if (ZSTD_getFrameContentSize(bytes.data(), bytes.size()) != result.Bytes()) return {};
  result.packed = std::move(bytes);
  return result;
}

void Bitmap::Unpack() const {
  // To be called only while IsPacked. Emptying packed first means that this happens once, even if
  // the data turn out to be damaged.
  const std::string bytes = std::exchange(packed, {});
  pixels.resize(size_t(width) * height);
  if (ZSTD_decompress(pixels.data(), Bytes(), bytes.data(), bytes.size()) == Bytes()) return;
  Log::Error("A picture of " + std::to_string(width) + " x " + std::to_string(height) + " pixels is damaged");
  // Black or clear, whichever keeps the promise that opaque makes.
  std::ranges::fill(pixels, opaque ? 0xff000000 : 0);
}

std::string Bitmap::EncodePng() const {
  if (IsPacked()) Unpack();
  std::vector<uint8_t> plain;
  plain.reserve(pixels.size() * 4);
  for (uint32_t pixel : pixels) {
    pixel = Divide(pixel);
    // Lowest byte first gives blue, green, red and, unless the picture is opaque, alpha, as the
    // formats below expect.
    for (int shift = 0; shift < (opaque ? 24 : 32); shift += 8) plain.push_back(uint8_t(pixel >> shift));
  }
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = unsigned(width);
  image.height = unsigned(height);
  image.format = opaque ? PNG_FORMAT_BGR : PNG_FORMAT_BGRA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  // An upper limit to reserve; writing replaces size with the true length, and a failure leaves an
  // empty string.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string bytes(size, 0);
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, plain.data(), 0, nullptr)) {
    Log::Error(std::string("A picture could not be written as PNG: ") + image.message);
    size = 0;
  }
  bytes.resize(size);
  return bytes;
}

bool IsOpaque(const Pixels& pixels) {
  // One alpha below 255 clears a bit for good. No pixels at all count as opaque.
  uint32_t all = 0xff000000;
  for (uint32_t pixel : pixels) all &= pixel;
  return all >> 24 == 255;
}

uint32_t Premultiplied(Color color) {
  auto byte = [](float value) { return uint32_t(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
  float alpha = std::clamp(color.a, 0.0f, 1.0f);
  // Half transparent red, {1, 0, 0, 0.5}, becomes 0x80800000.
  return byte(alpha) << 24 | byte(color.r * alpha) << 16 | byte(color.g * alpha) << 8 | byte(color.b * alpha);
}
