/*
 * Shows the forms for login, registration and a change of password in one dialog, one at a time.
 * `show` throws away the last form and has a build method lay out the next; the texts are then
 * read by index, so the order in which a form adds its fields matters. Login and a successful
 * registration end in `finish`, which closes the dialog and hands account and password to the
 * waiting callback. The change form only answers with a tip. Closing by the button or by a tap
 * beside the dialog doesn't call back.
 */
#include "client/platform/AccountDialog.h"

#include <utility>

#include "client/components/ImageButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/module/UserModule.h"
#include "client/net/Codes.h"
#include "client/net/RequestCallbacks.h"
#include "client/utils/DBStore.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Random.h"
#include "engine/display/Image.h"
#include "engine/display/SlicedImage.h"

namespace client {

namespace {

constexpr std::string_view kLettersAndDigits = "[0-9][a-z][A-Z]";
constexpr std::size_t kShortestAccount = 4;
constexpr std::string_view kCodePrompt = "DEFAUT_PLA_INPUT_CODE";
constexpr std::string_view kNewAccount = "test";
constexpr int kMostNewAccounts = 10000;

// The inner part of "bg2" that stretches; the corners outside it keep their size.
constexpr engine::Rectangle kFrameStretch{20, 20, 167, 68};
constexpr double kTitleWidth = 320;
constexpr double kTitleY = -30;
constexpr engine::Point kTitleTextInPlate{70, 6};

constexpr engine::Size kLoginSize{480, 320};
constexpr engine::Point kLightPos{40, 8};
constexpr engine::Point kFirstRowPos{20, 62};
constexpr double kRowStep = 70;
constexpr engine::Point kLabelInRow{0, 8};
constexpr engine::Point kFieldInRow{126, 0};
constexpr engine::Point kIconInRow{134, 6};
constexpr engine::Rectangle kTextInRow{176, 10, 200, 30};
constexpr int kRowFontSize = 20;
constexpr engine::Point kConfirmPos{25, 226};
constexpr engine::Point kToChangePos{175, 226};
constexpr engine::Point kToRegisterPos{325, 226};
constexpr engine::Point kClosePos{444, -18};

constexpr engine::Size kChangeSize{480, 390};
constexpr double kBelowTips = 35; // From the middle of the screen.
// The four rows start at 62, 122, 182 and 242. With the login's step of 70 the last would start at
// 272 and its text would end at 312, below the top of the button at 310.
constexpr double kChangeRowStep = 60;
constexpr engine::Point kChangePos{175, 310};

constexpr engine::Size kRegisterSize{470, 420};
constexpr engine::Point kInputPos{150, 96};
// The three inputs start at 96, 170 and 244, above the button at 326.
constexpr double kInputStep = 74;
constexpr engine::Point kTextInInput{14, 9};
constexpr engine::Point kOkPos{115, 326};

// An empty name stands for no picture, so a button can do without a pressed picture or a caption.
Ref<engine::Texture> part(std::string_view name) {
    return name.empty() ? nullptr : Pictures("login")[name];
}

enum class Content { Account, Password, Code };

} // namespace

struct AccountDialog::ButtonPictures {
    std::string_view up;
    std::string_view down = {};
    std::string_view caption = {};
};

// A text that the player types, on the dialog.
struct AccountDialog::Field {
    // Decides how `addField` sets up the text: an account takes letters and digits only, a
    // password is hidden, a code is neither.
    Content content;
    engine::Rectangle place;
    int mostCharacters;
    int fontSize;
};

// A field with its name, on a board of stretched pictures.
struct AccountDialog::Row {
    // Like `icon`, the name of a picture in the "login" set, not a text to translate.
    std::string_view label;
    std::string_view icon;
    Content content;
    int mostCharacters;
};

// Listens on the layer, since a tap beside the dialog doesn't land on the dialog itself. This is
// done here and not in `show`, which runs again for each change of form and would add another
// listener every time.
void AccountDialog::open() {
    MessageBoxManager::instance().layer()->on(engine::event::kTouch, whileAlive([this](engine::Event& event) {
                                                  onTouch(*event.data<engine::Touch>());
                                              }));
    show(Form::Login);
}

void AccountDialog::show(Form form) {
    // Emptied before the children are disposed, so that the list holds no field of the old form
    // and the new form's indexes start at 0 again.
    m_fields.clear();
    disposeChildren();
    if (form == Form::Login)
        buildLogin();
    else
        form == Form::Register ? buildRegister() : buildChange();
    MessageBoxManager::instance().AddObject(this);
}

void AccountDialog::takeSize(engine::Size size, double lower) {
    setLimitSize(static_cast<int>(size.width), static_cast<int>(size.height));
    // Half the height less `lower` moves the dialog down: the change form has its pivot at 390 / 2
    // - 35 = 160, so its middle lies 35 below the pivot.
    setPivot({size.width / 2, size.height / 2 - lower});
}

void AccountDialog::addTitle(std::string_view picture) {
    // Centred on the current width: 80 from the left on a form 480 wide, 75 on one 470 wide. The
    // negative y lets the plate stand out above the top edge.
    const engine::Point place{(width() - kTitleWidth) / 2, kTitleY};
    add<engine::Image>(place, part("titleBg"));
    add<engine::Image>(place + kTitleTextInPlate, part(picture));
}

void AccountDialog::addBoard(std::string_view title, std::span<const Row> rows, double rowStep) {
    // Takes the dialog's own size, so `takeSize` must have run before. It is added first, to lie
    // behind the rest.
    auto frame = add<engine::NineSlice>({}, part("bg2"), kFrameStretch);
    frame->resize(width(), height());
    add<engine::Image>(kLightPos, part("light2"));
    addTitle(title);
    engine::Point place = kFirstRowPos;
    for (const Row& row : rows) {
        add<engine::Image>(place + kLabelInRow, part(row.label));
        add<engine::Image>(place + kFieldInRow, part("textBg"));
        add<engine::Image>(place + kIconInRow, part(row.icon));
        addField({row.content,
                  {place.x + kTextInRow.x, place.y + kTextInRow.y, kTextInRow.width, kTextInRow.height},
                  row.mostCharacters,
                  kRowFontSize});
        place.y += rowStep;
    }
    addButton("close", kClosePos, {"close"}, [this] { close(); });
}

void AccountDialog::buildLogin() {
    const Row rows[] = {{"label1", "iconMan", Content::Account, 15},
                        {"label2", "iconLock", Content::Password, 20}};
    // Has to come before `addBoard`, which reads the width and height for the frame and the title.
    takeSize(kLoginSize);
    addBoard("loginTitle", rows, kRowStep);
    // Takes the texts as they are, even empty ones; whoever gets the callback has to judge them.
    const auto logIn = [this] { finish(textOf(0), textOf(1)); };
    // The last field is the password, so Enter there does the same as the confirm button. Another
    // row after it would move this listener.
    m_fields.back()->on(engine::event::kEnter, whileAlive(logIn));
    addButton("confirm", kConfirmPos, {"btn1", "", "confirmBtn"}, logIn);
    addButton("toChange", kToChangePos, {"btn1", "", "changeBtn"}, [this] { show(Form::Change); });
    addButton("register", kToRegisterPos, {"btn1", "", "registerNewBtn"}, [this] { show(Form::Register); });
}

void AccountDialog::buildChange() {
    // `changePassword` relies on this order: 0 is the account, 1 the old password, 2 the new one
    // and 3 its repetition.
    const Row rows[] = {{"label1", "iconMan", Content::Account, 12},
                        {"label3", "iconLock", Content::Password, 12},
                        {"label4", "iconLock", Content::Password, 12},
                        {"label5", "iconLock", Content::Password, 12}};
    takeSize(kChangeSize, kBelowTips);
    addBoard("changeTitle", rows, kChangeRowStep);
    addButton("change", kChangePos, {"btn1", "", "changeBtn"}, [this] { changePassword(); });
}

void AccountDialog::buildRegister() {
    takeSize(kRegisterSize);
    add<engine::Image>({}, part("register"));
    addTitle("regTitle");
    engine::Point place = kInputPos;
    // `registerAccount` reads them in this order. The empty places are filled in below, from the
    // position of each input picture.
    for (const Field& field : {Field{Content::Account, {}, 12, 30}, Field{Content::Password, {}, 20, 30},
                               Field{Content::Code, {}, 20, 30}}) {
        add<engine::Image>(place, part("textinput"));
        addField({field.content,
                  {place.x + kTextInInput.x, place.y + kTextInInput.y, 262, 40},
                  field.mostCharacters,
                  field.fontSize});
        place.y += kInputStep;
    }
    // Suggests an account such as test4821. Even test10000 has only 9 characters and fits the
    // field's 12.
    const int number = engine::Random::instance().integer(0, kMostNewAccounts);
    m_fields[0]->setText(std::string(kNewAccount) + std::to_string(number));
    LayoutStageText& code = *m_fields[2];
    code.setIsFocusInClear(true);
    // The prompt is real text in the field, so `registerAccount` has to compare against it to tell
    // whether a code was typed.
    code.setText(LanguageHelper::T(kCodePrompt));
    code.setColor(ink::kPrompt);
    // The field owns this listener, so the reference to it can't outlive it. An emptied field goes
    // back to the prompt's colour.
    code.on(LayoutTextEvent::INPUT_TEXTCHANGE,
            [&code] { code.setColor(code.text().empty() ? ink::kPrompt : ink::kPlain); });
    addButton("ok", kOkPos, {"enterBtn_up", "enterBtn_down", "ok"}, [this] { registerAccount(); });
}

void AccountDialog::addButton(const char* name, engine::Point place, const ButtonPictures& pictures,
                              std::function<void()> onClick) {
    auto button = add<ImageButton>(place, part(pictures.up), part(pictures.down), part(pictures.caption));
    button->setName(name);
    button->onClick(whileAlive(std::move(onClick)));
}

// Each call appends to `m_fields`, so the order of the calls gives the indexes that the other
// methods use.
void AccountDialog::addField(const Field& wanted) {
    auto field = make<LayoutStageText>();
    field->setViewPort(wanted.place);
    field->setFontSize(wanted.fontSize);
    field->setMaxChars(wanted.mostCharacters);
    field->setRestrict(wanted.content == Content::Account ? std::string(kLettersAndDigits) : "");
    field->setPassword(wanted.content == Content::Password);
    field->setStage(this);
    m_fields.push_back(field);
}

void AccountDialog::registerAccount() {
    // Counts bytes, which equal characters here because the account field takes only plain letters
    // and digits: "abc" is refused, "abcd" goes on.
    if (textOf(0).size() < kShortestAccount)
        return MessageBoxManager::instance().Alert({}, LanguageHelper::T("ACCOUNT_LONG_4"));
    // A prompt that still stands in the field means no code, and must not be sent as one.
    const bool hasCode = textOf(2) != LanguageHelper::T(kCodePrompt);
    UserModule::instance().Register(textOf(0), textOf(1), hasCode ? textOf(2) : "",
                                    whileAlive([this](const Value& reply) { onRegistered(reply); }));
}

void AccountDialog::onRegistered(const Value& reply) {
    MessageBoxManager& messages = MessageBoxManager::instance();
    const Value& code = reply["r"];
    if (code == Codes::DONE) {
        // Uses the account and password from the reply and not those in the fields, so what is
        // saved and what is handed on are the same as what the server answered.
        DBStore::SaveLastLoginAccount(reply["u"].toText(), reply["p"].toText(), Value::object());
        say::tip("REGIST_SUCESS");
        finish(reply["u"].toText(), reply["p"].toText());
    } else if (isGivenUp(reply)) {
        // Such a reply also carries the general failure code, so this test must stand before the
        // last branch, which would show an error box to a player who has just chosen another
        // server.
        close();
    } else if (code == Codes::ERR_ACCOUNT_NOT_REGISTER) { // Nobody can register now.
        // The dialog closes only when the player has answered the box.
        messages.Alert(LanguageHelper::T("TIPS"), LanguageHelper::T("SYS_MAINTAIN"),
                       whileAlive([this](int) { close(); }));
    } else {
        // The dialog stays open with its texts, so the player can correct them and try again.
        messages.Alert({}, "ERROR:" + LanguageHelper::GetError(code));
    }
}

void AccountDialog::changePassword() {
    // The first line that holds gives the tip, so the order is the order in which the player is
    // led through the fields. With a good account, an old password, and "x" and "y" as the new
    // ones, the fourth line answers. The last always holds, so every press gets a tip.
    const std::pair<bool, std::string_view> answers[] = {
        {textOf(0).size() < kShortestAccount, "ACCOUNT_LONG_4"},
        {textOf(1).empty(), "INPUT_OLD_PASSWORD"},
        {textOf(2).empty(), "INPUT_NEW_PASSWORD"},
        {textOf(2) != textOf(3), "PASSWORD_DIFF"},
        {true, "PASSWORD_NOT_HERE"}, // The game server has no command for it.
    };
    for (const auto& [holds, tip] : answers) {
        if (holds)
            return MessageBoxManager::instance().TipMessage(LanguageHelper::T(tip));
    }
}

// Takes its texts by value, because closing disposes the fields they may have come from.
void AccountDialog::finish(std::string account, std::string password) {
    close();
    // Taken out of the member before it runs, so a second `finish` finds nothing to call.
    if (OnAccount callback = std::exchange(m_onAccount, nullptr))
        callback(account, password);
}

void AccountDialog::close() {
    // Keeps further taps from reaching the buttons of a dialog that is on its way out.
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this, {.disposes = true});
}

void AccountDialog::onTouch(const engine::Touch& touch) {
    MessageBoxManager& messages = MessageBoxManager::instance();
    // Decided where the touch begins and acted on where it ends: a finger that starts on the
    // dialog and slides off doesn't close it. Each new touch sets the flag afresh, so it needs no
    // reset.
    if (touch.phase == engine::TouchPhase::Began) // Not while a box asks something.
        m_isTapBeside = !touch.beganIn(*this) && !messages.topBox();
    else if (touch.phase == engine::TouchPhase::Ended && m_isTapBeside && !touch.isCancelled)
        close();
}

} // namespace client
