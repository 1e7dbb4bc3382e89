/*
 * Looks over everything the screen shows and lists what a player would see as a mistake: missing
 * sprites, texts that are cut, faint or run into each other, buttons that overlap or lie outside,
 * empty lists without a word. Inspect() passes the objects of one ShownObjects() list to an
 * Inspector, in the order of drawing. The Inspector remembers the lines and buttons it has met,
 * and compares each new one with those behind it. InspectLanguage() is a pass of its own that
 * needs a Vocabulary and looks for words foreign to the current language.
 */
#include "program/Inspection.h"

#include "engine/drawing/DrawList.h"
#include "engine/drawing/Letters.h"
#include "engine/layout/ListView.h"
#include "engine/platform/Platform.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Touches.h"
#include "foundation/utils/ZO_Utils.h"
#include "program/Contrast.h"
#include "program/Sight.h"
#include "program/Vocabulary.h"

namespace {

// In canvas pixels: in a box from 0 to 100, an edge at 104 still passes and one at 105 sticks out.
constexpr float kInspectionSlack = 4;  // pixels that nobody would notice
constexpr float kTouchSlack = 1;       // of two lines

// The tag holds for everything below the object that has it.
bool IsUnchecked(const Object* object) {
    return object && (object->tag == "unchecked" || IsUnchecked(object->Parent()));
}

// One fitting origin anywhere up the chain is enough; objects without an origin are passed over on
// the way.
bool IsForDevelopers(const Object* object) {
    if (!object) return false;
    const std::string_view origin = object->origin ? object->origin : "";
    for (const char* place : {"developer/", "Debug/", "scShowcase", "scCreatures", "scSpares"})
        if (origin.find(place) != origin.npos) return true;
    return IsForDevelopers(object->Parent());
}

// "[rank][name] …", "[News] name …"
bool IsSaidInTheChat(const std::string& words) { return words.starts_with('['); }

bool SticksOutSideways(const Box& inner, const Box& outer) {
    return inner.min.x < outer.min.x - kInspectionSlack || inner.max.x > outer.max.x + kInspectionSlack;
}

bool SticksOut(const Box& inner, const Box& outer, float slackUpright = kInspectionSlack) {
    return SticksOutSideways(inner, outer) || inner.min.y < outer.min.y - slackUpright ||
           inner.max.y > outer.max.y + slackUpright;
}

// Only a brace followed by a digit counts, as in {0}; a brace before anything else is left alone.
// Behind a brace at the very end the string gives its closing zero, which is no digit.
bool HasUnfilledPlace(const std::string& words) {
    for (size_t at = 0; (at = words.find('{', at)) != words.npos;)
        if (std::isdigit(uint8_t(words[++at]))) return true;
    return false;
}

// The words count only when no letter touches them, so "banana" and "info" pass while "nan%" and
// "-inf" don't. Infinity as a sign is a fault only with a minus before it.
bool HasBrokenNumber(const std::string& words) {
    const auto isLetter = [](char c) { return std::isalpha(uint8_t(c)) || c == '\xc3'; };  // the start of é and its kin
    for (const std::string_view word : {"nan", "NaN", "inf"})
        for (size_t at = 0; (at = words.find(word, at)) != words.npos; ++at)
            if ((at == 0 || !isLetter(words[at - 1])) && !isLetter(words[at + word.size()])) return true;
    return words.find("-∞") != words.npos;
}

// A word that is wider than its box goes on in the next line, without a hyphen.
bool BreaksAWord(Text& label) {
    // Without wrapping, no word can go on in a next line.
    if (!label.wraps) return false;
    std::vector<Letter> letters;
    std::vector<Colour> colours(1);
    ReadLetters(label.text, label.tags, letters, colours);
    // Two neighbouring letters of a word that stand at different heights were torn apart, unless
    // MayBreak allows a new line between them.
    const auto isBroken = [&](const Letter& before, const Letter& after) {
        return IsWordLetter(before.code) && IsWordLetter(after.code) && !MayBreak(before.code, after.code) &&
               label.Laid().PlaceOf(before.byte).y != label.Laid().PlaceOf(after.byte).y;
    };
    return std::ranges::adjacent_find(letters, isBroken) != letters.end();
}

// The stretched picture that a text is written on: a button's face, a tag, a panel.
const Object* PlateUnder(const Object& label) {
    // The nearest picture decides: if it has no border on its left, there is no plate, even if a
    // stretched one lies further out. The climb ends at a scroll area, whose content may be larger
    // than what lies around it.
    for (const Object* o = label.Parent(); o && o->FindRect() && !o->Find<ScrollArea>(); o = o->Parent())
        if (const auto* image = o->Find<Image>(); image && image->Shown())
            return image->Shown()->border.left > 0 ? o : nullptr;
    return nullptr;
}

// Expects its objects in the order of drawing, all from one vector that stays as it is until the
// last check, because it keeps pointers to them and walks the objects between two of them.
class Inspector {
public:
    std::vector<ScreenFault> faults;

