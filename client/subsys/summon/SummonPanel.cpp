/*
 * Runs a pager of three pages: builds it once, asks the server for the offers at each show, and
 * hands prices and free-draw times to the pages. The first reply also picks the page to open on.
 * p_viewPage is shared by the arrows, the loading of the page in view and the fade between the two
 * grounds. turnTo sets it at once, and onScrollComplete sets it again from the pager. Draws asked
 * for on the pages come back through callbacks to onSummon and onEquipSummon.
 */
#include "client/subsys/summon/SummonPanel.h"

#include <algorithm>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/CatchUp.h"
#include "client/managers/TextureManager.h"
#include "client/module/SummonModule.h"
#include "client/subsys/summon/Atlas.h"
#include "client/subsys/summon/SummonTypeEnum.h"
#include "engine/app/App.h"
#include "engine/display/Stage.h"

namespace client::summon {

namespace {

constexpr std::string_view kEquipmentGround = "texture/summon/bg1.png";
constexpr std::string_view kCardsGround = "texture/summon/bg2.png";
constexpr engine::Rectangle kPager{0, 260, 640, 630};
constexpr engine::Point kLeftPos{46, 532};
constexpr engine::Point kRightPos{596, 532};
constexpr double kTurnSeconds = 1;
constexpr double kOpeningSeconds = 0.5;
constexpr double kFadeSeconds = 0.3;

enum Page { Equipment, Cards, Event };

// Each page in the middle of its own width of the view.
engine::Size arrangePages(std::span<const Ref<engine::DisplayObject>> pages, engine::Size view) {
    // In a view 640 wide, each page gets (640 - 512) / 2 = 64 on its left, so three pages stand at
    // x 64, 704 and 1344, and the width returned is 1920.
    double x = 0;
    for (const Ref<engine::DisplayObject>& page : pages) {
        page->setX(x + (view.width - SummonBaseView::kWidth) / 2);
        x += view.width;
    }
    return {x, view.height};
}

} // namespace

Assets SummonPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/summon/summon"}, {kEquipmentGround, kCardsGround});
}

void SummonPanel::onShow() {
    // The old flag is returned, so only the first show builds. The request comes after it, because
    // its reply is written into the views.
    if (!std::exchange(p_isCreated, true))
        build();
    SummonModule::instance().SyncSummonEnter(
        whileAlive([this](const Value& reply) { onSummonEnterData(reply); }));
}

void SummonPanel::onDispose() {
    if (m_show)
        m_show->dispose();
    closeResult();
}

