/*
 * Lets the player fill a ring of slots with guild skills and saves the choice on request. `show`
 * copies the saved skills into `m_chosen` and `m_saved` and derives the open slots from the
 * player's donations. A tap on an open slot leads through the picker to `choose`, which changes
 * `m_chosen` only and redraws. `saveChanges` compares the two arrays and sends the keys if they
 * differ; the user's own record changes only when the server agrees.
 */
#include "client/subsys/trade/technology/MatchPointPanel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/TradeConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/net/Codes.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/technology/MatchPointHelpItem.h"
#include "client/subsys/trade/technology/SelectPointPanel.h"
#include "client/subsys/trade/technology/TechnologyEvent.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Point kRingMiddle{320, 540};
constexpr engine::Point kRingRadius{220, 200};
constexpr engine::Rectangle kDonated{180, 452, 280, 38};
constexpr engine::Rectangle kEffects{190, 494, 260, 160};
constexpr engine::Point kConfirmMiddle{320, 846};

// The first one at the bottom, the others clockwise.
engine::Point placeOf(int slot) {
    // Slot 0 has angle 0 and lands at (320, 740). Slot 1 has -72 degrees, which gives about (111,
    // 602), to the left of it: clockwise as seen on the screen, where y grows downwards.
    const double angle = -2 * std::numbers::pi * slot / MatchPointPanel::kSlots;
    return kRingMiddle + engine::Point{kRingRadius.x * std::sin(angle), kRingRadius.y * std::cos(angle)};
}

const Value& thresholds() {
    return TradeConfigManager::instance().getPerLvDonationConfig();
}

// Counts up to the last threshold reached: for 100, 300 and 600, a donation of 350 gives 2, and
// one of 99 gives 0. This relies on ascending thresholds.
int donationLevel(int donated) {
    int level = 0;
    for (int index = 0; index < std::ssize(thresholds().items()); ++index) {
        if (thresholds()[index].toInt() <= donated)
            level = index + 1;
    }
    return level;
}

} // namespace

MatchPointPanel::MatchPointPanel() {
    addCentred(*this, kRingMiddle, kTrade["technology/ring"]);
    m_donatedLabel = addLabel(*this, kDonated, "", centred(25, ink::kName));
    m_effects = addLabel(*this, kEffects, "", centred(21, ink::kGood));
    for (int slot = 0; slot < kSlots; ++slot) {
        m_tiles[slot] = add<MatchPointHelpItem>(placeOf(slot));
        m_tiles[slot]->setName("slot" + std::to_string(slot));
        m_tiles[slot]->onClick(whileAlive([this, slot] { tapSlot(slot); }));
    }
    auto save = addTextButton(*this, kConfirmMiddle, Dialog::Purpose::Accept, "LABEL_YES");
    save->setName("saveSlots");
    save->onClick(whileAlive([this] {
        // The page changes at once, without waiting for the server's reply.
        saveChanges();
        raiseBubbling(TechnologyEvent::CHANGE_TEC_PANEL, TechnologyEvent{TechnologyEvent::Page::Main});
    }));
}

MatchPointPanel::~MatchPointPanel() = default;

void MatchPointPanel::show(const TechnologyData& data) {
    m_skills = data.skills;
    m_donated = data.personalDonate;
    const auto level = TradeConfigManager::instance().getPersonSkillConfig(donationLevel(m_donated));
    // Without a configuration for this level, every slot is locked.
    m_openSlots = level ? level->kills : 0;
    for (int slot = 0; slot < kSlots; ++slot)
        m_chosen[slot] = m_saved[slot] = UserInfoManager::s_user()->personSkills[slot].deepCopy();
    m_donatedLabel->setText(LanguageHelper::T("TECH_MY_DONATION") + " " + std::to_string(m_donated));
    redraw();
}

void MatchPointPanel::onDispose() {
    // The picker is made on its own and not added as a child here, so the panel disposes of it
    // itself.
    if (m_picker)
        m_picker->dispose();
}

void MatchPointPanel::redraw() {
    std::string effects;
    for (int slot = 0; slot < kSlots; ++slot) {
        const Value& entry = m_chosen[slot];
        if (slot < m_openSlots)
            m_tiles[slot]->update(entry);
        else
            m_tiles[slot]->lock();
        if (!entry.isNull())
            effects += (effects.empty() ? "" : "\n") +
                       effectText(*skillRow(entry["kill"].text(), entry["lv"].toInt()));
    }
    m_effects->setText(effects.empty() ? LanguageHelper::T("TECH_SLOTS_HINT") : effects);
    m_effects->setColor(effects.empty() ? ink::kQuiet : ink::kGood);
}

void MatchPointPanel::tapSlot(int slot) {
    if (slot >= m_openSlots) {
        // The level is also the index of the first threshold not yet reached: with 100, 300 and
        // 600 and 350 donated, it is 2, so 600 - 350 = 250 are missing. A null entry means that
        // none is left.
        const Value& next = thresholds()[donationLevel(m_donated)];
        return say::tip(next.isNull()
                            ? "TECH_ALL_SLOTS_OPEN"
                            : LanguageHelper::T2("TECH_NEED_TO_OPEN_SLOT", next.toInt() - m_donated));
    }
    if (!m_picker)
        m_picker = make<SelectPointPanel>();
    // Set anew at each tap, because the one picker serves all slots and the handler carries the
    // slot's number.
    m_picker->onSelected =
        whileAlive([this, slot](const TechnologyData::Skill& skill) { choose(slot, skill); });
    m_picker->updateData(m_skills);
    m_picker->open();
}

void MatchPointPanel::choose(int slot, const TechnologyData::Skill& skill) {
    for (int other = 0; other < kSlots; ++other) {
        // The slot itself is left out of the test, so choosing its present skill again is allowed
        // and takes over the current level.
        if (other != slot && m_chosen[other]["kill"] == skill.key)
            return say::tip("TECH_HAD_MATCH");
    }
    m_chosen[slot] = Value::object({{"kill", skill.key}, {"lv", skill.level}});
    redraw();
}

void MatchPointPanel::saveChanges() {
    const auto keyOf = [](const Value& entry) { return entry["kill"]; };
    // Only keys are compared, slot by slot: a new level alone sends nothing, while two swapped
    // skills do.
    if (std::ranges::equal(m_chosen, m_saved, {}, keyOf, keyOf))
        return;
    Value entries = Value::list();
    Value keys = Value::list();
    for (const Value& entry : m_chosen) {
        // Empty slots are left out, so the lists close up: skills in slots 0 and 2 become entries
        // 0 and 1, and are shown there next time.
        if (entry.isNull())
            continue;
        entries.append(entry);
        keys.append(keyOf(entry));
    }
    // Captures copies and not the panel, as the reply may come after the page has changed.
    TradeModule::instance().SaveMatch(keys, [entries, outdated = onOutdated](const Value& reply) {
        if (succeeded(reply)) {
            UserInfoManager::s_user()->personSkills = entries;
            say::tip("TECH_SAVED");
        } else if (reply["r"] == Codes::EXIST_KILL && outdated) {
            outdated();
        }
    });
}

} // namespace client::trade
