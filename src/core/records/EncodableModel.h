#pragma once

#include "core/records/EasySaver.h"

// Which of its two keys a member goes by: `server` or `saved`.
enum class TemplateModel { Server, Prefs };

// A record that travels as JSON, to the game server or into the device store: the members with a key for the one or
// the other.
template <class T>
class EncodableModel {
 public:
  Json Encode(TemplateModel destination) const {
    JsonDictionary dictionary;
    EncodeIntoDictionary(dictionary, destination);
    return dictionary.GetData();
  }

  // Throws std::invalid_argument for a key that is there already.
  void EncodeIntoDictionary(JsonDictionary& dictionary, TemplateModel destination) const {
    for (const Member& member : ClassDetail::Of<T>().members)
      if (const std::string& key = Key(member, destination); !key.empty())
        dictionary.Add(key, member.Write(static_cast<const T*>(this)));
  }

  // What is missing or makes no sense leaves its member alone.
  void Decode(const Json& source, TemplateModel model) {
    for (const Member& member : ClassDetail::Of<T>().members)
      if (const Json& value = source[Key(member, model)]; !value.IsNull())
        EasySaver::SetMember(member, static_cast<T*>(this), value);
  }

  // Takes over those members of the other record; the rest stays.
  void Merge(const T& other) {
    for (const Member& member : ClassDetail::Of<T>().members)
      if (!member.serverKey.empty() || !member.storeKey.empty()) member.Copy(&other, static_cast<T*>(this));
  }

 private:
  static const std::string& Key(const Member& member, TemplateModel model) {
    return model == TemplateModel::Server ? member.serverKey : member.storeKey;
  }
};
