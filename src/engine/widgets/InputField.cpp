#include "engine/widgets/InputField.h"

#include "engine/drawing/DrawList.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Rect.h"
#include "engine/widgets/Touches.h"

namespace {

Ref<InputField> openField;

bool BeginsLetter(char c) { return (c & 0xc0) != 0x80; }
int CountLetters(std::string_view text) { return int(std::count_if(text.begin(), text.end(), BeginsLetter)); }

// As much of the text as a field may take: no control characters, and only so many letters.
std::string Allowed(std::string_view text, int letters) {
    std::string out;
    for (const char c : text) {
        if (uint8_t(c) < ' ' || c == 127) continue;
        if (BeginsLetter(c) && letters-- == 0) break;
        out += c;
    }
    return out;
}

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

}  // namespace

bool InputField::IsOpen() const { return openField.Get() == this; }

void InputField::SetText(std::string_view to) {
    std::string next = Allowed(to, limit > 0 ? limit : -1);
    if (next == text) return;
    text = std::move(next);
    _at = std::min(_at, text.size());
    while (_at < text.size() && !BeginsLetter(text[_at])) ++_at;
    Show();
    if (std::exchange(_telling, true)) return;  // a handler corrects the text
    changed.Raise(text);
    _telling = false;
}

void InputField::Open() {
    if (!IsOpen()) {
        if (openField) openField->Close();
        openField = this;
        Platform::Get().BeginTyping(Corners(GetObject().ToWorld(), GetObject().FindRect()->Local()).Around());
    }
    Show();
}

void InputField::Close() {
    if (!IsOpen()) return;
    openField = nullptr;
    _composing.clear();
    Platform::Get().EndTyping();
    Show();
}

void InputField::OnPress(const Touch& touch) {
    if (!label) return;
    const Rect& rect = *label->GetObject().FindRect();
    _at = label->Laid().ByteAt(label->GetObject().ToWorld().Inverse()(touch.at) - rect.Local().min);
}

void InputField::TakeKeys(Input& input) {
    InputField* field = openField;
    if (!field) return;
    for (const Pointer& pointer : input.pointers) {
        if (pointer.phase != Phase::Down) continue;
        const Object* hit = Touches::Find(pointer.at);
        if (!hit || !hit->IsInside(field->GetObject())) return field->Close();
    }
    field->Insert(std::exchange(input.typed, {}));
    for (const KeyPress& press : std::exchange(input.keys, {}))
        if (field->IsOpen())
            field->Press(press);
        else
            input.keys.push_back(press);
    if (field->IsOpen() && field->_composing != input.composing) {
        field->_composing = input.composing;
        field->Show();
    }
}

void InputField::Insert(std::string_view typed) {
    const std::string fresh = Allowed(typed, limit > 0 ? limit - CountLetters(text) : -1);
    if (fresh.empty()) return;
    std::string next = text;
    next.insert(_at, fresh);
    _at += fresh.size();
    SetText(next);
}

void InputField::Press(const KeyPress& press) {
    const auto erase = [&](size_t from, size_t to) {
        std::string next = text;
        next.erase(from, to - from);
        _at = from;
        SetText(next);
    };
    switch (press.key) {
        case Key::Enter: Close(); return submitted.Raise(text);
        case Key::Back: return Close();
        case Key::Backspace: erase(Before(text, _at), _at); break;
        case Key::Delete: erase(_at, After(text, _at)); break;
        case Key::Left: _at = Before(text, _at); break;
        case Key::Right: _at = After(text, _at); break;
        case Key::Home: _at = 0; break;
        case Key::End: _at = text.size(); break;
        default:
            if (press.control && press.key == Key('v')) Insert(Platform::Get().Clipboard());
            if (press.control && press.key == Key('c')) Platform::Get().SetClipboard(text);
    }
    Show();
}

// While somebody types, a text that is too long runs out on the left.
void InputField::Show() {
    _since = Time::real;
    const bool open = IsOpen();
    if (hint) hint->SetActive(text.empty() && _composing.empty() && !open);
    if (caret) caret->GetObject().SetActive(open);
    if (counter) counter->text = limit > 0 ? std::to_string(CountLetters(text)) + '/' + std::to_string(limit) : "";
    if (!label) return;
    label->text = text;
    label->text.insert(_at, _composing);
    label->fits = !open;
    Rect& rect = *label->GetObject().FindRect();
    const Vec2 at = open ? label->Laid().PlaceOf(_at + _composing.size()) : Vec2{};
    rect.SetAnchoredPosition({std::min(0.f, rect.Size().x - at.x), rect.AnchoredPosition().y});
    if (caret) caret->SetAnchoredPosition(at + Vec2{2, 0});
}

void InputField::OnUpdate() {
    if (caret && IsOpen()) caret->GetObject().SetActive(std::fmod(Time::real - _since, 1.0) < 0.5);
}
