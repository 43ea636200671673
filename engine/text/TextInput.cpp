/*
 * Turns touches and keys into edits of a text, and shows it with its selection and caret. The
 * finished text and the word that an input method is still composing are kept apart, and the view
 * is arranged from both when it is needed. Typing, keys and selecting lead to `edited`, which
 * restarts the caret, marks the view as stale and raises "change" if the text is another. `focus`
 * and `blur` keep the field and the Keyboard in step, and the frame and stage listeners exist only
 * between the two.
 */
#include "engine/text/TextInput.h"

#include <cmath>
#include <optional>
#include <utility>

#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/display/Painter.h"
#include "engine/display/Stage.h"
#include "engine/text/TypedTextView.h"

namespace engine {
namespace {

constexpr std::int64_t kBlink = 500;       // Milliseconds that the caret shows, and as many that it doesn't.
constexpr std::int64_t kDoubleClick = 400; // At most so many between the two.

// Nothing lies over it, and no list has scrolled it away. The stage itself may take no touches for a moment,
// while the server answers: the player types on.
bool isReachable(const DisplayObject& field) {
    Stage* stage = field.stage();
    const Rectangle own = field.ownBounds();
    // The middle of the field stands for all of it. Naming Container's `hit` outright passes over
    // whatever the stage itself would do there.
    return stage && stage->isVisible() &&
           stage->Container::hit(field.toStage({own.width / 2, own.height / 2})) == &field;
}

} // namespace

struct TextInput::Data {
    TypedText typed;
    TypedTextView view;
    TypedTextView::Look look;
    std::string composed; // By an input method that has not finished it.
    // `text` answers a reference, so the joined text needs a place to live. The next call during
    // composing overwrites it.
    std::string seen;     // Handed out while something is composed.
    bool isArranged = false;
    bool isSelectedAtFocus = false;

    bool hasFocus = false;
    bool isLeaving = false; // A touch elsewhere ends the focus after the touched control has heard it.
    std::int64_t caretSince = 0;
    bool showsCaret = false;
    bool isPressed = false; // What the finger selects shows before the focus comes.
    struct {
        Point place;
        std::size_t character = 0;
    } pressed;
    // Even a first press at time 0 is then 400 after this, which is too late for a double click.
    std::int64_t pressedSince = -kDoubleClick;
    bool isNearPressed(Point place) const { // A finger never rests.
        const Point way = place - pressed.place;
        // Half the letter size: at size 24, anything less than 12 away is the same place.
        return std::hypot(way.x, way.y) < look.style.size / 2;
    }
    // The cell tells whether the object still exists when the listener is to be taken off.
    struct Heard {
        Ref<LifeCell> where;
        ListenerId listener = 0;
    };
    std::vector<Heard> heard; // While it has the focus.

