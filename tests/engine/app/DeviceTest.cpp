/*
 * Builds small shared modules at run time, signs them and has the device run them. The fixture
 * writes each module with its signature beside it in a file of the same name plus ".sig", and the
 * tests then ask for the answer of a named entry. A refused module must give a failed result, not
 * a crash or a wrong number.
 */
#include "engine/app/Device.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Run.h"
#include "engine/files/DiskFile.h"
#include "tests/support/BuildModule.h"
#include "tests/support/TestFolder.h"
#include "tests/support/TestSigner.h"

namespace {

using namespace engine;

struct DeviceTest : testing::Test {
    engine::Run run;
    TestFolder folder;
    TestSigner maker;

    // A module whose entry answers with this number.
    std::string module(const std::string& name, int answer) {
        std::string file = folder / name;
        buildModule(file, "extern \"C\" int startGame() { return " + std::to_string(answer) + "; }");
        // The signature covers the bytes of the built file, so it can only be made after the
        // build.
        std::ofstream(file + ".sig") << maker.sign(*disk::read(file));
        return file;
    }
};

TEST_F(DeviceTest, RunsOnlyModulesOfTheirMaker) {
    Device& device = Device::instance();
    std::string first = module("first.module", 7);
    std::string second = module("second.module", 8);
    EXPECT_EQ(*device.runModule(first, maker.publicKey(), "startGame"), 7);
    EXPECT_EQ(*device.runModule(second, maker.publicKey(), "startGame"), 8);

    std::filesystem::copy(first, folder / "unsigned.module");
    std::filesystem::copy(first, folder / "foreign.module");
    // A genuine signature of the same maker, but made over the bytes of the second module.
    std::filesystem::copy(second + ".sig", folder / "foreign.module.sig");
    std::ofstream(folder / "text.module") << "text";
    // Properly signed, so what fails here is the loading and not the signature.
    std::ofstream(folder / "text.module.sig") << maker.sign("text");
    struct Case {
        std::string file, key, entry;
    };
    for (const Case& c :
         {Case{"none.module", maker.publicKey(), "startGame"},
          Case{"unsigned.module", maker.publicKey(), "startGame"},
          Case{"foreign.module", maker.publicKey(), "startGame"}, Case{"first.module", "", "startGame"},
          Case{"first.module", maker.publicKey(), "startOther"},
          Case{"text.module", maker.publicKey(), "startGame"}}) {
        Result<int> answer = device.runModule(folder / c.file, c.key, c.entry);
        EXPECT_FALSE(answer) << c.file;
        EXPECT_NE(answer.reason().find(c.file), std::string::npos) << answer.reason();
    }
}

TEST_F(DeviceTest, KnowsItsMachine) {
    EXPECT_EQ(Device::instance().systemName(), "Linux");
}

} // namespace
