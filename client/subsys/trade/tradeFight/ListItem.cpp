/*
 * Builds one row of a challenge log once and refills it for whatever record it is given.
 * updateData keeps the record and updateDisplay derives the rest from it: whether the viewer's
 * guild attacked picks the set of texts, and the result picks the text, the stamp and the buttons.
 * A frame handler rewrites only the time left, since the record's clock moves on between updates.
 * The row needs a record and its two callbacks before the first frame or click reaches it.
 */
#include "client/subsys/trade/tradeFight/ListItem.h"

#include <algorithm>
#include <string>

#include "client/components/Dialog.h"
#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/WarParts.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client::trade::tradeFight {

namespace {

constexpr double kHeight = 128;
constexpr engine::Point kStampMiddle{54, 50};
constexpr engine::Rectangle kAge{6, 90, 96, 28};
constexpr engine::Rectangle kLines[] = {{106, 12, 366, 34}, {106, 46, 366, 34}};
constexpr engine::Rectangle kGuildGain{106, 86, 176, 30};
constexpr engine::Rectangle kOwnGain{286, 86, 176, 30};
constexpr engine::Point kButtonMiddle{528, 52};
constexpr double kButtonWidth = 104;
constexpr engine::Rectangle kTime{476, 84, 104, 32};

// Ascending, because ageKey takes the first limit that the age is below.
constexpr std::pair<int, std::string_view> kAges[] = {{1, "TRADE_JUST"},
                                                      {5, "TRADE_1_MIN_AGO"},
                                                      {10, "TRADE_5_MIN_AGO"},
                                                      {20, "TRADE_10_MIN_AGO"},
                                                      {40, "TRADE_20_MIN_AGO"}}; // Below so many minutes.

// Two texts for each result; "{key}" stands for that field of the record.
using Story = std::array<std::string_view, 2>;
constexpr std::string_view kIssued = "{attackerName} 向 {accepterTradeName} 发起了挑战！";
// Indexed by Result, so the order must stay pending, won, lost, unanswered, here and in
// kOfDefence.
constexpr Story kOfAttack[] = {{kIssued, ""},
                               {kIssued, "应战的 {accepterName} 被打得满地找牙！"},
                               {kIssued, "被应战的 {accepterName} 一掌将你拍飞！"},
                               {kIssued, "对方无人应战，我方轻松获胜！"}};
constexpr Story kOfDefence[] = {
    {"{attackerTradeName} {attackerName} 战斗力 {attackerStr}", " 向我们发起了挑战！"},
    {"{accepterName} 轻松将前来踢馆的", "{attackerTradeName} {attackerName} 踢回老家！"},
    {"{attackerTradeName} {attackerName} 实力过于强大", "前去应战 {accepterName} 被打哭了~"},
    {"{attackerTradeName} {attackerName} 向我方发起了挑战！ ", "无人应战，对方轻松获胜~"}};

// Copies the text up to a "{", puts the named field's text there in colour, and goes on behind the
// "}". Each "{" needs its "}", as the step past it is what moves the loop on. Field values are
// escaped, so an angle bracket in a name shows as text and is not read as markup.
std::string markupOf(std::string_view line, const ListItemData& record) {
    std::string markup;
    for (std::size_t open; (open = line.find('{')) != std::string_view::npos;) {
        const std::size_t close = line.find('}', open);
        markup += std::string(line.substr(0, open)) + "<font color='#ffcb4f'>" +
                  engine::escapeMarkup(record.text(line.substr(open + 1, close - open - 1))) + "</font>";
        line.remove_prefix(close + 1);
    }
    return markup + std::string(line);
}

// An undecided challenge has brought nothing yet, so its label is emptied instead of showing 0;
// the row may have shown a decided record before.
void showGain(engine::TextField& label, std::string_view caption, int gain, bool isDecided) {
    label.setText(isDecided ? LanguageHelper::T(caption) + signedText(gain) : "");
    label.setColor(gain > 0 ? ink::kGood : gain < 0 ? ink::kBad : ink::kQuiet);
}

} // namespace

