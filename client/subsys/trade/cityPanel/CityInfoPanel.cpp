/*
 * Shows one city in a dialog: its owner, effect and income, and below them the state of the
 * sign-up and the battle. `updateData` fills in what `CityData` holds and then calls `look`, which
 * fetches the state. The reply drives three methods: `showSigning`, `showPhase` and
 * `showBattleButton`. `m_cityId` ties it all together, since late replies and owners of other
 * cities are told apart by it. Lists, records and entering are left to callbacks that get the
 * city's id.
 */
#include "client/subsys/trade/cityPanel/CityInfoPanel.h"

#include <utility>

#include "client/components/Dialog.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/module/TradeModule.h"
#include "client/net/Codes.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/HallMemory.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/controls/PermissionControl.h"
#include "client/subsys/trade/controls/WarParts.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Size kSize{580, 740};
constexpr std::string_view kClock = "com.subsys.trade.cityPanel.control.CityInfoPanel";
constexpr engine::Rectangle kName{60, 22, 460, 44};
constexpr engine::Point kTitlePos{30, 74};
constexpr engine::Rectangle kOwnerCaption{272, 106, 150, 32};
constexpr engine::Rectangle kOwner{272, 144, 246, 46};
constexpr engine::Point kLevelPos{456, 108};
constexpr engine::Rectangle kEffect{30, 228, 520, 48};
constexpr engine::Point kIncomePos{30, 280};
constexpr engine::Rectangle kStateGround{30, 476, 520, 146};
constexpr engine::Rectangle kSchedule{48, 484, 484, 76};
constexpr engine::Rectangle kPhase{48, 570, 330, 38};
constexpr engine::Rectangle kCountCaption{396, 570, 76, 38};
constexpr engine::Point kCountPos{472, 575};
constexpr engine::Point kListMiddle{118, 672};
constexpr engine::Point kSignMiddle{290, 672};
constexpr engine::Point kBattleMiddle{462, 672};
constexpr double kGlyphGap = -4;

// Compared with the `cdtype` of the reply. The order counts, because the code below tests ranges
// of phases.
enum Phase { Peace, BeforeSigning, Signing, BeforeEntry, Entering, Fighting };
// Compared with the `acttype` of the reply: 0, 1 and 2 in this order.
enum Action { Records, Enter, NoRecords };

// Indexed by `Phase` from `Peace` to `Entering`; `Fighting` has no entry here.
constexpr std::string_view kPhaseTexts[] = {"TRADE_DESC1", "TRADE_DESC2", "TRADE_DESC3", "TRADE_DESC4",
                                            "TRADE_DESC5"};

// Weekdays count from Monday, which is 0.
std::string momentText(std::string_view lead, const Value& moment) {
    // The weekday picks a single character from one text, so weekday 2 takes the third. Hours are
    // not padded: 9 gives "9:00".
    return LanguageHelper::T(lead) + LanguageHelper::T("TRADE_LABEL3") +
           engine::characters(LanguageHelper::T("TRADE_WEEKDAYS"), moment["weekday"].toInt(), 1) + " " +
           std::to_string(moment["hour"].toInt()) + ":00";
}

// The picture that replaces the button for signing up; empty when there is none.
std::string_view markOf(const Value& state) {
    const int phase = state["cdtype"].toInt();
    // Tested first, so it wins in every phase: with 8 and 8 the mark is btn5 even while
    // `Entering`.
    if (state["cityCfg"][0] == state["cityCfg"][1])
        return "city/btn5";
    if (phase >= BeforeEntry && phase <= Fighting)
        return "city/label_4";
    // Asks whether any city has been signed for, not whether it is this one.
    return state["signgeCity"] == kNoCity ? "" : "city/btn4";
}

bool maySignUp() {
    // The rank is read at each call, so a change of office counts without rebuilding the panel.
    return PermissionControl::applyCity(HallMemory::instance().myOfficalRank);
}

} // namespace

