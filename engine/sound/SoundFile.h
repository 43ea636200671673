#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

#include "engine/base/Result.h"

namespace engine {

// Decodes a sound piece by piece, from the disk or from memory.
class SoundFile {
public:
    static Result<std::unique_ptr<SoundFile>> open(std::string_view file);
    // The bytes must outlive it.
    static Result<std::unique_ptr<SoundFile>> fromBytes(std::string_view bytes, std::string_view source);
    ~SoundFile();

    int channels() const;
    int rate() const;
    double milliseconds() const;
    void seek(double milliseconds);
    // Interleaved samples; returns how many there were, 0 at the end or where the file is damaged.
    std::size_t read(std::span<std::int16_t> samples);

private:
    struct Data;
    explicit SoundFile(std::unique_ptr<Data> data);
    static Result<std::unique_ptr<SoundFile>> check(std::unique_ptr<Data> data, std::string_view source);

    std::unique_ptr<Data> m_data;
};

} // namespace engine
