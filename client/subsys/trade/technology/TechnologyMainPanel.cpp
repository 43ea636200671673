/*
 * Shows the guild's skills in a grid with the bank in its last cell, and runs the raising,
 * resetting and donating. A good reply to updateData() fills m_data, and redraw() brings the
 * tiles, the reset button and the owner's top bar in line with it. Raising and resetting ask
 * first, then send, then change m_data locally and redraw. The slots and the bank are not opened
 * here: the panel asks for them with a bubbling event and with changePanel().
 */
#include "client/subsys/trade/technology/TechnologyMainPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/TradeConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/net/Codes.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/PermissionControl.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "client/subsys/trade/technology/DonatePanel.h"
#include "client/subsys/trade/technology/TechnologyEvent.h"
#include "client/subsys/trade/technology/TechnologyItem.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

using engine::Point;

constexpr Point kFirstTilePos{32, 308};
constexpr Point kTileStep{195, 166};
constexpr int kColumns = 3;
constexpr int kBankCell = 8;
constexpr Point kResetMiddle{125, 846};
constexpr Point kSlotsMiddle{320, 846};
constexpr Point kDonateMiddle{515, 846};
constexpr double kButtonWidth = 172;

Point cellAt(int cell) {
    // Cells count from 0 by rows: cell 4 is row 1, column 1, at {227, 474}, and the bank's cell 8
    // is row 2, column 2, at {422, 640}.
    const int row = cell / kColumns;
    return kFirstTilePos + Point{cell % kColumns * kTileStep.x, row * kTileStep.y};
}

} // namespace

TechnologyMainPanel::TechnologyMainPanel() {
    buildBank();
    m_reset = addTextButton(*this, kResetMiddle, Dialog::Purpose::Quiet, "TECH_RESET", kButtonWidth);
    // Hidden until redraw() knows the player's office from the first good reply.
    m_reset->setVisible(false);
    m_reset->onClick(whileAlive([this] { askToReset(); }));
    addTextButton(*this, kSlotsMiddle, Dialog::Purpose::Plain, "TECH_MATCH", kButtonWidth)
        ->onClick(whileAlive([this] { openSlots(); }));
    addTextButton(*this, kDonateMiddle, Dialog::Purpose::Main, "TECH_DONATE", kButtonWidth)
        ->onClick(whileAlive([this] { openDonation(); }));
}

TechnologyMainPanel::~TechnologyMainPanel() = default;

void TechnologyMainPanel::updateData() {
    TradeModule::instance().GetTechnologyInfo(whileAlive([this](const Value& reply) {
        if (!succeeded(reply))
            return;
        // A failed reply leaves the earlier data and tiles as they were. A good one replaces the
        // whole of m_data, so no reference into it may be kept across replies.
        m_data.emplace(reply);
        redraw();
    }));
}

void TechnologyMainPanel::buildBank() {
    auto bank = add<GameButton>(cellAt(kBankCell), kTrade["technology/bankIcon"]);
    bank->setName("bank");
    addLabel(*bank, TechnologyItem::kNamePlace, LanguageHelper::T("TRADE_BANK"), centred(24, ink::kName));
    bank->onClick(whileAlive([this] { changePanel(*this, {View::Bank}); }));
}

void TechnologyMainPanel::onDispose() {
    // The donation panel is made apart and not added as a child here, so it is disposed of by hand
    // if it was ever opened.
    if (m_donation)
        m_donation->dispose();
}

void TechnologyMainPanel::redraw() {
    tell(onNeedUpdateTopInfo, *m_data);
    const bool leads = PermissionControl::addOrResetTradeSkills(m_data->offical);
    m_reset->setVisible(leads);
    // The limit keeps skills to cells 0 to 7, as the bank stands in cell 8. Tiles are made once
    // and reused by later redraws.
    for (std::size_t index = 0; index < std::min<std::size_t>(m_data->skills.size(), kBankCell); ++index) {
        if (index == m_tiles.size()) {
            m_tiles.push_back(add<TechnologyItem>(cellAt(static_cast<int>(index))));
            // The index is captured, not the skill, because updateData() replaces the skills while
            // the tile lives on.
            m_tiles.back()->onClickAddBtn = whileAlive([this, index] { askToRaise(index); });
        }
        const TechnologyData::Skill& skill = m_data->skills[index];
        m_tiles[index]->updateDisplay(skill);
        // All three must hold: even with a point to spend, a leader sees the lock on a skill at
        // level 5 when 5 is the highest allowed.
        m_tiles[index]->setRaisable(leads && m_data->tradeSkillPoint > 0 &&
                                    skill.level < highestLevelOf(skill));
    }
}