CityInfoPanel::CityInfoPanel() : CityDialog(kSize, "") {
    buildCity();
    buildState();
    // Belongs to the dialog and not to `m_state`, so it can be used before the state has arrived.
    addButton(kListMiddle, Purpose::Plain, "TRADE_CITY_SIGN_LIST")->onClick(whileAlive([this] {
        onCheckApply(m_cityId);
    }));
}

void CityInfoPanel::updateData(const CityData& city) {
    // Another city's state must not stay on view while the new one is being fetched. For the same
    // city it stays, which spares a flicker on refresh. The id has to be set before `showOwner`
    // and `look`, which both use it.
    if (std::exchange(m_cityId, city.id) != city.id)
        m_state->setVisible(false);
    m_title->updateData("texture/trade/city/t_" + city.id + ".png");
    m_name->setText(city.cityName);
    showOwner(city);
    m_effect->setText(city.effect);
    m_income->updateData(city);
    look();
}

void CityInfoPanel::showOwner(const CityData& city) {
    // The owner of a city that is not on display is ignored.
    if (city.id != m_cityId)
        return;
    m_owner->setText(city.tradeName.empty() ? LanguageHelper::T("TRADE_LABEL") : city.tradeName);
    m_level->setText(city.tradeName.empty() ? "" : levelGlyphs(city.tradeLv));
}

void CityInfoPanel::buildCity() {
    m_name = addLabel(*this, kName, "", centred(30, ink::kName));
    m_title = add<ImageLoader>(kTitlePos);
    addLabel(*this, kOwnerCaption, LanguageHelper::T("TRADE_CITY_OWNER"), outlined(21, ink::kQuiet));
    m_owner = addLabel(*this, kOwner, "", outlined(30));
    m_level = addDigits(*this, kLevelPos);
    m_effect = addLabel(*this, kEffect, "", centred(21));
    m_income = add<IncomeBar>(kIncomePos);
    addGround(*this, kStateGround, Ground::Hollow);
}

void CityInfoPanel::buildState() {
    m_state = add<engine::Container>({});
    m_schedule = addLabel(*m_state, kSchedule, "", outlined(22));
    m_phase = addLabel(*m_state, kPhase, "", outlined(22, ink::kName));
    // The x of 0 is provisional; `showPhase` moves the clock behind the text.
    m_clock = m_state->add<ApplyCountDown>({0, kPhase.y + 1}, kClock, 22);
    addLabel(*m_state, kCountCaption, LanguageHelper::T("TRADE_CITY_SIGNED"), outlined(22, ink::kQuiet));
    m_count = m_state->add<TextureTextField>(kCountPos, kWar.atlas(), "font5/", "", kGlyphGap);
    // The mark and the sign-up button share one place, and `showSigning` shows at most one of
    // them.
    m_mark = addCentred(*m_state, kSignMiddle, kWar["city/btn4"]);
    // Added before the button, so that the glow lies beneath it. The same goes for `m_enterGlow`.
    m_signGlow = m_state->add<engine::Container>(kSignMiddle);
    m_sign = addTextButton(*m_state, kSignMiddle, Purpose::Main, "TRADE_CITY_SIGN");
    m_sign->onClick(whileAlive([this] { signUp(); }));
    m_record = addTextButton(*m_state, kBattleMiddle, Purpose::Plain, "TRADE_CITY_RECORDS");
    m_record->onClick(whileAlive([this] { onCheckRecord(m_cityId); }));
    m_enterGlow = m_state->add<engine::Container>(kBattleMiddle);
    m_enter = addTextButton(*m_state, kBattleMiddle, Purpose::Main, "TRADE_CITY_ENTER");
    m_enter->onClick(whileAlive([this] { onEnterFight(m_cityId); }));
}

