#include "engine/app/Device.h"

#include <dlfcn.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <fstream>

#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/files/DiskFile.h"
#include "engine/files/Signature.h"

namespace engine {

namespace {

constexpr const char* kModelFile = "/sys/devices/virtual/dmi/id/product_name";
constexpr std::string_view kSignatureEnd = ".sig";

// Copies the bytes into a file without a name, which nobody can change any more. -1 when the system refuses.
int sealedCopy(std::string_view bytes) {
    int file = memfd_create("module", MFD_CLOEXEC | MFD_ALLOW_SEALING);
    while (file >= 0 && !bytes.empty()) {
        ssize_t written = ::write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0) {
            ::close(file);
            return -1;
        }
        bytes.remove_prefix(written);
    }
    if (file >= 0)
        fcntl(file, F_ADD_SEALS, F_SEAL_WRITE | F_SEAL_SHRINK | F_SEAL_GROW | F_SEAL_SEAL);
    return file;
}

} // namespace

Device& Device::instance() {
    return service<Device>();
}

std::string Device::systemName() const {
#ifdef __ANDROID__
    return "Android";
#else
    utsname facts{};
    uname(&facts);
    return facts.sysname;
#endif
}

std::string Device::model() const {
    std::string name;
    std::getline(std::ifstream(kModelFile), name);
    return std::string(trim(name));
}

Result<int> Device::runModule(std::string_view file, std::string_view publicKey, std::string_view entry) {
    std::string name(file);
    Result<std::string> bytes = disk::read(name);
    if (!bytes)
        return Failure{bytes.reason()};
    Result<std::string> signature = disk::read(name + std::string(kSignatureEnd));
    if (!signature)
        return Failure{signature.reason()};
    if (Result<Verified> verified = verifySignature(*bytes, *signature, publicKey); !verified)
        return Failure{name + ": " + verified.reason()};
    int copy = sealedCopy(*bytes);
    if (copy < 0)
        return Failure{name + ": " + std::strerror(errno)};
    // Never closed: if a second module got the same number, the loader would take it for the first one.
    std::string path = "/proc/self/fd/" + std::to_string(copy);
    void* library = dlopen(path.c_str(), RTLD_NOW | RTLD_GLOBAL);
    if (!library)
        return Failure{name + ": " + dlerror()};
    auto* start = reinterpret_cast<int (*)()>(dlsym(library, std::string(entry).c_str()));
    if (!start)
        return Failure{name + " has no function " + std::string(entry)};
    return start();
}

} // namespace engine
