/*
 * Reads sound through libsndfile as interleaved 16-bit samples, from a path or from bytes in
 * memory. Both ways in fill a `Data` and pass it to `check`, which alone makes a `SoundFile`, so
 * the other methods can count on an open handle, one or two channels and a rate within the limits.
 * `seek` and `read` share the handle's position: a read goes on where the last read or seek ended.
 */
#include "engine/sound/SoundFile.h"

#include <sndfile.h>

#include <algorithm>
#include <cstring>

namespace engine {

namespace {

constexpr int kLeastRate = 4000;
constexpr int kMostRate = 192000;

struct Memory {
    std::string_view bytes;
    sf_count_t position = 0;
};

sf_count_t memoryLength(void* data) {
    return static_cast<sf_count_t>(static_cast<Memory*>(data)->bytes.size());
}

sf_count_t memorySeek(sf_count_t offset, int whence, void* data) {
    Memory& memory = *static_cast<Memory*>(data);
    const sf_count_t end = memoryLength(data);
    const sf_count_t base = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? memory.position : end;
    // Kept within the bytes, as `memoryRead` subtracts the position from the length: with 100
    // bytes, a seek to 110 ends at 100.
    memory.position = std::clamp<sf_count_t>(base + offset, 0, end);
    return memory.position;
}

sf_count_t memoryRead(void* target, sf_count_t count, void* data) {
    Memory& memory = *static_cast<Memory*>(data);
    // With 100 bytes and the position at 90, a request for 20 copies 10; at the end it copies 0.
    count = std::clamp<sf_count_t>(count, 0, memoryLength(data) - memory.position);
    std::memcpy(target, memory.bytes.data() + memory.position, count);
    memory.position += count;
    return count;
}

sf_count_t memoryTell(void* data) {
    return static_cast<Memory*>(data)->position;
}

// The null stands where the write function would be; these bytes are opened for reading only.
SF_VIRTUAL_IO kMemoryInput{memoryLength, memorySeek, memoryRead, nullptr, memoryTell};

} // namespace

struct SoundFile::Data {
    SF_INFO info{};
    // The library keeps a pointer to this while `file` is open, so it must not move. That is why
    // `Data` lives on the heap and only its owning pointer is passed on.
    Memory memory;
    SNDFILE* file = nullptr;

    ~Data() {
        if (file)
            sf_close(file);
    }
};

Result<std::unique_ptr<SoundFile>> SoundFile::open(std::string_view file) {
    auto data = std::make_unique<Data>();
    data->file = sf_open(std::string(file).c_str(), SFM_READ, &data->info);
    return check(std::move(data), file);
}

Result<std::unique_ptr<SoundFile>> SoundFile::fromBytes(std::string_view bytes, std::string_view source) {
    auto data = std::make_unique<Data>();
    data->memory.bytes = bytes;
    data->file = sf_open_virtual(&kMemoryInput, SFM_READ, &data->info, &data->memory);
    return check(std::move(data), source);
}

Result<std::unique_ptr<SoundFile>> SoundFile::check(std::unique_ptr<Data> data, std::string_view source) {
    const std::string name(source);
    const SF_INFO& info = data->info;
    if (!data->file)
        return Failure{name + ": no sound that can be read: " + sf_strerror(nullptr)};
    if (info.channels < 1 || info.channels > 2)
        return Failure{name + ": a sound with " + std::to_string(info.channels) + " channels"};
    if (info.samplerate < kLeastRate || info.samplerate > kMostRate)
        return Failure{name + ": a sound with " + std::to_string(info.samplerate) + " samples a second"};
    // Formats that decode to floating point can go beyond full scale. Clipped, such samples stop
    // at the 16-bit limits instead of wrapping round to the other sign.
    sf_command(data->file, SFC_SET_CLIPPING, nullptr, SF_TRUE);
    return std::unique_ptr<SoundFile>(new SoundFile(std::move(data)));
}

SoundFile::SoundFile(std::unique_ptr<Data> data) : m_data(std::move(data)) {}
SoundFile::~SoundFile() = default;

int SoundFile::channels() const {
    return m_data->info.channels;
}

int SoundFile::rate() const {
    return m_data->info.samplerate;
}

double SoundFile::milliseconds() const {
    return 1000.0 * static_cast<double>(m_data->info.frames) / rate();
}

void SoundFile::seek(double milliseconds) {
    // 1500 milliseconds at 44100 are frame 66150. Times before the start or past the end go to the
    // nearest end.
    const double frame =
        std::clamp(milliseconds / 1000 * rate(), 0.0, static_cast<double>(m_data->info.frames));
    sf_seek(m_data->file, static_cast<sf_count_t>(frame), SEEK_SET);
}

std::size_t SoundFile::read(std::span<std::int16_t> samples) {
    // The library accepts whole frames only: a stereo span of 7 samples asks for 6.
    const sf_count_t whole = static_cast<sf_count_t>(samples.size()) / channels() * channels();
    return static_cast<std::size_t>(
        std::max<sf_count_t>(0, sf_read_short(m_data->file, samples.data(), whole)));
}

} // namespace engine
