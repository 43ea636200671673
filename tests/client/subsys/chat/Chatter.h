/*
 * Puts lines into the client's chat as overlay notices and taps a sender's name at a place worked
 * out from the log's layout.
 */
#pragma once

#include "client/managers/NotificationManager.h"
#include "client/subsys/chat/ChatScrollText.h"
#include "server/Channel.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"

namespace client::chat {

inline void hearLine(std::string_view name, std::string_view text) {
    NotificationManager::instance().setOverlayNoticeObject(
        "NO_MSG", server::chatLine(server::LineKind::World, name, 0, text));
}

// Lets this player say a word in the world's channel, and taps the name.
inline void tapSender(PlayDriver& player, std::string_view name) {
    constexpr double kAfterChannelWord = 112;
    hearLine(name, "好");
    player.pass(0.8);
    const engine::TextField& log = player.find<ChatScrollText>()->textField();
    const engine::Rectangle nextLine = log.lastCharacterBox();
    // Half a line height above the top of the last character's box lies the middle of the line
    // before it.
    player.tapAt(log.toStage({kAfterChannelWord, nextLine.y - log.firstLineHeight() / 2}));
}

} // namespace client::chat
