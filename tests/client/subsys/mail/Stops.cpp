/*
 * Registers the tour's stops on the mail page. The first fills the mailbox on the server and opens
 * the page; the reading and gift stops do the same and then go on to one letter. The two outbox
 * stops only tap and type.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "server/Goods.h"
#include "server/Mailbox.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"

namespace client::mail {

namespace {

PlayDriver::Result receiveMails(PlayDriver& player) {
    server::Player reader = player.onServer();
    for (int i = 1; i <= 22; ++i) {
        server::Letter letter{.text =
                                  "上次说的藏宝图我找到啦，就在沉船湾的礁石后面。明天涨潮之前在码头碰面，记得"
                                  "带上骰子和药水，我们一起去把宝箱挖出来！",
                              .sender = neighbour(player, i).name};
        // Assigns a whole new letter, which drops the sender too. Even numbers thus become rewards
        // without a sender, and so does the last one, 22.
        if (i % 2 == 0)
            letter = {.text = "你在竞技场的排名奖励到了，请查收。",
                      .goods = server::goodsOf("user", "gamepoint", 500)};
        server::sendMail(player.server().world(), reader, letter);
    }
    return player.open(MenuBtnEnum::MAIL);
}

} // namespace

void addStops(Stops& stops) {
    stops.add("MAIL", receiveMails);
    stops.add("MAIL-reading", [](PlayDriver& player) {
        receiveMails(player);
        // The newest comes first, so in a mailbox that was empty index 3 is letter 19: an odd one,
        // from a neighbour.
        return player.tap("mail:" + player.onServer().data("mail")["list"][3]["id"].toText());
    });
    stops.add("MAIL-gift", [](PlayDriver& player) {
        receiveMails(player);
        // The count of received letters is also the newest one's id, and that letter holds a gift.
        player.tap("mail:" + player.onServer().data("mail")["received"].toText());
        player.pass(1);
        return player.tap("MAIL_TAKE");
    });
    // Opens no page itself, so the mail page must already be there.
    stops.add("MAIL-outbox", [](PlayDriver& player) { return player.tap("tab1"); });
    stops.add("MAIL-names", [](PlayDriver& player) {
        player.tap("tab1");
        typeInto(player, "letter", "好久不见，最近在忙什么呀？有空一起去竞技场切磋一下吧。");
        return typeInto(player, "recipient", "追");
    });
}

} // namespace client::mail
