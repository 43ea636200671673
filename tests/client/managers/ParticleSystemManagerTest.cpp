/*
 * Loads particle effects through the manager and follows them until they end. Loading takes a
 * while, so the tests wait for the container to fill or for the callback to bring the system. One
 * test covers bursts that remove themselves, files that do not exist and a container that goes too
 * early; the other checks the direction of gravity.
 */
#include "client/managers/effect/ParticleSystemManager.h"

#include "engine/files/Files.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

constexpr const char* kPicture = "texture/particles/upgrade/star_up/light.png";
constexpr const char* kDescription = "texture/particles/upgrade/star_up/light.pex";

using ParticleSystemManagerTest = GameTest;

TEST_F(ParticleSystemManagerTest, ABurstGoesByItselfAndTellsOnce) {
    auto container = app.gameStage().add<engine::Container>({});
    int ends = 0;
    // Two bursts from the same files must each end by themselves and report once, after they have
    // been disposed.
    for (int i = 0; i < 2; ++i) {
        ParticleSystemManager::instance().addParticle(
            *container, {.xPosition = 30, .yPosition = 40, .autoDispose = true}, kPicture, kDescription,
            [&](const Ref<ManagerParticleSystem>& system) {
                EXPECT_TRUE(system->isDisposed());
                ++ends;
            });
    }
    ASSERT_TRUE(passUntil([&] { return container->childCount() == 2; }));
    EXPECT_EQ(container->childAt(0)->position(), (engine::Point{30, 40}));
    ASSERT_TRUE(passUntil([&] { return container->childCount() == 0; }));
    EXPECT_EQ(ends, 2);

    // Fails the test when called, be it for files that cannot be found or for a container that is
    // disposed before its system arrives.
    auto never = [](const Ref<ManagerParticleSystem>&) { FAIL(); };
    ParticleSystemManager::instance().getParticle("nowhere.png", "nowhere.pex", never);
    ParticleSystemManager::instance().addParticle(*container, {.autoDispose = true}, kPicture, kDescription,
                                                  never);
    container->dispose();
    // Leaves time for a late callback to show itself.
    pass(3);
}

// Files count upwards, the screen counts downwards.
TEST_F(ParticleSystemManagerTest, EveryBurstFallsTheSameWay) {
    ASSERT_TRUE(engine::Files::instance().write("textureAndroid/fall.pex",
                                                R"(<particles><duration value="9"/><emission atStart="1"/>
                                                   <life value="9"/><gravity y="-100"/></particles>)"));
    std::vector<Ref<ManagerParticleSystem>> systems;
    auto keep = [&](const Ref<ManagerParticleSystem>& system) { systems.push_back(system); };
    // The same description is fetched three times. If the sign of gravity were turned again on
    // each use, every second system would rise.
    for (std::size_t count = 1; count <= 3; ++count) {
        ParticleSystemManager::instance().getParticle(kPicture, "fall.pex", keep);
        ASSERT_TRUE(passUntil([&] { return systems.size() == count; }));
        systems.back()->start();
        // The short step lets the particles out, the long one lets them fall. With a gravity of
        // 100, two seconds make 100 * 2 * 2 / 2 = 200, well past the 50 asked for.
        for (double seconds : {0.01, 2.0})
            systems.back()->player()->advance(seconds);
        EXPECT_GT(systems.back()->ownBounds().y, 50);
    }
}

} // namespace
} // namespace client
