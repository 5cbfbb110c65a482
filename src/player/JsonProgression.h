#pragma once

#include "core/records/EncodableModel.h"
#include "player/Progression.h"

// A record whose members lie together under one key of the store, as a JSON object: those that its table calls `saved`.
// What is missing there or makes no sense leaves its member alone.
template <class T>
class JsonProgression : public Progression, public EncodableModel<T> {
 public:
  void Load() override {
    Json saved;
    Json::Parse(Store::GetText(StoreKey()), saved);
    this->Decode(saved, TemplateModel::Prefs);
  }
  void Save() override { Store::SetText(StoreKey(), this->Encode(TemplateModel::Prefs).Write()); }
  void Delete() override { DeleteKey(StoreKey()); }

 protected:
  virtual std::string StoreKey() const = 0;
};
