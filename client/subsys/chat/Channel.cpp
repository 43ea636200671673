/*
 * Runs one chat channel, with a scrolling log above and an input line below. Messages arrive as
 * `NO_MSG` notices, gather in `m_unwritten` and are written to the log a moment later. While the
 * channel is on the stage it polls the server, and each reply starts the wait for the next poll.
 * Lines that fail to go out are kept outside the object, so a channel built later can put them
 * back into the input field.
 */
#include "client/subsys/chat/Channel.h"

#include <map>
#include <vector>

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/components/ScrollHint.h"
#include "client/managers/NotificationManager.h"
#include "client/net/Codes.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/chat/ChatLines.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Run.h"

namespace client::chat {

using MessageBCEnum::NO_MSG;

namespace {

constexpr engine::Point kPanePos{13, 185};
constexpr double kPaneWidth = 614;
constexpr double kLogInset = 14;
constexpr double kBarRoom = 10; // The scroll bar floats over the log.
constexpr engine::Padding kTextInsets{8, 8 + kBarRoom, 8, 8};
const engine::TextStyle kLogStyle{.size = 25, .color = engine::kWhite, .lineSpacing = 9};
constexpr double kInputGap = 8;
constexpr double kInputHeight = 56;
constexpr double kInputRight = 500;
constexpr double kSendWidth = 120;
constexpr double kSendMiddleX = 566;
constexpr int kLongestText = 100;
constexpr double kScrollDelay = 0.1;
constexpr double kScrollSeconds = 0.5;
constexpr std::size_t kLongestLog = 128 * 1024; // Each new line lays out the whole log.

// Lines that the server has not taken, by channel, until the player finds them in the field again.
struct Unsent {
    std::map<std::string_view, std::vector<std::string>> lines;
};

// The first use of a channel creates its empty list. The map's keys are only views, so the
// characters of the id must outlive it.
std::vector<std::string>& unsentTo(std::string_view channel) {
    return engine::service<Unsent>().lines[channel];
}

} // namespace

Channel::Channel(const Kind& kind) : m_kind(kind), m_pollTimer(make<engine::Timer>(GET_MESSAGE_DELAY_TIME)) {
    buildLog();
    buildInput();
    // Needs the input field, so it comes after `buildInput`.
    bringBackUnsent();
    // The timer stops itself when it fires and starts again when the poll is answered, so a slow
    // reply delays the next request.
    m_pollTimer->on(engine::event::kTimer, whileAlive([this] {
                        m_pollTimer->stop();
                        poll();
                    }));
    on(engine::event::kAddedToStage, [this] {
        m_pollTimer->start();
        poll();
    });
    on(engine::event::kRemovedFromStage, [this] { m_pollTimer->stop(); });

    NotificationManager& notices = NotificationManager::instance();
    notices.on(NO_MSG, whileAlive([this](engine::Event& event) { receive(event.value()); }));
    // Reads the messages that came before this object began to listen.
    const Value earlier = notices.getOverlayNoticeObject(NO_MSG);
    for (const Value& message : earlier.items())
        m_unwritten += m_kind.lineOf(message);
    showNewLines();
    if (!notices.getNoticeObject(NO_MSG).isNull())
        notices.setNoticeObject(NO_MSG, {});
}

void Channel::setTextVisible(bool isVisible) {
    m_log->setVisible(isVisible);
    m_arrows->setVisible(isVisible);
    m_input->setVisible(isVisible);
}

void Channel::onDispose() {
    m_pollTimer->dispose();
    // Frees whatever the function has captured.
    onNameTouch = nullptr;
}

void Channel::buildLog() {
    addGround(*this, {kPanePos.x, kPanePos.y, kPaneWidth, m_kind.logHeight}, Ground::Pane);
    m_log = add<ChatScrollText>(kPanePos + engine::Point{kLogInset, kLogInset});
    m_log->setIsHTML(true);
    m_log->setTextFormat(kLogStyle);
    m_log->setBars(ChatScrollText::Bars::Auto);
    m_log->viewPort().setPadding(kTextInsets);
    m_log->viewPort().setVisibleWidth({.exact = kPaneWidth - 2 * kLogInset});
    m_log->viewPort().setVisibleHeight({.exact = m_kind.logHeight - 2 * kLogInset});
    // A tap on a link hides the log and the input, then passes the link's text on. Showing them
    // again is left to the receiver; without a receiver the tap does nothing.
    m_log->textField().on(engine::event::kLink, whileAlive([this](engine::Event& event) {
                              if (onNameTouch) {
                                  setTextVisible(false);
                                  tell(onNameTouch, *event.data<std::string>());
                              }
                          }));
    const double middle = kPanePos.x + kPaneWidth / 2;
    m_arrows = add<VScrollControl>({}, upperScrollHint(), lowerScrollHint());
    m_arrows->updatePosition(middle, kPanePos.y + kInputGap, middle,
                             kPanePos.y + m_kind.logHeight - kInputGap);
    followScrolling(*m_arrows, *m_log, engine::Direction::Vertical);
}

void Channel::buildInput() {
    const double top = kPanePos.y + m_kind.logHeight + kInputGap;
    m_input = add<InputField>({m_kind.inputLeft, top},
                              InputField::Form{.size = {kInputRight - m_kind.inputLeft, kInputHeight},
                                               .maxChars = kLongestText,
                                               .prompt = LanguageHelper::T("CHAT_PROMPT")});
    m_input->input().setName("line");
    m_input->input().on(engine::event::kEnter, whileAlive([this](engine::Event& event) {
                            event.preventDefault(); // The player types on.
                            // Enter on an empty line is ignored, while the button goes on to
                            // `send`, which may ask for text.
                            if (!m_input->text().empty())
                                send();
                        }));
    addTextButton(*this, {kSendMiddleX, top + kInputHeight / 2}, Dialog::Purpose::Main, "LABEL_SEND",
                  kSendWidth)
        ->onClick(whileAlive([this] { send(); }));
}

void Channel::receive(const Value& message) {
    // Clearing the notice at the end of this method may itself raise an event with a null value,
    // which ends here.
    if (message.isNull())
        return;
    m_unwritten += m_kind.lineOf(message);
    showNewLines();
    NotificationManager::instance().setNoticeObject(NO_MSG, {});
}

void Channel::showNewLines() {
    // Messages that arrive close together are written at once: the first write takes all of
    // `m_unwritten`, and the later ones find it empty. The scroll waits 0.1 s, so that `maxScroll`
    // already counts the new text.
    later(*this, 0, [this] { writeLines(); });
    later(*this, kScrollDelay, [this] { m_log->scrollTo(m_log->maxScroll(), kScrollSeconds); });
}

void Channel::writeLines() {
    if (m_unwritten.empty())
        return;
    // Measured before the new lines are added, so the log may pass the limit until the next write
    // halves it.
    if (m_log->text().size() > kLongestLog)
        dropOlderHalf();
    m_log->setText(m_log->text() + std::exchange(m_unwritten, {}));
}

// What is in view stays there, until the log scrolls to the new lines.
void Channel::dropOlderHalf() {
    // The place is kept as a distance from the bottom, since text is cut from the top. At 700 of
    // 1000 it is -300; if the shorter log scrolls to 480, the view goes to 180.
    const engine::Point place = m_log->scrollPosition() - m_log->maxScroll();
    m_log->setText(newerHalf(m_log->text()));
    m_log->setScrollPosition(m_log->maxScroll() + place);
}

void Channel::poll() {
    // The reply is used only to time the next poll, as messages are read from notices.
    ChatModule::instance().getMsgInfo(whileAlive([this](const Value&) { waitForNextPoll(); }));
}

void Channel::waitForNextPoll() {
    // The reply may come after the channel has left the stage. The timer then stays off until the
    // channel is added again.
    if (stage())
        m_pollTimer->start();
}

void Channel::send() {
    if (m_input->wasJustSent())
        return;
    if (const std::string_view why = whyNotSend(); !why.empty())
        return showNote(why);
    const std::string text = m_input->text();
    if (text.empty())
        return showNote("CHAT_PLEASE_INPUT");
    // Emptied before the reply, so that the player can type the next line meanwhile.
    m_input->setText("");
    const auto show = whileAlive([this](const Value& reply) { onSendReply(reply); });
    ChatModule::instance().sendMsg(m_kind.id, text, "", autoBuy(),
                                   [text, kind = m_kind, show](const Value& reply) {
                                       if (isDone(reply))
                                           kind.onSent();
                                       else
                                           unsentTo(kind.id).push_back(text);
                                       show(reply);
                                   });
}

void Channel::onSendReply(const Value& reply) {
    // Runs after a success too, so a line still waiting from before gets its turn.
    bringBackUnsent();
    // Without a reply nobody knows whether the server took the line, so this has a note of its
    // own. The line was kept all the same.
    if (isMissing(reply))
        return showNote("CHAT_MAY_BE_SENT");
    if (!isDone(reply)) {
        const std::string_view own = noteFor(reply["r"].toText());
        // A code without its own note gets the general text with the code appended.
        return showNote(own.empty() ? LanguageHelper::T("CAHT_SEND_FAIL") + reply["r"].toText()
                                    : std::string(own));
    }
    // A successful send starts the wait afresh, with the full delay before the next poll.
    m_pollTimer->stop();
    waitForNextPoll();
}

// The first of them, unless the player has typed something else.
void Channel::bringBackUnsent() {
    std::vector<std::string>& lines = unsentTo(m_kind.id);
    // Only one line returns at a time; the others wait for a later reply or a new channel.
    if (lines.empty() || !m_input->text().empty())
        return;
    m_input->setText(lines.front());
    lines.erase(lines.begin());
}

// Hides the log and input while the alert is open and shows them when it closes. `words` may view
// a temporary string that ends with the call, so it must not be kept as a view.
void Channel::showNote(std::string_view words) {
    setTextVisible(false);
    say::alert(words, whileAlive([this] { setTextVisible(true); }));
}

} // namespace client::chat
