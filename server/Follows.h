#pragma once

#include <string>
#include <string_view>

#include "server/Commands.h"
#include "server/Daily.h"
#include "server/People.h"

namespace server {

// Whom one player follows, and who follows them. A tie is kept in both accounts. Players of the crowd have
// none: they follow back, or return a gift, a little later.
class Follows {
public:
    Follows(Player& player, Call& call);

    const Value& follows() const { return m_follows; } // {id: true}
    const Value& fans() const { return m_fans; }       // {id: whether their energy waits}

    // Each refuses when it is not possible.
    void follow(const Person& other);
    void unfollow(const std::string& id);
    void removeFan(const std::string& id);

    bool hasSentToday(std::string_view id) const;
    void sendEnergy(const std::string& id);
    void takeEnergy(const std::string& id);
    int waitingGifts() const;

    void letCrowdAnswer();

private:
    Daily sentTo(std::string_view id) const;
    bool hasRoomForFan() const;
    void expect(std::string_view answer, const std::string& id, std::string_view delayRule);

    Player m_player;
    Call& m_call;
    Value m_follows;
    Value m_fans;
    Value m_answers; // [{"at", "id", "answer"}]
};

} // namespace server
