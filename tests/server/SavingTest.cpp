// A save on a disk that fails, and in a program that is killed.
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <string>

#include "server/Accounts.h"
#include "server/SharedState.h"
#include "tests/support/TestFolder.h"

namespace {

enum class Fate { Lives, FailsOnce, FailsForGood, Crashes };
constexpr int kCrashed = 9;

Fate fate = Fate::Lives;
int operationsLeft = 0; // Until the failure; negative after it.

enum class Operation { Writes, Names };

// Crashes are tried only before a rename or a removal, since each one needs a new process, which is slow.
bool isRefused(Operation operation = Operation::Writes) {
    if (fate == Fate::Lives || (fate == Fate::Crashes && operation != Operation::Names))
        return false;
    if (operationsLeft-- > 0)
        return false;
    if (fate == Fate::Crashes)
        ::_exit(kCrashed);
    if (fate == Fate::FailsOnce)
        fate = Fate::Lives;
    errno = EIO;
    return true;
}

void strike(Fate kind, int operation) {
    fate = kind;
    operationsLeft = operation;
}

template <class Function>
Function* real(const char* name) {
    return reinterpret_cast<Function*>(::dlsym(RTLD_NEXT, name));
}

} // namespace

// These stand in for the C library's, in this whole program.
extern "C" {
FILE* fopen(const char* file, const char* mode) {
    return isRefused() ? nullptr : real<FILE*(const char*, const char*)>("fopen")(file, mode);
}
size_t fwrite(const void* bytes, size_t size, size_t count, FILE* file) {
    return isRefused() ? 0
                       : real<size_t(const void*, size_t, size_t, FILE*)>("fwrite")(bytes, size, count, file);
}
int fflush(FILE* file) {
    return isRefused() ? EOF : real<int(FILE*)>("fflush")(file);
}
int fdatasync(int) { // No test cuts the power, so nothing is really flushed.
    return isRefused() ? -1 : 0;
}
int fsync(int) {
    return isRefused() ? -1 : 0;
}
int rename(const char* from, const char* to) noexcept {
    return isRefused(Operation::Names) ? -1 : real<int(const char*, const char*)>("rename")(from, to);
}
int remove(const char* file) noexcept {
    return isRefused(Operation::Names) ? -1 : real<int(const char*)>("remove")(file);
}
}

namespace server {

namespace {

// Anna's batch number N lays N coins into the guild's pot and N into Berta's purse.
class Town {
public:
    explicit Town(const std::string& folder)
        : m_accounts(folder + "/accounts"), m_shared(folder + "/shared.json") {}

    void found() {
        m_accounts.create("anna", "secret");
        m_accounts.create("berta", "secret");
        give(0);
    }
    void give(int coins) {
        m_accounts.find("anna")->lastBatch = std::to_string(coins);
        fill(coins);
    }
    void fill(int coins) { // Saves several files, but not Anna's.
        m_shared.of("s2", "guild").set("pot", coins);
        spend(coins);
    }
    void spend(int coins) { // Saves only Berta's file, unless others have changes.
        m_accounts.find("berta")->data.set("purse", coins);
        m_shared.saveWith(m_accounts);
    }
    std::string state() {
        return m_accounts.find("anna")->lastBatch + ' ' + m_shared.of("s2", "guild")["pot"].toText() + ' ' +
               m_accounts.find("berta")->data["purse"].toText();
    }

private:
    Accounts m_accounts;
    SharedState m_shared;
};

struct Saving : testing::Test {
    Saving() { Town(first).found(); }
    ~Saving() override { fate = Fate::Lives; }

    // Each way to fail gets a copy of the first town.
    std::string copyOfFirst() {
        std::string copy = folder / std::to_string(++copies);
        std::filesystem::copy(first, copy, std::filesystem::copy_options::recursive);
        return copy;
    }

    engine::TestFolder folder;
    std::string first = folder / "first";
    int copies = 0;
};

TEST_F(Saving, IsWholeOrNotAtAllWhereverTheProgramIsKilled) {
    std::string kept;
    for (int operation = 0, status = -1; status != 0; ++operation) {
        const std::string place = copyOfFirst();
        if (const pid_t child = ::fork(); child != 0) {
            ::waitpid(child, &status, 0);
        } else {
            Town town(place);
            strike(Fate::Crashes, operation);
            town.give(1);
            ::_exit(0);
        }
        kept += Town(place).state() + '\n';
    }
    // Crashes before the journal, before each of three files, before the journal's end, and not at all.
    EXPECT_EQ(kept, "0 0 0\n1 1 1\n1 1 1\n1 1 1\n1 1 1\n1 1 1\n");
}

TEST_F(Saving, IsWholeOrNotAtAllWhicheverOperationTheDiskRefusesAndPlayGoesOn) {
    for (const auto& [kind, last] : {std::pair{Fate::FailsOnce, &Town::give},
                                     {Fate::FailsOnce, &Town::fill},
                                     {Fate::FailsForGood, &Town::give}}) {
        bool hasStruck = true;
        for (int operation = 0; hasStruck; ++operation) {
            const std::string place = copyOfFirst();
            std::string expected = "0 0 0";
            {
                Town town(place);
                auto play = [&](void (Town::*deed)(int), int coins, const std::string& state) {
                    try {
                        (town.*deed)(coins);
                        expected = state;
                    } catch (const std::exception&) {
                    }
                    EXPECT_EQ(town.state(), expected) << operation;
                };
                strike(kind, operation);
                play(&Town::give, 1, "1 1 1");
                hasStruck = operationsLeft < 0;
                play(&Town::spend, 2, expected.substr(0, 4) + '2');
                play(last, 3, last == &Town::give ? "3 3 3" : expected.substr(0, 2) + "3 3");
                fate = Fate::Lives;
            }
            Town again(place);
            EXPECT_EQ(again.state(), expected) << operation;
            again.give(4);
            EXPECT_EQ(Town(place).state(), "4 4 4") << operation;
        }
    }
}

} // namespace

} // namespace server
