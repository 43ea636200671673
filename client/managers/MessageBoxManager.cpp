/*
 * Routes boxes, tips, the loading mask and pop-ups to the objects that `InitStage` creates on the
 * message layer. Before that, tips and alerts fall back to native tips, `Confirm` throws, and
 * calls for the mask or pop-ups do nothing. A box is a pop-up as well: `openBox` adds it, gives
 * the message layer the touches and tells the mask to let them through, and closing undoes this.
 * Whether a box is open is always asked of the pop-ups, not kept separately.
 */
#include "client/managers/MessageBoxManager.h"

#include <algorithm>
#include <stdexcept>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/FloatingTips.h"
#include "client/managers/LayerManager.h"
#include "client/managers/LoadingMask.h"
#include "client/managers/MessageBox.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"

namespace client {

namespace {

constexpr char kAgreeFile[] = "datas/bag/bagType_up.png";
constexpr char kDeclineFile[] = "datas/bag/bagType_back.png";
// Longer than a tip's usual 1.5 seconds, as this tip stands in for a box that would wait.
constexpr double kFallbackSeconds = 5;
constexpr std::string_view kBagIsFull = "9009";

// The first "%field%" becomes the player's figure of that name.
std::string withField(const std::string& content) {
    // Takes an unsigned char, because `std::isalnum` is undefined for negative values, which bytes
    // of UTF-8 text can have as plain char.
    auto isName = [](unsigned char c) { return std::isalnum(c) || c == '_'; };
    for (std::size_t begin = content.find('%'); begin != std::string::npos;) {
        const std::size_t end = content.find('%', begin + 1);
        if (end == std::string::npos)
            return content;
        const std::string name = content.substr(begin + 1, end - begin - 1);
        if (!name.empty() && std::ranges::all_of(name, isName)) {
            const Ref<UserInfo>& user = UserInfoManager::s_user();
            const std::optional<Value> figure = user ? user->find(name) : std::nullopt;
            // An unknown figure leaves its bare name: "%gold%" becomes "gold". Later fields stay
            // as they are.
            return content.substr(0, begin) + (figure ? figure->toText() : name) + content.substr(end + 1);
        }
        // The closing sign may open the next field. In "50% of %gold%" the first pair encloses "
        // of ", which is no name, so the search goes on from the second sign and finds "gold".
        begin = end;
    }
    return content;
}

} // namespace

// All that needs the message layer, made together, so that one test of `m_stage` vouches for every
// part. Tips alone go on their own layer.
struct MessageBoxManager::Stage {
    explicit Stage(engine::Container& layer)
        : layer(layer),
          popUps(make<PopUps>(layer)),
          mask(make<LoadingMask>(layer)),
          tips(make<FloatingTips>(*LayerManager::instance().tipsParent)) {}

