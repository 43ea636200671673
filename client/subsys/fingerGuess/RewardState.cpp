/*
 * Builds the whole result screen in the constructor from one RewardData; nothing is updated
 * afterwards. The prize and its text come first, then three counts that fall into place one after
 * the other, then the verdict with its figure. The way out is the button at the end, which changes
 * the menu.
 */
#include "client/subsys/fingerGuess/RewardState.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/CardHeadPortrait.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Glyphs.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/subsys/activity/LoopingEffect.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::fingerGuess {

namespace {

constexpr engine::Point kRayMiddle{320, 300};
constexpr engine::Point kBoxPos{50, 90};
constexpr engine::Point kPrizeMiddle{320, 440};
constexpr engine::Rectangle kPrizeText{80, 508, 480, 40};
constexpr engine::Rectangle kFirstCount{80, 250, 160, 80};
constexpr engine::Point kFigurePos{0, 620};
constexpr engine::Rectangle kVerdict{300, 592, 320, 96};
constexpr engine::Point kBackMiddle{460, 728}; // Above the hands, which the player may still be tapping.
constexpr double kDrop = 120;
constexpr double kDropSeconds = 0.5;
constexpr double kDropStep = 0.2;

// Ties a result code to a language key and a picture. The views point at string literals, which
// live as long as the program.
struct Verdict {
    std::string_view evaluate;
    std::string_view text;
    std::string_view figure;
};
constexpr Verdict kVerdicts[] = {
    {"0", "FINGER_LOSE", "reward/1"}, {"1", "FINGER_NORMAL", "reward/2"}, {"2", "FINGER_WIN", "reward/3"}};

} // namespace

RewardState::RewardState(const RewardData& data) {
    add<engine::Image>({}, kPictures["bg"]);
    add<activity::LoopingEffect>(kRayMiddle, "texture/animations/ray", "cray")->setShown(true);
    add<engine::Image>(kBoxPos, kPictures["reward/box"]);
    // Without an image there is no portrait, but the text, counts and verdict still appear.
    if (!data.imageId.empty())
        add<CardHeadPortrait>(kPrizeMiddle)->setHead(data.imageId);
    addLabel(*this, kPrizeText, data.desc, centred(26, ink::kName));
    addCounts(data);
    addVerdict(data.evaluate);
    auto back = addTextButton(*this, kBackMiddle, Dialog::Purpose::Quiet, "FINGER_BACK", 200);
    back->setName("back");
    back->onClick([] { Game::instance().ChangeMenu(MenuBtnEnum::FINGER_GUESS); });
}

void RewardState::addCounts(const RewardData& data) {
    int index = 0;
    for (const int count : {data.rightCount, data.wrongCount, data.integralCount}) {
        engine::Rectangle place = kFirstCount;
        place.x += index * place.width;
        // Starts above its final place and invisible; the motion below brings it down to
        // kFirstCount.y, here from 130 to 250.
        place.y -= kDrop;
        auto number = addGlyphs(*this, place, kPictures, "reward/font/");
        number->setText(std::to_string(count));
        number->setAlpha(0);
        // The index is raised only here, after it has set the column. The counts stand at x 80,
        // 240 and 400 and start after 0, 0.2 and 0.4 seconds, so the last one lands after 0.9.
        move(*number,
             {.seconds = kDropSeconds, .delay = kDropStep * index++, .ease = engine::ease::easeOutBounce},
             {{engine::Property::Y, kFirstCount.y}, {engine::Property::Alpha, 1}});
    }
}

void RewardState::addVerdict(std::string_view evaluate) {
    // Compares the code as text; a code that is not in the table gives the end of the array, which
    // must not be read.
    const Verdict* verdict = std::ranges::find(kVerdicts, evaluate, &Verdict::evaluate);
    const bool isKnown = verdict != std::end(kVerdicts);
    // An unknown code falls back to the figure of the first entry and gets no verdict text, rather
    // than a wrong one.
    add<engine::Image>(kFigurePos, kPictures[isKnown ? verdict->figure : kVerdicts[0].figure]);
    if (isKnown) {
        // Added before the label, which shares its rectangle and has to lie over it.
        addGround(*this, kVerdict, Ground::Row);
        addLabel(*this, kVerdict, LanguageHelper::T(verdict->text), centred(22));
    }
}

} // namespace client::fingerGuess
