/*
 * Encodes a stereo track as Ogg Vorbis and writes it to a file. Samples go to the encoder in
 * portions, come back as packets, and are gathered into pages that are written out. The three
 * header packets must come first, and the encoder must be told of the end before the last pages
 * are flushed.
 */
#include <vorbis/vorbisenc.h>

#include <fstream>

#include "Voice.h"

namespace Art {

void SaveOgg(const Track& track, const std::string& file) {
  std::ofstream stream(file, std::ios::binary);
  auto write = [&](const ogg_page& page) {
    stream.write(reinterpret_cast<const char*>(page.header), page.header_len);
    stream.write(reinterpret_cast<const char*>(page.body), page.body_len);
  };
  vorbis_info info;
  vorbis_info_init(&info);
  // Variable bit rate, with a quality of 0.35 on a scale that ends at 1. Any result but 0 is a
  // failure.
  if (vorbis_encode_init_vbr(&info, 2, Track::Rate, 0.35f)) throw std::runtime_error("cannot encode " + file);
  vorbis_comment comment;
  vorbis_comment_init(&comment);
  vorbis_dsp_state state;
  vorbis_analysis_init(&state, &info);
  vorbis_block block;
  vorbis_block_init(&state, &block);
  ogg_stream_state pages;
  ogg_stream_init(&pages, 1);

  ogg_packet head, comments, code;
  vorbis_analysis_headerout(&state, &comment, &head, &comments, &code);
  for (ogg_packet* packet : {&head, &comments, &code}) ogg_stream_packetin(&pages, packet);
  // Flushing forces out a page that is not full, so the audio starts on a fresh page, as the
  // format demands.
  ogg_page page;
  while (ogg_stream_flush(&pages, &page)) write(page);

  // Takes whatever the encoder has ready. It must run after each portion and once more after the
  // end; pages are written here as they fill up.
  auto drain = [&] {
    while (vorbis_analysis_blockout(&state, &block) == 1) {
      vorbis_analysis(&block, nullptr);
      vorbis_bitrate_addblock(&block);
      ogg_packet packet;
      while (vorbis_bitrate_flushpacket(&state, &packet)) {
        ogg_stream_packetin(&pages, &packet);
        while (ogg_stream_pageout(&pages, &page)) write(page);
      }
    }
  };
  auto& samples = track.Samples();
  constexpr size_t Portion = 4096;
  for (size_t at = 0; at < samples.size(); at += Portion) {
    size_t count = std::min(Portion, samples.size() - at);
    // Room for a full portion is requested, but only the filled part is reported: 10000 samples go
    // in as 4096, 4096 and 1808.
    float** channels = vorbis_analysis_buffer(&state, Portion);
    for (size_t i = 0; i < count; i++) {
      channels[0][i] = samples[at + i].x;
      channels[1][i] = samples[at + i].y;
    }
    vorbis_analysis_wrote(&state, static_cast<int>(count));
    drain();
  }
  vorbis_analysis_wrote(&state, 0);  // the end
  drain();
  while (ogg_stream_flush(&pages, &page)) write(page);
  // The block and the encoder state go before the info they were set up from.
  ogg_stream_clear(&pages);
  vorbis_block_clear(&block);
  vorbis_dsp_clear(&state);
  vorbis_comment_clear(&comment);
  vorbis_info_clear(&info);
  // Stream errors stick, so this one check also catches a file that did not open or an earlier
  // failed write.
  if (!stream.flush()) throw std::runtime_error("cannot write " + file);
}

}  // namespace Art