    void CheckPicture(const ShownObject& shown) {
        const auto* image = shown.object->Find<Image>();
        // Both sprites are checked, whichever of them is showing now.
        if (image && image->IsRunning() && (image->sprite.IsUnknown() || image->otherSprite.IsUnknown()))
            Add(ScreenFault::NoSprite, shown, "its sprite doesn't exist");
    }

    void CheckText(const ShownObject& shown, const std::vector<ShownObject>& all) {
        const std::string words = WordsOf(*shown.object);
        // From here on there is a Text, as the words come from it; Get relies on that.
        if (words.empty()) return;
        Text& label = shown.object->Get<Text>();
        if (!label.tags) return;
        const std::string quoted = '"' + words + '"';
        // Catches a key that is the whole text as well as one that stands inside a longer text.
        if (words.find("str_") != words.npos || Localisation::Has(words))
            Add(ScreenFault::RawKey, shown, quoted + " is a raw key");
        if (HasUnfilledPlace(words)) Add(ScreenFault::Unfilled, shown, quoted + " has an unfilled place");
        if (HasBrokenNumber(words)) Add(ScreenFault::NoNumber, shown, quoted + " shows what is no number");
        if (const char32_t letter = label.Laid().MissingLetter())
            Add(ScreenFault::NoGlyph, shown, Format("{0} has a letter that no font has (&#{1};)", quoted, int(letter)));
        // At most one of these three is reported for a label, since a text that is cut, broken or
        // too large often is so for one and the same reason.
        if (label.Laid().IsCut()) {
            const Vec2 room = shown.object->FindRect()->Size();
            Add(ScreenFault::CutText, shown,
                Format("{0} is cut: {1:0} wide in a box of {2:0} by {3:0}", quoted, label.Laid().PreferredSize().x,
                       room.x, room.y));
        } else if (BreaksAWord(label)) {
            Add(ScreenFault::BrokenWord, shown, quoted + " is broken inside a word");
        } else if (const char* left = WhatItLeaves(shown, label)) {
            Add(ScreenFault::TextOutside, shown, quoted + " leaves " + left);
        }
        // Where ContrastOf gives no result, nothing is reported. A ratio equal to the least one
        // passes.
        const std::optional<Contrast> contrast = ContrastOf(shown, all);
        if (const float least = LeastContrast(shown); contrast && contrast->ratio < least)
            Add(ScreenFault::FaintText, shown,
                Format("{0} is faint: #{1} on #{2} is {3:0.0}:1, less than {4:0.0}:1", quoted,
                       ZO_Utils::colorToHex(contrast->letters), ZO_Utils::colorToHex(contrast->ground), contrast->ratio,
                       least));
    }

