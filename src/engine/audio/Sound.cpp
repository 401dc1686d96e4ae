/*
 * Decodes Ogg Vorbis held in memory into 16-bit stereo samples. The constructor checks the format
 * and measures the length; then it either decodes at once and drops the file's bytes, or keeps the
 * bytes of a long sound, which Samples decodes on demand. A local decoder serves the library
 * through callbacks that read from the string and move a position in it.
 */
#include "engine/audio/Sound.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>

namespace Engine {
namespace {

// Reads a file that lies in memory; the content must outlive it.
class Decoder {
 public:
  explicit Decoder(const std::string& content) : content(content) {
    // There is no close callback, since the bytes belong to the caller.
    const ov_callbacks callbacks{&Read, &Seek, nullptr, &Tell};
    if (ov_open_callbacks(this, &file, nullptr, 0, callbacks) != 0) throw std::runtime_error("no Ogg Vorbis");
  }
  ~Decoder() { ov_clear(&file); }
  Decoder(const Decoder&) = delete;
  Decoder& operator=(const Decoder&) = delete;

  const vorbis_info& Info() { return *ov_info(&file, -1); }
  size_t Length() { return static_cast<size_t>(std::max<ogg_int64_t>(0, ov_pcm_total(&file, -1))); }

  // Fills the list as far as the sound goes.
  void Decode(std::vector<int16_t>& samples) {
    constexpr int littleEndian = 0, wordSize = 2, isSigned = 1;
    char* target = reinterpret_cast<char*>(samples.data());
    size_t room = samples.size() * sizeof(int16_t);
    while (room > 0) {
      int section = 0;
      // One call may give less than was asked for, so the loop runs until the list is full or 0
      // marks the end of the sound. The limit of 65536 bytes keeps the size within an int.
      const long count = ov_read(&file, target, static_cast<int>(std::min<size_t>(room, 1 << 16)),
                                 littleEndian, wordSize, isSigned, &section);
      if (count < 0) throw std::runtime_error("damaged sound");
      if (count == 0) break;
      target += count;
      room -= static_cast<size_t>(count);
    }
  }

 private:
  static size_t Read(void* target, size_t size, size_t count, void* source) {
    Decoder& self = *static_cast<Decoder*>(source);
    const size_t bytes = std::min(size * count, self.content.size() - self.position);
    std::memcpy(target, self.content.data() + self.position, bytes);
    self.position += bytes;
    // The library expects a count of items, as from fread, not of bytes.
    return size == 0 ? 0 : bytes / size;
  }
  static int Seek(void* source, ogg_int64_t offset, int from) {
    Decoder& self = *static_cast<Decoder*>(source);
    if (from == SEEK_CUR) offset += static_cast<ogg_int64_t>(self.position);
    if (from == SEEK_END) offset += static_cast<ogg_int64_t>(self.content.size());
    // The end itself is a valid position; a read from there gives 0 bytes.
    if (offset < 0 || offset > static_cast<ogg_int64_t>(self.content.size())) return -1;
    self.position = static_cast<size_t>(offset);
    return 0;
  }
  static long Tell(void* source) { return static_cast<long>(static_cast<Decoder*>(source)->position); }

  const std::string& content;
  size_t position = 0;
  OggVorbis_File file{};
};

std::vector<int16_t> DecodeStereo(Decoder& decoder) {
  const size_t length = decoder.Length();
  const bool isMono = decoder.Info().channels == 1;
  // Sized by the announced length. What decoding doesn't reach stays 0, which is silence.
  std::vector<int16_t> samples(isMono ? length : 2 * length);
  decoder.Decode(samples);
  if (!isMono) return samples;
  std::vector<int16_t> doubled(2 * length);
  // Each mono sample goes to both sides: 5, -3 becomes 5, 5, -3, -3.
  for (size_t i = 0; i < length; ++i) doubled[2 * i] = doubled[2 * i + 1] = samples[i];
  return doubled;
}

}  // namespace

Sound::Sound(std::string fileContent) : content(std::move(fileContent)) {
  Decoder decoder(content);
  if (decoder.Info().rate != rate || decoder.Info().channels > 2) {
    throw std::runtime_error("a sound needs 44100 samples a second and at most two channels");
  }
  seconds = static_cast<double>(decoder.Length()) / rate;
  if (IsLong()) return;
  samples = DecodeStereo(decoder);
  content = {};
}

const std::vector<int16_t>& Sound::Samples() {
  // A short sound has no content left and is returned as it is. Later calls leave a filled list
  // alone, which matters because the mixer plays straight from this memory.
  if (samples.empty() && !content.empty()) {
    Decoder decoder(content);
    samples = DecodeStereo(decoder);
  }
  return samples;
}

}  // namespace Engine
