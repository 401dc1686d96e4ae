/*
 * Encodes samples as Ogg Vorbis in memory. EncodeVorbis feeds an Encoder in small steps; the
 * encoder turns samples into blocks, blocks into packets and packets into pages, and appends the
 * finished pages to its bytes. The header packets go in first, from the constructor, and Finish
 * must come last, as it ends the stream and gives the bytes away.
 */
#include "builder/sound/Vorbis.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>

namespace Builder {
namespace {

constexpr float quality = 0.5f;  // -0.1 to 1
constexpr int serial = 1;        // fixed, so that equal sounds are equal files

// One stream on its way through the encoder into the bytes of a file.
class Encoder {
 public:
  // Each state is set up from the ones before it, so the order matters; the destructor clears them
  // in reverse.
  explicit Encoder(int channelCount) {
    vorbis_info_init(&info);
    vorbis_encode_init_vbr(&info, channelCount, sampleRate, quality);
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&analysis, &info);
    vorbis_block_init(&analysis, &block);
    ogg_stream_init(&stream, serial);
    WriteHeader();
  }
  ~Encoder() {
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&analysis);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
  }
  // A copy would share the memory of the library's states and free it twice.
  Encoder(const Encoder&) = delete;
  Encoder& operator=(const Encoder&) = delete;

  void Write(std::initializer_list<const Samples*> channels, size_t start, size_t count) {
    // The library lends one buffer per channel, valid for this one filling; the count is then
    // reported back.
    float** room = vorbis_analysis_buffer(&analysis, static_cast<int>(count));
    for (const Samples* channel : channels) std::copy_n(channel->data() + start, count, *room++);
    vorbis_analysis_wrote(&analysis, static_cast<int>(count));
    WriteBlocks();
  }

  std::string Finish() {
    // A count of 0 tells the library that the sound is over, so that it gives out the remaining
    // blocks and marks the last packet.
    vorbis_analysis_wrote(&analysis, 0);
    WriteBlocks();
    return std::move(bytes);
  }

 private:
  void WriteHeader() {
    ogg_packet identification, comments, codebooks;
    vorbis_analysis_headerout(&analysis, &comment, &identification, &comments, &codebooks);
    for (ogg_packet* packet : {&identification, &comments, &codebooks}) ogg_stream_packetin(&stream, packet);
    ogg_page page;
    while (ogg_stream_flush(&stream, &page)) Append(page);  // sound begins on a page of its own
  }

  void WriteBlocks() {
    while (vorbis_analysis_blockout(&analysis, &block) == 1) {
      vorbis_analysis(&block, nullptr);
      vorbis_bitrate_addblock(&block);
      for (ogg_packet packet; vorbis_bitrate_flushpacket(&analysis, &packet);) {
        ogg_stream_packetin(&stream, &packet);
      }
      // Gives out only pages that are full, or the last one of the stream.
      for (ogg_page page; ogg_stream_pageout(&stream, &page);) Append(page);
    }
  }

  void Append(const ogg_page& page) {
    bytes.append(reinterpret_cast<const char*>(page.header), static_cast<size_t>(page.header_len));
    bytes.append(reinterpret_cast<const char*>(page.body), static_cast<size_t>(page.body_len));
  }

  vorbis_info info;
  vorbis_comment comment;
  vorbis_dsp_state analysis;
  vorbis_block block;
  ogg_stream_state stream;
  std::string bytes;
};

}  // namespace

std::string EncodeVorbis(std::initializer_list<const Samples*> channels) {
  // Keeps the encoder's buffer small: 10000 samples go in as 4096, 4096 and 1808.
  constexpr size_t step = 4096;
  Encoder encoder(static_cast<int>(channels.size()));
  // The first channel sets the length for all, so there must be at least one.
  const size_t length = (*channels.begin())->size();
  for (size_t start = 0; start < length; start += step) {
    encoder.Write(channels, start, std::min(step, length - start));
  }
  return encoder.Finish();
}

}  // namespace Builder
