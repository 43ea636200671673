/*
 * Turns one entry of a dialog into a box on the screen. showDialog fills the box, picks options or
 * an arrow by the number of children, and passes the caller's callbacks on to it. The box is kept
 * in m_box so that removeDialog can close it from outside.
 */
#include "client/subsys/copy/dialogBox/DialogBoxControl.h"

#include "client/configs/CardConfigManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/LanguageHelper.h"

namespace client::copy {

namespace {

constexpr engine::Point kBoxPos{30, 600};

struct Side {
    int type;
    double headX;
    double nameX;
};
// Head and name stand on opposite sides: type 1 has its head at the right and its name at the
// left, type 2 the reverse.
constexpr Side kSides[] = {{1, 440, 89}, {2, 140, 491}};

struct Speaker {
    std::string card;
    std::string name;
};

// "player" stands for the master of the battle team under the user's name, with an empty card id
// if there is no team or master. Any other value is a card's source id, with a default name if no
// card is found.
Speaker speakerOf(const std::string& img) {
    if (img == "player") {
        const Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
        return {team && team->master() ? team->master()->sourceID : "", UserInfoManager::s_user()->name};
    }
    const Ref<CardConfigInfo> card = CardConfigManager::instance().getCardConfigBySourceID(img);
    return {img, card ? card->name : LanguageHelper::T("FIGHT_DEFAULT_NAME")};
}

} // namespace

void DialogBoxControl::showDialog(const DialogConfigInfo& entry, std::function<void()> onAnswered,
                                  std::function<void(int)> onOption) {
    // An entry with no message, or with a section, gets no box. onAnswered then runs before
    // showDialog returns, so the caller must be ready for it.
    if (entry.msg.empty() || !entry.section.empty())
        return onAnswered();
    m_box = make<DialogBox>();
    m_box->onNextDialog = std::move(onAnswered);
    m_box->onSelectOption = std::move(onOption);
    m_box->addMsg(entry.msg);
    addSpeaker(entry);
    // Several children become options labelled with their sections. A single one only gets the
    // arrow, and with none the box still closes on a tap.
    if (entry.child.size() > 1) {
        std::vector<std::string> labels;
        for (const Ref<DialogConfigInfo>& option : entry.child)
            labels.push_back(option->section);
        m_box->addOptions(labels);
    } else if (entry.child.size() == 1) {
        m_box->addNextButton();
    }
    MessageBoxManager::instance().AddObject(m_box, {.x = kBoxPos.x, .y = kBoxPos.y, .hasEffect = false});
}

void DialogBoxControl::removeDialog() {
    // m_box is emptied before the box is disposed, so a repeated call finds nothing to do.
    if (const Ref<DialogBox> box = std::exchange(m_box, nullptr))
        box->dispose();
}

// A type that is in neither row of kSides leaves the box without head and name.
void DialogBoxControl::addSpeaker(const DialogConfigInfo& entry) {
    for (const Side& side : kSides) {
        if (side.type != entry.type)
            continue;
        const Speaker speaker = speakerOf(entry.img);
        m_box->addHead(speaker.card, side.headX);
        m_box->addName(speaker.name, side.nameX);
    }
}

} // namespace client::copy
