/*
 * Runs the result screen as a chain of animations in which each step starts the next: banner,
 * experience, coins, experience bar, goods, close button. The reward is credited apart from that
 * chain, as soon as the data and the view are there, or at the latest when the panel closes or is
 * disposed. `m_owed` holds it until then and is emptied by the first credit. Callbacks are wrapped
 * in `whileAlive`, so a step that is still due does not touch a panel that has gone.
 */
#include "client/subsys/fight/PKResultPanel.h"

#include "client/Game.h"
#include "client/components/FlyTextField.h"
#include "client/components/Labels.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/subsys/fight/ExpGroup.h"
#include "client/subsys/fight/ResultBanner.h"
#include "client/subsys/fight/RewardGrid.h"
#include "client/subsys/fight/Shade.h"
#include "engine/app/App.h"
#include "engine/base/Trace.h"
#include "engine/display/Touch.h"

namespace client::fight {

namespace {

using engine::Point;
using engine::Property;

constexpr double kBackdropAlpha = 0.7;
constexpr engine::Rectangle kGainsPane{44, 368, 552, 176};
constexpr engine::Rectangle kGoodsPane{44, 554, 552, 334};
constexpr Point kFirstLabelPos{256, 404}; // The middle of the label.
constexpr double kNumberX = 356;
constexpr double kNumberGap = -6;
constexpr double kRowStep = 50;
constexpr double kLabelStartScale = 0.8;
constexpr double kStepSeconds = 0.2;
constexpr Point kExpGroupPos{178, 494};
constexpr Point kGridPos{20, 560};
constexpr double kCloseY = 900;
constexpr double kCloseMargin = 50; // As much as the picture's empty space at its left.

engine::FrameClock& clock() {
    return engine::App::instance().gameClock();
}

} // namespace

PKResultPanel::PKResultPanel() {
    setName("battleResult");
    // A change of menu closes the result too, so the callback and the credit do not depend on the
    // close button.
    Game::instance().on(GameEvent::PANEL_CHANGED_END, whileAlive([this] { onClose(); }));
}

PKResultPanel::~PKResultPanel() = default;

void PKResultPanel::credit(const PKResultInfo& info) {
    if (info.win)
        CopyProgressManager::instance().HasWin(info.chapterID);
    GoodsHelper::getGoods(info.sourceInfo);
}

void PKResultPanel::ShowData(const PKResultInfo& info, int stars) {
    // Stored before the check below, so that a panel closed before its view is built still credits
    // the reward.
    m_owed = info;
    if (!m_isCreated) {
        doWhenCreated([this, info, stars] { ShowData(info, stars); });
        return;
    }
    creditOnce();
    // The animation waits for the head pictures, but the credit above does not.
    TextureManager::PrepareAssets(RewardGrid::headsOf(info),
                                  whileAlive([this, info, stars] { fill(info, stars); }));
}

void PKResultPanel::onClose() {
    // The tap, the automatic click and the menu change can all lead here; only the first one gets
    // through.
    if (std::exchange(m_isClosed, true))
        return;
    // Keeps the panel alive to the end of this method, even if the callback or `dispose` drops the
    // last other reference.
    const Ref<PKResultPanel> self(this);
    creditOnce();
    // Taken out before it is called, so it cannot run twice. It must be called before `dispose`,
    // because `onDispose` clears it.
    if (const std::function<void()> closed = std::exchange(onCloseCallBack, nullptr))
        engine::guarded("after a battle's result", closed);
    dispose();
    UserInfoManager::instance().FlushCache();
}

PKResultPanel::Assets PKResultPanel::createNeedSkinInfos() {
    return {{"texture/pk_result/pk_result.png"}, {"texture/pk_result/pk_result.xml"}};
}

void PKResultPanel::onShow() {
    if (m_isCreated)
        return;
    m_atlas = TextureManager::GetLocalTextureAtlas("pk_result");
    if (!m_atlas) { // Without its pictures there would be no button to leave by.
        // Closing this way still credits what `ShowData` left in `m_owed` and runs the callback.
        onClickClose();
        return;
    }
    addShade(*this, kBackdropAlpha);
    addGround(*this, kGainsPane, Ground::Pane);
    m_expGroup = add<ExpGroup>(kExpGroupPos, m_atlas);
    p_levelText = m_expGroup->levelText();
    // Only made here; `showBtns` adds it to the panel once the goods have been shown.
    p_closeBtn = make<GameButton>(m_atlas->texture("close"));
    p_closeBtn->setName("closeResult");
    p_closeBtn->onClick(whileAlive([this] {
        if (!m_isClosed)
            onClickClose();
    }));
    m_grid = add<RewardGrid>(kGridPos);
    // Must be set before the waiting calls run: `ShowData` checks it and would otherwise queue
    // itself again.
    m_isCreated = true;
    doCreatedCall();
}

void PKResultPanel::onClickClose() {
    AttackMoviePlayManager::instance().Hide();
    onClose();
}

void PKResultPanel::showBtns() {
    const double width = p_closeBtn->width();
    // The pivot is the middle of the visible part, which begins 50 from the picture's left. For a
    // width of 200 it is x = 125, the middle between 50 and 200. The position below then puts this
    // point at half of the game's width, whatever the picture's width, and the button grows from
    // there.
    const Point middle{(width + kCloseMargin) / 2, p_closeBtn->height() / 2};
    p_closeBtn->setPivot(middle);
    p_closeBtn->setPosition(Point{(Game::GAME_WIDTH - width - kCloseMargin) / 2, kCloseY} + middle);
    p_closeBtn->setScale(0);
    addChild(p_closeBtn);
    clock().tween(*p_closeBtn, {.seconds = kStepSeconds, .ease = engine::ease::easeOutBack},
                  {{Property::Scale, 1}});
    onCloseBtnShow();
}

void PKResultPanel::onCloseBtnShow() {
    auto close = whileAlive([this] {
        // `onClose` ignores a second call, but `onClickClose` would hide the battle again before
        // reaching it.
        if (!m_isClosed)
            onClickClose();
    });
    on(engine::event::kTouch, [this, close](engine::Event& event) {
        // What counts is where the touch began, so a drag that scrolls the goods and ends outside
        // the grid does not close the panel.
        const engine::Touch& touch = *event.data<engine::Touch>();
        if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled && !touch.beganIn(*m_grid))
            close();
    });
    AutoClickManager::instance().on(AutoClickEvent::AUTO_CLICK, close);
}

