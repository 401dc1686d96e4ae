#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Bson.h"
#include "engine/base/Encoding.h"
#include "engine/base/Json.h"
#include "engine/base/ProtocolBuffers.h"
#include "engine/storage/Files.h"

namespace Nuvor::Framework {

// Records as texts. What can't be read throws Engine::ReadError.
//
// A save is Base64 of a header and the record as protocol buffers. The header tells whether the content is
// whole, and whose it is. Released saves hold this form: it never changes.
class JsonExtensions {
 public:
  // `id`: the bytes that stand for the player.
  template <Engine::Record T>
  static std::string ToProtobufStringWithEncry(const T& obj, std::string_view id) {
    return Seal(Engine::WriteProtocolBuffers(obj), id);
  }

  template <class T>
  struct Unsealed {
    T record;
    bool encryed;  // with a header; without it the text is read like one of ToProtobufString
    bool check;    // neither content nor player have changed since it was written
  };
  template <Engine::Record T>
  static Unsealed<T> ToObjectProtoBufWithEncry(std::string_view text, std::string_view id) {
    const Body body = Unseal(text, id);
    return {Engine::ReadProtocolBuffers<T>(body.record), body.encryed, body.check};
  }

  // The same without a header.
  template <Engine::Record T>
  static std::string ToProtobufString(const T& obj) {
    return Engine::ToBase64(Engine::WriteProtocolBuffers(obj));
  }
  template <Engine::Record T>
  static T ToObjectProtoBuf(std::string_view text) {
    return Engine::ReadProtocolBuffers<T>(BytesOf(text));
  }

  template <class T>
  static std::string ToJson(const T& obj) {
    return Engine::WriteJson(obj);
  }
  template <class T>
  static T ToObject(std::string_view json) {
    return Engine::ReadJson<T>(json);
  }

  template <class T>
  static std::string ToBson(const T& obj) {
    return Engine::BsonFromJson(Engine::WriteJson(obj));
  }
  template <class T>
  static bool ToBson(const T& obj, const std::string& savePath) {
    return Engine::Files::Write(savePath, ToBson(obj));
  }
  template <class T>
  static T ToObjectFromBson(std::string_view bson) {
    return Engine::ReadJson<T>(Engine::JsonFromBson(bson));
  }

  // The check byte of a save: the exclusive or of all bytes.
  static uint8_t GetCrc(std::string_view data, uint8_t start = 0x5A);

 private:
  using Body = Unsealed<std::string>;
  static std::string Seal(std::string_view record, std::string_view id);
  static Body Unseal(std::string_view text, std::string_view id);
  static std::string BytesOf(std::string_view text);
};

}  // namespace Nuvor::Framework
