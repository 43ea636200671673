/*
 * Shows a row as one picture: subclasses fill p_staticView, and freshView puts a texture made from
 * it into an image. setData runs initData, then initView once, then freshView.
 */
#include "client/components/oldLists/BaseListItemRenderer.h"

#include "client/managers/TextureManager.h"

namespace client::oldLists {

BaseListItemRenderer::BaseListItemRenderer(int width, int height)
    : KSprite_SL(width, height), p_staticView(make<KSprite_SL>(width, height)) {}

void BaseListItemRenderer::setData(Ref<BasePropsRendererData> record) {
    initData(record);
    m_data = std::move(record);
    // An override of initView must call this one too, or freshView finds no picture.
    if (!m_picture)
        initView();
    freshView();
}

void BaseListItemRenderer::initView() {
    m_picture = add<engine::Image>({});
    m_picture->setTouchable(false);
}

void BaseListItemRenderer::freshView() {
    m_picture->setTexture(TextureManager::CloneTexture(p_staticView.get()));
}

void BaseListItemRenderer::onDispose() {
    p_staticView->dispose();
}

} // namespace client::oldLists