void CityInfoPanel::look() {
    // The id is copied when asking. If the player moves from city "3" to "5" before the reply, "3"
    // no longer matches and the reply is dropped.
    TradeModule::instance().GetCityInfo(m_cityId, whileAlive([this, asked = m_cityId](const Value& reply) {
                                            if (!succeeded(reply) || asked != m_cityId)
                                                return;
                                            m_state->setVisible(true);
                                            showSigning(reply);
                                            showPhase(reply);
                                            showBattleButton(reply);
                                        }));
}

void CityInfoPanel::showSigning(const Value& state) {
    const int phase = state["cdtype"].toInt();
    const std::string_view mark = markOf(state);
    // The letter stands between the numbers as a character of the picture font, as in "3l8".
    m_count->setText(state["cityCfg"][0].toText() + "l" + state["cityCfg"][1].toText());
    m_mark->setVisible(!mark.empty());
    m_mark->setName(std::string(mark));
    // Without a mark there is no picture to look up, and the hidden image keeps its old one.
    if (!mark.empty())
        m_mark->setTexture(kWar[mark]);
    // The button already shows before signing opens, and also to those who may not sign up;
    // `signUp` tells them why. The glow is kept for a tap that can succeed: signing is open and
    // the office allows it.
    m_sign->setVisible(mark.empty() && (phase == BeforeSigning || phase == Signing));
    showLoop(*m_signGlow, "texture/animations/city/apply_2", mark.empty() && phase == Signing && maySignUp());
}

void CityInfoPanel::showPhase(const Value& state) {
    const int phase = state["cdtype"].toInt();
    m_schedule->setText(momentText("TRADE_LABEL1", state["sign"][0]) +
                        momentText("TRADE_LABEL2", state["sign"][1]) + "\n" +
                        momentText("TRADE_LABEL4", state["join"]));
    // The range check guards the index: 4 reads the last text, while 5 or an unknown phase falls
    // back to `TRADE_DESC7`.
    m_phase->setText(
        LanguageHelper::T(phase >= Peace && phase <= Entering ? kPhaseTexts[phase] : "TRADE_DESC7"));
    m_clock->setVisible(phase >= BeforeSigning && phase <= Entering);
    // Must follow `setText`, as it measures the new text: a width of 120 puts the clock at 48 +
    // 120 = 168.
    m_clock->setX(kPhase.x + m_phase->textBounds().width);
    m_clock->updateData(state["cdtime"].toReal());
}

void CityInfoPanel::showBattleButton(const Value& state) {
    const int action = state["acttype"].toInt();
    // The records button and the enter button share one place. Without records the button stays
    // visible but takes no taps, and an unknown action shows neither.
    m_record->setVisible(action == Records || action == NoRecords);
    m_record->setTouchable(action == Records);
    m_enter->setVisible(action == Enter);
    // Glows only until the player is in the battle.
    showLoop(*m_enterGlow, "texture/animations/city/enter",
             action == Enter && state["isInCityBattle"].toInt() == 0);
}

void CityInfoPanel::signUp() {
    // Checked here, so a player without the right gets the reason without a request being sent.
    if (!maySignUp())
        return say::tip("TRADE_APPLY_LIMIT");
    TradeModule::instance().SignUp(
        m_cityId, whileAlive([this](const Value& reply) {
            // These four refusals have their own texts, such as signing too early or a city that
            // is full.
            if (!succeeded(reply, {{Codes::ERR_IS_NOT_IN_TIME, Tell::Tip, "TRADE_NOT_IN_TIME"},
                                   {Codes::ERR_ALREADY_SIGN, Tell::Tip, "TRADE_ALREADY_APPLAY"},
                                   {Codes::ERR_NOT_OPEN_CITY, Tell::Tip, "TRADE_CITY_CLOSE"},
                                   {Codes::ERR_CITY_UNIONS_SIGN_FULL, Tell::Tip, "TRADE_CITY_APPLY_FULL"}}))
                return;
            onApply();
            say::tip("TRAED_APPLY_SUCCESS");
        }));
}

} // namespace client::trade::cityPanel
