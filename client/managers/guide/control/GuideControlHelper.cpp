/*
 * Creates the tutorial's shared controls on first use and puts the mask and the dialogue on the
 * message layer. `loadGuideAssets` has to finish first, because the controls take their pictures
 * from the guide atlas. Since each control exists once, showing it again reshapes or refills the
 * same object, and completions must allow for that.
 */
#include "client/managers/guide/control/GuideControlHelper.h"

#include "client/managers/LayerManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/control/Atlas.h"
#include "client/utils/Hooks.h"

namespace client::guide {

namespace {

template <class Control>
Control& madeOnce(Ref<Control>& control) {
    // Later calls return the same object, so references to a control stay valid as long as the
    // helper keeps it.
    if (!control)
        control = make<Control>();
    return *control;
}

void load(std::function<void()> onLoaded) {
    TextureManager::PrepareGlobalAssets(atlasFiles({"texture/guide/guide"}, {kDialogFile}),
                                        std::move(onLoaded));
}

} // namespace

void GuideControlHelper::loadGuideAssets(std::function<void()> onComplete) {
    // With the atlas present, `onComplete` is told at once and the reload below isn't registered
    // again.
    if (TextureManager::GetGlobalTextureAtlas("guide"))
        return tell(onComplete);
    load([onComplete] { tell(onComplete); });
    TextureManager::onReInstall(load);
}

engine::DisplayObject* GuideControlHelper::getControl(std::string_view name) {
    if (name == DIALOG_VIEW)
        return &dialogView();
    if (name == MUTUAL_MASKER)
        return &masker();
    return name == DESC_PANEL ? &descPanel() : nullptr;
}

DialogView& GuideControlHelper::dialogView() {
    return madeOnce(m_dialogView);
}

MutualMasker& GuideControlHelper::masker() {
    return madeOnce(m_masker);
}

DescPanel& GuideControlHelper::descPanel() {
    return madeOnce(m_descPanel);
}

MutualMasker& GuideControlHelper::ShowMutualMasker(engine::DisplayObject* target,
                                                   std::optional<engine::Rectangle> rect,
                                                   const MutualMasker::Fit& fit,
                                                   std::function<void()> onComplete) {
    // `rect` wins if both are given. Without it the target is dereferenced, so one of the two must
    // be there.
    if (rect)
        masker().updateByRect(*rect, fit);
    else
        masker().updateByObject(*target, fit);
    LayerManager::instance().messageParent->addChild(m_masker);
    if (target) {
        target->once(engine::event::kTriggered,
                     whileAlive([this, onComplete, shaping = m_masker->shapings()] {
                         if (m_masker->shapings() == shaping) // Else it shows the next hole already.
                             RemoveMualMasker();
                         tell(onComplete);
                     }));
    }
    return *m_masker;
}

void GuideControlHelper::RemoveMualMasker() {
    // Asks the field and not `masker()`, which would create a mask just to remove it.
    if (m_masker)
        m_masker->removeFromParent();
}

DialogView& GuideControlHelper::ShowDialogView(std::string_view id, std::function<void()> onComplete) {
    DialogView& view = dialogView();
    // Set before the lines are loaded, because a dialogue without lines completes during that
    // call.
    view.onComplete = [&view, onComplete = std::move(onComplete)] {
        view.removeFromParent();
        tell(onComplete);
    };
    view.setCover(DialogView::Cover::Dark);
    // The view must be on the layer before its lines are loaded. Otherwise an empty dialogue would
    // be removed first and then added, and would stay on the screen.
    LayerManager::instance().messageParent->addChild(&view);
    view.updateDataByDialogId(id);
    return view;
}

GuideControlHelper& controls() {
    return GuideManager::instance().controlHelper();
}

} // namespace client::guide
