/*
 * Builds a small pop-up that presents another player with portrait, title, name and level. The
 * constructor lays out the fixed parts and leaves the changing ones empty; updateData() then fills
 * them from the server's values and installs the answer callback and buttons. It has to run before
 * each showing, as the panel keeps the previous opponent until then.
 */
#include "client/subsys/copy/ui/popup/FightTipPanel.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/subsys/copy/RunScope.h"
#include "client/utils/LanguageHelper.h"

namespace client::copy {

namespace {

constexpr engine::Point kHeadPos{115, 158};
constexpr engine::Point kCaptainPos{40, 80};
constexpr engine::Rectangle kTitlePlace{184, 93, 80, 50};
constexpr engine::Point kLogoPos{244, 99};
constexpr double kLogoScale = 0.75;
constexpr engine::Rectangle kNamePlace{184, 138, 200, 36};
constexpr engine::Rectangle kLevelPlace{184, 177, 200, 36};
constexpr double kTextSize = 20;

} // namespace

FightTipPanel::FightTipPanel() : BasePanel(kSmall) {
    setTitle({.label = "label1"});
    setContent();
    // Added before the portrait at the same position, so that the frame lies behind the head.
    addCentred(*this, kHeadPos, kFightAtlas["pop_panel/frame1"]);
    m_head = add<CardHeadPortrait>(kHeadPos);
    add<engine::Image>(kCaptainPos, kFightAtlas["pop_panel/captain_icon"]);
    addLabel(*this, kTitlePlace, LanguageHelper::T("称号："), outlined(kTextSize));
    m_titleLogo = add<TitleLogo>(kLogoPos);
    m_titleLogo->setScale(kLogoScale);
    m_name = addLabel(*this, kNamePlace, "", outlined(kTextSize));
    // A long name stays on one line instead of running down into the level below it.
    m_name->setWrap(false);
    m_lv = addLabel(*this, kLevelPlace, "", outlined(kTextSize));
}

FightTipPanel::~FightTipPanel() = default;

void FightTipPanel::updateData(const Value& opponent, const Labels& labels, Answer answer) {
    m_head->setHead(opponent["othermaster"].toText());
    m_titleLogo->setTitle(opponent["title"].toInt());
    m_name->setText(LanguageHelper::T("FIGHT_PVP_NAME") + opponent["name"].toText());
    m_lv->setText(LanguageHelper::T("FIGHT_PVP_LV") + opponent["lv"].toText());
    onCallback = std::move(answer);
    setButton(labels);
}

} // namespace client::copy
