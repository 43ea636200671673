/*
 * Ties screen names to the tutorial panels that belong to them, in two separate sets: strong
 * panels for the lessons that lead the player, and weak ones for hints. A screen may stand in both
 * sets, in one or in neither.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/managers/guide/panels/activity/GuideActivityPanels.h"
#include "client/managers/guide/panels/dark/StrongGuideDark.h"
#include "client/managers/guide/panels/equip/StrongGuideEquip.h"
#include "client/managers/guide/panels/fight/BoardHints.h"
#include "client/managers/guide/panels/fight/StrongGuideFightPanel.h"
#include "client/managers/guide/panels/formation/StrongGuideFormationPanel.h"
#include "client/managers/guide/panels/hints/FeatureHints.h"
#include "client/managers/guide/panels/hints/WeakGuideBossFightPanel.h"
#include "client/managers/guide/panels/main/StrongGuideMainPanel.h"
#include "client/managers/guide/panels/refineMeeting/StrongGuideRefineMeetingPanel.h"
#include "client/managers/guide/panels/shop/GuideShops.h"
#include "client/managers/guide/panels/summon/StrongGuideSummonPanel.h"
#include "client/managers/guide/panels/upgrade/StrongUpgradePanel.h"
#include "client/managers/guide/panels/upgrade/WeakUpgradePanel.h"
#include "client/managers/guide/panels/worldMap/StrongGuideWorldMapPanel.h"
#include "client/managers/guide/panels/worldMap/WeakGuideWorldMapPanel.h"

namespace client::guide {

// A panel's header must be included above, since the registry's templates take the panel class
// itself.
void registerScreens(PanelRegistry& screens) {
    using namespace MenuBtnEnum;
    // The screens that the step table in `GuideManager.cpp` opens, which are MAIN, UPGRADE, FIGHT
    // and SHOP, all have a strong panel here. A step added there with another screen needs its
    // panel in this set.
    screens.strongGuidePanel<StrongGuideMainPanel>(MAIN);
    screens.strongGuidePanel<StrongGuideFightPanel>(FIGHT);
    screens.strongGuidePanel<StrongUpgradePanel>(UPGRADE);
    screens.strongGuidePanel<StrongGuideSummonPanel>(SUMMON);
    screens.strongGuidePanel<StrongGuideFormationPanel>(FORMATION);
    screens.strongGuidePanel<StrongGuideWorldMapPanel>(WORLD_MAP);
    screens.strongGuidePanel<StrongGuideDark>(DARK_WORLD_MAP);
    screens.strongGuidePanel<StrongGuideEquip>(EQUIP);
    screens.strongGuidePanel<StrongGuideActivityPanel>(ACTIVITY);
    screens.strongGuidePanel<StrongGuideRefineMeetingPanel>(REFINE_MEETING);
    screens.strongGuidePanel<StrongGuideShop>(SHOP);

    // From MAIN to SHOP these screens also have a strong panel, so the two calls for one screen
    // must name different classes.
    screens.weakGuidePanel<WeakGuideMainPanel>(MAIN);
    screens.weakGuidePanel<WeakGuideFightPanel>(FIGHT);
    screens.weakGuidePanel<WeakUpgradePanel>(UPGRADE);
    screens.weakGuidePanel<WeakGuideFormationPanel>(FORMATION);
    screens.weakGuidePanel<WeakGuideWorldMapPanel>(WORLD_MAP);
    screens.weakGuidePanel<WeakGuideActivityPanel>(ACTIVITY);
    screens.weakGuidePanel<WeakGuideShop>(SHOP);
    // From here on the screens have hints only, without a strong panel.
    screens.weakGuidePanel<WeakMysteryShop>(MYSTERY_SHOP);
    screens.weakGuidePanel<WeakSkyArenaPanel>(SKY_ARENA);
    screens.weakGuidePanel<WeakTitlePanel>(TITLE);
    screens.weakGuidePanel<WeakGuidePrisonEscapePanel>(PRISON_ESCAPE);
    screens.weakGuidePanel<WeakGuideBossFightPanel>(BOSS_FIGHT);
}

} // namespace client::guide
