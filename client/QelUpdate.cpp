#include "client/QelUpdate.h"

#include <cstdio>
#include <cstdlib>

#include "client/Edition.h"
#include "engine/app/Device.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/files/Files.h"

namespace client {

namespace {

constexpr std::string_view kEntry = "startQel";

} // namespace

int runNewestModule(const ProgramFolders& folders) {
    engine::Run run;
    engine::Files& files = engine::Files::instance();
    files.setFolders(folders.storage, folders.shipped, folders.user);
    Edition& edition = Edition::instance();
    edition.read();
    // An update lies over the module that was shipped. A damaged one is passed over.
    for (engine::Files::Place place : {engine::Files::Place::Stored, engine::Files::Place::Shipped}) {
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
