/*
 * Builds a client without a display, keeps its stored, shipped and user files apart below one
 * folder, and sets the clock to a given time.
 */
#include "tests/support/ClientRun.h"

#include "engine/base/Time.h"

namespace client {

// `run` is declared before these two members, because both objects are created in it.
ClientRun::ClientRun(const std::string& folder, double wallSeconds)
    : app(run.create<engine::App>(engine::AppOptions{.display = engine::AppOptions::Display::None,
                                                     .storageFolder = folder + "/stored",
                                                     .shippedFolder = folder + "/shipped",
                                                     .userFolder = folder + "/user",
                                                     .isTest = true})),
      messages(static_cast<MessageRecorder&>(run.create<MessageService, MessageRecorder>())) {
    // Comes after the app has been created, so a test's start time is the last one set.
    engine::Time::instance().setWall(wallSeconds);
}

} // namespace client