    // The unfinished word counts if the field takes all of it. Half a name would be another one.
    std::optional<TypedText> withComposed() const {
        TypedText whole = typed;
        const std::size_t start = typed.selected().first;
        // Tried on a copy, so a failure changes nothing. If only "de" of "defg" goes in, the part
        // between the old start and the caret differs from the word, and the answer is nothing.
        if (whole.type(composed) && whole.part(start, whole.caret()) == composed)
            return whole;
        return std::nullopt;
    }
};

TextInput::TextInput(double width, double height, TextStyle style) : m_data(std::make_unique<Data>()) {
    m_data->look.box = {width, height};
    m_data->look.style = std::move(style);
    setTouchable(true);
    on(event::kTouch, whileAlive([this](Event& event) {
           if (const Touch* touch = event.data<Touch>())
               onTouch(*touch);
       }));
    on(event::kRemovedFromStage, whileAlive([this] { blur(); }));
}

TextInput::~TextInput() {
    // `blur` won't do here: it takes a reference to this object and raises events, and the object
    // is already ending. The Keyboard may be gone before the field, so that is asked first.
    if (m_data->hasFocus && Run::current().has<Keyboard>())
        Keyboard::instance().setFocused(nullptr);
}

void TextInput::onDispose() {
    blur();
}

const std::string& TextInput::text() const {
    if (m_data->composed.empty())
        return m_data->typed.text();
    return m_data->seen = m_data->withComposed().value_or(m_data->typed).text();
}

void TextInput::setText(std::string text) {
    // The unfinished word is thrown away, not added, and no "change" is raised for a text set from
    // outside.
    dropComposed();
    m_data->typed.set(text);
    rearrange();
}

const TextStyle& TextInput::style() const {
    return m_data->look.style;
}

void TextInput::setStyle(TextStyle style) {
    m_data->look.style = std::move(style);
    rearrange();
}

void TextInput::setPrompt(std::string text, Color color) {
    m_data->look.prompt = std::move(text);
    m_data->look.promptColor = color;
    rearrange();
}

void TextInput::setMultiline(bool isMultiline) {
    m_data->typed.setMultiline(isMultiline);
    rearrange();
}

void TextInput::setPassword(bool isPassword) {
    m_data->look.isPassword = isPassword;
    rearrange();
}

void TextInput::setMaxChars(int count) {
    m_data->typed.setMost(count);
}

void TextInput::setRestrict(std::string characters) {
    m_data->typed.setAllowed(characters);
}

void TextInput::setSelectedAtFocus(bool isSelected) {
    m_data->isSelectedAtFocus = isSelected;
}

bool TextInput::hasFocus() const {
    return m_data->hasFocus;
}

void TextInput::focus() {
    if (m_data->hasFocus || !isReachable(*this) || isDisposed())
        return;
    Keyboard& keyboard = Keyboard::instance();
    // The reference keeps the other field alive while its listeners run.
    if (Ref<TextInput> before = keyboard.m_focused)
        before->blur();
    // The other field's listeners may have given the focus away already, or taken this one off.
    if (keyboard.m_focused || !stage())
        return;
    keyboard.setFocused(this);
    m_data->hasFocus = true;
    m_data->isLeaving = false;
    m_data->caretSince = Time::instance().milliseconds();
    listenWhileFocused();
    // A touch may have selected a word or a range before the focus came; that selection stays.
    if (const auto [first, end] = m_data->typed.selected(); m_data->isSelectedAtFocus && first == end)
        m_data->typed.selectAll();
    rearrange();
    // Raised last, when the state is complete, as a listener may blur the field at once.
    raise(event::kFocusIn);
}

void TextInput::blur() {
    if (!m_data->hasFocus)
        return;
    const Ref<TextInput> self(this); // A listener may end its view.
    finishComposing();
    if (!m_data->hasFocus) // A listener of "change" has taken it already.
        return;
    // Keyboard and flag are both cleared before "focus out" is raised, so a listener that calls
    // `blur` again returns at the top, and one that focuses another field finds the place free.
    Keyboard::instance().setFocused(nullptr);
    m_data->hasFocus = false;
    for (const Data::Heard& heard : std::exchange(m_data->heard, {})) {
        if (heard.where->object)
            static_cast<EventDispatcher*>(heard.where->object)->off(heard.listener);
    }
    rearrange();
    raise(event::kFocusOut);
}

void TextInput::listenWhileFocused() {
    const auto listen = [this](DisplayObject& object, std::string_view type, auto callback) {
        // The callback also ends with this field, while the cell and the number allow it to be
        // taken off earlier.
        m_data->heard.push_back({object.lifeCell(), object.on(type, whileAlive(std::move(callback)))});
    };
    listen(*this, event::kFrame, [this] { onFrame(); });
    // A stage hears every touch, also those that fall through it.
    listen(*stage(), event::kTouch, [this](Event& event) {
        const Touch* touch = event.data<Touch>();
        // A drag that began in the field, such as one that selects, may end outside without ending
        // the focus. The flag is acted on in the next frame.
        if (touch && touch->phase == TouchPhase::Ended && !touch->beganIn(*this))
            m_data->isLeaving = true;
    });
}

void TextInput::onFrame() {
    if (m_data->isLeaving || !isReachable(*this)) {
        blur();
        return;
    }
    // From 0 to 499 milliseconds the division gives 0 and the caret shows, from 500 to 999 it
    // gives 1 and it doesn't, and at 1000 it shows again.
    const bool showsCaret = (Time::instance().milliseconds() - m_data->caretSince) / kBlink % 2 == 0;
    if (std::exchange(m_data->showsCaret, showsCaret) != showsCaret)
        changed();
}

void TextInput::onTouch(const Touch& touch) {
    const Point place = touch.positionIn(*this);
    // Set before the branches, since `arrange` reads it to decide whether the selection shows.
    m_data->isPressed = touch.phase != TouchPhase::Ended;
    if (touch.phase == TouchPhase::Began)
        return onPressed(place);
    if (touch.phase == TouchPhase::Moved)
        return selectTo(place);
    // The finger is up, so the view must be arranged without it; if the focus follows, it is
    // marked as stale once more.
    rearrange();
    if (touch.isCancelled)
        return;
    // Focus comes when the finger lifts, not when it lands, so a cancelled touch brings none.
    focus();
    raise(event::kTriggered);
}

void TextInput::onPressed(Point place) {
    // The word joins the text or is dropped first, so that the characters found in the view are
    // places in the text itself.
    finishComposing();
    const std::int64_t now = Time::instance().milliseconds();
    // Presses at 1000 and 1300 near each other make a double click, those at 1000 and 1400 don't.
    // The place compared is still that of the press before, so pressed must be set after this.
    const bool isSecond =
        now - std::exchange(m_data->pressedSince, now) < kDoubleClick && m_data->isNearPressed(place);
    arrange();
    m_data->pressed = {place, m_data->view.characterAt(place)};
    if (isSecond)
        m_data->typed.selectWord(m_data->pressed.character);
    else
        m_data->typed.setCaret(m_data->pressed.character);
    edited(false);
}

void TextInput::selectTo(Point place) {
    // Without this, a slight tremble after a double click would replace the selected word.
    if (m_data->isNearPressed(place))
        return;
    arrange();
    // Each move selects afresh from the pressed character, so the selection shrinks again when the
    // finger comes back.
    m_data->typed.setCaret(m_data->pressed.character);
    m_data->typed.setCaret(m_data->view.characterAt(place), TypedText::Selection::Grows);
    edited(false);
}

void TextInput::type(std::string_view text) {
    // Cleared directly and not by `dropComposed`, so the Keyboard is not told of an interruption.
    m_data->composed.clear();
    edited(m_data->typed.type(text));
}

void TextInput::compose(std::string_view unfinished) {
    m_data->composed = unfinished;
    // The finished text is the same as before, so no "change" is raised, although `text` already
    // counts the word in.
    edited(false);
}

void TextInput::dropComposed() {
    // The Keyboard is told only if there was a word to drop.
    if (!std::exchange(m_data->composed, {}).empty())
        Keyboard::instance().m_isInterrupted = true;
}

void TextInput::finishComposing() {
    if (m_data->composed.empty())
        return;
    const std::string before = m_data->typed.text();
    // A word that doesn't fit leaves the text as it was; then no "change" follows.
    m_data->typed = m_data->withComposed().value_or(m_data->typed);
    // Must come before `edited`: a listener that reads the text would otherwise get the word
    // twice.
    dropComposed();
    edited(m_data->typed.text() != before && !isDisposed());
}

bool TextInput::dropUnfitWord() {
    if (m_data->composed.empty() || m_data->withComposed())
        return false;
    // As the word doesn't fit, this drops it and keeps the finished text. True tells the caller
    // that a word was lost.
    finishComposing();
    return true;
}

void TextInput::press(Keyboard::Key key, Keyboard::Shift shift) {
    using Key = Keyboard::Key;
    using Move = TypedText::Move;
    const auto selection =
        shift == Keyboard::Shift::Down ? TypedText::Selection::Grows : TypedText::Selection::Ends;
    TypedText& typed = m_data->typed;
    switch (key) {
        case Key::Backspace:
            return edited(typed.eraseBefore());
        case Key::Delete:
            return edited(typed.eraseAfter());
        case Key::Left:
            typed.moveCaret(Move::Left, selection);
            break;
        case Key::Right:
            typed.moveCaret(Move::Right, selection);
            break;
        case Key::Up:
        case Key::Down: {
            // Asking for the caret also arranges the view, which the search below relies on.
            const Rectangle from = caret();
            const double way = key == Key::Up ? -from.height : from.height;
            // Aims from the caret's middle one caret height up or down. With the caret at 40 and
            // 20 high, Down looks at 70 and Up at 30.
            typed.setCaret(m_data->view.characterAt({from.x, from.y + from.height / 2 + way}), selection);
            break;
        }
        case Key::Home:
            typed.moveCaret(Move::Home, selection);
            break;
        case Key::End:
            typed.moveCaret(Move::End, selection);
            break;
        case Key::Enter:
            return enter();
    }
    edited(false);
}

void TextInput::enter() {
    if (m_data->typed.isMultiline())
        return edited(m_data->typed.type("\n"));
    // Kept in a variable so that it can be asked afterwards: a listener that prevents it keeps the
    // focus in the field.
    Event event(event::kEnter);
    raise(event);
    if (!event.isPrevented())
        blur();
}

void TextInput::selectAll() {
    m_data->typed.selectAll();
    edited(false);
}

std::string TextInput::selected() const {
    const auto [first, end] = m_data->typed.selected();
    // A password is not handed out, even when it is selected.
    return m_data->look.isPassword ? "" : m_data->typed.part(first, end);
}

void TextInput::edited(bool hasTextChanged) {
    // The caret shows for a full half second after each edit, so it doesn't vanish while the
    // player types or moves it.
    m_data->caretSince = Time::instance().milliseconds();
    m_data->showsCaret = true;
    // Marked as stale before the event, so a listener that asks for the caret gets its new place.
    rearrange();
    if (hasTextChanged)
        raise(event::kChange);
}

void TextInput::rearrange() {
    m_data->isArranged = false;
    changed();
}

void TextInput::arrange() const {
    if (std::exchange(m_data->isArranged, true))
        return;
    // The last argument depends on focus and finger, which is why a change of either must call
    // `rearrange`.
    m_data->view.arrange(m_data->typed, m_data->composed, m_data->look,
                         m_data->hasFocus || m_data->isPressed);
}

Rectangle TextInput::caret() const {
    arrange();
    return m_data->view.caret();
}

void TextInput::setVisible(bool isVisible) {
    DisplayObject::setVisible(isVisible);
    // Takes the focus at once. When something else puts the field out of reach, `onFrame` notices
    // it in the next frame.
    if (!isVisible)
        blur();
}

void TextInput::setTouchable(bool isTouchable) {
    DisplayObject::setTouchable(isTouchable);
    if (!isTouchable)
        blur();
}

double TextInput::width() const {
    return m_data->look.box.width;
}

double TextInput::height() const {
    return m_data->look.box.height;
}

void TextInput::setWidth(double width) {
    m_data->look.box.width = width;
    rearrange();
}

void TextInput::setHeight(double height) {
    m_data->look.box.height = height;
    rearrange();
}

Rectangle TextInput::ownBounds() const {
    // The given box, whatever the text; so hit tests need no arranging.
    return {0, 0, m_data->look.box.width, m_data->look.box.height};
}

void TextInput::draw(Painter& painter) {
    if (ownBounds().isEmpty())
        return;
    arrange();
    if (m_data->view.draw(painter))
        changed();
    // Painted after the text, so it lies on top, and in the text's colour.
    if (m_data->hasFocus && m_data->showsCaret)
        painter.rectangle(nullptr, caret(), m_data->look.style.color);
}

} // namespace engine
