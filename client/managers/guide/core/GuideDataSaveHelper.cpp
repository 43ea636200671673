/*
 * Keeps one JSON file with an object of step states for each user id, and mirrors each saved step
 * into the running states. updateData has to finish before steps are saved, because a save writes
 * the whole of m_players back and would drop what had not been read.
 */
#include "client/managers/guide/core/GuideDataSaveHelper.h"

#include "client/managers/UserInfoManager.h"
#include "client/utils/DBStore.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Json.h"
#include "engine/base/Trace.h"

namespace client::guide {

void GuideDataSaveHelper::updateData(std::function<void()> onComplete) {
    DBStore::GetDB(FilePathEnum::GUIDE_INFO_TXT,
                   whileAlive([this, onComplete = std::move(onComplete)](const std::string& text) {
                       read(text);
                       if (onComplete)
                           onComplete();
                   }));
}

// The returned value must share its content with m_players, since saveClientRunningStep writes
// through it.
Value GuideDataSaveHelper::clientRunningSteps() const {
    return m_players[UserInfoManager::s_user()->id];
}

bool GuideDataSaveHelper::saveClientRunningStep(std::string_view key, std::string_view state) {
    // A player without an entry in the file gets an empty object first, so that there is something
    // to set the step on.
    if (!clientRunningSteps().isObject())
        m_players.set(UserInfoManager::s_user()->id, Value::object());
    clientRunningSteps().set(key, state);
    m_states->stepsStateHash.set(key, state);
    return DBStore::SaveDB(FilePathEnum::GUIDE_INFO_TXT, engine::writeJson(m_players));
}

void GuideDataSaveHelper::read(const std::string& text) {
    const auto players = engine::parseJson(text);
    const bool isSound = players && (*players).isObject();
    m_players = isSound ? *players : Value::object();
    if (isSound || text.empty())
        return;
    // The next save overwrites the file, so the unreadable text is first kept under a second name.
    engine::trace("the tutorial's file is damaged, and is put aside");
    DBStore::SaveDB(std::string(FilePathEnum::GUIDE_INFO_TXT) + ".damaged", text);
}

} // namespace client::guide
