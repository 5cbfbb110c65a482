/*
 * Sends a file as it is and a folder as a tar archive, which is built in memory. Serve finds the
 * place below the content folder, Archive walks through a folder, and Append adds a header and the
 * padded bytes of each file.
 */
#include "engine/storage/Disk.h"
#include "server/GameServer.h"

namespace fs = std::filesystem;

// What the game can download: files, and folders as tar archives.
namespace {
constexpr size_t block = 512;

void Append(std::string& archive, const std::string& name, const std::string& bytes) {
  if (name.size() > 100) throw Refusal(500, "the name " + name + " is too long for an archive");
  std::string header(block, '\0');
  auto put = [&](size_t at, const std::string& text) { header.replace(at, text.size(), text); };
  char size[12];
  // Eleven octal digits and a closing zero fill the field: 1000 bytes give 00000001750.
  std::snprintf(size, sizeof size, "%011zo", bytes.size());
  put(0, name);
  put(100, "0000644");
  put(108, "0000000");
  put(116, "0000000");
  put(124, size);
  put(136, "00000000000");
  put(148, "        ");  // counts as blanks in its own sum
  put(156, "0");
  // The length is given because the text holds a zero byte, where it would otherwise end.
  put(257, std::string("ustar\0"
                       "00",
                       8));
  unsigned sum = 0;
  for (unsigned char byte : header) sum += byte;
  char checksum[8];
  std::snprintf(checksum, sizeof checksum, "%06o", sum & 0777777);
  // Six digits and a zero byte; the eighth byte stays blank.
  put(148, std::string(checksum, 7));
  archive += header + bytes;
  // Fills up to a whole block: 1300 bytes become 1536, while 1024 stay.
  archive.resize((archive.size() + block - 1) / block * block);
}

std::string Archive(const fs::path& folder) {
  std::string archive;
  for (auto& entry : fs::recursive_directory_iterator(folder))
    if (entry.is_regular_file())
      Append(archive, entry.path().lexically_relative(folder), Disk::Read(entry.path()).value_or(""));
  // Two empty blocks mark the end of a tar archive.
  return archive + std::string(2 * block, '\0');
}

Answer Serve(Call& call) {
  fs::path place = call.server.Content();
  for (const std::string& part : call.parts) {
    // This also covers "..", which would lead out of the folder.
    if (part[0] == '.') throw Refusal(404, "there is no such file");
    place /= part;
  }
  if (fs::is_directory(place)) return {Archive(place), "application/x-tar"};
  auto bytes = Disk::Read(place);
  if (!bytes) throw Refusal(404, "there is no such file");
  return {*bytes, "application/octet-stream"};
}

const Address file("GET /content/{}/{}", Serve, Address::For::Anyone);
const Address bundle("GET /content/{}/{}/{}", Serve, Address::For::Anyone);  // between the two: its version
}  // namespace
