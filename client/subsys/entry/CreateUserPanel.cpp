/*
 * Lets a new player choose a card and a name, has the character created, and logs in with it.
 * submit sends the request, onCreateCallBack sorts the answers, and goIn plays the way out before
 * logIn. A refused login comes back through showAgain. m_createdName divides the two states: while
 * it is empty the button creates, and afterwards it only logs in.
 */
#include "client/subsys/entry/CreateUserPanel.h"

#include "client/GameStart.h"
#include "client/components/ImageButton.h"
#include "client/components/Say.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/module/UserModule.h"
#include "client/net/Codes.h"
#include "client/platform/LoginManager.h"
#include "client/platform/PlatformManager.h"
#include "client/subsys/entry/CardSelectedPanel.h"
#include "client/subsys/entry/LoginPictures.h"
#include "client/subsys/entry/NameInput.h"
#include "client/subsys/entry/PlayerName.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::entry {

namespace {

constexpr std::string_view kGivenNames = "texture/create_user/name_firstname.json";
constexpr std::string_view kFamilyNames = "texture/create_user/name_secondname.json";
constexpr std::string_view kRing = "texture/animations/chara_ring";

constexpr double kTitleY = 45;
constexpr double kLabelY = 720;
constexpr double kNameY = 762;
constexpr engine::Point kDicePos{433, 762};
constexpr engine::Point kOkPos{320, 830};
constexpr double kArrowY = 480;
constexpr double kLeftArrowX = 120;
constexpr double kRightArrowX = 520;
constexpr engine::Point kCardsPos{320, 445};
constexpr engine::Point kRingPos{320, 625};

constexpr double kFadeSeconds = 0.5;
constexpr double kFadeWay = 50;

// way is the target y, not a distance. The two agree because the groups stand at y 0.
Ref<engine::Tween> leave(engine::DisplayObject& group, double way) {
    return make<engine::Tween>(group, engine::TweenOptions{.seconds = kFadeSeconds},
                               std::vector<engine::Goal>{{.property = engine::Property::Alpha, .to = 0},
                                                         {.property = engine::Property::Y, .to = way}});
}

} // namespace

CreateUserPanel::CreateUserPanel(int width, int height) : PanelBase_SL(width, height) {}
CreateUserPanel::~CreateUserPanel() = default;

// The name lists are among the files to load because onShow draws a first name at once.
CreateUserPanel::Assets CreateUserPanel::createNeedSkinInfos() {
    return {{"texture/login/login.png"},
            {"texture/login/login.xml"},
            byPath(std::string(kGivenNames)),
            byPath(std::string(kFamilyNames))};
}

// Sends nothing and never runs the callback, so with this body the panel gets no further than the
// name check.
void CreateUserPanel::createUserServer(const std::string&, const std::string&, OnReply) {}

// The view.

void CreateUserPanel::onShow() {
    // The content is built once; a later showing finds it in place.
    if (m_content)
        return;
    add<engine::Image>({}, kLogin["bg"]);
    // Cards that turn must not leave the surface in a wide window.
    setClip(engine::Rectangle{0, 0, DesignSurface::kSize.width, DesignSurface::kSize.height});
    buildContent();
    buildSubmit();
    // Comes after buildSubmit, which makes the name field that this fills.
    drawName();
    addChild(m_content);
    addChild(p_submit);
    showCards();
    onCreated();
}

void CreateUserPanel::buildContent() {
    m_content = make<engine::Container>();
    centre(*m_content->add<engine::Image>({}, kLogin["title"]), kTitleY);
    centre(*m_content->add<engine::Image>({}, kLogin["label"]), kLabelY);
    // A group of its own, not part of m_content, so that showCards can hold the arrows back until
    // the cards appear.
    m_arrows = make<engine::Container>();
    // The left arrow calls next: a growing angle turns the ring to the right and so brings the
    // card on the left to the front. m_cards doesn't exist yet, but the arrows can't be tapped
    // before showCards has made it.
    addArrow(kLeftArrowX, 1, [this] { m_cards->next(); });
    addArrow(kRightArrowX, -1, [this] { m_cards->prev(); });
}

void CreateUserPanel::addArrow(double x, double direction, std::function<void()> turn) {
    auto arrow = m_arrows->add<ImageButton>({x, kArrowY}, kLogin["nextBtn"]);
    // Both arrows use one picture. With the pivot in its middle, a scale of -1 mirrors it on the
    // spot instead of throwing it to the other side of x.
    arrow->setPivot({arrow->width() / 2, 0});
    arrow->setScaleX(direction);
    arrow->setName(direction > 0 ? "left" : "right");
    arrow->onClick(whileAlive(std::move(turn)));
}

void CreateUserPanel::buildSubmit() {
    p_submit = make<engine::Container>();
    addNameField();
    m_dice = p_submit->add<GameButton>(kDicePos, kLogin["dice_btn"]);
    m_dice->setName("dice");
    m_dice->onClick(whileAlive([this] { drawName(); }));
    auto ok =
        p_submit->add<ImageButton>(kOkPos, kLogin["enterBtn_up"], kLogin["enterBtn_down"], kLogin["ok"]);
    ok->setPivot({ok->width() / 2, 0});
    ok->setName("ok");
    ok->onClick(whileAlive([this] { submit(); }));
}

// Separate from buildSubmit because FlyOutEffect disposes the field and showAgain needs a new one.
void CreateUserPanel::addNameField() {
    p_name = p_submit->add<NameInput>({});
    centre(*p_name, kNameY);
}

