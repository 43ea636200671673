/*
 * Stages a recorded fight as a loop over its groups of duels. Each group runs through `announce`,
 * `enter`, `charge`, `resolve` and `endGroup`, and each step starts the next from a delay or from
 * the end of an animation, so one lost callback would halt the show. Nothing is decided here:
 * winners, damage and health come from the record, while `m_remaining` and the members' wins are
 * counted along as the duels are shown. Figures are reused from group to group.
 */
#include "client/subsys/trade/cityPanel/cityFight/CityFightField.h"

#include <utility>

#include "client/components/ImageLoader.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/PlayOnce.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Tween.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"

namespace client::trade::cityPanel {

namespace {

// Bottom before top, which `charge` relies on when it picks the last figure.
constexpr int kSides[] = {CityFightRecord::kBottom, CityFightRecord::kTop};
constexpr engine::Rectangle kSurface{0, 0, 640, 960};
constexpr engine::Color kNight = 0x0C2036;
constexpr double kLaneX[] = {110, 320, 530};
constexpr double kCrashY = 500;
constexpr engine::Point kBannerPos{180, 460};
constexpr engine::Rectangle kRound{40, 6, 200, 48};
constexpr double kBannerWidth = 280;
constexpr double kBannerSeconds = 0.5; // In, still, and out.
constexpr double kEntrySeconds = 0.8;

// `mark` begins the names of all pictures of a side.
struct SideLook {
    std::string_view mark;
    engine::Point countStrip;
    engine::Point nameStrip;
};
// Indexed by side, like `m_record.sides`, so the order must match the side constants.
constexpr SideLook kLooks[] = {{"city/a", {10, 12}, {10, 520}}, {"city/d", {430, 12}, {340, 482}}};
constexpr engine::Point kMarkInStrip{26, 24};
constexpr engine::Point kCountInStrip{74, 11};
constexpr engine::Rectangle kNameInStrip{68, 0, 206, 48};

} // namespace

// The order of adding is the order of painting: ground, strips, figures, then the banner over them
// all. `showCounts` needs the digits and numbers from `buildSide`, and `announce` needs the
// figures and the banner, so both come last.
CityFightField::CityFightField(CityFightRecord record, double cornerWidth) : m_record(std::move(record)) {
    setClip(kSurface);
    add<engine::Quad>({}, kSurface.width, kSurface.height, kNight); // Keeps touches from what lies beneath.
    add<ImageLoader>({})->updateData("texture/trade/stronghold.png");
    // Only the top side's count strip lies in the upper right corner. A `cornerWidth` of 60 moves
    // it from x 430 to 370.
    for (int side : kSides)
        buildSide(side, side == CityFightRecord::kTop ? cornerWidth : 0);
    for (int side : kSides) {
        for (int lane = 0; lane < CityFightRecord::kLanes; ++lane) {
            m_figures[side][lane] = make<CityFightItem>(side, kLaneX[lane]);
            addChild(m_figures[side][lane]);
        }
    }
    m_banner = add<engine::Container>(kBannerPos);
    m_banner->add<engine::Image>({}, kWar["city/round"]);
    m_round = addLabel(*m_banner, kRound, "", centred(32, ink::kName));
    showCounts();
    announce();
}

void CityFightField::buildSide(int side, double cornerWidth) {
    const SideLook& look = kLooks[side];
    const std::string mark(look.mark);
    const engine::Point countStrip = look.countStrip - engine::Point{cornerWidth, 0};
    add<engine::Image>(countStrip, kWar[mark + "_count"]);
    addCentred(*this, countStrip + kMarkInStrip, kWar[mark]);
    m_counts[side] = addDigits(*this, countStrip + kCountInStrip);
    m_counts[side]->setName("remaining" + std::to_string(side));
    // Starts at the full size of the side and drops by one for each duel lost.
    m_remaining[side] = m_record.sides[side].size;
    auto name = add<engine::Container>(look.nameStrip);
    name->add<engine::Image>({}, kWar[mark + "_name"]);
    addCentred(*name, kMarkInStrip, kWar[mark + "_icon"]);
    addLabel(*name, kNameInStrip, m_record.sides[side].guild, outlined(27));
}

// The letter `l` parts the two numbers: with 7 left of 10 the text is "7l10".
void CityFightField::showCounts() {
    for (int side : kSides)
        m_counts[side]->setText(std::to_string(m_remaining[side]) + "l" +
                                std::to_string(m_record.sides[side].size));
}

// Sets up every figure for the current group before the banner passes. Lanes beyond the group's
// size are hidden, which also removes a winner left standing there from the last group.
void CityFightField::announce() {
    for (int side : kSides) {
        for (std::size_t lane = 0; lane < m_figures[side].size(); ++lane) {
            if (lane >= group().size()) {
                m_figures[side][lane]->setVisible(false);
                continue;
            }
            // `CityFightRecord::read` has checked that the id is among the members, so the lookup
            // does not add an empty one.
            const CityFightRecord::Duellist& duellist = group()[lane].duellists[side];
            m_figures[side][lane]->updateData(m_record.sides[side].members[duellist.id], duellist.before);
        }
    }
    m_round->setText(LanguageHelper::T2("TRADE_CITY_ROUND", m_group + 1));
    m_banner->setX(-kBannerWidth);
    engine::FrameClock& clock = engine::App::instance().gameClock();
    clock.tween(*m_banner, {.seconds = kBannerSeconds}, {{engine::Property::X, kBannerPos.x}});
    // The banner slides in until 0.5 seconds, stands until 1.0 and is out on the right at 1.5,
    // when the figures enter.
    clock.tween(*m_banner,
                {.seconds = kBannerSeconds, .delay = 2 * kBannerSeconds, .onComplete = whileAlive([this] {
                                                                             enter();
                                                                         })},
                {{engine::Property::X, kSurface.width}});
}

// Winners are still standing; the others' places get newcomers.
void CityFightField::enter() {
    for (int side : kSides) {
        for (std::size_t lane = 0; lane < group().size(); ++lane) {
            if (!m_figures[side][lane]->isVisible())
                m_figures[side][lane]->come();
        }
    }
    // `come` takes 0.3 seconds, so the newcomers stand for half a second before the charge. The
    // wait is the same when nobody has to come in.
    later(*this, kEntrySeconds, [this] { charge(); });
}

// All figures arrive in the same frame, so only the last one calls back.
void CityFightField::charge() {
    for (int side : kSides) {
        for (std::size_t lane = 0; lane < group().size(); ++lane) {
            // The top side's last lane is the last one the loops reach, so the other charges have
            // been started before it. With two duels it is lane 1 of the top side.
            const bool isLast = side == CityFightRecord::kTop && lane + 1 == group().size();
            m_figures[side][lane]->charge(isLast ? whileAlive([this] { resolve(); }) : CityFightItem::Done());
        }
    }
}

// Shows the outcome of all lanes at once. The sides are 0 and 1, so `1 - winner` is the loser.
void CityFightField::resolve() {
    for (std::size_t lane = 0; lane < group().size(); ++lane) {
        const CityFightRecord::Duel& duel = group()[lane];
        const int loser = 1 - duel.winner;
        playOnce(*this, {.folder = "texture/animations/crash", .at = {kLaneX[lane], kCrashY}});
        --m_remaining[loser];
        // Goes into the record only; the figure shows the new number when `announce` next updates
        // it.
        ++m_record.sides[duel.winner].members[duel.duellists[duel.winner].id].wins;
        for (int side : kSides) {
            // The number is added to the field, not to the figure, so it does not spin and shrink
            // with a loser.
            m_figures[side][lane]->damage(duel.duellists[side].damage, *this);
            m_figures[side][lane]->setHp(duel.duellists[side].after);
        }
        m_figures[duel.winner][lane]->back();
        // The flights begin together and last equally long, so the last lane alone reports for the
        // group.
        m_figures[loser][lane]->fly(lane + 1 == group().size() ? whileAlive([this] { endGroup(); })
                                                               : CityFightItem::Done());
    }
    // After the loop, since one side may lose in several lanes.
    showCounts();
}

void CityFightField::endGroup() {
    if (m_group + 1 < m_record.groups.size()) {
        ++m_group;
        announce();
    } else {
        // The callback is moved out of the member before it is called, so it runs once and may
        // dispose the field without destroying itself.
        tell(std::exchange(onResult, nullptr));
    }
}

} // namespace client::trade::cityPanel
