#pragma once

#include <functional>

#include "client/components/PanelBase_SL.h"
#include "client/components/TextureLabel.h"
#include "client/net/RequestInfo.h"
#include "client/subsys/formation/TeamList.h"

namespace client::formation {

class TeamStage;

// Where the player puts the battle team together. Nothing is sent until he leaves.
class FormationPanel : public PanelBase_SL {
public:
    FormationPanel();
    ~FormationPanel() override;

    // Saves what has changed. `onComplete` comes after a refusal, too, but not while there is no captain.
    void saveClose(std::function<void()> onComplete);
    void beforeLeaving(std::function<void()> go) override; // The same; without a captain, the old team stays.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override { showTotals(); }

    virtual void saveToChangeMenu();
    virtual void updateData();
    virtual bool needsSaving() const; // Asked when the player leaves.
    virtual void saveTeam(const Value& members, const std::string& master, std::string_view type,
                          RequestInfo::Callback onReply);

    Ref<TeamList> p_teamList;
    bool p_isCreated = false;

private:
    void build();
    void onTeamChanged();
    void showTotals();

    Ref<TextureLabel> m_leadership;
    Ref<TextureLabel> m_power;
    Ref<TeamStage> m_stage;
    bool m_isSaved = false; // Or at least tried: who still waits may go.
};

} // namespace client::formation
