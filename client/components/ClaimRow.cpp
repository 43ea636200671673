/*
 * Lays out one row and fills it from a Content. The constructor makes all the parts once, and show
 * sets each of them anew, so a row can be given other content at any time. Taps on the picture and
 * on the button go out through onHead and onGet.
 */
#include "client/components/ClaimRow.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/ReadyLight.h"
#include "client/utils/Hooks.h"

namespace client {

namespace {

constexpr engine::Point kHeadMiddle{70, 66};
constexpr engine::Rectangle kNamePlace{138, 14, 306, 38};
constexpr engine::Rectangle kTextPlace{138, 54, 306, 64};
constexpr engine::Rectangle kProgressPlace{446, 16, 134, 32};
constexpr engine::Rectangle kClaimPlace{452, 54, 122, 54};
constexpr engine::Point kStampMiddle{513, 76};

} // namespace

ClaimRow::State ClaimRow::stateOf(const Value& status) {
    return status == "wait" ? State::Waiting : status == "got" ? State::Claimed : State::Ready;
}

ClaimRow::ClaimRow() {
    setReportedSize(kSize.width, kSize.height);
    addGround(*this, {0, 0, kSize.width, kSize.height}, Ground::Row);

    auto head = add<engine::Button>({});
    head->setName("head");
    // The portrait is a child of the button, so a tap on the picture counts as a click on it.
    p_head = head->add<CardHeadPortrait>(kHeadMiddle);
    head->onClick(whileAlive([this] { tell(onHead); }));

    m_name = addLabel(*this, kNamePlace, "", outlined(25, ink::kName));
    m_text = addLabel(*this, kTextPlace, "", outlined(20));
    m_name->setFormat(engine::TextField::Format::Markup);
    m_text->setFormat(engine::TextField::Format::Markup);
    m_progress = addLabel(*this, kProgressPlace, "", centred(20, ink::kQuiet));

    // Added before the button in the same place, so the light lies beneath it.
    m_light = add<ReadyLight>({}, kClaimPlace);
    p_claim = add<StateButton>({kClaimPlace.x, kClaimPlace.y}, kCommon["claim/ready"], "", nullptr,
                               kCommon["claim/waiting"]);
    p_claim->onClick(whileAlive([this] { tell(onGet); }));
    m_stamp = addCentred(*this, kStampMiddle, kCommon["claim/got"]);
}

ClaimRow::~ClaimRow() = default;

void ClaimRow::show(const Content& content) {
    const bool isReady = content.state == State::Ready;
    // The other marks keep their defaults, and with the plate on, setHead leaves no soul icon or
    // plate from the former content.
    p_head->setHead(content.icon, {.plate = true});
    m_name->setText(content.name);
    m_text->setText(content.text);
    m_progress->setText(content.progress);
    // A waiting row shows the button but takes no taps on it; a claimed one has the stamp in its
    // place.
    p_claim->setVisible(content.state != State::Claimed);
    p_claim->setTouchable(isReady);
    // The name goes when the button can't be tapped, so a search for "claim" doesn't find it then.
    p_claim->setName(isReady ? "claim" : "");
    m_light->setReady(isReady);
    m_stamp->setVisible(content.state == State::Claimed);
}

} // namespace client
