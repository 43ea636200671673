/*
 * Shows one record as a flat picture and turns a press that stays in place into a click. The
 * content sprite is drawn into a texture by `buffView`, and the view shows that copy. `active`
 * registers the finger handlers and `clear` removes them, so the two must be paired around each
 * use. In between, `m_down` holds where the press began; emptying it is what cancels the click.
 */
#include "client/components/oldLists/KListItemBase_SL.h"

#include <cmath>

#include "client/components/Pictures.h"
#include "client/managers/TextureManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/tools/ActiveEffectTool.h"
#include "client/utils/Hooks.h"

namespace client::oldLists {

using engine::DisplayObject;
using engine::Touch;

namespace {

constexpr double kSlop = 1; // Device pixels.

} // namespace

KListItemBase_SL::KListItemBase_SL(int width, int height)
    : m_content(make<KSprite_SL>(width, height)), m_view(make<KSprite_SL>(width, height)) {}

void KListItemBase_SL::active() {
    // `init` is virtual, so the constructor can't reach a subclass's version. A missing picture
    // marks the first use; later uses keep what was built.
    if (!m_picture)
        init();
    DisplayObject& target = fingerTarget();
    ActiveEffectTool::RegisterFingerDown(target, whileAlive([this](const Touch& touch, DisplayObject&) {
                                             m_down = touch.position;
                                             showPressed(true);
                                         }));
    ActiveEffectTool::RegisterFingerMove(
        target, whileAlive([this](const Touch& touch, DisplayObject&, engine::Point) { onMove(touch); }));
    ActiveEffectTool::RegisterFingerUp(
        target, whileAlive([this](const Touch&, DisplayObject&) { showPressed(false); }));
    ActiveEffectTool::RegisterFingerClick(
        target, whileAlive([this](const Touch& touch, DisplayObject&) { onClick(touch); }));
}

void KListItemBase_SL::clear() {
    onClickHandler = nullptr;
    m_data = {};
    m_down.reset();
    if (m_picture)
        showPressed(false); // The item will be used again, and must not look pressed then.
    DisplayObject& target = fingerTarget();
    ActiveEffectTool::UnregisterFingerDown(target);
    ActiveEffectTool::UnregisterFingerMove(target);
    ActiveEffectTool::UnregisterFingerUp(target);
    ActiveEffectTool::UnregisterFingerClick(target);
}

void KListItemBase_SL::setData(Value record) {
    m_data = std::move(record);
    freshView();
}

void KListItemBase_SL::init() {
    m_picture = m_view->add<engine::Image>({});
    m_upState = createUpState();
    m_downState = createDownState();
    if (m_downState)
        m_downState->setVisible(false);
    m_content->addChild(m_upState, 0);
    m_content->addChild(m_downState, 0);
}

Ref<DisplayObject> KListItemBase_SL::createUpState() {
    return make<engine::Image>(kCommon["itemBG"]);
}

Ref<DisplayObject> KListItemBase_SL::createDownState() {
    return make<engine::Image>(kCommon["itemBG"]);
}

void KListItemBase_SL::buffView() {
    m_picture->setTexture(TextureManager::CloneTexture(m_content.get()));
}

void KListItemBase_SL::onDispose() {
    // Comes first because it unregisters from the finger target, which is the view unless a
    // subclass says otherwise.
    clear();
    m_view->dispose();
    m_content->dispose();
}

void KListItemBase_SL::showPressed(bool isPressed) {
    // Leaves early when nothing would look different, which saves drawing the texture again.
    if (!m_downState || m_downState->isVisible() == isPressed)
        return;
    m_downState->setVisible(isPressed);
    m_upState->setVisible(!isPressed);
    buffView();
}

void KListItemBase_SL::onMove(const Touch& touch) {
    if (!m_down)
        return;
    const engine::Point way = touch.position - *m_down;
    // Each axis is tested alone: a way of (1, 1) is still a press, (2, 0) ends it.
    if (std::abs(way.x) <= kSlop && std::abs(way.y) <= kSlop)
        return;
    m_down.reset();
    showPressed(false);
}

void KListItemBase_SL::onClick(const Touch& touch) {
    // Takes the start and tests it in one step. A click whose press has strayed stops here, and
    // one press gives one click at most.
    if (!std::exchange(m_down, std::nullopt))
        return;
    SoundManager::instance().play(SoundManager::kClickSound);
    tell(onClickHandler, *this, getClickTypeByView(touch));
}

} // namespace client::oldLists
