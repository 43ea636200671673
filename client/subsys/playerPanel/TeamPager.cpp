/*
 * Shows a team as a row of card pages with two arrows and a caption. `setTeam` starts again at the
 * first card; swipes and arrows both end in `makeCurrent`, which fills the page and its
 * neighbours, sets the arrows and writes the caption. The views in `m_pages` share their index
 * with `m_team` and are reused from one team to the next.
 */
#include "client/subsys/playerPanel/TeamPager.h"

#include "client/components/HorizontalIgnoreWidthLayout.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/configs/CardConfigManager.h"
#include "client/utils/LanguageHelper.h"

namespace client::playerPanel {

namespace {

constexpr Pictures kPictures{"player_panel"};
constexpr double kScale = 0.6;
constexpr double kViewHeight = 620; // This and the next one: before `kScale` is applied.
constexpr double kCardFoot = 430;
constexpr double kArrowInset = 50;
constexpr double kArrowTop = 130;
constexpr double kStageMiddle = 170;
constexpr double kCaptionTop = 330;
constexpr double kCaptionHeight = 36;
constexpr double kRim = 14; // The frame's width; cards slide under it.
constexpr double kTurnSeconds = 0.5;

} // namespace

TeamPager::TeamPager(double width) {
    addCentred(*this, {width / 2, kStageMiddle}, kPictures["stage"]);
    // The container is shrunk by `kScale`, so its sizes are divided by it first: for a width of
    // 600 a page is 1000 wide inside and 600 on the screen.
    m_pages = add<OptimizeScrollContainer>({}, width / kScale, kViewHeight);
    m_pages->setScale(kScale);
    m_pages->setManageVisibility(false);
    m_pages->setScrolls(engine::Direction::Vertical, false);
    m_pages->setPageSnap(engine::Direction::Horizontal, true);
    m_pages->setLayout(make<HorizontalIgnoreWidthLayout>(width / kScale));
    // A swipe reaches `makeCurrent` only here, when the scrolling has come to rest.
    m_pages->on(engine::event::kScrollComplete, whileAlive([this] { makeCurrent(m_pages->page()); }));
    setClip(engine::Rectangle{kRim, 0, width - 2 * kRim, kViewHeight * kScale});
    m_caption = addLabel(*this, {0, kCaptionTop, width, kCaptionHeight}, "", centred(24, ink::kName));

    m_left = add<GameButton>({kArrowInset, kArrowTop}, kPictures["arrow_left"]);
    m_left->setName("previousCard");
    m_left->onClick(whileAlive([this] { skipToPage(m_page - 1); }));
    m_right = add<GameButton>({width - kArrowInset - m_left->width(), kArrowTop}, kPictures["arrow_right"]);
    m_right->setName("nextCard");
    m_right->onClick(whileAlive([this] { skipToPage(m_page + 1); }));
}

void TeamPager::setTeam(std::vector<CardData> team) {
    m_pages->stopScrolling();
    m_team = std::move(team);
    // Surplus views go from the end, so those left keep their index. The loop ends only because
    // disposing a view also takes it out of the container.
    while (m_pages->itemCount() > std::ssize(m_team))
        m_pages->itemAt(m_pages->itemCount() - 1)->dispose();
    m_pages->setScrollPosition({});
    // No page equals -1, so `makeCurrent(0)` does its work even if the old team stood at page 0
    // too.
    m_page = -1;
    makeCurrent(0);
}

void TeamPager::skipToPage(int page) {
    m_pages->stopScrolling();
    // The page and its neighbours are filled before the turn begins, so the card is there while it
    // slides in. When the turn completes, `makeCurrent` gets the same page and returns at once.
    makeCurrent(page);
    m_pages->scrollToPage(page, kTurnSeconds);
}

void TeamPager::makeCurrent(int page) {
    if (std::exchange(m_page, page) == page)
        return;
    // For page 3 of six this fills 2, 3 and 4; at either end the missing neighbour is skipped, and
    // an empty team fills nothing.
    for (int near = std::max(0, page - 1); near <= page + 1 && near < std::ssize(m_team); ++near)
        fillView(near);
    m_left->setVisible(page > 0);
    // `std::ssize` is signed, so an empty team compares 0 < -1 and hides this arrow as well; an
    // unsigned size would wrap around and show it.
    m_right->setVisible(page < std::ssize(m_team) - 1);
    showCaption();
}

void TeamPager::fillView(int page) {
    // Views are added without gaps up to `page`, as the index of a view must be that of its card.
    while (m_pages->itemCount() <= page) {
        const auto view = make<CardView>();
        view->setPivot({-m_pages->ownBounds().width / 2, -kCardFoot});
        m_pages->addItem(view);
    }
    auto& view = static_cast<CardView&>(*m_pages->itemAt(page));
    const CardData& card = m_team[page];
    const auto config = CardConfigManager::instance().getCardConfigBySourceID(card.id);
    // A view that already holds this card isn't loaded again. Star and quality are set regardless,
    // as the same card may come back with another star.
    if (view.cardSouceId() != card.id)
        view.setSouceId(card.id, CardView::Extras::None);
    view.setStar(card.star);
    view.setQuality(config ? config->color : 0);
}

void TeamPager::showCaption() {
    // This holds only for an empty team, whose page is 0.
    if (m_page >= std::ssize(m_team))
        return m_caption->setText(LanguageHelper::T("PLAYER_NO_TEAM"));
    const auto config = CardConfigManager::instance().getCardConfigBySourceID(m_team[m_page].id);
    // The second of five cards reads as its name, two spaces and "2/5"; a card without a config
    // shows just "2/5".
    m_caption->setText((config ? config->name + "  " : "") + std::to_string(m_page + 1) + "/" +
                       std::to_string(m_team.size()));
}

} // namespace client::playerPanel