int TechnologyMainPanel::highestLevelOf(const TechnologyData::Skill& skill) const {
    return TradeConfigManager::instance().getActionSKillByTradeLv(m_data->tradeLv)[skill.key].toInt();
}

bool TechnologyMainPanel::isGranted(const Value& reply) {
    // Fetching again lets redraw() show or hide the buttons to match the present office.
    if (reply["r"] == Codes::ERR_NOT_ENOUGH_AUTHOR) // The office has changed.
        updateData();
    return succeeded(reply);
}

void TechnologyMainPanel::askToRaise(std::size_t skill) {
    if (m_data->skills[skill].level >= highestLevelOf(m_data->skills[skill]))
        return say::alert("TECH_LV_NOT_OPEN");
    say::ask("TECH_SURE_PROMOTE", whileAlive([this, skill] { raiseSkill(skill); }));
}

void TechnologyMainPanel::raiseSkill(std::size_t skill) {
    const auto onReply = [this, skill](const Value& reply) {
        if (!isGranted(reply))
            return;
        // The change is made here without another fetch: 3 points and level 4 become 2 points and
        // level 5. redraw() comes before ShowEffect(), so the animation plays over a tile that
        // already shows the new level.
        --m_data->tradeSkillPoint;
        m_data->setLevel(skill, m_data->skills[skill].level + 1);
        redraw();
        say::tip("TECH_PROMOTE_SUCESS");
        m_tiles[skill]->ShowEffect();
    };
    TradeModule::instance().AddSkillLevel(m_data->skills[skill].key, whileAlive(onReply));
}

void TechnologyMainPanel::askToReset() {
    // Without a config row for the guild's level there is no cost to name, and nothing is asked.
    // The callback holds the Ref, which keeps the row alive until the answer.
    if (const Ref<TradeLevelConfigInfo> level =
            TradeConfigManager::instance().getTradeConfigByLv(m_data->tradeLv)) {
        say::ask(LanguageHelper::T2("TECH_IS_SURE_RESET", level->resetSkillCost),
                 whileAlive([this, level] { reset(*level); }), "LABEL_YES", "LABEL_NO", "TECH_RESET");
    }
}

void TechnologyMainPanel::reset(const TradeLevelConfigInfo& level) {
    if (UserInfoManager::s_user()->paygold() < level.resetSkillCost)
        return say::tip("ERR_7004");
    if (!m_data->hasLearned())
        return say::tip("TECH_NOT_NEED_RESET");
    // Touches only the user and is not bound to this panel, whereas show is bound, as it works on
    // m_data and the tiles.
    auto forget = [](const Value&) { UserInfoManager::s_user()->personSkills = Value::list(); };
    // The points are copied because the reply may arrive after the level reference has ended.
    auto show = whileAlive([this, points = level.skillpoints](const Value& reply) {
        if (!isGranted(reply))
            return;
        // Each skill goes back to level 0 along with its row, and the points become the full
        // number for the guild's level, not a sum of what was spent.
        for (std::size_t skill = 0; skill < m_data->skills.size(); ++skill)
            m_data->setLevel(skill, 0);
        m_data->tradeSkillPoint = points;
        say::tip("TECH_RESET_SUCESS");
        redraw();
    });
    TradeModule::instance().ResetSKills(settling(forget, show));
}

void TechnologyMainPanel::openSlots() {
    // This also guards the page change: TechnologyPanel::turnTo() dereferences data() without a
    // check of its own.
    if (!m_data || !m_data->hasLearned())
        return say::tip("TECH_NO_TECH_TO_MATH");
    raiseBubbling(TechnologyEvent::CHANGE_TEC_PANEL, TechnologyEvent{TechnologyEvent::Page::Slots});
}

void TechnologyMainPanel::openDonation() {
    // Made on first use and shown again later, so its callback is set once.
    if (!m_donation) {
        m_donation = make<DonatePanel>();
        m_donation->onDonated = whileAlive([this](int diamonds) { onDonated(diamonds); });
    }
    m_donation->show();
}

void TechnologyMainPanel::onDonated(int diamonds) {
    const Value change = Value::object({{"value", diamonds * DonatePanel::kDonationsADiamond}});
    raiseBubbling(TradeEvent::TRADE_DONATE_CHANGED, change);
    raiseBubbling(TradeEvent::PLAYER_DONATE_CHANGE, change);
    // The events carry the gain at once; this fetch then brings the server's own totals.
    updateData();
    say::tip("TECH_DONATION_SUCESS");
}

} // namespace client::trade
