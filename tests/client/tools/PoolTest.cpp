/*
 * Checks that a freed object is handed out again, with Free called on its return and Init on its
 * reuse, while a fresh one gets neither.
 */
#include "client/tools/Pool.h"

#include <gtest/gtest.h>

#include "engine/base/Run.h"

namespace client {
namespace {

struct Item final : engine::RefCounted, IPoolItem {
    void Free() override { calls += 'F'; }
    void Init() override { calls += 'I'; }
    std::string calls;
};

TEST(Pool, HandsOutWhatWasGivenBack) {
    engine::Run run;
    Pool& pool = Pool::curr();
    pool.FreeItem(make<Item>()); // Not registered: it goes.
    pool.RegisterPool<Item>();
    Ref<Item> item = pool.GetInstance<Item>();
    EXPECT_EQ(item->calls, "");
    pool.FreeInstance(item);
    // Registering the type again must not drop the item that waits in the pool.
    pool.RegisterPool<Item>();
    EXPECT_EQ(pool.GetInstance<Item>(), item);
    EXPECT_EQ(item->calls, "FI");

    // Fresh items fill the pool to its limit first, so the old item, which comes last, is refused.
    for (std::size_t i = 0; i <= Pool::MAX_ITEM_LENGTH; ++i)
        pool.FreeItem(i == Pool::MAX_ITEM_LENGTH ? item : make<Item>());
    EXPECT_NE(pool.GetItem<Item>(), item) << "one too many is not kept";
}

} // namespace
} // namespace client
