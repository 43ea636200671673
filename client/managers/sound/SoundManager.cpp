/*
 * Keeps the list of started sounds and decides how loud and where each is heard. A sound is found
 * in the asset stores or loaded first, or a file is streamed; both ways meet in start, which lists
 * the handle once it runs. Changes to volume, pan or muting only set dirty flags, and advance
 * passes the new mix to the handles on the next frame. Handles take themselves off the list when
 * they end or are stopped, so code that stops several must not walk the list itself.
 */
#include "client/managers/sound/SoundManager.h"

#include <algorithm>
#include <stdexcept>

#include "client/managers/TextureManager.h"
#include "client/utils/DBStore.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

SoundManager& SoundManager::instance() {
    return engine::service<SoundManager>();
}

SoundManager::SoundManager() {
    // Both categories must exist before the settings arrive, since muting an unknown one throws.
    createCategory(MUSIC_MIXER_CATEGORY);
    createCategory(SFX_MIXER_CATEGORY);
    DBStore::GetDB(FilePathEnum::USER_SETTING,
                   whileAlive([this](const std::string& text) { onSettings(text); }));
}

SoundManager::~SoundManager() = default;

Ref<SoundHandle> SoundManager::play(std::string_view name, const Options& options) {
    Ref<engine::SoundData> sound = TextureManager::sGlobalAsset().sound(name);
    if (!sound)
        sound = TextureManager::sLocalAsset().sound(name);
    if (sound)
        return play(sound, options);
    // The caller gets null now and can receive the handle through onGetComplete later. The second
    // attempt takes the overload for loaded sounds, so a sound still absent after loading gives
    // null and isn't requested again.
    TextureManager::PrepareAssets({byPath(std::string(name))},
                                  whileAlive([this, path = std::string(name), options] {
                                      play(TextureManager::sLocalAsset().sound(path), options);
                                  }));
    return nullptr;
}

Ref<SoundHandle> SoundManager::play(Ref<engine::SoundData> sound, const Options& options) {
    // Paused sounds count here too, as they stay listed. Streams go straight to start and aren't
    // held to this limit.
    if (!sound || m_playingSounds.size() > static_cast<std::size_t>(maxConcurrentSounds))
        return nullptr;
    return start({.sound = std::move(sound)}, options);
}

Ref<SoundHandle> SoundManager::stream(std::string_view url, const Options& options) {
    std::string file = GameAssetManager::getDynamicURL(url);
    if (file.empty()) {
        engine::traceError("Failed to stream Sound due to: no file " + std::string(url));
        return nullptr;
    }
    return start({.file = std::move(file)}, options);
}

Ref<SoundHandle> SoundManager::streamMusic(std::string_view url) {
    return stream(url, {.category = std::string(MUSIC_MIXER_CATEGORY), .loopCount = kEndless});
}

Ref<SoundHandle> SoundManager::start(SoundHandle::Source source, const Options& options) {
    auto handle =
        Ref<SoundHandle>::made(new SoundHandle(std::move(source), options.category, options.loopCount));
    // Pan is set before starting, so the first mix already includes it and no dirty flag is
    // needed.
    handle->m_transform.pan = options.pan;
    handle->onComplete = options.onComplete;
    if (!handle->start(options.startDelay))
        return nullptr;
    // Listed only after a successful start, and before onGetComplete, so that the callback can
    // already pause and resume the handle.
    m_playingSounds.push_back(handle);
    if (options.onGetComplete)
        options.onGetComplete(handle);
    return handle;
}

void SoundManager::pauseMainSound() {
    if (MAIN_SOUND)
        MAIN_SOUND->pause();
}

void SoundManager::resumeMainSound() {
    if (MAIN_SOUND)
        MAIN_SOUND->resume();
}

void SoundManager::setResting(bool isResting) {
    // The new state must be in place before the loop, because SoundHandle::start reads it and
    // would open no channel while resting.
    if (std::exchange(m_isResting, isResting) == isResting)
        return;
    const std::vector<Ref<SoundHandle>> sounds = m_playingSounds;
    for (const Ref<SoundHandle>& sound : sounds) {
        // silence leaves m_isPlaying as it was. That is how the way back tells sounds that should
        // go on from those their owner had paused.
        if (isResting)
            sound->silence();
        else if (sound->isPlaying())
            sound->start(sound->m_position);
    }
}

void SoundManager::setMuted(bool isMuted) {
    m_root.isMuted = isMuted;
    m_isDirty = true;
}

void SoundManager::setVolume(double volume) {
    m_root.transform.volume = volume;
    m_isDirty = true;
}

void SoundManager::createCategory(std::string_view name) {
    // An existing category of that name is reset to unmuted, volume 1 and pan 0.
    m_categories.insert_or_assign(std::string(name), Category{});
    m_isDirty = true;
}

void SoundManager::removeCategory(std::string_view name) {
    // Sounds still playing in it are mixed with the root's values alone from then on.
    m_categories.erase(std::string(name));
    m_isDirty = true;
}