    // Two lines that run into each other, of two labels or of one.
    void CheckLines(const ShownObject& shown) {
        if (WordsOf(*shown.object).empty()) return;
        const Vec2 corner = shown.object->FindRect()->Local().min;
        // Lines below this index belong to labels drawn earlier, those from it on to this label.
        const size_t own = _lines.size();
        for (const Box& line : shown.object->Get<Text>().Laid().Lines()) {
            // Lines are laid out from the corner of the label's box, so they are moved there first
            // and then to the canvas. Around() gives an upright box even for a turned label.
            const Corners place(shown.object->ToWorld(), {corner + line.min, corner + line.max});
            // What a mask hides can't touch anything.
            const Box ink = Overlap(place.Around(), shown.window);
            for (size_t i = 0; i < _lines.size(); ++i) {
                const ShownLine& behind = _lines[i];
                const Vec2 shared = Overlap(ink, behind.ink).Size();
                // The boxes must share more than a pixel both across and upright; lines that
                // merely meet at an edge don't touch.
                if (std::min(shared.x, shared.y) <= kTouchSlack || HasGroundBetween(*behind.text, shown, ink)) continue;
                Add(ScreenFault::TextsTouch, shown,
                    Format("\"{0}\" touches {1}", WordsOf(*shown.object),
                           i < own ? '"' + WordsOf(*behind.text->object) + "\", " + Describe(*behind.text->object)
                                   : "its own next line"));
                // One fault for each line is enough. The line is still remembered for those that
                // follow.
                break;
            }
            _lines.push_back({&shown, ink});
        }
    }

    void CheckList(const ShownObject& shown, const std::vector<ShownObject>& all) {
        const auto* list = shown.object->Find<ListView>();
        if (!list || !list->IsRunning() || !list->VisibleCells().empty()) return;
        // Any text whose middle lies within the list's box will do as an explanation; it needn't
        // be a child of the list.
        const auto explains = [&](const ShownObject& other) {
            return other.IsSeen() && shown.box.Has(other.box.Centre()) && !WordsOf(*other.object).empty();
        };
        if (std::ranges::none_of(all, explains))
            Add(ScreenFault::MuteList, shown, "this list is empty and says nothing");
    }

    void CheckButton(const ShownObject& shown) {
        const auto* widget = shown.object->Find<Touchable>();
        if (!widget || !widget->IsRunning() || !widget->interactable || shown.object->Find<ScrollArea>()) return;
        const Box screen{{}, Platform::Get().CanvasSize()};
        const bool isMasked = shown.window != screen;
        // The second SticksOut spares a button that covers the whole screen: if it is 50 pixels
        // larger on every side it sticks out of the screen, but the screen doesn't stick out of
        // it. What scrolls or lies under a mask may be outside for now.
        if (!shown.scrolls && !isMasked && SticksOut(shown.box, screen) && SticksOut(screen, shown.box))
            Add(ScreenFault::ButtonOutside, shown, "this button is outside the screen");
        for (const ShownObject* behind : _buttons)
            if (LiesOn(shown, *behind))
                Add(ScreenFault::ButtonsOverlap, shown, "this button lies on " + Describe(*behind->object));
        // Added after the comparison, so that a button never meets itself and those in the list
        // were all drawn before it.
        _buttons.push_back(&shown);
    }

private:
    void Add(ScreenFault::Kind kind, const ShownObject& shown, std::string what) {
        faults.push_back({kind, Describe(*shown.object), std::move(what)});
    }

    static const char* WhatItLeaves(const ShownObject& shown, Text& label) {
        const Box own = shown.object->FindRect()->Local();
        const Vec2 room = own.Size();
        const Box bounds = label.Laid().Bounds();
        const float line = label.fontSize * label.lineHeight;  // of which much is air
        // With a font size of 30 and a line height of 1.2 a line takes 36 pixels, and more than
        // 43.2 means several lines. Two lines, 72 high, then leave a box lower than 54. A single
        // line is not measured upright, because much of its height is air.
        const bool hasLines = bounds.Size().y > line * 1.2f;
        if (room.x > 0 && bounds.Size().x > room.x + kInspectionSlack) return "its box";
        if (room.y > 0 && hasLines && bounds.Size().y > room.y + line / 2) return "its box";

        const Box ink = Corners(shown.object->ToWorld(), {own.min + bounds.min, own.min + bounds.max}).Around();
        // Half a line may stick out above and below, again for the air in it. Scrolled text is
        // spared, as it is cut at the edge in passing.
        if (!shown.scrolls && SticksOut(ink, shown.window, line / 2)) return "the screen or its mask";
        const Object* plate = PlateUnder(*shown.object);
        if (!plate) return nullptr;
        const Box plateBox = Corners(plate->ToWorld(), plate->FindRect()->Local()).Around();
        // Only a text whose middle is on the plate counts as written on it; a caption hanging
        // beside or below the picture is left alone.
        return plateBox.Has(ink.Centre()) && SticksOutSideways(ink, plateBox) ? "its plate" : nullptr;
    }

