#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "client/managers/GoodsHelper.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/Command.h"
#include "engine/net/Http.h"
#include "tests/support/HeadlessClient.h"
#include "tests/support/TestFolder.h"
#include "tests/support/sensible/Habits.h"

namespace server {
class PracticeServer;
class Tables;
} // namespace server

namespace client::sensible {

// What he keeps in his head, because no screen shows it.
struct Memory {
    int tower = 0;                          // The one that he will try next.
    std::map<std::string, int> trainedAt;   // By card: the level at which its training came to the limit.
    std::map<std::string, int> boughtToday; // By ware.
};

// A client without screens and a practice server of its own, with a clock that only he moves. He acts only
// through the client's request wrappers and the network. On the server he looks at nothing but the tables.
class Session {
public:
    explicit Session(const Habits& habits); // He has just ended the tutorial.
    ~Session();

    void logIn(int day, double hour); // The first day is 1.
    void wait(double seconds);
    void pay(std::string_view goodsId, int money); // As the channel reports it.

    // These wait for the reply, and throw when the server has refused anything meanwhile.
    Value await(const std::function<void(OnReply)>& send);
    void awaitEnd(const std::function<void(std::function<void()>)>& begin);
    template <class Module, class Result, class... Params, class... Args>
    Value ask(Result (Module::*wrapper)(Params...), const Args&... args) {
        return await([&](OnReply done) { (Module::instance().*wrapper)(args..., std::move(done)); });
    }
    // The same, and credits the goods under this key of the reply.
    template <class... Args>
    Value gain(std::string_view key, const Args&... args) {
        const Value reply = ask(args...);
        GoodsHelper::getGoods(reply[key]);
        return reply;
    }

    void compareWithServer() const; // Throws when stores, cards, figures or the team's power differ.
    const server::Tables& tables() const;
    void countFight(bool isWon) { ++(isWon ? fightsWon : fightsLost); }

    const Habits habits;
    Memory memory;
    int fightsWon = 0;
    int fightsLost = 0;
    std::map<std::string, int> timesDone; // By command.

private:
    engine::Http::Answer answer(const engine::HttpRequest& request);
    void watch(const Value& commands, const Value& entries);

    engine::TestFolder m_folder;
    std::unique_ptr<HeadlessClient> m_client;
    std::unique_ptr<server::PracticeServer> m_server;
    int m_firstDay = 0;
    std::string m_fault; // A refusal, or an error in the trace.
};

inline UserInfo& user() {
    return *UserInfoManager::s_user();
}
int held(std::string_view key); // Of the goods with a name: "dice", "train", "silver"…

} // namespace client::sensible
