/*
 * Lays out one task and fills it from the task's data: a description, the progress as text and as
 * a bar, a band of words and a mark for recommended tasks. The constructor makes the parts once,
 * and updateData only puts new values into them. The Kind given at construction decides what the
 * band says.
 */
#include "client/subsys/task/Item.h"

#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"

namespace client::task {

namespace {

constexpr engine::Rectangle kDesc{138, 52, 306, 32};
constexpr engine::Rectangle kProgressCaption{138, 88, 52, 28};
constexpr engine::Rectangle kBar{190, 91, 244, 22};
constexpr engine::Rectangle kProgress{190, 88, 244, 28};
constexpr engine::Rectangle kBand{12, 98, 116, 26};
constexpr engine::Point kRecommendedPos{102, 20};

} // namespace

Item::Item(Kind kind) : m_kind(kind) {
    m_desc = addLabel(*this, kDesc, "", outlined(20));
    addLabel(*this, kProgressCaption, LanguageHelper::T("GIFT_PROGRESS"), outlined(18, ink::kQuiet));
    m_bar = add<FillBar>({kBar.x, kBar.y}, engine::Size{kBar.width, kBar.height});
    m_progress = addLabel(*this, kProgress, "", centred(17));
    add<engine::Image>({kBand.x, kBand.y}, kTask["day_desc"])->setTouchable(false);
    m_band = addLabel(*this, kBand, "", centred(16));
    m_recommended = addCentred(*this, kRecommendedPos, kTask["recommend_icon"]);
    m_recommended->setTouchable(false);
}

Item::~Item() = default;

void Item::updateData(const giftBag::ItemDataType0& task) {
    show({.icon = task.imageId,
          .name = task.title,
          .text = "",
          .progress = LanguageHelper::T(task.state == State::Waiting ? "TASK_OPEN" : "TASK_DONE"),
          .state = task.state});
    const std::string& progress = task.progressLabel;
    const std::size_t stroke = progress.find('/');
    // "3/10" gives the goal "10". Without a stroke the goal is empty, and so is the band of a task
    // that isn't daily.
    const std::string goal = stroke == progress.npos ? "" : progress.substr(stroke + 1);
    m_desc->setText(task.desLabel);
    m_progress->setText(progress);
    // A waiting task at "3/10" fills 0.3 of the bar; in any other state the bar is full.
    m_bar->setShare(
        task.state == State::Waiting ? Value(progress.substr(0, stroke)).toReal() / Value(goal).toReal() : 1);
    if (m_kind == Kind::Daily)
        m_band->setText(task.title.substr(0, task.title.find('*')) + LanguageHelper::T("GIFT_GIVE"));
    else
        m_band->setText(goal.empty() ? "" : LanguageHelper::T2("TASK_LEVEL", goal));
    m_recommended->setVisible(task.isRecommend);
}

} // namespace client::task