    // A small button on a large one is meant to be there; so is a button on a panel that covers another.
    bool LiesOn(const ShownObject& front, const ShownObject& behind) const {
        // Only the parts that show through their masks are compared.
        const Box shared = Overlap(Overlap(front.box, front.window), Overlap(behind.box, behind.window));
        if (std::min(shared.Size().x, shared.Size().y) <= kInspectionSlack) return false;
        if (front.object->IsInside(*behind.object)) return false;
        const auto area = [](const Box& box) { return box.Size().x * box.Size().y; };
        // A front of 40 by 40 on a button of 100 by 100 passes, since 10000 is more than 4 times
        // 1600. One of 50 by 50 is just too large for that and goes on to the next tests.
        if (area(behind.box) > 4 * area(front.box) || area(front.box) > 16 * area(behind.box)) return false;
        // The overlap matters only where a finger would really get to the front button.
        const Object* hit = Touches::Find(shared.Centre());
        if (!hit || !hit->IsInside(*front.object)) return false;
        // Both lie in one list, in the order of drawing.
        return std::none_of(&behind + 1, &front, [&](const ShownObject& between) {
            // A picture in between that stops touches, and is no part of the rear button, already
            // covers that button here, so the two don't compete for the finger.
            const auto* image = between.object->Find<Image>();
            return image && image->StopsTouches() && !between.object->IsInside(*behind.object) &&
                   Overlap(between.box, between.window).Has(shared.Centre());
        });
    }

    // Both lie in one list, in the order of drawing.
    static bool HasGroundBetween(const ShownObject& behind, const ShownObject& front, const Box& ink) {
        // A picture that is more than half opaque and lies under the middle of the front line
        // hides what was written behind it, so the two lines aren't seen together.
        return std::any_of(&behind + 1, &front, [&](const ShownObject& between) {
            const auto* image = between.object->Find<Image>();
            return image && image->IsRunning() && image->Shown() && image->ShownColour().a > 0.5f &&
                   Overlap(between.box, between.window).Has(ink.Centre());
        });
    }

    struct ShownLine {
        const ShownObject* text;
        // On the canvas, and only as much as its mask shows.
        Box ink;
    };
    std::vector<ShownLine> _lines;             // met so far
    std::vector<const ShownObject*> _buttons;  // met so far
};

}  // namespace

std::vector<ScreenFault> Inspect() {
    Inspector inspector;
    const std::vector<ShownObject> all = ShownObjects();
    for (const ShownObject& shown : all) {
        // Covered and unchecked objects are not remembered either, so later ones are never
        // compared with them.
        if (shown.covered || IsUnchecked(shown.object)) continue;
        // Comes before the test for being seen, because a button wholly outside the screen has to
        // be reported, too.
        inspector.CheckButton(shown);
        if (!shown.IsSeen()) continue;
        inspector.CheckPicture(shown);
        inspector.CheckText(shown, all);
        inspector.CheckLines(shown);
        inspector.CheckList(shown, all);
    }
    // A member is not moved on return by itself; without this the list would be copied.
    return std::move(inspector.faults);
}

std::vector<ScreenFault> InspectLanguage(Vocabulary& vocabulary) {
    std::vector<ScreenFault> faults;
    // English is the language the texts are written in, so there is nothing to compare.
    if (Localisation::Language() == "English") return faults;
    for (const ShownObject& shown : ShownObjects()) {
        const std::string words = WordsOf(*shown.object);
        // The test for words has to come before Get, which needs a Text to be there.
        if (words.empty() || !shown.IsSeen() || !shown.object->Get<Text>().tags) continue;
        // Words from the chat are passed over, as players write in whatever language they like.
        // For other texts the first stranger is enough to report the whole label.
        const std::string stranger = IsSaidInTheChat(words) ? "" : vocabulary.FindStranger(words);
        if (stranger.empty() || IsForDevelopers(shown.object)) continue;
        faults.push_back({ScreenFault::Untranslated, Describe(*shown.object),
                          Format("\"{0}\" is not {1}: \"{2}\"", words, Localisation::Language(), stranger)});
    }
    return faults;
}
