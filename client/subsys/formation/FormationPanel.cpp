/*
 * Joins the row of heads, the stage and the saving of the team. A choice in the TeamList goes
 * through onTeamChanged to the TeamStage, from which the totals and the data to save are then
 * read. The parts are made when the panel is first shown, so the stage is null before that. Both
 * ways out, the home button and beforeLeaving, end in saveClose if there is something to save. The
 * virtual methods let a derived panel load, compare, save and leave in its own way.
 */
#include "client/subsys/formation/FormationPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TeamModule.h"
#include "client/net/Codes.h"
#include "client/subsys/formation/Atlas.h"
#include "client/subsys/formation/TeamStage.h"

namespace client::formation {

namespace {

using engine::Point;

constexpr engine::Rectangle kPane{6, 112, 628, 210};
constexpr Point kLeadershipPos{26, 128};
constexpr Point kPowerPos{328, 128};
constexpr double kTotalIconX = 14;
constexpr double kTotalTextX = 126;
constexpr double kGlyphGap = -4;
constexpr Point kListPos{20, 190};
constexpr Point kFloorPos{0, 330};
constexpr Point kHintMiddle{320, 874};

// The name picks the icon and also becomes the name of the label, so it is moved from only at its
// last use.
Ref<TextureLabel> addTotal(engine::Container& parent, Point position, std::string name) {
    Ref<TextureLabel> label = parent.add<TextureLabel>(position, kFormation.atlas(), "font/", "", kGlyphGap);
    label->setBgTexture(kFormation["frame2"]);
    label->setIconTexture(kFormation["font/" + name]);
    label->setIconOffsetX(kTotalIconX);
    label->setTextOffsetX(kTotalTextX);
    label->setName(std::move(name));
    return label;
}

} // namespace

// Defaulted here and not in the header, which only declares TeamStage ahead; here the type is
// complete.
FormationPanel::FormationPanel() = default;
FormationPanel::~FormationPanel() = default;

void FormationPanel::saveClose(std::function<void()> onComplete) {
    const std::string captain = m_stage->getCaptainId();
    if (captain.empty()) {
        say::alert("FORMATION_NO_CAPTAIN");
        return;
    }
    if (!needsSaving()) {
        onComplete();
        return;
    }
    // Set before the reply, so that beforeLeaving lets the player go at once, without a second
    // save, even if the server refuses the team.
    m_isSaved = true;
    saveTeam(m_stage->getMemberIds(), captain, "", whileAlive([this, onComplete](const Value& reply) {
                 if (succeeded(reply, {{Codes::ERR_NOT_ENOUGH_LEADER, Tell::Tip}})) {
                     // Only a team that the server has accepted is passed on to the manager; after
                     // a refusal this step is left out.
                     m_stage->syncManager();
                     say::tip("FORMATION_SAVE_SUCCESS");
                 }
                 onComplete();
             }));
}

void FormationPanel::beforeLeaving(std::function<void()> go) {
    // The order matters: the stage must be known to exist before it is asked. Without a captain
    // this goes on directly, since saveClose would show its alert and never call go.
    if (m_isSaved || !m_stage || m_stage->getCaptainId().empty() || !m_stage->differsFromStored())
        go();
    else
        saveClose(std::move(go));
}

Assets FormationPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/formation/formation"});
}

void FormationPanel::onShow() {
    // Builds once; later showings only refresh the data.
    if (!std::exchange(p_isCreated, true))
        build();
    updateData();
}

void FormationPanel::saveToChangeMenu() {
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

void FormationPanel::updateData() {
    p_teamList->updateData();
    showTotals();
}

bool FormationPanel::needsSaving() const {
    return m_stage->differsFromStored();
}

void FormationPanel::saveTeam(const Value& members, const std::string& master, std::string_view type,
                              RequestInfo::Callback onReply) {
    TeamModule::instance().SaveTeam(members, master, type, std::move(onReply));
}

void FormationPanel::build() {
    const Ref<ScreenFrame> frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kFormation["title"]});
    // The inner guard is needed as well, because saveClose may call it only after the server's
    // reply, when the panel may be gone.
    frame->onHome = whileAlive([this] { saveClose(whileAlive([this] { saveToChangeMenu(); })); });
    engine::Container& content = frame->content();
    content.add<engine::Image>(kFloorPos, kFormation["floor"]);
    addCentred(content, kHintMiddle, kFormation["label1"]);
    addGround(content, kPane, Ground::Pane);
    m_leadership = addTotal(content, kLeadershipPos, "leader");
    m_power = addTotal(content, kPowerPos, "str");
    p_teamList = content.add<TeamList>(kListPos);
    p_teamList->onCaptainChanged = whileAlive([this](const Ref<CardInfo>&) { onTeamChanged(); });
    p_teamList->onSoldierTeamChanged = whileAlive([this](const TeamList::Cards&) { onTeamChanged(); });
    m_stage = add<TeamStage>({}); // On top: a dragged card passes over the bars.
}

void FormationPanel::onTeamChanged() {
    // The stage has to take the new team first, as showTotals reads its sums from there.
    m_stage->setMembers(p_teamList->captainData(), p_teamList->soldierDatas());
    showTotals();
}

void FormationPanel::showTotals() {
    // The letter l parts the two numbers: 12 used with 40 available gives "12l40".
    m_leadership->setText(std::to_string(m_stage->getTotalLeader()) + "l" +
                          std::to_string(UserInfoManager::s_user()->leader()));
    m_power->setText(std::to_string(m_stage->getTotalStr()));
}

} // namespace client::formation