// The cards stand on the ring, so they are shown when the ring has loaded, or can't be had.
void CreateUserPanel::showCards() {
    // Made before the ring has loaded. The first card is selected from the start, so submit gets a
    // valid cardId even if nothing is shown yet.
    m_cards = make<CardSelectedPanel>();
    m_cards->setPosition(kCardsPos);
    auto show = whileAlive([this] {
        addChild(m_cards);
        addChild(m_arrows);
    });
    AnimationManager::instance().addAnimationSprite(
        *m_content,
        {.xPosition = kRingPos.x,
         .yPosition = kRingPos.y,
         .autoControledLoop = true,
         .onGetComplete = [show](const Ref<AnimationSprite>&) { show(); }},
        kRing, "ring", {.onFailed = show});
}

// The name.

void CreateUserPanel::drawName() {
    GameAssetManager& assets = TextureManager::sLocalAsset();
    p_name->setText(PlayerName::random(assets.json(kGivenNames), assets.json(kFamilyNames)));
}

void CreateUserPanel::submit() {
    if (!m_createdName.empty()) { // The character exists; only the login has failed.
        logIn();
        return;
    }
    const std::string name = p_name->text();
    // An empty result means that the name will do; otherwise it is what the alert shows.
    const std::string_view fault = PlayerName::fault(name);
    if (!fault.empty()) {
        say::alert(fault);
        return;
    }
    const std::string cardId = m_cards->cardId();
    // Card and name go along as copies, so the answer is handled with what was sent, even if the
    // player has changed either meanwhile.
    createUserServer(cardId, name, whileAlive([this, cardId, name](const Value& reply) {
                         onCreateCallBack(reply, cardId, name);
                     }));
}

void CreateUserPanel::onCreateCallBack(const Value& reply, const std::string& cardId,
                                       const std::string& name) {
    const Value& code = reply["r"];
    if (code == Codes::DONE) {
        // Reported to the platform only for a character created just now, not for one that
        // lookForCharacter finds.
        PlatformManager::GetPlatform().onCreateRole(cardId, name, reply["uid"].toText());
        goIn(name);
    } else if (code == Codes::ERR_USER_ALREADY_EXIST) {
        lookForCharacter(name);
    } else if (code == Codes::ERR_USER_TOKEN_TIMEOUT) {
        GameStart::instance().askForNewLogin();
    } else {
        say::alert(LanguageHelper::GetError(code));
    }
}

void CreateUserPanel::refuseName() {
    say::alert("ENTRY_NAME_USED");
}

// The name may be taken by the player's own character: an earlier request has created it, but its answer was
// lost. Only a login can tell; without it, no name would ever be accepted.
void CreateUserPanel::lookForCharacter(const std::string& name) {
    const ConfigManager& config = ConfigManager::instance();
    // This login only answers the question. If it succeeds, goIn still plays the way out and logs
    // in through LoginManager.
    UserModule::instance().Login(
        config.loginaccount, config.loginpass, {}, config.loginParmas,
        whileAlive([this, name](const Value& reply) { isDone(reply) ? goIn(name) : refuseName(); }));
}

void CreateUserPanel::goIn(const std::string& name) {
    // Set before anything can fail, since submit and showAgain both rely on it after a refused
    // login.
    m_createdName = name;
    FlyOutEffect(whileAlive([this] { logIn(); }));
}

void CreateUserPanel::logIn() {
    const ConfigManager& config = ConfigManager::instance();
    LoginManager::instance().Login(config.loginaccount, config.loginpass, {}, config.loginParmas,
                                   whileAlive([this] { showAgain(); }));
}

// The way out, and back.

Tweens CreateUserPanel::InComeEffect(std::function<void()>) {
    return {};
}

Tweens CreateUserPanel::FlyOutEffect(std::function<void()> onComplete) {
    // Blocks taps on the way out, and is also how showAgain knows that the panel has flown out.
    setTouchable(false);
    p_name->dispose();
    const Tweens groups{leave(*m_content, -kFadeWay), leave(*m_arrows, -kFadeWay),
                        leave(*p_submit, kFadeWay)};
    // The cards' tweens are started along with the groups, but only the groups' are returned. The
    // chosen card takes longest, 1.5 seconds against 0.5 for the groups.
    Tweens all = m_cards->FlyOutEffect();
    all.insert(all.end(), groups.begin(), groups.end());
    EffectManager::StartTweens(all, std::move(onComplete));
    return groups;
}

// Called when the login was refused. The character exists by now, so the button only logs in again.
void CreateUserPanel::showAgain() {
    // Still touchable means that the panel didn't fly out: after one refused login, submit logs in
    // without the effect, and a second refusal leaves nothing to restore.
    if (isTouchable())
        return;
    setTouchable(true);
    // Undoes what leave did to alpha and y. The arrows are left out, as they are hidden below.
    for (engine::Container* group : {m_content.get(), p_submit.get()}) {
        group->setAlpha(1);
        group->setY(0);
    }
    // Card and name are settled with the character, so the dice, the arrows, the name field and
    // the ring can no longer be used; only the ok button still works.
    m_dice->setVisible(false);
    m_arrows->setVisible(false);
    addNameField();
    p_name->setTouchable(false);
    p_name->setText(m_createdName);
    m_cards->showAgain();
    m_cards->setTouchable(false);
}

} // namespace client::entry
