#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/managers/sound/SoundHandle.h"
#include "engine/base/Animatable.h"

namespace client {

// Plays every sound of the game, in the categories "music" and "sfx" that the player can switch off. Put it
// on the frame clock: changes of volume reach what is playing with the next frame.
class SoundManager final : public engine::Animatable {
public:
    static constexpr std::string_view MUSIC_MIXER_CATEGORY = "music";
    static constexpr std::string_view SFX_MIXER_CATEGORY = "sfx";
    static constexpr std::string_view kClickSound = "texture/common/music/click.mp3";
    static constexpr int kEndless = 2147483647;

    static SoundManager& instance();
    SoundManager();
    ~SoundManager() override;

    struct Options {
        std::string category{SFX_MIXER_CATEGORY};
        double pan = 0;
        int loopCount = 1;
        double startDelay = 0; // Where in the sound it begins, in milliseconds.
        std::function<void()> onComplete = {};
        std::function<void(const Ref<SoundHandle>& handle)> onGetComplete = {}; // Once it plays.
    };
    // Null when too many sounds are listed, or when the sound must be loaded first; then it plays later.
    Ref<SoundHandle> play(std::string_view name, const Options& options);
    Ref<SoundHandle> play(std::string_view name) { return play(name, Options{}); }
    Ref<SoundHandle> play(Ref<engine::SoundData> sound, const Options& options);
    // Reads the file while it plays; null when it can't be read.
    Ref<SoundHandle> stream(std::string_view url, const Options& options);
    Ref<SoundHandle> stream(std::string_view url) { return stream(url, Options{}); }
    // A screen's own music: without end, in the category "music".
    Ref<SoundHandle> streamMusic(std::string_view url);

    // The music of the home screen. Screens with music of their own pause it, the others resume it.
    Ref<SoundHandle> MAIN_SOUND;
    void pauseMainSound();
    void resumeMainSound();
    int maxConcurrentSounds = 32;

    // Nothing is heard meanwhile. Afterwards goes on what would be playing by then.
    void setResting(bool isResting);

    // Of everything together.
    bool muted() const { return m_root.isMuted; }
    void setMuted(bool isMuted);
    double volume() const { return m_root.transform.volume; }
    void setVolume(double volume);

    // A category must exist; "music" and "sfx" do.
    void createCategory(std::string_view name);
    void removeCategory(std::string_view name);
    bool getCategoryMuted(std::string_view name) const { return category(name).isMuted; }
    void setCategoryMuted(std::string_view name, bool isMuted);
    // Remembers it for the next run as well; false when that could not be written.
    bool setCategoryMutedRecord(std::string_view name, bool isMuted);
    double getCategoryVolume(std::string_view name) const { return category(name).transform.volume; }
    void setCategoryVolume(std::string_view name, double volume);
    const SoundTransform& getCategoryTransform(std::string_view name) const {
        return category(name).transform;
    }
    void setCategoryTransform(std::string_view name, const SoundTransform& transform);

    // Pauses what plays in a category, and answers with it, so that it can go on later.
    std::vector<Ref<SoundHandle>> pausePlaying(std::string_view category);
    void stopCategorySounds(std::string_view name);
    void stopAll();
    void getAllSoundHandles(std::vector<Ref<SoundHandle>>& list) const;
    void getSoundHandlesInCategory(std::string_view name, std::vector<Ref<SoundHandle>>& list) const;
    bool isInPlayingSounds(const SoundHandle& handle) const;
    static void clearCache(std::string_view path); // Drops a sound of the local store.

    void advance(double seconds) override;

private:
    friend class SoundHandle;
    struct Category {
        bool isMuted = false;
        SoundTransform transform = {};
    };

    const Category& category(std::string_view name) const;
    Category& changeCategory(std::string_view name);
    Ref<SoundHandle> start(SoundHandle::Source source, const Options& options);
    SoundTransform mix(const SoundHandle& handle) const;
    void removeSoundHandle(const SoundHandle& handle);
    void onSettings(const std::string& text);

    std::vector<Ref<SoundHandle>> m_playingSounds;
    std::map<std::string, Category, std::less<>> m_categories;
    Category m_root;
    bool m_isResting = false;
    bool m_isDirty = false;           // A category has changed since the last frame.
    Value m_record = Value::object(); // What the settings file holds: 1 for on.
};

} // namespace client
