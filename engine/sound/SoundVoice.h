#pragma once

#include <memory>

namespace engine {

// One source of the mixer, heard at some volume from some side.
class SoundVoice {
public:
    virtual ~SoundVoice();
    SoundVoice(const SoundVoice&) = delete;
    SoundVoice& operator=(const SoundVoice&) = delete;

    // Prepares what is heard next; false once all has been heard.
    virtual bool update() = 0;
    virtual double position() const = 0; // Milliseconds.
    void setVolume(double volume);
    void setPan(double pan);

protected:
    explicit SoundVoice(int channels);
    unsigned source() const { return m_source; }
    bool start(); // False when the mixer has no source left.
    bool isRunning() const;
    double heardFrames() const; // Of the buffers that the source holds.

private:
    unsigned m_source = 0;
    int m_channels;
};

} // namespace engine