int PKResultPanel::firstLevel(int exp) const {
    return UserInfo::GetLvByExpValue(exp);
}

void PKResultPanel::onDispose() {
    // A panel that is disposed without `onClose` does not report back, but its reward is still
    // credited.
    onCloseCallBack = nullptr;
    creditOnce();
}

void PKResultPanel::showLevel(int level) {
    p_getinlevel = level;
    p_levelText->setText("v" + std::to_string(level));
}

void PKResultPanel::fill(const PKResultInfo& info, int stars) {
    const Ref<UserInfo>& user = UserInfoManager::s_user();
    // Where the bar starts, which is the experience before this battle. With 500 on record and a
    // reward of 40 it runs from 460 to 500 if the record has the reward already, else from 500 to
    // 540. Without a user it starts from 0.
    const double from = (user ? user->exp() : 0) - (info.isuserAddedExp ? info.rewardExp : 0);
    showLevel(firstLevel(Value(from).toInt()));
    // The steps are built from last to first, since each one captures its follower: `showExp`
    // calls `showCoins`, which calls `runBar`.
    auto runBar = whileAlive([this, info, from] {
        m_expGroup->run(from, from + info.rewardExp,
                        {.onLevelUp = whileAlive([this] { showLevel(p_getinlevel + 1); }),
                         .onEnd = whileAlive([this, info] { showRewards(info); })});
    });
    auto showCoins = whileAlive(
        [this, coins = info.rewardGamePoint, runBar] { showGain(1, "GetGamePointLabel", coins, runBar); });
    auto showExp =
        whileAlive([this, exp = info.rewardExp, showCoins] { showGain(0, "GetExpLabel", exp, showCoins); });
    const Ref<ResultBanner> banner = make<ResultBanner>(m_atlas);
    // Inserted at the index of the experience group, so the banner lies beneath the group and the
    // grid.
    addChild(banner, indexOf(*m_expGroup));
    banner->showStars(stars);
    if (info.win)
        banner->showVictory(showExp);
    else
        banner->showDefeat(showExp);
}

void PKResultPanel::showGain(int row, std::string_view label, int amount, std::function<void()> then) {
    // Row 0 has its middle at y = 404 and row 1 at 454.
    const Point place = kFirstLabelPos + Point{0, kRowStep * row};
    const Ref<engine::Image> caption = add<engine::Image>(place, m_atlas->texture(label));
    caption->setPivotToCenter();
    caption->setScale(kLabelStartScale);
    // The number comes in after its caption has grown. It is created first and then placed, as its
    // height is needed to centre it on the row.
    auto flyIn = whileAlive([this, y = place.y, amount, then = std::move(then)] {
        const auto number = add<FlyTextField>({}, m_atlas, "n_", std::to_string(amount), kNumberGap);
        number->setPosition({kNumberX, y - number->height() / 2});
        number->StartFly();
        clock().delay(kStepSeconds, then);
    });
    clock().tween(*caption,
                  {.seconds = kStepSeconds, .ease = engine::ease::easeOutBounce, .onComplete = flyIn},
                  {{Property::Scale, 1}});
}

void PKResultPanel::showRewards(const PKResultInfo& info) {
    const bool hasGoods = !info.getRewardItems.empty();
    // Inserting the pane at the grid's index puts it behind the heads. A victory without goods
    // gets no pane.
    if (hasGoods || !info.win)
        addChild(addGround(*this, kGoodsPane, Ground::Pane), indexOf(*m_grid));
    // A defeat without goods fills the empty pane with the advice picture.
    if (!hasGoods && !info.win)
        add<engine::Image>({kGoodsPane.x, kGoodsPane.y}, m_atlas->texture("advice"))->setName("advice");
    // With no goods the grid calls back at once, so the close button appears in every case.
    m_grid->show(info, whileAlive([this] { showBtns(); }));
}

// Also called when the screen is left before it could show anything.
void PKResultPanel::creditOnce() {
    // Emptied before crediting, so a call that comes in during `credit` finds nothing left to pay.
    if (const std::optional<PKResultInfo> owed = std::exchange(m_owed, std::nullopt))
        engine::guarded("a battle's reward", [&] { credit(*owed); });
}

} // namespace client::fight
