/*
 * Checks how long counted objects live and when the callbacks they wrap with whileAlive still run.
 * A callback does nothing once its owner is disposed or gone, and keeps its owner alive while it
 * runs. Each Thing counts its death in an int of the test, which must outlive it.
 */
#include "engine/base/Living.h"

#include <gtest/gtest.h>

#include <memory>

namespace {

using namespace engine;

struct Thing : Living {
    explicit Thing(int& deaths) : deaths(deaths) {}
    ~Thing() override { ++deaths; }
    int& deaths;
};

TEST(Living, CallbackFallsSilentOnceItsOwnerIsDisposed) {
    int deaths = 0;
    int calls = 0;
    Ref<Thing> thing = make<Thing>(deaths);
    auto callback = thing->whileAlive([&](int step) { calls += step; });
    callback(1);
    thing->dispose();
    callback(1);
    thing = nullptr;
    // The owner no longer exists here, so the callback has to know this without touching it.
    callback(1);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(deaths, 1);
}

TEST(Living, OutlivesItsOwnCallbackWhenThatDropsTheLastRef) {
    int deaths = 0;
    Ref<Thing> thing = make<Thing>(deaths);
    auto callback = thing->whileAlive([&] {
        thing = nullptr;
        EXPECT_EQ(deaths, 0);
    });
    callback();
    EXPECT_EQ(deaths, 1);
}

// Calls back in its constructor and destructor, as code does that has its answer at once.
struct Caller final : Thing {
    explicit Caller(int& deaths) : Thing(deaths) {
        whileAlive([this] { ++calls; })();
    }
    ~Caller() override {
        // The last Ref is already gone here, so the call must not destroy the object a second
        // time.
        whileAlive([this] { ++calls; })();
    }
    int calls = 0;
};

TEST(Living, HearsCallbacksInsideItsConstructorAndDestructor) {
    int deaths = 0;
    Ref<Caller> caller = make<Caller>(deaths);
    EXPECT_EQ(caller->calls, 1);
    EXPECT_EQ(deaths, 0);
    caller = nullptr;
    EXPECT_EQ(deaths, 1);
}

} // namespace
