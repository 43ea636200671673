#pragma once

#include "client/module/Command.h"

#include <string_view>

namespace client::guide {

// The tutorial's commands. Each does what a screen's own command does and answers like it, and the server
// records a step with it. The player waits for all of them.

class GuideBattleModule final {
public:
    static GuideBattleModule& instance();
    void SaveStep(std::string_view stepName, std::string_view state, OnReply done); // Only records.
};

class GuideSummonModule final {
public:
    static GuideSummonModule& instance();
    void SyncSummon(int type, int number, std::string_view stepName, std::string_view state, OnReply done);
};

class GuideTeamModule final {
public:
    static GuideTeamModule& instance();
    void SaveTeam(const Value& members, const Value& master = {}, std::string_view type = {},
                  std::string_view stepName = {}, std::string_view state = {}, OnReply done = {});
};

class GuideCardModule final {
public:
    static GuideCardModule& instance();
    void Level(std::string_view cid, const Value& expobj, std::string_view stepName, std::string_view state,
               OnReply done);
    void Star(std::string_view cid, int safecardNum, std::string_view stepName, std::string_view state,
              OnReply done);
    // `type`: 1 for the lesson's first break, 2 for its second.
    void Break(std::string_view cid, std::string_view stepName, std::string_view state, int type,
               OnReply done);
};

class GuideRefineMeetingModule final {
public:
    static GuideRefineMeetingModule& instance();
    void GetAward(std::string_view stepName, std::string_view state, OnReply done);
};

} // namespace client::guide
