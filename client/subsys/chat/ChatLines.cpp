/*
 * Turns chat notices into lines of log markup and trims a log made of such lines. `worldLine` and
 * `guildLine` pick their notices by "cid", build the sender, and leave the rest to `lineOf`. Text
 * from a notice passes through `escaped` before it's set between tags, so the tags written here
 * are the only ones in a line. `newerHalf` relies on that, and on the ending that `lineOf` gives
 * each line.
 */
#include "client/subsys/chat/ChatLines.h"

#include "client/configs/TradeConfigManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client::chat {

namespace {

constexpr int kWorld = 0;
constexpr int kGuild = 1;
constexpr int kSystem = 2;
constexpr std::string_view kLineEnd = "</font>\n"; // What players write holds no markup.

std::string escaped(const Value& value) {
    return engine::escapeMarkup(value.toText());
}

std::string white(const std::string& markup) {
    return "<font color='#ffffff'>" + markup + "</font>";
}

std::string senderLink(const Value& message, const std::string& shown) {
    return "<a href='event:" + escaped(message["name"]) + "'>" + shown + "</a>";
}

// An empty `sender` leaves out the " : " too, so that a system line is the channel's label and the
// content.
std::string lineOf(std::string_view channel, std::string sender, const Value& message) {
    if (message["viplv"].toInt() > 0)
        sender += "<font color='#fdae04' size='15'><b>(VIP" + escaped(message["viplv"]) + ")</b></font>";
    if (!sender.empty())
        sender += white(" : ");
    return std::string(channel) + sender + white(escaped(message["content"])) + "\n";
}

} // namespace

std::string worldLine(const Value& message) {
    const Value& kind = message["cid"];
    if (kind == kGuild)
        return {};
    if (kind == kWorld)
        return lineOf(LanguageHelper::T("CHAT_TYPE_WORLD"),
                      senderLink(message, white(escaped(message["name"]))), message);
    // A "cid" that is none of the three kinds is still shown, without label or sender.
    return lineOf(kind == kSystem ? LanguageHelper::T("CHAT_TYPE_SYS") : "", {}, message);
}

std::string guildLine(const Value& message) {
    if (message["cid"] != kGuild)
        return {};
    const Value& office = message["officalRank"];
    // Without an office the config isn't asked. A missing title falls back to the bare name in
    // white, while a titled name keeps the log's own colour.
    const Value title = !office.isTrue()
                            ? Value()
                            : TradeConfigManager::instance().getOfficalInfosById(office.toText())["name"];
    const std::string name = escaped(message["name"]);
    return lineOf(LanguageHelper::T("CHAT_TYPE_TRADE"),
                  senderLink(message, title.isTrue() ? escaped(title) + " " + name : white(name)), message);
}

// Cuts only behind a line end, so that no tag is torn. With 1000 characters and the first line end
// from 500 on at 510, the text from 518 on stays. If no line ends there, nothing is left.
std::string newerHalf(const std::string& lines) {
    const std::size_t end = lines.find(kLineEnd, lines.size() / 2);
    return end == lines.npos ? "" : lines.substr(end + kLineEnd.size());
}

} // namespace client::chat
