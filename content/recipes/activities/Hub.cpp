/*
 * Plans the pictures for the list of activities. One table, kPosters, drives both outputs: its
 * words go into an atlas beside the title, the lock and the boss hours, and its scenes become
 * single files. Both loops count from zero over that table, so the words and the scene of an entry
 * carry the same number.
 */
#include <string>

#include "content/bake/Recipe.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Places.h"
#include "content/kit/Scenery.h"
#include "content/recipes/activities/Parts.h"
#include "content/texts/Texts.h"

namespace content::activities {

namespace {

// The position is part of the output's names: the second entry becomes words/1 and label/1.png.
// Moving an entry renumbers those it passes.
const Poster kPosters[] = {
    {"试炼大会",
     "送伙伴去修行，赢取他的魂",
     {Place::Temple, Hour::Night, 0x4A2A8E},
     "13000043",
     Icon::Training},
    {"逃离监狱", "连闯高塔，夺回训练果", {Place::Grotto, Hour::Dusk, 0x34495E}, "15000012", Icon::Key},
    {"猜拳盛会", "眼疾手快，金币滚滚来", {Place::Village, Hour::Noon, 0x1E7F92}, "13000036", Icon::Coin},
    {"巨兽来袭", "全岛齐心，共讨强敌", {Place::Beach, Hour::Dusk, 0x8E2A3A}, "15000072", Icon::Axe},
    {"神秘商船", "奇珍异宝，用魂来换", {Place::Ship, Hour::Dawn, 0xA5641C}, "merchant", Icon::Shop},
    {"伙伴进化", "突破极限，焕然新生", {Place::Beach, Hour::Dawn, 0x2C6B3F}, "13000045", Icon::Star},
    {"伙伴熔炼", "把闲置的伙伴熔成碎片", {Place::Grotto, Hour::Night, 0xB0443A}, "13000033", Icon::Soul},
};

const Recipe kRecipe{[](Plan& plan) {
    // Built before the atlas, since its painter and its last argument both need the same text.
    const std::string bossHours = withFigures(
        "每日 ${rules/activities.json:boss.hours.0}:00 - ${rules/activities.json:boss.hours.1}:00");
    plan.atlas(
        "texture/activity/activity",
        [bossHours](AtlasPlan& atlas) {
            atlas.add("title", {220, 50}, title("活动"));
            atlas.add("lock", {96, 96}, picture(Icon::Lock));
            atlas.add("timeLabel4", {232, 36}, words(bossHours, plain(19)));
            int id = 0;
            for (const Poster& each : kPosters)
                atlas.add("words/" + std::to_string(id++), kPosterWords, posterWords(each));
        },
        bossHours);
    int index = 0;
    // At 622 by 160 the unit in posterScene is 1, so its figures hold here as written.
    for (const Poster& each : kPosters)
        plan.picture("texture/activity/label/" + std::to_string(index++) + ".png", {622, 160},
                     posterScene(each), Plan::sourcesOf("figures"));
}};

} // namespace

} // namespace content::activities
