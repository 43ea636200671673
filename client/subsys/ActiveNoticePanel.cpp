#include "client/subsys/ActiveNoticePanel.h"

#include <algorithm>
#include <optional>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

// A link can't open these (login screens, pop-ups, the dungeon), nor any bar; bars have a priority below 0.
constexpr std::string_view kNotByLink[] = {
    MenuBtnEnum::ENTRY,
    MenuBtnEnum::CREATE_USER,
    MenuBtnEnum::SETTING,
    MenuBtnEnum::CARD,
    MenuBtnEnum::SELECT_CARD_PANEL,
    MenuBtnEnum::PLAYER_PANEL,
    MenuBtnEnum::SEND_MAIL_PANEL,
    MenuBtnEnum::FIGHT,
};

bool mayOpen(std::string_view key) {
    const PanelInfo* info = Game::instance().getPanelInfo(key);
    return info && info->priority >= 0 && std::ranges::find(kNotByLink, key) == std::end(kNotByLink);
}

// The text between the first and the second `mark`; nothing when there is no mark.
std::optional<std::string_view> after(std::string_view text, char mark) {
    const std::size_t begin = text.find(mark);
    if (begin == text.npos)
        return std::nullopt;
    text.remove_prefix(begin + 1);
    return text.substr(0, text.find(mark));
}

struct Link {
    std::string screen;
    Value jump; // Null when the link names none.
};

// The page may name its parameters as it likes: only their order counts.
Link readLink(std::string_view address) {
    const std::string_view query = after(address, '?').value_or("");
    const std::size_t end = query.find('&');
    Link link{.screen = std::string(after(query.substr(0, end), '=').value_or(""))};
    if (end != query.npos) {
        const std::string_view rest = query.substr(end + 1);
        if (auto jump = after(rest.substr(0, rest.find('&')), '='))
            link.jump = *jump;
    }
    return link;
}

} // namespace

void ActiveNoticePanel::showNotice() {
    NoticePanel::showNotice();
    if (!m_stageView)
        return;
    m_stageView->webView().on(
        engine::event::kLocationChange, whileAlive([this](engine::Event& event) {
            const Link link = readLink(*event.data<std::string>());
            if (!mayOpen(link.screen)) {
                engine::trace("网页传递的数据有错，或者处于初始化状态！");
                return;
            }
            event.preventDefault();
            Game::instance().ChangeMenu(link.screen, Value::object({{"jump", link.jump}}));
            onTriggerClose();
        }));
}

} // namespace client
