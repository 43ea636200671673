#pragma once

#include "client/managers/guide/control/DescPanel.h"
#include "client/managers/guide/control/DialogView.h"
#include "client/managers/guide/control/MutualMasker.h"
#include "engine/base/Living.h"

#include <functional>
#include <optional>
#include <string_view>

namespace client::guide {

// The tutorial's three controls, of which a run has one each. They can be had once the assets are loaded.
class GuideControlHelper final : public engine::Living {
public:
    static constexpr std::string_view DIALOG_VIEW = "dialogView";
    static constexpr std::string_view MUTUAL_MASKER = "mutualMasker";
    static constexpr std::string_view DESC_PANEL = "descPanel";

    void loadGuideAssets(std::function<void()> onComplete = {});

    engine::DisplayObject* getControl(std::string_view name); // Null for any other name.
    DialogView& dialogView();
    MutualMasker& masker();
    DescPanel& descPanel();

    // The hole lies around `rect`, or else around the target. Pressing the target removes the mask and calls
    // `onComplete`. Without a target, the caller removes the mask.
    MutualMasker& ShowMutualMasker(engine::DisplayObject* target, std::optional<engine::Rectangle> rect,
                                   const MutualMasker::Fit& fit = {}, std::function<void()> onComplete = {});
    void RemoveMualMasker();

    // Replaces a dialogue that has not ended, and its completion.
    DialogView& ShowDialogView(std::string_view id, std::function<void()> onComplete = {});

private:
    Ref<DialogView> m_dialogView;
    Ref<MutualMasker> m_masker;
    Ref<DescPanel> m_descPanel;
};

GuideControlHelper& controls(); // The manager's.

} // namespace client::guide
