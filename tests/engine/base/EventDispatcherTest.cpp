/*
 * Raises events on a dispatcher whose listeners add, remove, throw or dispose while the event is
 * still running, and compares what was heard with one expected string. Listeners append to the
 * fixture's heard string, so its text shows both who was called and in which order. The sender
 * also records the changes of its listening state and finds its bubbling parent through a plain
 * pointer that a test sets by hand.
 */
#include "engine/base/EventDispatcher.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace {

using namespace engine;

struct Sender : EventDispatcher {
    EventDispatcher* parent = nullptr;
    std::vector<std::string> listening;
    EventDispatcher* bubbleParent() const override { return parent; }
    void onListening(std::string_view type, bool isListening) override {
        listening.push_back((isListening ? "+" : "-") + std::string(type));
    }
};

struct EventDispatcherTest : testing::Test {
    // Declared first, so it is built before the sender and destroyed after it.
    engine::Run run;
    Ref<Sender> sender = make<Sender>();
    std::string heard;

    auto hear(std::string name) {
        return [this, name] { heard += name; };
    }
};

TEST_F(EventDispatcherTest, CallsInOrderWhileListenersComeAndGo) {
    ListenerId third = 0;
    // The first raise adds 1, drops the third listener and adds the fourth. The nested raise then
    // calls 2 and 4. Back in the outer round only 2 is left, as 3 is off and 4 came too late,
    // which makes 1242.
    sender->once("go", [&] {
        heard += "1";
        sender->off(third);
        sender->on("go", hear("4"));
        sender->raise("go"); // Raised again while it is handled: calls the new listener, but not this one.
    });
    sender->on("go", hear("2"));
    third = sender->on("go", hear("3"));
    sender->raise("go");
    EXPECT_EQ(heard, "1242");
    sender->raise("go");
    EXPECT_EQ(heard, "124224");
}

TEST_F(EventDispatcherTest, GoesOnAfterAListenerThrows) {
    std::string traced;
    setTraceSink([&](std::string_view line, bool isError) { traced += isError ? line : ""; });
    sender->on("go", [] { throw std::runtime_error("no such card"); });
    sender->on("go", hear("2"));
    sender->raise("go");
    EXPECT_EQ(heard, "2");
    EXPECT_EQ(traced, "go: no such card");
}

TEST_F(EventDispatcherTest, FallsSilentWhenDisposedInsideItsOwnEvent) {
    sender->on("go", [&] {
        heard += "1";
        sender->dispose();
        // Drops the fixture's reference in the middle of raise, which must still return properly
        // and must not call the second listener.
        sender = nullptr;
    });
    sender->on("go", hear("2"));
    sender->raise("go");
    EXPECT_EQ(heard, "1");
}

TEST_F(EventDispatcherTest, LetsGoOfListenersWhoseOwnersAreGone) {
    auto token = std::make_shared<int>();
    for (int i = 0; i < 1000; ++i) {
        Ref<Sender> owner = make<Sender>();
        sender->on("go", owner->whileAlive([token] {}));
        // Even rounds let the owner die with its last Ref, odd ones dispose it first, so both
        // endings are covered.
        if (i % 2)
            owner->dispose();
    }
    // The bound is loose, so dead listeners may be cleared away in batches, but a thousand of them
    // must not pile up.
    EXPECT_LT(token.use_count(), 50);
    EXPECT_FALSE(sender->hasListener("go"));
}

TEST_F(EventDispatcherTest, LetsGoOfAListenerThatAnotherRemoves) {
    auto token = std::make_shared<int>();
    ListenerId first = sender->on("go", [token] {});
    sender->on("go", [&] { sender->off(first); });
    sender->raise("go");
    // The one use left is the local token itself.
    EXPECT_EQ(token.use_count(), 1);
}

TEST_F(EventDispatcherTest, SaysWhenTheFirstListenerComesAndTheLastGoes) {
    ListenerId first = sender->on("go", hear("1"));
    sender->once("go", hear("2"));
    sender->off(first);
    // Calls the once listener, whose going empties the list. The off before it reports nothing, as
    // one listener was still there.
    sender->raise("go");
    EXPECT_EQ(sender->listening, (std::vector<std::string>{"+go", "-go"}));
}

TEST_F(EventDispatcherTest, BubblesToTheParentsItHadAtFirst) {
    Ref<Sender> parent = make<Sender>();
    Ref<Sender> root = make<Sender>();
    sender->parent = parent.get();
    parent->parent = root.get();
    sender->on("go", [&](Event& event) {
        heard += event.value().toText();
        // The way up is fixed before the first listener runs, so the parent still hears b after
        // this.
        sender->parent = nullptr;
    });
    parent->on("go", [&](Event& event) {
        EXPECT_EQ(event.target(), sender.get());
        EXPECT_EQ(event.currentTarget(), parent.get());
        heard += "parent";
        // Keeps the event from the root, while the other listeners of the current target still
        // hear it.
        event.stop();
    });
    parent->on("go", hear("too"));
    root->on("go", hear("root"));
    sender->raise("go", Value("a"));
    EXPECT_EQ(heard, "a");
    sender->parent = parent.get();
    sender->raiseBubbling("go", Value("b"));
    EXPECT_EQ(heard, "abparenttoo");
}

} // namespace
