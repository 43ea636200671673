/*
 * Adapts the growth pages to a lesson: setNamespace picks the mode and the sort order, and the
 * server overrides choose between the usual request and one that carries a guide step. Mode
 * matters at the moment of the request, so a panel must set it before the player confirms and put
 * it back to Normal when the lesson ends.
 */
#include "client/managers/guide/panels/upgrade/GuidePages.h"

#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/managers/guide/panels/PickerGuide.h"
#include "client/net/Codes.h"
#include "client/subsys/selectCardPanel/SortFields.h"

namespace client::guide {

namespace {

template <class Page>
OnReply tellingRecord(Page& page, OnReply done) {
    // The hook is looked up when the reply arrives, not when the request leaves. It runs only for
    // a successful reply and before `done`, while `done` gets failures too.
    return [onRecorded = page.whileAlive([&page] { tell(page.onRecorded); }), done](const Value& reply) {
        if (isDone(reply))
            onRecorded();
        done(reply);
    };
}

} // namespace

void StrongLevelupPanel::setNamespace(PageMode mode) {
    p_mode = mode;
    if (mode == PageMode::Normal)
        return;
    putFirst(*p_roleSortField, SortFields::ISCAPTAIN_1_0);
    auto helpCardFirst = [](const auto& a, const auto& b, int direction) {
        // With direction 1, if a is the help card and b is not, this gives 1 * (0 - 1) = -1 and a
        // goes first. Two cards of the same kind give 0.
        return direction * ((b.actualSourceId() == helpCardId) - (a.actualSourceId() == helpCardId));
    };
    p_helpSortField->addSortFuncMap(std::string(helpCardId), helpCardFirst, 1);
    putFirst(*p_helpSortField, helpCardId);
}

void StrongLevelupPanel::selectHelpCardHandler() {
    tell(onSelectHelpCard);
    LevelupPanel::selectHelpCardHandler();
}

void StrongLevelupPanel::LevelupServer(const std::string& cardId, const Value& feed, OnReply done) {
    if (p_mode == PageMode::Normal)
        return LevelupPanel::LevelupServer(cardId, feed, std::move(done));
    GuideCardModule::instance().Level(cardId, feed, GuideType::LEVEL_UP_OPERATE, kComplete,
                                      tellingRecord(*this, std::move(done)));
}

void StrongStarupPanel::setNamespace(PageMode mode) {
    p_mode = mode;
    // Starts from the default fields each time, so repeated calls do not pile up extra ones and
    // Normal gets the plain order back.
    p_sortField->sorfields = SortFields::forTargets()->sorfields;
    if (mode == PageMode::Tutorial)
        putFirst(*p_sortField, SortFields::ISCAPTAIN_1_0);
    else if (mode == PageMode::Fragment)
        p_sortField->sorfields.emplace(p_sortField->sorfields.begin(), SortFields::QUALITY_1_0);
}

void StrongStarupPanel::starupServer(const std::string& cardId, int safeCards, OnReply done) {
    // Wrapped before the mode is checked, because the fragment lessons use the usual request but
    // still need onRecorded.
    done = tellingRecord(*this, std::move(done));
    if (p_mode != PageMode::Tutorial)
        return StarupPanel::starupServer(cardId, safeCards, std::move(done));
    GuideCardModule::instance().Star(cardId, safeCards, GuideType::STARTUP_OPERATE, kComplete,
                                     std::move(done));
}

void StrongBreakPanel::setNamespace(PageMode mode) {
    p_mode = mode;
    if (mode == PageMode::Normal)
        return;
    // Resumes a lesson that was broken off after its first break.
    breakCount = steps().getIsLineStepComplete(breakCountKey) ? 1 : 0;
    putFirst(*p_sortField, SortFields::ISCAPTAIN_1_0);
}

void StrongBreakPanel::breakServer(const std::string& cardId, OnReply done) {
    if (p_mode == PageMode::Normal)
        return BreakPanel::breakServer(cardId, std::move(done));
    // The first break reports breakCountKey with count 1, the second BREAK_OPERATE with count 2.
    GuideCardModule::instance().Break(cardId, breakCount == 0 ? breakCountKey : GuideType::BREAK_OPERATE,
                                      kComplete, breakCount + 1, tellingRecord(*this, std::move(done)));
}

void StrongBreakPanel::breakCompleteHandler() {
    // Counted before the hook runs, since the hook decides the next step by this number.
    ++breakCount;
    tell(onBreakComplete);
}

} // namespace client::guide
