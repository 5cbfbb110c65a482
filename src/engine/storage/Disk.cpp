#include "engine/storage/Disk.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <fstream>

#include "engine/log/Log.h"

namespace fs = std::filesystem;

namespace {
// An open file that writes until something fails.
class Output {
 public:
  Output(const fs::path& path, int flags, int mode = 0644) {
    std::error_code error;
    fs::create_directories(path.parent_path(), error);
    file = open(path.c_str(), flags | O_CLOEXEC, mode);
  }
  ~Output() {
    if (file >= 0) close(file);
  }
  Output(const Output&) = delete;
  Output& operator=(const Output&) = delete;

  bool Write(std::string_view bytes) {
    while (file >= 0 && !bytes.empty()) {
      ssize_t count = write(file, bytes.data(), bytes.size());
      if (count < 0 && errno == EINTR) continue;
      if (count < 0) return false;
      bytes.remove_prefix(static_cast<size_t>(count));
    }
    return file >= 0;
  }

  bool Settle() { return fsync(file) == 0; }

 private:
  int file;
};

bool Report(bool success, const fs::path& path) {
  if (!success) Log::Error("cannot write " + path.string() + ": " + std::strerror(errno));
  return success;
}
}  // namespace

fs::path Disk::ProgramFolder() {
  std::error_code error;
  return fs::read_symlink("/proc/self/exe", error).parent_path();
}

fs::path Disk::ProjectFolder() { return (ProgramFolder() / PROJECT_FROM_PROGRAM).lexically_normal(); }

std::optional<std::string> Disk::Read(const fs::path& path) {
  std::error_code error;
  auto size = fs::file_size(path, error);  // fails for folders, which would open like files
  std::ifstream file(path, std::ios::binary);
  if (error || !file) return std::nullopt;
  std::string bytes(size, '\0');
  file.read(bytes.data(), static_cast<std::streamsize>(size));
  if (file.bad()) return std::nullopt;
  bytes.resize(static_cast<size_t>(file.gcount()));
  return bytes;
}

bool Disk::Replace(const fs::path& path, std::string_view bytes, bool lasting, int mode) {
  // What a killed process left here is written over: no other file's name begins with a dot.
  fs::path aside = path.parent_path() / ("." + path.filename().string());
  {
    Output file(aside, O_WRONLY | O_CREAT | O_TRUNC, mode);
    if (!Report(file.Write(bytes) && (!lasting || file.Settle()), path)) return false;
  }
  if (!Report(std::rename(aside.c_str(), path.c_str()) == 0, path)) return false;
  if (lasting) Output(path.parent_path(), O_RDONLY | O_DIRECTORY).Settle();
  return true;
}

bool Disk::Append(const fs::path& path, std::string_view bytes) {
  return Report(Output(path, O_WRONLY | O_CREAT | O_APPEND).Write(bytes), path);
}

bool Disk::Hold(const fs::path& path) {
  std::error_code error;
  fs::create_directories(path.parent_path(), error);
  int file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
  return file < 0 || flock(file, LOCK_EX | LOCK_NB) == 0;  // where nothing can be written nobody loses anything
}
