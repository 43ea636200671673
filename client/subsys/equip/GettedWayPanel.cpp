/*
 * Lists the battles where a piece or fragment can be won and takes the player to the one tapped.
 * updateData() builds the rows and keeps the card's ID for the way back. A tap runs through
 * onBattleChosen(), which first fetches the progress if it isn't known yet, and then through
 * jump(), which stops at a locked battle or changes the screen.
 */
#include "client/subsys/equip/GettedWayPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/ImageLoader.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/configs/DarkCopyConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/DarkProgressManager.h"
#include "client/module/DarkWorldMapModule.h"
#include "client/subsys/equip/Pieces.h"
#include "client/utils/LanguageHelper.h"
#include "engine/controls/Layout.h"

namespace client::equip {

namespace {

constexpr engine::Rectangle kTitle{14, 4, 440, 36};
constexpr engine::Rectangle kList{6, 42, 458, 192};
constexpr double kRowHeight = 80;
constexpr engine::Point kLogoMiddle{60, 39};
constexpr engine::Size kLogoRoom{96, 66};
constexpr engine::Rectangle kName{116, 0, 290, 78};
constexpr engine::Point kArrowPos{430, 39};
constexpr double kArrowScale = 0.7;
constexpr double kPressedScale = 0.9;

// The row of one battle.
class Item final : public engine::Container {
public:
    explicit Item(const DarkBattleConfigInfo& battle) : id(battle.id) {
        setName("way:" + id);
        setReportedSize(kList.width, kRowHeight);
        // The ground is 78 high in a row of 80, which leaves a gap of 2 between neighbours.
        addGround(*this, {0, 0, kList.width, kRowHeight - 2}, Ground::Row);
        addLogo();
        addCentred(*this, kArrowPos, kCommon["list/nextPage"])->setScale(kArrowScale);
        engine::TextField& name = *addLabel(*this, kName, battle.name, centred(26, ink::kName));
        name.setPivotToCenter();
        // Moving the pivot to the middle lets the press shrink the name about its centre, and
        // adding it to the position keeps the name in place. For a field of 290 by 78 the pivot is
        // (145, 39), so (116, 0) becomes (261, 39).
        name.setPosition(name.position() + name.pivot());
        on(engine::event::kTouch, [&name](engine::Event& event) {
            name.setScale(event.data<engine::Touch>()->phase == engine::TouchPhase::Ended ? 1
                                                                                          : kPressedScale);
        });
    }

    const std::string id;

private:
    void addLogo() {
        ImageLoader& logo = *add<ImageLoader>(kLogoMiddle);
        // The size is known only after loading, so the picture is centred and fitted in the
        // callback. The smaller ratio keeps its proportions: for 192 by 66 the ratios are 0.5 and
        // 1, and it is drawn at 96 by 33.
        logo.updateData("texture/darkWorldMap/logo/" + id + ".png", logo.whileAlive([&logo] {
            logo.setPivotToCenter();
            logo.setScale(std::min(kLogoRoom.width / logo.width(), kLogoRoom.height / logo.height()));
        }));
    }
};

} // namespace

GettedWayPanel::GettedWayPanel() {
    addLabel(*this, kTitle, LanguageHelper::T("EQUIP_DESC2"), outlined(22, ink::kName));
    m_list = add<OptimizeScrollContainer>({kList.x, kList.y}, kList.width, kList.height);
    m_list->setScrolls(engine::Direction::Horizontal, false);
    m_list->setLayout(make<engine::VerticalLayout>());
    m_list->setIsCheckChildTouch(true);
    m_list->onChildTouch = whileAlive([this](engine::DisplayObject& row, const engine::Touch&) {
        // The cast holds because updateData() puts nothing but Item rows into this list.
        onBattleChosen(dynamic_cast<Item&>(row).id);
    });
}

void GettedWayPanel::updateData(std::string_view sourceID, std::string cardID) {
    m_cardID = std::move(cardID);
    m_list->disposeItems();
    for (const std::string& id : battlesOf(sourceID)) {
        // IDs without a row in the table are left out. jump() relies on this when it reads the
        // battle's status without a null test.
        if (const auto battle = DarkCopyConfigManager::instance().getBattleInfoByID(id))
            m_list->addItem(make<Item>(*battle));
    }
}

engine::DisplayObject* GettedWayPanel::findWay(std::string_view battleId) {
    // The layout is brought up to date first, since the scroll position below is taken from the
    // row's y.
    m_list->relayout();
    for (int index = 0; index < m_list->itemCount(); ++index) {
        engine::DisplayObject* row = m_list->itemAt(index);
        if (dynamic_cast<Item&>(*row).id != battleId)
            continue;
        m_list->setScrollPosition({0, row->y()});
        return row;
    }
    return nullptr;
}

void GettedWayPanel::onBattleChosen(const std::string& battleId) {
    if (DarkProgressManager::instance().isKnown()) {
        jump(battleId);
        return;
    }
    // The ID is copied into the callback because the reference belongs to a row, which
    // updateData() may dispose of before the reply comes. A failed reply leaves the player here,
    // and the next tap asks again.
    DarkWorldMapModule::instance().GetProcess(whileAlive([this, battleId](const Value& reply) {
        if (!isDone(reply))
            return;
        DarkProgressManager::instance().updateProgress(reply["d"]);
        jump(battleId);
    }));
}

void GettedWayPanel::jump(const std::string& battleId) {
    // The lock is tested only after the progress is known, which is why both ways through
    // onBattleChosen() end here.
    if (DarkCopyConfigManager::instance().getBattleInfoByID(battleId)->copyStatus == CopyStatusEnum::LOCK) {
        say::tip("CARD_PANEL_COPY_LOCK");
        return;
    }
    // Stored before the change of screen, so that the equipment screen can find the card again on
    // return.
    EquipConfigManager::instance().cardID = m_cardID;
    Game::instance().ChangeMenu(MenuBtnEnum::DARK_WORLD_MAP, Value::object({{"scrollToId", battleId}}));
}

} // namespace client::equip
