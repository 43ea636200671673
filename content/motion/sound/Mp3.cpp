/*
 * Has libsndfile encode stereo samples as mp3 and collects the bytes in a string instead of on
 * disk. The small functions play the part of a file: the library passes each of them the address
 * of one Memory, whose position is shared by reading, writing and seeking.
 */
#include "content/motion/sound/Mp3.h"

#include <sndfile.h>

#include <algorithm>
#include <cstdio>
#include <stdexcept>

namespace content {
namespace {

struct Memory {
    std::string bytes;
    std::size_t at = 0;
};

sf_count_t length(void* data) {
    return static_cast<sf_count_t>(static_cast<Memory*>(data)->bytes.size());
}

sf_count_t seek(sf_count_t offset, int whence, void* data) {
    Memory& memory = *static_cast<Memory*>(data);
    const sf_count_t base = whence == SEEK_SET   ? 0
                            : whence == SEEK_CUR ? static_cast<sf_count_t>(memory.at)
                                                 : length(data);
    // The position can't go below 0 but may lie past the end; a write there fills the gap with
    // zero bytes.
    memory.at = static_cast<std::size_t>(std::max<sf_count_t>(0, base + offset));
    return static_cast<sf_count_t>(memory.at);
}

sf_count_t read(void* target, sf_count_t count, void* data) {
    Memory& memory = *static_cast<Memory*>(data);
    // Copying from past the end would throw, so the position is capped, and 0 bytes are returned
    // there.
    const std::size_t copied =
        memory.bytes.copy(static_cast<char*>(target), count, std::min(memory.at, memory.bytes.size()));
    memory.at += copied;
    return static_cast<sf_count_t>(copied);
}

sf_count_t write(const void* source, sf_count_t count, void* data) {
    Memory& memory = *static_cast<Memory*>(data);
    // Grows only when needed, as a write after a seek back replaces earlier bytes.
    memory.bytes.resize(std::max(memory.bytes.size(), memory.at + count));
    std::copy_n(static_cast<const char*>(source), count,
                memory.bytes.begin() + static_cast<std::ptrdiff_t>(memory.at));
    memory.at += count;
    return count;
}

sf_count_t tell(void* data) {
    return static_cast<sf_count_t>(static_cast<Memory*>(data)->at);
}

} // namespace

std::string encodeMp3(const Samples& both, double quality) {
    SF_VIRTUAL_IO output{length, seek, read, write, tell};
    SF_INFO info{};
    info.samplerate = kSoundRate;
    info.channels = 2;
    info.format = SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III;
    Memory memory;
    SNDFILE* file = sf_open_virtual(&output, SFM_WRITE, &info, &memory);
    if (!file)
        throw std::runtime_error(std::string("No mp3 can be written: ") + sf_strerror(nullptr));
    // Has to come before the first samples are written, or it has no effect.
    sf_command(file, SFC_SET_COMPRESSION_LEVEL, &quality, sizeof quality);
    sf_write_float(file, both.data(), static_cast<sf_count_t>(both.size()));
    // Closing writes out what the encoder still holds, so the bytes may only be taken after it.
    sf_close(file);
    return std::move(memory.bytes);
}

} // namespace content