void SoundManager::setCategoryMuted(std::string_view name, bool isMuted) {
    changeCategory(name).isMuted = isMuted;
}

bool SoundManager::setCategoryMutedRecord(std::string_view name, bool isMuted) {
    // An unknown name throws here, before the record is touched. If saving fails, the change still
    // holds for this run.
    setCategoryMuted(name, isMuted);
    m_record.set(name, isMuted ? 0 : 1);
    return DBStore::SaveDB(FilePathEnum::USER_SETTING, engine::writeJson(m_record));
}

void SoundManager::setCategoryVolume(std::string_view name, double volume) {
    changeCategory(name).transform.volume = volume;
}

void SoundManager::setCategoryTransform(std::string_view name, const SoundTransform& transform) {
    changeCategory(name).transform = transform;
}

std::vector<Ref<SoundHandle>> SoundManager::pausePlaying(std::string_view category) {
    std::vector<Ref<SoundHandle>> playing;
    getSoundHandlesInCategory(category, playing);
    // Sounds already paused are left out, so resuming the returned ones doesn't wake them.
    std::erase_if(playing, [](const Ref<SoundHandle>& handle) { return !handle->isPlaying(); });
    for (const Ref<SoundHandle>& handle : playing)
        handle->pause();
    return playing;
}

void SoundManager::stopCategorySounds(std::string_view name) {
    // stop changes m_playingSounds, hence the separate list.
    std::vector<Ref<SoundHandle>> handles;
    getSoundHandlesInCategory(name, handles);
    for (const Ref<SoundHandle>& handle : handles)
        handle->stop();
}

void SoundManager::stopAll() {
    // The temporary Ref keeps the handle alive while it removes itself; each round shortens the
    // list by one.
    while (!m_playingSounds.empty())
        Ref(m_playingSounds.back())->stop();
}

void SoundManager::getAllSoundHandles(std::vector<Ref<SoundHandle>>& list) const {
    list.insert(list.end(), m_playingSounds.begin(), m_playingSounds.end());
}

void SoundManager::getSoundHandlesInCategory(std::string_view name,
                                             std::vector<Ref<SoundHandle>>& list) const {
    std::ranges::copy_if(m_playingSounds, std::back_inserter(list),
                         [&](const Ref<SoundHandle>& handle) { return handle->category() == name; });
}

bool SoundManager::isInPlayingSounds(const SoundHandle& handle) const {
    return std::ranges::any_of(m_playingSounds,
                               [&](const Ref<SoundHandle>& listed) { return listed == &handle; });
}

void SoundManager::clearCache(std::string_view path) {
    TextureManager::sLocalAsset().remove(path);
}

void SoundManager::advance(double) {
    // A change to a category or the root remixes the whole list, a change to one handle only that
    // handle.
    bool isAllDirty = std::exchange(m_isDirty, false);
    for (const Ref<SoundHandle>& handle : m_playingSounds) {
        if (isAllDirty || handle->m_isDirty)
            handle->hear(mix(*handle));
    }
}

const SoundManager::Category& SoundManager::category(std::string_view name) const {
    auto found = m_categories.find(name);
    if (found == m_categories.end())
        throw std::out_of_range("There is no sound category " + std::string(name));
    return found->second;
}

SoundManager::Category& SoundManager::changeCategory(std::string_view name) {
    // Set even if the lookup then throws; that costs no more than one needless remix.
    m_isDirty = true;
    return const_cast<Category&>(category(name));
}

// Volumes multiply and pans add up: a handle at 0.5 in a category at 0.8 under a root at 0.5 is
// heard at 0.2, and pans of 0.3 and 0.2 give 0.5. Muting multiplies by 0, so the sound runs on
// unheard and keeps its place in time. A category that doesn't exist is skipped here instead of
// throwing.
SoundTransform SoundManager::mix(const SoundHandle& handle) const {
    SoundTransform mixed = handle.transform();
    auto add = [&mixed](const Category& category) {
        mixed.volume *= category.isMuted ? 0 : category.transform.volume;
        mixed.pan += category.transform.pan;
    };
    add(m_root);
    if (auto found = m_categories.find(handle.category()); found != m_categories.end())
        add(found->second);
    return mixed;
}

void SoundManager::removeSoundHandle(const SoundHandle& handle) {
    // Compares identity, not content; a handle that isn't listed changes nothing.
    std::erase_if(m_playingSounds, [&](const Ref<SoundHandle>& listed) { return listed == &handle; });
}

void SoundManager::onSettings(const std::string& text) {
    auto settings = engine::parseJson(text);
    for (std::string_view name : {MUSIC_MIXER_CATEGORY, SFX_MIXER_CATEGORY}) {
        if (m_record.has(name)) // The player has set it before the file was read.
            continue;
        // Only a stored 0 mutes. With {"music": 0} music is muted and sfx stays on; text that
        // can't be parsed leaves both on. Both values enter the record, so the next save writes
        // the two together.
        bool isMuted = settings && (*settings)[name] == Value(0);
        setCategoryMuted(name, isMuted);
        m_record.set(name, isMuted ? 0 : 1);
    }
}

} // namespace client
