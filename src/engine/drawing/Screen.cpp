#include "engine/drawing/Screen.h"

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/log/Log.h"

namespace {
constexpr int Sharpest = 1080;  // pixels of the shorter side
using Clock = std::chrono::steady_clock;

Bitmap pixels;
std::unique_ptr<Painter> painter;
SDL_Window* window = nullptr;
// With a graphics card it scales the finished picture up; without one the window's own memory is quicker.
SDL_Renderer* renderer = nullptr;
SDL_Texture* texture = nullptr;
bool stale = true;  // the window has lost its picture, or never had it
Clock::time_point nextFrame;

bool HasGraphicsCard() {
#ifdef __linux__
  return std::filesystem::exists("/dev/dri");
#else
  return true;
#endif
}

void SetSize(int width, int height) {
  width = std::max(1, width);
  height = std::max(1, height);
  if (int shorter = std::min(width, height); shorter > Sharpest) {
    height = std::max(1, int(std::lround(double(height) * Sharpest / shorter)));
    width = std::max(1, int(std::lround(double(width) * Sharpest / shorter)));
  }
  if (pixels.width == width && pixels.height == height) return;
  pixels = Bitmap(width, height, 0xff000000);
  stale = true;
  if (texture) SDL_DestroyTexture(texture);
  texture = nullptr;
}

void FollowWindow() {
  int width = 0, height = 0;
  SDL_GetWindowSizeInPixels(window, &width, &height);
  SetSize(width, height);
  stale = true;
}

// Events are read elsewhere; this only notes when the window has another size or has lost its picture.
int OnEvent(void*, SDL_Event* event) {
  bool reset = event->type == SDL_RENDER_TARGETS_RESET || event->type == SDL_RENDER_DEVICE_RESET;
  if (!reset && event->type != SDL_WINDOWEVENT) return 0;
  stale |= reset || event->window.event == SDL_WINDOWEVENT_EXPOSED || event->window.event == SDL_WINDOWEVENT_RESTORED;
  if (event->type == SDL_WINDOWEVENT && event->window.event == SDL_WINDOWEVENT_SIZE_CHANGED) FollowWindow();
  return 0;
}

void PresentWithCard(const std::vector<SDL_Rect>& parts) {
  if (!texture) {
    texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, pixels.width, pixels.height);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  }
  for (const SDL_Rect& part : parts)
    SDL_UpdateTexture(texture, &part, pixels.Row(part.y) + part.x, pixels.width * int(sizeof(uint32_t)));
  SDL_RenderCopy(renderer, texture, nullptr, nullptr);
  SDL_RenderPresent(renderer);
}

void PresentInMemory(std::vector<SDL_Rect> parts) {
  SDL_Surface* surface = SDL_GetWindowSurface(window);
  SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormatFrom(pixels.pixels.data(), pixels.width, pixels.height, 32,
                                                            pixels.width * 4, SDL_PIXELFORMAT_RGB888);
  if (surface && surface->w == pixels.width && surface->h == pixels.height) {
    for (SDL_Rect& part : parts) SDL_BlitSurface(picture, &part, surface, &part);
    SDL_UpdateWindowSurfaceRects(window, parts.data(), int(parts.size()));
  } else if (surface) {
    SDL_Rect from{0, 0, pixels.width, pixels.height}, to{0, 0, surface->w, surface->h};
    if (SDL_SoftStretchLinear(picture, &from, surface, &to) != 0) SDL_BlitScaled(picture, nullptr, surface, nullptr);
    SDL_UpdateWindowSurface(window);
  }
  SDL_FreeSurface(picture);
}
// SDL also opens windows that nobody can see.
bool HasDisplay() {
  const char* driver = SDL_GetCurrentVideoDriver();
  return driver && std::string_view(driver) != "dummy" && std::string_view(driver) != "offscreen";
}

// In the middle of what the desktop leaves free, and never beyond it.
SDL_Rect Place(const Screen::Options& options) {
  SDL_Rect desk;
  if (SDL_GetDisplayUsableBounds(0, &desk) != 0)
    return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width, options.height};
  desk.h -= desk.h / 20;  // room for the frame that window managers draw around it
  double scale = std::min(double(desk.w) / options.width, double(desk.h) / options.height);
  if (!options.grows) scale = std::min(scale, 1.0);
  int width = int(options.width * scale), height = int(options.height * scale);
  return {desk.x + (desk.w - width) / 2, desk.y + (desk.h - height) / 2, width, height};
}
}  // namespace

