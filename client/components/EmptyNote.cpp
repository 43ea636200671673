/*
 * Puts a note of ground, picture and words into the middle of a list's area. The container's
 * origin is that middle, so the constants above count from it and hold for a list of any size.
 */
#include "client/components/EmptyNote.h"

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/utils/LanguageHelper.h"

namespace client {

namespace {

// From the list's middle.
constexpr engine::Rectangle kPlate{-210, -130, 420, 236};
constexpr engine::Point kPictureMiddle{0, -54};
constexpr engine::Rectangle kWords{-190, 12, 380, 76};

} // namespace

Ref<engine::Container> addEmptyNote(engine::Container& parent, const engine::Rectangle& list,
                                    std::string_view words) {
    // A list at 0, 0 of 600 by 400 gives 300, 200; the plate then reaches from 90 to 510 across.
    auto note = parent.add<engine::Container>({list.x + list.width / 2, list.y + list.height / 2});
    note->setTouchable(false);
    if (!words.empty()) {
        addGround(*note, kPlate, Ground::Hollow);
        addCentred(*note, kPictureMiddle, kCommon["list/empty"]);
        addLabel(*note, kWords, LanguageHelper::T(words), centred(24));
    }
    // Without words the caller still gets a container, only an empty one.
    return note;
}

} // namespace client
