/*
 * Runs the world chat and the guild chats, in which the crowd answers players and keeps up small
 * talk. A Room joins one channel with its rules, and the channel's state, shared by all its
 * listeners, holds who is owed an answer and when the crowd speaks next. Speaking stores both, and
 * a later read of the chat lets the crowd talk before the new lines are delivered. Between reads,
 * a check before each batch only delivers lines and never makes the crowd speak.
 */
#include <algorithm>

#include "engine/base/Text.h"
#include "server/Chance.h"
#include "server/Channel.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/GuildMates.h"
#include "server/Words.h"

namespace server {

namespace {

constexpr std::size_t kLongestLine = 100;
constexpr int kBacklog = 20;
constexpr std::string_view kGuildChannel = "1";

std::string guildOf(const Player& player) {
    return player.figure("unionsId").toText();
}

// A channel in which the crowd talks while somebody listens.
class Room {
public:
    Room(Call& call, std::string guild)
        : m_call(call),
          m_guild(std::move(guild)),
          m_channel(m_guild.empty() ? Channel::ofWorld(call.world, call.server)
                                    : Channel::ofGuild(call.world, call.server, m_guild)),
          m_rules(call.world.sharedRules("chat")) {}

    void say(const Player& player, const std::string& text) {
        const std::vector<GuildMate> mates = guildMates(m_call.world, m_call.server, m_guild);
        // A speaker who is not among the mates is posted with office 0.
        const auto self =
            std::ranges::find(mates, player.id(), [](const GuildMate& one) { return one.person.id; });
        m_channel.post(chatLine(kind(), player.name(), player.figure("vipLv").toInt(), text,
                                self == mates.end() ? 0 : self->office));
        // The next line of the crowd becomes an answer to this player, and the time set below
        // decides how soon it may come. A second speaker before then replaces the first, so only
        // the latest gets an answer.
        m_channel.state().set("asked", player.name());
        m_channel.state().set("crowdAt", m_call.world.steadyNow() + m_rules["secondsToAnswer"].toInt());
    }

    void letCrowdTalk() {
        Value state = m_channel.state();
        if (state["crowdAt"].toInt64() > m_call.world.steadyNow())
            return;
        // With no time stored, nobody has talked here yet, so several lines are posted at once to
        // keep the room from looking empty.
        const int lines = state.has("crowdAt") ? 1 : m_rules["linesOfAColdChannel"].toInt();
        const std::vector<GuildMate> voices = crowdVoices();
        for (int i = 0; i < lines && !voices.empty(); ++i) {
            const GuildMate& voice = voices[m_call.world.random.integer(0, std::ssize(voices))];
            m_channel.post(chatLine(kind(), voice.person.name, voice.person.vip, nextWords(), voice.office));
            hearOf(m_call.world, m_call.server, voice.person.name);
        }
        const Value& pause = m_rules["secondsBetweenLines"];
        // Set even when there was no voice to speak, so the next try also waits for the pause.
        state.set("crowdAt",
                  m_call.world.steadyNow() + m_call.world.random.integer(pause[0].toInt(), pause[1].toInt()));
    }

    bool isHeardBy(Player& player) const { return m_channel.isHeardBy(player); }

    void tell(Player& player) {
        for (const Value& line : m_channel.takeUnheard(player, kBacklog))
            m_call.push("NO_MSG", line);
    }

private:
    LineKind kind() const { return m_guild.empty() ? LineKind::World : LineKind::Guild; }

    std::vector<GuildMate> crowdVoices() const {
        std::vector<GuildMate> voices = guildMates(m_call.world, m_call.server, m_guild);
        // Only the crowd may be made to speak; real members of the guild must not have words put
        // in their mouths.
        std::erase_if(voices, [](const GuildMate& one) { return !one.person.isCrowd; });
        if (m_guild.empty()) {
            for (const Person& person : crowdOf(m_call.world, m_call.server))
                voices.push_back({person});
        }
        return voices;
    }

    // An answer when one is owed; else the small talk in turn, so that nothing is said twice in a row.
    std::string nextWords() {
        Value state = m_channel.state();
        if (const std::string asked = state["asked"].toText(); !asked.empty()) {
            // Removed at once, so that each question is answered only once.
            state.remove("asked");
            return engine::replaceAll(draw(m_call.world.random, m_rules["answers"]).toText(), "{0}", asked);
        }
        const Value& talk = m_rules[m_guild.empty() ? "world" : "guild"];
        // The channel's count of posted lines picks the text: after 7 posts, a list of 5 gives
        // index 7 % 5 = 2.
        return talk[state["posted"].toInt64() % std::ssize(talk.items())].toText();
    }

    Call& m_call;
    // Declared before the channel, whose choice between world and guild reads it after the
    // constructor's argument has been moved away.
    std::string m_guild; // Empty for the world.
    Channel m_channel;
    const Value& m_rules;
};

// The world's room always comes first; a guild's room follows only for a player who has one.
std::vector<Room> roomsOf(const Player& player, Call& call) {
    std::vector<Room> rooms{Room(call, "")};
    if (!guildOf(player).empty())
        rooms.emplace_back(call, guildOf(player));
    return rooms;
}

Value listen(Player& player, Call& call) {
    for (Room& room : roomsOf(player, call)) {
        // Before tell, so that fresh lines of the crowd reach the player with this same command.
        room.letCrowdTalk();
        room.tell(player);
    }
    return done();
}

// An owned beetle is used first. Without one, gold is taken only if the client's fourth parameter
// agrees to it; otherwise the line is refused.
void payBeetle(Player& player, Call& call) {
    if (player.amount("beetle") > 0)
        player.add("beetle", -1);
    else if (call.params[3].isTrue())
        pay(player, "paygold", call.world.sharedRules("chat")["beetlePrice"].toInt());
    else
        throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
}

Value speak(Player& player, Call& call) {
    const std::string text = plainLine(call.params[1], kLongestLine);
    const bool isToGuild = call.params[0] == kGuildChannel;
    if (text.empty())
        throw Refusal(Codes::FAILED);
    if (isToGuild && guildOf(player).empty())
        throw Refusal(Codes::ERR_NOT_IN_UNIONS);
    // Only the world chat costs anything. The payment comes after the checks above, so an empty
    // line or a missing guild is refused before anything is taken.
    if (!isToGuild)
        payBeetle(player, call);
    Room room(call, isToGuild ? guildOf(player) : "");
    room.say(player, text);
    room.tell(player);
    return done();
}

// Once the chat has been opened, what others say lights its badge on the other screens.
void tellListener(Player& player, Call& call) {
    for (Room& room : roomsOf(player, call)) {
        if (room.isHeardBy(player))
            room.tell(player);
    }
}

} // namespace

void addChat(Commands& commands) {
    using namespace param;
    commands.add("MSG_READ", listen);
    commands.add("MSG_SCHAT", speak, {oneOf("0", "1"), text, oneOf(""), truth});
    commands.beforeBatch(tellListener);
}

} // namespace server
