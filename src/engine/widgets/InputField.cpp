/*
 * Edits a line of text for the one field that is open, which `openField` holds. Touches move the
 * caret, and TakeKeys passes on the frame's letters and keys. Changes by typing go from Insert or
 * Press through Replace to SetText, which applies the limit, tells the handlers and has Show bring
 * label, caret and selection up to date. Caret and selection are counted in bytes but have to
 * stand where a letter begins, while the limit counts letters.
 */
#include "engine/widgets/InputField.h"

#include "engine/drawing/DrawList.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Rect.h"
#include "engine/text/Utf8.h"
#include "engine/widgets/Touches.h"

namespace {

Ref<InputField> openField;

// As much of the text as a field may take: no control characters, and only so many letters.
std::string Allowed(std::string_view text, int letters) {
    std::string out;
    for (const char c : text) {
        // Without the cast, bytes of letters beyond ASCII would be negative where char is signed,
        // and would be dropped as control characters.
        if (uint8_t(c) < ' ' || c == 127) continue;
        // Only the first byte of a letter counts, so none is cut in half. A count of 0 stops at
        // the first letter; -1 moves away from 0 and so means no limit.
        if (BeginsLetter(c) && letters-- == 0) break;
        out += c;
    }
    return out;
}

// Steps back over the inner bytes of a letter to its first; 0 stays 0.
size_t Before(const std::string& text, size_t at) {
    while (at > 0 && !BeginsLetter(text[--at])) {
    }
    return at;
}
size_t After(const std::string& text, size_t at) {
    while (at < text.size() && !BeginsLetter(text[++at])) {
    }
    return std::min(at, text.size());
}
// First over the spaces, then over the word: from the end of "one two " it goes to 4.
size_t WordBefore(const std::string& text, size_t at) {
    while (at > 0 && text[at - 1] == ' ') --at;
    while (at > 0 && text[at - 1] != ' ') --at;
    return at;
}

}  // namespace

bool InputField::IsOpen() const { return openField.Get() == this; }

void InputField::SetText(std::string_view to) {
    std::string next = Allowed(to, limit > 0 ? limit : -1);
    if (next == text) return;
    // Has to be asked before the text is replaced: a caret at the end stays at the end of the new
    // text.
    const bool atEnd = _at == text.size();
    text = std::move(next);
    _at = atEnd ? text.size() : std::min(_at, text.size());
    while (_at < text.size() && !BeginsLetter(text[_at])) ++_at;
    _anchor = _at;
    Show();
    // A handler that calls SetText comes through here again. Its text is taken and shown, but the
    // event isn't raised a second time, or the two could call each other without end.
    if (std::exchange(_telling, true)) return;  // a handler corrects the text
    changed.Raise(text);
    _telling = false;
}

void InputField::Open() {
    if (!IsOpen()) {
        // The other field must close while it still is `openField`, as Close does nothing for one
        // that is not open.
        if (openField) openField->Close();
        openField = this;
        Platform::Get().BeginTyping(Corners(GetObject().ToWorld(), GetObject().FindRect()->Local()).Around());
    }
    Show();
}

void InputField::Close() {
    if (!IsOpen()) return;
    // Comes before Show, which asks IsOpen for the look of the field.
    openField = nullptr;
    _composing.clear();
    Platform::Get().EndTyping();
    Show();
}

size_t InputField::ByteUnder(const Touch& touch) const {
    if (!label) return _at;
    const Rect& rect = *label->GetObject().FindRect();
    // The label's places count from its lower left corner. It may also hold what is being composed
    // and so be longer than the text, hence the limit.
    return std::min(text.size(),
                    size_t(label->Laid().ByteAt(label->GetObject().ToWorld().Inverse()(touch.at) - rect.Local().min)));
}

void InputField::MoveCaret(size_t to, bool selects) {
    // While selecting, the anchor stays where it was and the selection lies between the two.
    _at = to;
    if (!selects) _anchor = to;
}

void InputField::OnPress(const Touch& touch) { MoveCaret(ByteUnder(touch), false); }

void InputField::OnDrag(const Touch& touch) {
    MoveCaret(ByteUnder(touch), true);
    Show();
}

bool InputField::IsCovered() const {
    // Only the centre is tested, and finding nothing there counts as covered, too.
    const Object* hit = Touches::Find(GetObject().ToWorld()(GetObject().FindRect()->Local().Centre()));
    return !hit || !hit->IsInside(GetObject());
}

void InputField::TakeKeys(Input& input) {
    InputField* field = openField;
    // Returns with the input untouched, so the keys are left for what covers the field.
    if (!field || (field->keeps && field->IsCovered())) return;
    for (const Pointer& pointer : input.pointers) {
        if (pointer.phase != Phase::Down || field->keeps) continue;
        const Object* hit = Touches::Find(pointer.at);
        if (hit && hit->IsInside(field->GetObject())) continue;
        field->Insert(std::exchange(input.typed, {}));  // came before the tap: an input method may have ended by it
        return field->Close();
    }
    // Letters and keys in the order in which they came, however many a slow frame holds.
    const std::string typed = std::exchange(input.typed, {});
    size_t taken = 0;
    // Inserts the letters that came before a key. With "ab" typed and Backspace after the first
    // letter, "a" goes in, is deleted, and "b" follows. Letters after a key that closed the field
    // are dropped.
    const auto typeUntil = [&](size_t end) {
        if (field->IsOpen()) field->Insert(std::string_view(typed).substr(taken, end - taken));
        taken = end;
    };
    // The list is emptied first, so that keys the field doesn't take can be put back for others.
    for (const KeyPress& press : std::exchange(input.keys, {})) {
        typeUntil(press.typedBefore);
        // There is nothing to leave in an empty field: the key closes what the field is in, too.
        if (press.key == Key::Back && field->text.empty() && !field->keeps) field->Close();
        if (field->IsOpen() && !(press.key == Key::Back && field->keeps))
            field->Press(press);
        else
            input.keys.push_back(press);
    }
    typeUntil(typed.size());
    // Only on a change, as Show starts the blinking of the caret anew.
    if (field->IsOpen() && field->_composing != input.composing) {
        field->_composing = input.composing;
        field->Show();
    }
}