void SummonPanel::onTouchHome() {
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

void SummonPanel::onTouchRight() {
    turnTo(p_viewPage + 1, kTurnSeconds);
}

void SummonPanel::onScrollComplete() {
    // A swipe doesn't go through turnTo, so the page is read back from the pager.
    p_viewPage = p_scrollContainer->page();
    showArrows();
    loadPage();
    // The cards ground lies over the equipment ground, so alpha 0 uncovers the latter. Cards and
    // Event share the upper one.
    engine::App::instance().gameClock().tween(
        *m_cardsGround, {.seconds = kFadeSeconds},
        {{engine::Property::Alpha, p_viewPage == Equipment ? 0.0 : 1.0}});
}

void SummonPanel::onSummonEnterData(const Value& reply) {
    if (!succeeded(reply))
        return;
    showOffers(reply);
    // The codes are not page indexes: 1 opens page 1, but 3 opens page 2, and anything else opens
    // page 0.
    const int first = reply["f"][0].toInt();
    turnTo(first == SummonTypeEnum::PLATINUM   ? Cards
           : first == SummonTypeEnum::ACTIVITY ? Event
                                               : Equipment,
           kOpeningSeconds);
    // turnTo leaves the arrows alone. They are set here so that they needn't wait for the scroll
    // to end.
    showArrows();
}

// Used by the opening reply and by the later refresh, so it must not turn the page.
void SummonPanel::showOffers(const Value& reply) {
    p_normalView->setPrice(reply["squipConfig"]);
    p_platinumView->setPrice(reply["summonConfig"]);
    showFreeDraws(reply);
}

void SummonPanel::build() {
    const Ref<ScreenFrame> frame =
        add<ScreenFrame>({}, ScreenFrame::Look{.title = kSummon["title"],
                                               .ground = TextureManager::GetLocalTexture(kEquipmentGround)});
    frame->onHome = whileAlive([this] { onTouchHome(); });
    engine::Container& content = frame->content();
    m_cardsGround = content.add<engine::Image>({}, TextureManager::GetLocalTexture(kCardsGround));
    // Matches the starting page, Equipment. onScrollComplete fades it from here on.
    m_cardsGround->setAlpha(0);
    buildPager(content);

    m_left = content.add<GameButton>(kLeftPos, kSummon["turn_btn"]);
    // Both arrows use the same picture; a negative scale mirrors this one.
    m_left->setScaleX(-1);
    m_left->setName("previousPage");
    m_left->setVisible(false);
    m_left->onClick(whileAlive([this] { turnTo(p_viewPage - 1, kTurnSeconds); }));
    m_right = content.add<GameButton>(kRightPos, kSummon["turn_btn"]);
    m_right->setName("nextPage");
    m_right->setVisible(false);
    m_right->onClick(whileAlive([this] { onTouchRight(); }));

    // Listens on the whole stage, because a touch anywhere counts while a result is on top. At
    // other times the flag drops it.
    engine::App::instance().gameStage().on(engine::event::kTouch,
                                           whileAlive([this](const engine::Event& event) {
                                               if (m_isResultOnTop)
                                                   onTouchHandler(*event.data<engine::Touch>());
                                           }));
    // Fetches the offers again without turnTo, so the player stays on the page he is looking at.
    catchUp::whenOutdated(*this, [this] {
        p_activityView->outdate();
        loadPage();
        SummonModule::instance().SyncSummonEnter(whileAlive([this](const Value& reply) {
            if (succeeded(reply))
                showOffers(reply);
        }));
    });
}

void SummonPanel::buildPager(engine::Container& content) {
    p_scrollContainer =
        content.add<OptimizeScrollContainer>({kPager.x, kPager.y}, kPager.width, kPager.height);
    p_scrollContainer->setLayout(make<engine::FunctionLayout>(arrangePages));
    p_scrollContainer->setManageVisibility(false); // Pages, wider than they report, would vanish too early.
    p_scrollContainer->setScrolls(engine::Direction::Vertical, false);
    p_scrollContainer->setPageSnap(engine::Direction::Horizontal, true);
    p_scrollContainer->setPixelSnap(true);
    p_scrollContainer->on(engine::event::kScrollComplete, whileAlive([this] { onScrollComplete(); }));
    // Shared by the two card pages. The equipment page gets its own callback, as its first number
    // is a pool and not a kind.
    const auto drawCards = whileAlive([this](int kind, int count) { onSummon(kind, count); });
    p_normalView =
        make<SummonNormalView>(whileAlive([this](int pool, int count) { onEquipSummon(pool, count); }));
    p_platinumView = make<SummonPlatinumView>(drawCards);
    p_activityView = make<SummonActivityView>(drawCards);
    // The order must follow the Page enum, as p_viewPage is used as the index into these items.
    p_scrollContainer->addItem(p_normalView);
    p_scrollContainer->addItem(p_platinumView);
    p_scrollContainer->addItem(p_activityView);
}

void SummonPanel::loadPage() {
    // The cast holds only while each item of the pager is a SummonBaseView.
    static_cast<SummonBaseView*>(p_scrollContainer->itemAt(p_viewPage))->loadBg();
}

void SummonPanel::turnTo(int page, double seconds) {
    const int target = std::clamp<int>(page, Equipment, Event);
    p_scrollContainer->scrollToPage(target, seconds);
    // Set before the scroll ends, so a second tap during the turn counts from the new page: two
    // quick taps on the right arrow lead from 0 to 2. The clamp turns 3 into 2 and -1 into 0.
    p_viewPage = target;
}

void SummonPanel::showArrows() {
    m_left->setVisible(p_viewPage > Equipment);
    m_right->setVisible(p_viewPage < Event);
}

// If the reply leaves a time out, that pool's free draw is there.
void SummonPanel::showFreeDraws(const Value& reply) {
    p_normalView->updateTime(reply["commonTime"].toInt(), reply["rareTime"].toInt());
}

} // namespace client::summon
