/*
 * Makes one line of at most a fixed length from the news and posts it twice, on the banner and in
 * the world's chat. Without a sender the banner names the herald from the shared rules, while the
 * chat shows a system line.
 */
#include "server/News.h"

#include "server/Channel.h"
#include "server/Words.h"

namespace server {

namespace {

constexpr std::size_t kLongest = 60;

} // namespace

void announce(Call& call, const News& news) {
    const std::string text = plainLine(news.text, kLongest);
    const bool isOfGame = news.sender.empty();
    const Value sender = isOfGame ? call.world.sharedRules("news")["herald"] : Value(news.sender);
    // The kinds go out as two figures, 1 or 0; plain news has 0 in both.
    Channel::ofBanner(call.world, call.server)
        .post(Value::object({{"userName", sender},
                             {"msg", text},
                             {"isGM", int(news.kind == News::Kind::GameMaster)},
                             {"isFight", int(news.kind == News::Kind::GuildFight)}}));
    Channel::ofWorld(call.world, call.server)
        .post(chatLine(isOfGame ? LineKind::System : LineKind::World, news.sender, 0, text));
}

} // namespace server