ListItem::ListItem() {
    setReportedSize(PagedList::kRowWidth, kHeight);
    addGround(*this, {0, 0, PagedList::kRowWidth, kHeight}, Ground::Row);
    m_stamp = add<engine::Image>(kStampMiddle);
    m_age = addLabel(*this, kAge, "", centred(18, ink::kQuiet));
    for (std::size_t line = 0; line < m_lines.size(); ++line) {
        m_lines[line] = addLabel(*this, kLines[line], "", outlined(21));
        m_lines[line]->setFormat(engine::TextField::Format::Markup);
    }
    m_guildGain = addLabel(*this, kGuildGain, "", outlined(20));
    m_ownGain = addLabel(*this, kOwnGain, "", outlined(20));
    m_time = addLabel(*this, kTime, "", centred(22, ink::kGood));
    m_accept = addTextButton(*this, kButtonMiddle, Dialog::Purpose::Main, "TRADE_FIGHT_ACCEPT", kButtonWidth);
    // The record is looked up at the click, so the button serves whichever one the row shows by
    // then.
    m_accept->onClick(whileAlive([this] { onAccept(*m_record); }));
    m_replay =
        addTextButton(*this, kButtonMiddle, Dialog::Purpose::Plain, "TRADE_FIGHT_REPLAY", kButtonWidth);
    m_replay->onClick(whileAlive([this] { onRecord(*m_record); }));
    on(engine::event::kFrame, [this] { showTime(); });
}

void ListItem::updateData(Ref<ListItemData> record) {
    m_record = std::move(record);
    updateDisplay();
}

void ListItem::updateDisplay() {
    using enum ListItemData::Result;
    const ListItemData& record = *m_record;
    const bool isOwn = record.attackerTradeId() == UserInfoManager::s_user()->tradeId;
    // Results outside Won to Unanswered are treated as Pending, which also keeps the index into
    // the four texts in range: a 7 reads entry 0.
    const bool isDecided = record.result() >= Won && record.result() <= Unanswered;
    const int result = isDecided ? record.result() : Pending;
    // An unanswered challenge is won by the attacker, so the same result stamps a win on an own
    // attack and a loss on a foreign one.
    const bool hasWon = result == Won || (result == Unanswered && isOwn);
    m_stamp->setTexture(kWar[!isDecided ? "trade_fight/pending"
                             : hasWon   ? "trade_fight/win"
                                        : "trade_fight/lose"]);
    m_stamp->setPivotToCenter();
    m_age->setText(LanguageHelper::T(ageKey(record.attackTime())));
    for (std::size_t line = 0; line < m_lines.size(); ++line)
        m_lines[line]->setText(markupOf((isOwn ? kOfAttack : kOfDefence)[result][line], record));
    showGain(*m_guildGain, "TRADE_TRADE_DONATION", record.donatesToTrade(), isDecided);
    showGain(*m_ownGain, "TRADE_PERSON_DONATION", record.donatesToPlayer(), isDecided);
    // Both buttons stand in the same place but never show together: accepting needs an undecided
    // challenge, a replay one that was won or lost.
    m_accept->setVisible(!isDecided && !isOwn);
    m_replay->setVisible(result == Won || result == Lost);
    m_time->setVisible(!isDecided && record.attackLeaveTime() > 0);
    showTime();
}

void ListItem::showTime() {
    m_time->setText(FormatHelper::formatTimeBySecondToMinute(m_record->attackLeaveTime()));
}

// Compares whole minutes, rounded down: 299 seconds are 4 minutes and give "TRADE_1_MIN_AGO", 300
// are 5 and give "TRADE_5_MIN_AGO". From 40 minutes on no limit matches, and the key outside the
// table is used.
std::string_view ageKey(int seconds) {
    const auto found = std::ranges::find_if(kAges, [&](const auto& age) { return seconds / 60 < age.first; });
    return found == std::end(kAges) ? "TRADE_40_MIN_AGO" : found->second;
}

} // namespace client::trade::tradeFight