    engine::Container& layer;
    Ref<PopUps> popUps;
    Ref<LoadingMask> mask;
    Ref<FloatingTips> tips;
};

MessageBoxManager& MessageBoxManager::instance() {
    engine::Run& run = engine::Run::current();
    // Registers itself as the message service unless there is one already. If that is another
    // class, such as a test's recorder, the cast below throws `std::bad_cast`.
    if (!run.has<MessageService>())
        run.create<MessageService, MessageBoxManager>();
    return dynamic_cast<MessageBoxManager&>(MessageService::instance());
}

MessageBoxManager::MessageBoxManager() = default;
MessageBoxManager::~MessageBoxManager() = default;

void MessageBoxManager::InitStage(engine::Container& layer) {
    m_stage = std::make_unique<Stage>(layer);
    m_stage->mask->load();
    // Used twice: now, with nobody waiting for the end, and again whenever `TextureManager` calls
    // for it through `onReInstall`.
    auto load = [](const TextureManager::Done& loaded) {
        TextureManager::PrepareGlobalAssets({{kAgreeFile}, {kDeclineFile}}, loaded);
    };
    load([] {});
    TextureManager::onReInstall(load);
}

engine::Container* MessageBoxManager::layer() const {
    return m_stage ? &m_stage->layer : nullptr;
}

// Boxes.

void MessageBoxManager::Alert(std::string title, std::string content, Answer answer, std::string label) {
    if (!m_stage) {
        NativeTipMessage(std::move(content), kFallbackSeconds);
        // Nobody can press a button here, so the first one counts as pressed at once; a caller
        // that goes on only in its answer would otherwise hang.
        if (answer)
            answer(0);
        return;
    }
    // Compares the text after its field has been filled in, as that is what a box holds. If the
    // figure has changed since, the texts differ and a new box opens. The title isn't compared.
    const auto says = [words = withField(content)](const Ref<engine::DisplayObject>& view) {
        const auto* box = dynamic_cast<const MessageBox*>(view.get());
        return box && box->content() == words;
    };
    // What the client asks again and again by itself would else pile up boxes while nobody is there.
    if (!answer && std::ranges::any_of(m_stage->popUps->showing(), says))
        return;
    if (label.empty())
        label = LanguageHelper::T("LABEL_YES");
    openBox(std::move(title), std::move(content), std::move(answer), {std::move(label)});
}

MessageBox* MessageBoxManager::Confirm(std::string title, std::string content, Answer answer,
                                       std::vector<std::string> labels) {
    if (labels.empty())
        labels = {LanguageHelper::T("LABEL_YES"), LanguageHelper::T("LABEL_NO")};
    return openBox(std::move(title), std::move(content), std::move(answer), std::move(labels));
}

MessageBox* MessageBoxManager::openBox(std::string title, std::string content, Answer answer,
                                       std::vector<std::string> labels) {
    if (!m_stage)
        throw std::logic_error("a box was asked for before there is a message layer");
    Ref<MessageBox> box = make<MessageBox>(
        MessageBoxData{std::move(title), withField(content), std::move(labels), std::move(answer)});
    // The box has to be removed before `topBox` is asked, or it would find the closing one and
    // leave the stage touchable under the mask. With another box still open, the mask keeps
    // letting touches through.
    box->onCloseHandle = [this](MessageBox& closed) {
        LayerManager::instance().EnableAll();
        RemoveObject(closed, {.disposes = true});
        m_stage->mask->setBoxOpen(topBox() != nullptr);
    };
    AddObject(box, {.isAlone = true});
    m_stage->mask->setBoxOpen(true);
    // A box can also leave the stage without its close handler, for instance with its whole layer.
    // The mask must learn of that too, or it would stay open to touches.
    box->on(engine::event::kRemovedFromStage,
            m_stage->mask->whileAlive([this] { m_stage->mask->setBoxOpen(topBox() != nullptr); }));
    // Keeps the newest box on top, because shows and battles put themselves on this layer.
    box->on(engine::event::kFrame, [this, box = box.get()] {
        engine::Container& layer = m_stage->layer;
        if (topBox() == box && layer.children().back() != box)
            layer.addChild(box);
    });
    // Screens and battles lose their touches until the close handler calls `EnableAll`.
    LayerManager::instance().JustEnable(m_stage->layer);
    return box.get();
}

void MessageBoxManager::AlertBagFullMsg() {
    Confirm(
        LanguageHelper::T("TIPS"), LanguageHelper::GetError(kBagIsFull),
        [](int button) {
            if (button == 0)
                Game::instance().ChangeMenu(MenuBtnEnum::BAG);
            else if (button == 1)
                Game::instance().ChangeMenu(MenuBtnEnum::UPGRADE);
        },
        {LanguageHelper::T("LABEL_TO_BAG"), LanguageHelper::T("LABEL_TO_UP"), LanguageHelper::T("LABEL_NO")});
}

Ref<MessageBox> MessageBoxManager::topBox() const {
    if (!m_stage)
        return nullptr;
    const std::vector<Ref<engine::DisplayObject>> views = m_stage->popUps->showing();
    // Goes from the back, where the newest pop-up stands, and passes over those that aren't boxes.
    for (auto view = views.rbegin(); view != views.rend(); ++view) {
        if (Ref<MessageBox> box = engine::refCast<MessageBox>(*view))
            return box;
    }
    return nullptr;
}

// Tips.

void MessageBoxManager::TipMessage(std::string content, double seconds) {
    if (m_stage)
        m_stage->tips->show(content, seconds);
    else
        NativeTipMessage(std::move(content), seconds);
}

void MessageBoxManager::NativeTipMessage(std::string content, double seconds) {
    showNativeTip(content, seconds);
}

void MessageBoxManager::TryReload(int count) {
    TipMessage(LanguageHelper::T2("MSGBOX_BAD_NET", count));
}

// The loading mask.

void MessageBoxManager::Loading(std::string message, std::string_view flag) {
    // A call before there is a mask is dropped, not made up for later.
    if (m_stage)
        m_stage->mask->add(message, flag);
}

void MessageBoxManager::LoadComplete(std::string_view flag) {
    if (m_stage)
        m_stage->mask->remove(flag);
}

void MessageBoxManager::ChangeText(std::string message) {
    if (m_stage)
        m_stage->mask->setText(message);
}

// Ends the waiting first and then asks the player, so the mask and its covers are gone when the
// box comes. With `Show::Nothing`, `retry` is never called. Before there is a message layer,
// `Alert` answers at once, so `retry` runs within this call.
void MessageBoxManager::LoadError(std::string message, Answer retry, std::string label, Show show) {
    if (m_stage) {
        m_stage->mask->removeAll();
        m_stage->popUps->removeCovers(); // Covers of code that waits for a reply; open pop-ups keep theirs.
    }
    if (message.empty())
        message = LanguageHelper::T("MSGBOX_BAD_NET_INFO");
    if (show == Show::Box)
        Alert({}, std::move(message), std::move(retry), std::move(label));
}

// Pop-ups.

void MessageBoxManager::AddObject(Ref<engine::DisplayObject> object, PopUpPlace place) {
    // Without a message layer the object is let go and never shown.
    if (m_stage)
        m_stage->popUps->add(std::move(object), std::move(place));
}

void MessageBoxManager::RemoveObject(engine::DisplayObject& object, PopUpEnd end) {
    if (m_stage)
        m_stage->popUps->remove(object, std::move(end));
}

bool MessageBoxManager::isShowing(const engine::DisplayObject& object) const {
    // Compares addresses: another view of the same class doesn't count.
    return m_stage &&
           std::ranges::any_of(m_stage->popUps->showing(), [&](const auto& view) { return view == &object; });
}

bool MessageBoxManager::isAnyShowing() const {
    return m_stage && !m_stage->popUps->showing().empty();
}

bool MessageBoxManager::isSettled() const {
    // False before there is a message layer, so what waits for a settled moment goes on waiting.
    return m_stage && m_stage->popUps->isSettled();
}

void MessageBoxManager::addCoverDirect() {
    if (m_stage)
        m_stage->popUps->addCover();
}

void MessageBoxManager::removeCoverDirect() {
    if (m_stage)
        m_stage->popUps->removeCover();
}

void MessageBoxManager::KeepAwake(bool keepsAwake) {
    engine::App::instance().setKeepAwake(keepsAwake);
}

} // namespace client
