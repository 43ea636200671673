#pragma once

#include "client/Basics.h"
#include "client/components/KSprite_SL.h"
#include "client/components/oldLists/BasePropsRendererData.h"
#include "engine/display/Image.h"

namespace client::oldLists {

// A row that shows what rarely changes in it as one picture.
class BaseListItemRenderer : public KSprite_SL {
public:
    const Ref<BasePropsRendererData>& data() const { return m_data; }
    void setData(Ref<BasePropsRendererData> record); // Draws the row, also for the same record.

protected:
    BaseListItemRenderer(int width, int height);

    virtual void initData(const Ref<BasePropsRendererData>&) {} // `data` still returns the previous record.
    virtual void initView();  // Before the first record is shown. What is added later lies above the picture.
    virtual void freshView(); // Draws `p_staticView` into the picture.

    Ref<KSprite_SL> p_staticView; // Never on the stage itself.

    void onDispose() override;

private:
    Ref<BasePropsRendererData> m_data;
    Ref<engine::Image> m_picture;
};

} // namespace client::oldLists
