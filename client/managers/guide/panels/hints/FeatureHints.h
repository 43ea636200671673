#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/prisonEscape/PrisonEscapePanel.h"
#include "client/subsys/skyArena/SkyArenaPanel.h"
#include "client/subsys/title/TitlePanel.h"

namespace client::guide {

// Screens that open with a level. Each points once at what to do, and then offers the next screen of its
// line, if there is one.

class WeakSkyArenaPanel final : public skyArena::SkyArenaPanel {
protected:
    void onShow() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
};

class WeakTitlePanel final : public title::TitlePanel {
protected:
    void onShow() override;
    void onUpgradeBtnClick() override { m_script->removeMask(); }
    void onCloseAndGuide() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
    bool m_isHinting = false;
};

class WeakGuidePrisonEscapePanel final : public prisonEscape::PrisonEscapePanel {
protected:
    void onShow() override;
    void onStartFight() override { m_script->removeMask(); }
    void onFightComplete() override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
    bool m_isHinting = false;
};

} // namespace client::guide
