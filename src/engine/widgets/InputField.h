#pragma once
#include "engine/scene/Rect.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Touchable.h"

struct Input;
struct KeyPress;

// A line to type in. Tapping it opens the keyboard; Enter, the back key or a tap elsewhere closes it. While it is open,
// other code does not see the keys.
//
// Where it is the only one, it `keeps` the keyboard until it is hidden. The back key is then for what the field is in,
// and what covers it gets the keys meanwhile.
class InputField : public Touchable {
    COMPONENT(InputField, Touchable)

public:
    std::string text;  // to be set in templates, code uses SetText
    int limit = 0;     // letters; 0: any number
    bool keeps = false;
    Event<std::string> changed;    // a handler may put another text in its place
    Event<std::string> submitted;  // by Enter
    Part<Text> label;
    Part<Object> hint;     // seen while there is nothing else
    Part<Rect> caret;      // below the label
    Part<Rect> selection;  // below the label, too
    Part<Text> counter;    // "5/10"
    FIELDS(text, limit, keeps, changed, submitted, label, hint, caret, selection, counter)

    // Runs the handlers if that changes anything.
    void SetText(std::string_view text);
    void Open();
    void Close();
    bool IsOpen() const;

    // Gives the frame's keys to the open field; called by Touches.
    static void TakeKeys(Input& input);

    void OnPress(const Touch& touch) override;
    float DragWish(Vec2 way) const override { return IsOpen() ? std::abs(way.x) : 0; }
    void OnDrag(const Touch& touch) override;
    void OnClick() override { Open(); }
    void OnEnable() override { Show(); }
    void OnDisable() override { Close(); }
    void OnUpdate() override;

private:
    bool IsCovered() const;
    size_t ByteUnder(const Touch& touch) const;
    void MoveCaret(size_t to, bool selects);
    std::pair<size_t, size_t> Selected() const { return std::minmax(_at, _anchor); }
    void Replace(std::pair<size_t, size_t> bytes, std::string_view with);
    void Insert(std::string_view typed);
    void Press(const KeyPress& press);
    void PressWithControl(char letter);
    void Show();

    std::string _composing;  // by an input method
    size_t _at = 0;          // the caret, in bytes
    size_t _anchor = 0;      // the other end of the selection
    double _since = 0;       // when the caret last moved
    bool _telling = false;
};