// The caret stays before what followed it, also when a handler takes a letter out again.
void InputField::Replace(std::pair<size_t, size_t> bytes, std::string_view with) {
    // Counted from the end, as handlers may change the text before the caret: an "x" typed into
    // "abcd" before "cd" gives 5 - 2 = 3, and if a handler removes it again, 4 - 2 = 2.
    const size_t following = text.size() - bytes.second;
    SetText(std::string(text).replace(bytes.first, bytes.second - bytes.first, with));
    MoveCaret(text.size() - std::min(following, text.size()), false);
    while (_at < text.size() && !BeginsLetter(text[_at])) MoveCaret(_at + 1, false);
    Show();
}

void InputField::Insert(std::string_view typed) {
    const auto [from, to] = Selected();
    // Selected letters make room: with a limit of 5 and "ll" selected in "hello", 3 stay and 2 new
    // ones fit.
    const int staying = CountLetters(text) - CountLetters(std::string_view(text).substr(from, to - from));
    const std::string fresh = Allowed(typed, limit > 0 ? limit - staying : -1);
    if (!fresh.empty()) Replace({from, to}, fresh);
}

void InputField::Press(const KeyPress& press) {
    const auto [from, to] = Selected();
    const bool hasSelection = from != to, dropsSelection = hasSelection && !press.shift;
    const size_t before = press.control ? WordBefore(text, _at) : Before(text, _at), after = After(text, _at);
    switch (press.key) {
        case Key::Enter:
            // Closes before the event, so a handler finds the field closed and may open it again.
            if (!keeps) Close();
            return submitted.Raise(text);
        case Key::Back: return Close();
        // Without a selection `to` is the caret, so this takes what lies between `before` and the
        // caret.
        case Key::Backspace: return Replace({hasSelection ? from : before, to}, "");
        case Key::Delete: return Replace({from, hasSelection ? to : after}, "");
        // Without shift, an arrow key only drops the selection and goes to its end on that side.
        case Key::Left: MoveCaret(dropsSelection ? from : before, press.shift); break;
        case Key::Right: MoveCaret(dropsSelection ? to : after, press.shift); break;
        case Key::Home: MoveCaret(0, press.shift); break;
        case Key::End: MoveCaret(text.size(), press.shift); break;
        default:
            if (press.control) PressWithControl(char(press.key));
    }
    Show();
}

void InputField::PressWithControl(char letter) {
    const auto [from, to] = Selected();
    if (letter == 'a') {
        MoveCaret(0, false);
        MoveCaret(text.size(), true);
    }
    if (letter == 'c' || letter == 'x') Platform::Get().SetClipboard(from == to ? text : text.substr(from, to - from));
    if (letter == 'x') Replace({from, to}, "");
    if (letter == 'v') Insert(Platform::Get().Clipboard());
}

// While somebody types, a text that is too long runs out on the left.
void InputField::Show() {
    // The blinking counts from here, so the caret is visible right after each change.
    _since = Time::real;
    const bool open = IsOpen();
    if (hint) hint->SetActive(text.empty() && _composing.empty() && !open);
    if (caret) caret->GetObject().SetActive(open);
    if (counter) counter->text = limit > 0 ? std::to_string(CountLetters(text)) + '/' + std::to_string(limit) : "";
    if (!label) return;
    label->text = text;
    // What is being composed is seen at the caret, but doesn't belong to `text` yet.
    label->text.insert(_at, _composing);
    label->fits = !open;
    Rect& rect = *label->GetObject().FindRect();
    // Laid reads the label's text and `fits`, so both must be set by now.
    const Vec2 at = open ? label->Laid().PlaceOf(_at + _composing.size()) : Vec2{};
    // In a field 100 wide, a caret at 130 moves the label by -30; up to 100 it stays at 0.
    rect.SetAnchoredPosition({std::min(0.f, rect.Size().x - at.x), rect.AnchoredPosition().y});
    if (caret) caret->SetAnchoredPosition(at + Vec2{2, 0});
    if (!selection) return;
    // Hidden while composing: the extra bytes in the label would shift an anchor that lies behind
    // the caret.
    selection->GetObject().SetActive(open && _anchor != _at && _composing.empty());
    const float other = open ? label->Laid().PlaceOf(_anchor).x : 0;
    selection->SetAnchoredPosition({std::min(at.x, other), at.y});
    selection->SetSize({std::abs(at.x - other), selection->Size().y});
}

void InputField::OnUpdate() {
    if (caret && IsOpen()) caret->GetObject().SetActive(std::fmod(Time::real - _since, 1.0) < 0.5);
}
