/*
 * Shows the finger list, the card bag and the card picker with invented data and no server. The
 * two card pages first call becomePlayer, which fills the client's shared managers, partly by
 * direct calls and partly by messages in the form of net messages. The finger list needs no
 * player, only its own row class. The pages then run the app to let pictures load, and stop in the
 * form that is to be seen.
 */
#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/components/oldLists/KList_SL.h"
#include "client/components/oldLists/SelectCardList.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/net/MessageBroadcaster.h"
#include "tests/support/gallery/Page.h"

namespace gallery {

using namespace client;
using namespace client::oldLists;

namespace {

// Seconds of app time, about 120 steps. It is a fixed span and doesn't ask whether loading is
// done.
constexpr double kLoading = 2;

// A player with ten kinds of cards and some souls; the first two kinds are his team.
void becomePlayer() {
    // The managers are shared by the pages, so only the first call fills them.
    if (UserInfoManager::s_user())
        return;
    UserInfoManager::instance().init();
    TeamInfoManager::instance().init();
    Value bag = Value::object();
    Value cards = Value::list();
    for (int kind = 1; kind <= 10; ++kind) {
        const std::string id = std::to_string(13000000 + kind);
        const Value card = Value::list({"card" + id, id, 0, kind % 4, 0});
        CardInfoManager::CreateCardInfo(card);
        cards.append(card);
        bag.set(id, 1);
        // Kinds 3, 6 and 9 get souls, as many as their number. The soul's key is the card's with a
        // 2 in front: 13000003 has 23000003, three times.
        if (kind % 3 == 0)
            bag.set("2" + id.substr(1), kind);
    }
    BagModule::instance().replace(bag);
    // Six places, with cards in the first and the third. The master is named by key and must be
    // one of the cards made above.
    const Value team = Value::object(
        {{"master", "13000001"}, {"members", Value::list({cards[0], "", cards[1], "", "", ""})}});
    MessageBroadcaster::acceptNetMsg(
        Value::object({{"m", "U_SetUser"}, {"p", Value::list({Value::object()})}}));
    MessageBroadcaster::acceptNetMsg(Value::object({{"m", "T_SetTeam"}, {"p", Value::list({team})}}));
    // Needs the user, who didn't exist when this function began, so it has to come after the steps
    // above.
    UserInfoManager::s_user()->maxNumCard = 100;
}

// A guest at the harbour: his name is part of the picture, his head comes when it is loaded.
class Guest final : public KListItemBase_SL {
public:
    Guest() : KListItemBase_SL(500, 104) {}

private:
    // Makes the parts once; freshView then only changes what they show, and relies on them being
    // there.
    void init() override {
        KListItemBase_SL::init();
        m_name = addLabel(content(), {116, 30, 360, 40}, "", outlined(26));
        m_head = view().add<CardHeadPortrait>({56, 50});
        m_head->setScale(0.74);
    }
    Ref<engine::DisplayObject> createDownState() override {
        auto plate = make<engine::Container>();
        addGround(*plate, {0, 0, 500, 100}, Ground::GoldRow);
        return plate;
    }
    void freshView() override {
        m_name->setText(data()["name"].toText());
        m_head->setHead(data()["id"].toText());
        KListItemBase_SL::freshView();
    }

    Ref<engine::TextField> m_name;
    Ref<CardHeadPortrait> m_head;
};

void fingerList(Page& page) {
    const auto show = [&](std::string_view caption) {
        auto list = page.show<KList_SL>(caption, {600, 420}, 600, 420);
        Value guests = Value::list();
        // Eleven guests at four to a page make pages of 4, 4 and 3, so the last page has index 2.
        for (int guest = 1; guest <= 11; ++guest)
            guests.append(Value::object({{"name", "第" + std::to_string(guest) + "位客人"},
                                         {"id", std::to_string(13000000 + guest)}}));
        list->SetSkinClass<Guest>();
        list->pageSize = 4;
        list->setData(guests);
        list->SetXY();
        list->update();
        return list;
    };
    Page::press(show("KList_SL, a row pressed")->items()[1]->view());
    page.newRow();
    auto turning = show("while the page turns");
    page.newRow();
    auto last = show("the last page");
    last->ChangePage(1);
    page.run(1);
    last->ChangePage(2);
    page.run(kLoading);
    // Turned last and run only briefly. Begun any earlier, the turn would be over after the runs
    // for the other list.
    turning->ChangePage(1);
    page.run(0.2);
}

void cardBag(Page& page) {
    becomePlayer();
    page.show<CardBagBase>("CardBagBase, selling", {600, 880})->setOPStatus("SELL");
    page.newRow();
    page.show<CardBagBase>("using", {600, 880});
    page.run(kLoading);
}

void cardPicker(Page& page) {
    becomePlayer();
    page.show<SelectCardList>("SelectCardList", {600, 540}, 300, 500);
    page.newRow();
    auto turning = page.show<SelectCardList>("while the page turns", {600, 540}, 300, 500);
    page.run(kLoading);
    // The scroll container is the first child of the first child. Casting to references throws
    // std::bad_cast if the picker is ever built differently.
    const auto list = dynamic_cast<engine::Container&>(*turning->childAt(0)).childAt(0);
    dynamic_cast<engine::ScrollContainer&>(*list).scrollToPage(1, 1);
    page.run(0.2);
}

} // namespace

std::vector<Exhibit> oldListExhibits() {
    return {{"old_finger_list", fingerList}, {"old_card_bag", cardBag}, {"old_card_picker", cardPicker}};
}

} // namespace gallery