bool Screen::Open(const Options& options) {
  Close();
  if (options.window) {
    bool card = HasGraphicsCard();
    // Otherwise SDL shows the window's memory through emulated OpenGL, at sixteen times the cost.
    if (!card) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    // Without that folder there is no Wayland either, and its library would complain on the terminal.
    if (!std::getenv("XDG_RUNTIME_DIR")) SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,kmsdrm");
    bool ready = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    if (HasDisplay()) {
      SDL_Rect place = Place(options);
      window =
          SDL_CreateWindow("", place.x, place.y, place.w, place.h, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
      if (!window) Log::Error(std::string("No window can be opened: ") + SDL_GetError());
    }
    if (!window) {
      if (ready) SDL_QuitSubSystem(SDL_INIT_VIDEO);
      return false;
    }
    if (card) renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    SDL_AddEventWatch(OnEvent, nullptr);
  }
  painter = std::make_unique<Painter>();
  if (window)
    FollowWindow();
  else
    SetSize(options.width, options.height);
  return true;
}

void Screen::Close() {
  if (texture) SDL_DestroyTexture(texture);
  if (renderer) SDL_DestroyRenderer(renderer);
  if (window) {
    SDL_DelEventWatch(OnEvent, nullptr);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
  }
  texture = nullptr;
  renderer = nullptr;
  window = nullptr;
  painter = nullptr;
  pixels = {};
}

int Screen::Width() { return pixels.width; }
int Screen::Height() { return pixels.height; }

void Screen::Present(const std::string& name, const std::string& picture) {
  if (!window) return;
  SDL_SetWindowTitle(window, name.c_str());
  auto icon = Bitmap::Decode(picture);
  if (!icon) return;
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(icon->pixels.data(), icon->width, icon->height, 32,
                                                            icon->width * 4, SDL_PIXELFORMAT_ARGB8888);
  SDL_SetWindowIcon(window, surface);
  SDL_FreeSurface(surface);
}

void Screen::Resize(int width, int height) {
  if (window)
    SDL_SetWindowSize(window, width, height);
  else
    SetSize(width, height);
}

Vec2 Screen::FromWindow(Vec2 point) {
  int width = pixels.width, height = pixels.height;
  if (window) SDL_GetWindowSize(window, &width, &height);
  return {point.x * pixels.width / std::max(1, width), point.y * pixels.height / std::max(1, height)};
}

float Screen::Density() {
  constexpr float Usual = 160;
  float density = 0;
  int width = 0, height = 0;
  if (!window || SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &density, nullptr, nullptr) != 0) return Usual;
  SDL_GetWindowSizeInPixels(window, &width, &height);
  return density > 0 && width > 0 ? density * pixels.width / width : Usual;
}

Painter& Screen::GetPainter() { return *painter; }

bool Screen::Show() {
  std::vector<SDL_Rect> parts = painter->Draw(pixels);
  if (std::exchange(stale, false)) parts = {{0, 0, pixels.width, pixels.height}};
  if (parts.empty()) return false;
  if (renderer)
    PresentWithCard(parts);
  else if (window)
    PresentInMemory(parts);
  return true;
}

bool Screen::IsStale() { return stale; }

void Screen::WaitForFrame() {
  constexpr auto Frame = std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(1 / 60.0));
  std::this_thread::sleep_until(nextFrame);
  // A late frame does not make the ones after it hurry.
  nextFrame = std::max(nextFrame + Frame, Clock::now());
}

const Bitmap& Screen::Pixels() { return pixels; }
Picture Screen::Capture() { return Picture(pixels); }

bool Screen::Save(const std::string& path) {
  std::string bytes = pixels.EncodePng();
  std::ofstream file(path, std::ios::binary);
  file.write(bytes.data(), std::streamsize(bytes.size()));
  file.close();
  if (!bytes.empty() && file) return true;
  Log::Error("The picture cannot be saved as " + path);
  return false;
}
