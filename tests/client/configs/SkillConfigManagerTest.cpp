/*
 * Follows a skill to its style and sound through the skill manager, and checks which texts are
 * split on the way and what a missing link gives.
 */
#include "client/configs/SkillConfigManager.h"

#include "tests/support/TableTest.h"

namespace client {

using SkillConfigManagerTest = TableTest;

TEST_F(SkillConfigManagerTest, SplitsTheStepsOfAnAttack) {
    SkillConfigManager& skills = SkillConfigManager::instance();
    Value table = json(R"({"ALL_SKILL":{"7":{"id":7,"type":"2","attStyle":"s1"},"8":{"attStyle":"gone"}},
        "ALL_STYLE":{"s1":{"id":"a/b","Damage":"c/d","start":"fire/burn/2","flyto":"wind","self":1,"bigkill":"1",
            "midkill":0,"hitTarget":"","startMyteam":true}},
        "ALL_SKILL_SOUND_PATH":{"fire/burn/2":"boom"}})");
    skills.initConfig(table);
    // The second call meets the same table again and must not split what may already be a list.
    skills.initConfig(table);
    const Value& style = skills.getStyleByKillID("7");
    // Of these fields only start and flyto are split, at the first slash: fire/burn/2 becomes fire
    // and burn/2, and wind gets an empty second part.
    EXPECT_EQ(
        engine::writeJson(style),
        R"({"id":"a/b","Damage":"c/d","start":["fire","burn/2"],"flyto":["wind",""],"self":1,"bigkill":"1",)"
        R"("midkill":0,"hitTarget":"","startMyteam":true})");
    EXPECT_TRUE(skills.getStyleByID("s1").isSame(style));
    EXPECT_EQ(skills.getConfigInfoByKey("7")->type, 2);
    EXPECT_EQ(skills.getSoundByKey("fire/burn/2"), "boom");

    EXPECT_TRUE(skills.getStyleByKillID("8").isNull());
    EXPECT_TRUE(skills.getStyleByKillID("9").isNull());
    EXPECT_FALSE(skills.getConfigInfoByKey("9"));
    EXPECT_EQ(skills.getSoundByKey("fire/none"), "");
}

} // namespace client
