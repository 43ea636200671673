#include "client/QelUpdate.h"

#include <array>
#include <cstdio>
#include <cstdlib>

#include "client/Edition.h"
#include "client/configs/ClientVersion.h"
#include "engine/app/Device.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/files/Files.h"

namespace client {

namespace {

constexpr std::string_view kEntry = "startQel";

using Place = engine::Files::Place;

std::string versionIn(Place place) {
    const engine::Result<std::string> bytes =
        engine::Files::instance().readNow(Edition::instance().modulePath(), place);
    return bytes ? versionOfModule(*bytes) : std::string();
}

// An update may be older than a package that was installed after it.
std::array<Place, 2> newestFirst() {
    const std::string stored = versionIn(Place::Stored);
    if (!stored.empty() && complearClientVersion(versionIn(Place::Shipped), stored) > 0)
        return {Place::Stored, Place::Shipped};
    return {Place::Shipped, Place::Stored};
}

} // namespace

int runNewestModule(const ProgramFolders& folders) {
    engine::Run run;
    engine::Files& files = engine::Files::instance();
    files.setFolders(folders.storage, folders.shipped, folders.user);
    Edition& edition = Edition::instance();
    edition.read();
    // A module that is damaged, or states a false version, has no valid signature and is passed over.
    for (Place place : newestFirst()) {
        const std::string file = files.find(edition.modulePath(), place);
        if (file.empty())
            continue;
        engine::Result<int> code = engine::Device::instance().runModule(file, edition.publicKey, kEntry);
        if (code)
            return *code;
        engine::traceError(code.reason());
    }
    std::fprintf(stderr, "Qel cannot start: there is no program module that its maker has signed.\n");
    return EXIT_FAILURE;
}

} // namespace client
