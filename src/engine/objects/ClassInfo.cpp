/*
 * Keeps the table of classes known at run time, and reads and writes objects as JSON through it.
 * Register only stores an Entry, because a base may be registered after the classes derived from
 * it. The first Find for a type builds its ClassInfo, and that of its base before it, and keeps
 * both for later calls. No lock guards the registry.
 */
#include "engine/objects/ClassInfo.h"

#include <cstdio>
#include <cstdlib>
#include <map>

#include "engine/log/Log.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Resources.h"

namespace {
struct Registry {
  std::map<std::type_index, ClassDetail::Entry> entries;
  std::map<std::string, std::type_index, std::less<>> names;
  std::map<std::type_index, std::unique_ptr<ClassInfo>> built;
};

Registry& Classes() {
  static Registry registry;  // filled while the program's static objects are made, in any order
  return registry;
}

std::string_view BareName(std::string_view name) {
  size_t colon = name.rfind(':');
  return colon == name.npos ? name : name.substr(colon + 1);
}

std::unique_ptr<ClassInfo> Build(const ClassDetail::Entry& entry) {
  auto info = std::make_unique<ClassInfo>(entry.type);
  info->name = entry.name;
  if (entry.create) info->create = entry.create;
  entry.describe(*info);
  info->base = entry.base == typeid(void) ? nullptr : ClassInfo::Find(entry.base);
  if (info->base) {
    // Offsets add up along the chain of bases. If a base lies 16 bytes into this class, its own
    // members get offset 16; in a class that holds this one at 8 they get 24.
    auto inherit = [&](auto& own, const auto& inherited) {
      auto all = inherited;
      for (auto& item : all) item.offset += entry.baseOffset;
      all.insert(all.end(), own.begin(), own.end());
      own = std::move(all);
    };
    inherit(info->members, info->base->members);
    inherit(info->handlers, info->base->handlers);
  }
  // Stable, so that inherited members still precede own ones among the plain and among the
  // computed, which FindMember relies on.
  std::stable_partition(info->members.begin(), info->members.end(), [](const Member& m) { return !m.computed; });
  return info;
}
}  // namespace

bool ClassDetail::Register(Entry entry) {
  // Classes of one name in unnamed namespaces count as one type, and objects of one would be made as the other.
  if (Classes().entries.contains(entry.type)) {
    std::fprintf(stderr, "there are two classes called %s\n", entry.name.c_str());
    std::abort();
  }
  // emplace keeps what is there: of two classes with the same bare name the first registered has
  // it, and the other is found by its full name. The entry is moved only after its name has been
  // used.
  Classes().names.emplace(BareName(entry.name), entry.type);
  Classes().names.emplace(entry.name, entry.type);
  Classes().entries.emplace(entry.type, std::move(entry));
  return true;
}

const ClassInfo* ClassInfo::Find(std::type_index type) {
  auto& built = Classes().built;
  if (auto known = built.find(type); known != built.end()) return known->second.get();
  auto entry = Classes().entries.find(type);
  if (entry == Classes().entries.end()) return nullptr;
  auto info = Build(entry->second);
  // Build may have added the base to `built` meanwhile. Nothing is erased from it and each
  // ClassInfo has its own allocation, so returned pointers stay valid.
  return (built[type] = std::move(info)).get();
}

const ClassInfo* ClassInfo::Find(std::string_view name) {
  auto& names = Classes().names;
  auto type = names.find(name);
  return type == names.end() ? nullptr : Find(type->second);
}

bool ClassInfo::Is(std::string_view className) const {
  for (const ClassInfo* info = this; info; info = info->base)
    if (info->name == className || BareName(info->name) == className) return true;
  return false;
}

// Searches from the end, so a class's own member hides an inherited one of the same kind and name.
// A computed member hides a plain one, even if the plain one is more derived.
const Member* ClassInfo::FindMember(std::string_view memberName) const {
  for (auto member = members.rbegin(); member != members.rend(); ++member)
    if (member->name == memberName) return &*member;
  return nullptr;
}

const Handler* ClassInfo::FindHandler(std::string_view handlerName) const {
  for (auto handler = handlers.rbegin(); handler != handlers.rend(); ++handler)
    if (handler->name == handlerName) return &*handler;
  return nullptr;
}

void ClassInfo::Read(void* owner, const Json& values, const Links& links) const {
  // In a template a record may stand in a file of its own.
  if (values.IsText() && links.from) {
    std::string path = values.AsText();
    if (!Resources::Has(path)) Log::Error(links.from->Path() + " names the record " + path + ", which does not exist");
    return Read(owner, Resources::Json(path), links);
  }
  // Members that `values` does not name keep what they hold.
  for (auto& [key, value] : values.Members()) {
    if (const Member* member = FindMember(key))
      member->Read(owner, value, links);
    else
      Log::Error(name + " has no field \"" + key + "\"");
  }
}

// Includes computed members without a setter; reading such a value back changes nothing.
Json ClassInfo::Write(const void* owner) const {
  std::vector<Json::Item> items;
  for (const Member& member : members) items.emplace_back(member.name, member.Write(owner));
  return Json::Object(std::move(items));
}
