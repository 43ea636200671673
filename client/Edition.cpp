/*
 * Fills the one shared Edition from the shipped "edition.json", replacing just the settings that
 * the file names. If reading or parsing fails, the reason is traced and the built-in values stay,
 * so the program goes on with those.
 */
#include "client/Edition.h"

#include "client/Basics.h"
#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/files/Files.h"

namespace client {

Edition& Edition::instance() {
    return engine::service<Edition>();
}

void Edition::read() {
    // Never from the storage folder: whoever writes there must not choose the key that checks programs.
    engine::Result<std::string> text =
        engine::Files::instance().readNow("edition.json", engine::Files::Place::Shipped);
    // A failed read is passed on as a failed parse with the same reason, so one check below covers
    // both.
    engine::Result<Value> settings =
        text ? engine::parseJson(*text, "edition.json") : engine::Failure{text.reason()};
    if (!settings) {
        engine::traceError(settings.reason());
        return;
    }
    // The value is a reference to a member, so assigning through this temporary list changes the
    // Edition itself.
    struct Setting {
        std::string_view key;
        std::string& value;
    };
    for (const Setting& setting :
         {Setting{"platform", platform}, Setting{"textureFolder", textureFolder},
          Setting{"contentServer", contentServer}, Setting{"publicKey", publicKey},
          Setting{"replayMarker", replayMarker}, Setting{"channelKey", channelKey},
          Setting{"packageVersion", packageVersion}, Setting{"guessWord", guessWord}}) {
        if (settings->has(setting.key))
            setting.value = (*settings)[setting.key].toText();
    }
    if (settings->has("hasSoftKeyboard"))
        hasSoftKeyboard = (*settings)["hasSoftKeyboard"].isTrue();
}

} // namespace client
