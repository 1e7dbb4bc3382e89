/*
 * Plays scripts of plain text steps against the running game and tells whether it behaved. A
 * script is cut into steps, each remembered with its file and line, and a player looks up a step's
 * first word in a table and hands the rest to the matching method. Methods drive the game through
 * its platform and let game time pass, so waiting means advancing the game until a condition holds
 * or patience runs out. A step that can't be done throws and ends the run, while faults noticed on
 * the way are printed, mark the run as failed and let it go on.
 */
#include "program/PlayScript.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "backend/ZO_PlayerData.h"
#include "engine/Mistakes.h"
#include "engine/data/WholeFile.h"
#include "engine/layout/ScrollArea.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/text/Localisation.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Touches.h"
#include "foundation/app/SceneController.h"
#include "gamedata/ZO_GameData.h"
#include "guidance/tutorial/PanelTutorial.h"
#include "guidance/tutorial/TutorialIndicator.h"
#include "program/Game.h"
#include "program/InReach.h"
#include "program/Inspection.h"
#include "program/Vocabulary.h"
#include "program/cuts/CutShort.h"
#include "program/cuts/NextSignIn.h"
#include "program/monkey/Invariant.h"
#include "records/title/ZO_WhiteListData.h"
#include "services/Services.h"
#include "settings/developer/console/DevConsoleCommands.h"
#include "ui/ZO_DialogManager.h"
#include "ui/widgets/PriceButton.h"

namespace {

// Seconds that a person would wait.
constexpr double kPatienceForButton = 20, kPatienceForSight = 5;
// Both the interval at which Await looks again and the pause after a touch or key, so that the
// game has reacted before the next step looks at it.
constexpr double kGlance = 0.1;

// Why a step can't be done.
struct StepFailure : std::runtime_error {
    using runtime_error::runtime_error;
};

// Also drops a carriage return, so a script with Windows line ends reads the same. Text of blanks
// alone gives an empty string; after that test the second search is bound to find something.
std::string TrimmedStep(const std::string& text) {
    const size_t first = text.find_first_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

// Takes the first word off a step; what stands in quotes may hold blanks.
std::string TakeWord(std::string& rest) {
    size_t end = 0;
    // A quote flips the state and stays in the word, so "Common/Big Shop" in quotes is one word,
    // quotes included. Callers that want the bare text pass it through Unquoted.
    for (bool quoted = false; end < rest.size() && (quoted || rest[end] != ' '); ++end) quoted ^= rest[end] == '"';
    std::string word = rest.substr(0, end);
    rest = TrimmedStep(rest.substr(end));
    return word;
}

double TakeNumber(std::string& rest) {
    const std::string word = TakeWord(rest);
    char* end = nullptr;
    const double number = std::strtod(word.c_str(), &end);
    // strtod stops at the first character it can't use, so "12x" leaves end at the x and is
    // refused as a whole. The empty word needs its own test, as there end already stands at the
    // terminator.
    if (word.empty() || *end) throw StepFailure("a number is wanted");
    return number;
}

std::string Unquoted(const std::string& text) {
    // The size test keeps a lone quote from counting as both the opening and the closing one.
    return text.size() >= 2 && text.starts_with('"') && text.ends_with('"') ? text.substr(1, text.size() - 2) : text;
}

// What a label must hold, one after the other: plain words, or a key's text around its places without a value.
std::vector<std::string> WantedWords(const std::string& wanted) {
    std::string rest = wanted;
    const std::string key = Unquoted(TakeWord(rest));
    if (key.empty()) throw StepFailure("a text is wanted");
    // What is no key is looked for as written, as one piece, with the outer quotes taken off the
    // whole text and not just off its first word.
    if (!Localisation::Has(key)) return {Unquoted(wanted)};

    std::vector<std::string> values;
    while (!rest.empty()) {
        const std::string value = Unquoted(TakeWord(rest));
        // A value may itself be a key, and then its translation is filled in, as a label would
        // show it.
        values.push_back(Localisation::Has(value) ? Localisation::Translate(value) : value);
    }
    std::string filled;
    AppendFormatted(filled, Localisation::Translate(key), std::vector<TextValue>(values.begin(), values.end()));
    std::vector<std::string> pieces;
    std::istringstream text(PlainWords(filled));
    // Reads by turns up to an opening and a closing brace, keeping the first part and dropping the
    // second. "Costs {0} gold" gives "Costs " and " gold", so the label may show any value between
    // them.
    for (std::string piece, place; std::getline(text, piece, '{'); std::getline(text, place, '}')) {
        // A Korean ending, "을(를)", follows the value that is not known here.
        constexpr size_t kLongestEnding = 8;
        // Sizes are in bytes: in "을(를)" the closing bracket stands at 7, within the limit of 8,
        // and the ending is cut off up to and including it. Without a bracket find gives npos,
        // which is far above the limit. The first piece follows no value and is left alone.
        if (const size_t end = piece.find(')'); !pieces.empty() && end <= kLongestEnding) piece.erase(0, end + 1);
        pieces.push_back(piece);
    }
    return pieces;
}

bool SomeLabelHolds(const std::vector<std::string>& pieces) {
    return std::ranges::any_of(ShownObjects(), [&](const ShownObject& shown) {
        const std::string words = shown.IsSeen() ? WordsOf(*shown.object) : "";
        // The pieces must come in this order without overlapping, since each search starts behind
        // the last find. "Costs " and " gold" are found in "Costs 50 gold" but not in " gold Costs
        // ".
        size_t at = 0;
        for (const std::string& piece : pieces) {
            at = words.find(piece, at);
            if (at == words.npos) return false;
            at += piece.size();
        }
        // An empty piece is found in any text, even an empty one, so a label that is unseen or has
        // no words must be turned down here.
        return !words.empty();
    });
}

void PrintTargets(FILE* to) {
    std::fprintf(to, "  in reach:\n");
    for (const FingerTarget& target : TargetsInReach()) {
        const std::string label = target.object->Find<ScrollArea>() ? "(scrolls)" : LabelOf(*target.object);
        std::fprintf(to, "    %-26s %s   [%s]\n", AddressOf(target).c_str(), label.c_str(),
                     PathOf(*target.object).c_str());
    }
    // stdout may be buffered while stderr is not, and without the flush this list could come out
    // after messages that were written later.
    std::fflush(to);
}

void PrintLabels(FILE* to) {
    std::fprintf(to, "  to be read:");
    for (const ShownObject& shown : ShownObjects())
        if (const std::string words = WordsOf(*shown.object); shown.IsSeen() && !words.empty())
            std::fprintf(to, " \"%s\"", words.c_str());
    std::fprintf(to, "\n");
}

// Joins the words of shown objects whose path contains "Toast". An empty result is how
// AwaitSilence knows that no notice is left, and how Knock knows that a button gave no answer.
std::string WordsOfNotices() {
    std::string said;
    for (const ShownObject& shown : ShownObjects())
        if (const std::string words = WordsOf(*shown.object); !words.empty())
            if (PathOf(*shown.object).find("Toast") != std::string::npos) said += words + ' ';
    return said;
}

// The lists in reach that have somewhere to go, the largest first.
std::vector<Ref<ScrollArea>> ListsInReach() {
    std::vector<Ref<ScrollArea>> lists;
    for (const FingerTarget& target : TargetsInReach())
        if (auto* list = target.object->Find<ScrollArea>(); list && list->ScrollSize() > 0) lists.emplace_back(list);
    // Sorts by the negative area: 300 by 200 counts as -60000 and comes before 100 by 100 with
    // -10000. Being stable, it leaves lists of equal size in the order of the targets.
    std::ranges::stable_sort(lists, {}, [](const Ref<ScrollArea>& list) {
        const Vec2 size = list->GetObject().FindRect()->Size();
        return -size.x * size.y;
    });
    return lists;
}

// One run of a script. A step is a method that takes what follows its first word, and throws StepFailure.
class ScriptPlayer {
public:
    ScriptPlayer(Game& game, std::string pictureFolder)
        : _game(game), _platform(game.GetPlatform()), _pictureFolder(std::move(pictureFolder)) {}

    // Catches runtime_error and not just StepFailure, so an unknown step or an absent included
    // script is reported the same way. The first such failure ends the whole script; what the
    // player could have reached and read at that moment is printed to help find the cause.
    bool Run(const PlayScript& script) {
        _proofreads = script.proofreads;
        _platform.SetStep(1.0 / 60);  // as fast as possible, and the same every time
        try {
            Play(script);
        } catch (const std::runtime_error& failure) {
            Blame(std::string("this step failed: ") + failure.what());
            PrintTargets(stderr);
            PrintLabels(stderr);
            if (const std::string file = _pictureFolder + "/failure.png"; _platform.HasWindow() && Save(file))
                std::fprintf(stderr, "  a picture of it: %s\n", file.c_str());
        }
        return _passed;
    }

private:
    void Play(const PlayScript& script) {
        for (const PlayScript::Step& step : script.Steps()) {
            // Copied before the step is done, because Blame takes file, line and text from here
            // and Include looks for files beside this one. An included script puts its own steps
            // here in turn.
            _step = step;
            Do(step.text);
            ReadOver();
            // Taken after each step, so a mistake is blamed on the step that brought it about. It
            // fails the run but doesn't stop it.
            for (const std::string& mistake : Mistakes::Take()) Blame(mistake);
        }
    }

    // Takes the step by value, as TakeWord eats its first word: "press Start" finds Press and
    // leaves it "Start". Steps that contain steps come back here with their remainder. A new step
    // needs an entry in this table and a method of the same signature.
    void Do(std::string step) {
        static const std::map<std::string, void (ScriptPlayer::*)(std::string)> kSteps = {
            {"check", &ScriptPlayer::Check},
            {"network", &ScriptPlayer::Network},
            {"absent", &ScriptPlayer::Absent},
            {"back", &ScriptPlayer::Back},
            {"buttons", &ScriptPlayer::Buttons},
            {"drag", &ScriptPlayer::Drag},
            {"expect", &ScriptPlayer::Expect},
            {"hold", &ScriptPlayer::Hold},
            {"include", &ScriptPlayer::Include},
            {"inspect", &ScriptPlayer::LookOver},
            {"key", &ScriptPlayer::PressKey},
            {"knock", &ScriptPlayer::Knock},
            {"leave", &ScriptPlayer::Leave},
            {"maybe", &ScriptPlayer::Maybe},
            {"newcomer", &ScriptPlayer::Newcomer},
            {"picture", &ScriptPlayer::Picture},
            {"press", &ScriptPlayer::Press},
            {"repeat", &ScriptPlayer::Repeat},
            {"restart", &ScriptPlayer::Restart},
            {"clock", &ScriptPlayer::Clock},
            {"scene", &ScriptPlayer::Scene},
            {"scroll", &ScriptPlayer::Scroll},
            {"see", &ScriptPlayer::See},
            {"tap", &ScriptPlayer::Tap},
            {"type", &ScriptPlayer::Type},
            {"unseen", &ScriptPlayer::Unseen},
            {"wait", &ScriptPlayer::Wait},
            {"within", &ScriptPlayer::Within},
            {"console", &ScriptPlayer::Console},
            {"cut", &ScriptPlayer::Cut},
            {"marker", &ScriptPlayer::Marker},
            {"device", &ScriptPlayer::Device},
            {"maintenance", &ScriptPlayer::Maintenance},
            {"guest", &ScriptPlayer::Guest},
            {"follow", &ScriptPlayer::Follow},
            {"tutorial", &ScriptPlayer::PlayTutorial},
        };
        const auto known = kSteps.find(TakeWord(step));
        // Not a StepFailure, so that "maybe" doesn't swallow a misspelt step.
        if (known == kSteps.end()) throw std::runtime_error("there is no such step");
        (this->*known->second)(step);
    }

    // Marks the run as failed and returns; only a throw stops the script. The place is left out
    // for steps that came without a file name.
    void Blame(const std::string& what) {
        _passed = false;
        const std::string place = _step.file.empty() ? "" : Format("{0}:{1}: ", _step.file, _step.line);
        std::fprintf(stderr, "%s%s: %s\n", place.c_str(), _step.text.c_str(), what.c_str());
    }

    void Blame(const std::vector<ScreenFault>& faults) {
        // The same kind at the same place is printed once in a run, although the screen is looked
        // over again and again. Only the first insertion into the set reports true.
        for (const ScreenFault& fault : faults)
            if (_reported.emplace(fault.kind, fault.where).second) Blame(fault.what + "\n    " + fault.where);
    }

    void ReadOver() {
        if (!_proofreads || _platform.Language() == "en") return;
        // Names belong to no language, so the player's must not count as a foreign word. It is
        // allowed anew each time because a script can change it.
        _vocabulary.Allow(ZO_PlayerData::displayName);
        Blame(InspectLanguage(_vocabulary));
    }

    // Asks before it waits, so what already holds costs no game time. With a patience of 5 it
    // looks about fifty times. A value set by "within" or "maybe" replaces the caller's own. Only
    // the glances taken here are counted, not time that isSo itself lets pass, and some conditions
    // do press buttons.
    void Await(double patience, const std::function<bool()>& isSo, const std::string& otherwise) {
        for (double waited = 0; !isSo(); waited += kGlance) {
            if (waited >= _patience.value_or(patience)) throw StepFailure(otherwise);
            _game.Advance(kGlance);
        }
    }

    // ---- fingers and keys

    void Touch(Vec2 at, double seconds = 0.05) {
        _platform.Touch(Phase::Down, at);
        // The finger stays down for this long, which is all that sets a hold apart from a tap.
        _game.Advance(seconds);
        _platform.Touch(Phase::Up, at);
        _game.Advance(kGlance);
    }

    Vec2 AwaitTarget(const std::string& address) {
        std::optional<FingerTarget> target;
        const auto staysInReach = [&] {
            if (!FindInReach(address)) return false;
            _game.Advance(kGlance);  // what has just appeared may still be moving
            // Looked up a second time because the target may have moved or gone during the glance;
            // the touch must go where it is now.
            target = FindInReach(address);
            return target && !Touches::IsHasty(target->at);
        };
        Await(kPatienceForButton, staysInReach, address + " is not in reach");
        return target->at;
    }

    void Press(std::string address) { Touch(AwaitTarget(address)); }

    // Every greyed button in reach must answer a tap with words.
    void Knock(std::string how) {
        // An older notice would otherwise be taken for the first button's answer.
        AwaitSilence();
        // The greyed buttons are gathered first and found again one by one, since each tap can
        // change what is on the screen.
        std::vector<Ref<Object>> greyed;
        for (const FingerTarget& target : TargetsInReach())
            if (const auto* button = target.object->Find<Button>(); button && button->IsGrey())
                greyed.emplace_back(target.object);
        for (const Ref<Object>& button : greyed) {
            const std::vector<FingerTarget> targets = TargetsInReach();
            const auto target = std::ranges::find(targets, button.Get(), &FingerTarget::object);
            // An earlier tap may have covered this button or made it usable, and then there is
            // nothing to explain.
            if (target == targets.end() || !button->Get<Button>().IsGrey()) continue;
            const std::string name = PathOf(*button), answer = AnswerToATapAt(target->at);
            if (answer.empty()) Blame("this greyed button does not say why\n    " + name);
            if (how == "aloud") std::printf("%s: %s\n", name.c_str(), answer.c_str());
        }
    }

    void AwaitSilence() {
        Await(
            kPatienceForButton, [] { return WordsOfNotices().empty(); }, "a notice stays");
        _game.Advance(0.5);
    }

    // Taps, gives the notice half a second to appear and reads it. While it is still up, its
    // language and layout are looked over too. It must then be gone before returning, or the next
    // button would seem to answer with the same words.
    std::string AnswerToATapAt(Vec2 at) {
        Touch(at);
        _game.Advance(0.5);
        const std::string answer = WordsOfNotices();
        ReadOver();
        LookOver("");
        if (FindInView("PopupToast")) Back("");
        AwaitSilence();
        return answer;
    }

    void Hold(std::string rest) {
        const std::string address = TakeWord(rest);
        const double seconds = TakeNumber(rest);
        Touch(AwaitTarget(address), seconds);
    }

    // Braces evaluate from left to right, so x is taken off before y. As arguments in round
    // brackets the two calls could run in either order.
    static Vec2 TakePoint(std::string& rest) { return {float(TakeNumber(rest)), float(TakeNumber(rest))}; }

    void Tap(std::string rest) {
        const Vec2 at = TakePoint(rest);
        // A third number is how long the finger stays: "tap 100 200 1.5" holds for a second and a
        // half.
        Touch(at, rest.empty() ? 0.05 : TakeNumber(rest));
    }

    void Drag(std::string rest) {
        const Vec2 from = TakePoint(rest);
        const Vec2 to = TakePoint(rest);
        _platform.Touch(Phase::Down, from);
        // Ten even moves with a frame after each, so that the game sees a moving finger and not a
        // leap. From 0 to 200 that is 20 a frame, and the tenth lands exactly on the end point.
        for (int i = 1; i <= 10; ++i) {
            _platform.Touch(Phase::Moved, Lerp(from, to, float(i) / 10));
            _game.Frame();
        }
        _platform.Touch(Phase::Up, to);
        _game.Advance(kGlance);
    }

    // Takes "start", "end", "to" with an address, or a distance. "scroll 120" moves the largest
    // list in reach 120 further from where it is, and "scroll 120 Shop" the one found within Shop.
    void Scroll(std::string rest) {
        std::string way = TakeWord(rest);
        Ref<ScrollArea> list;
        const auto findList = [&] {
            if (way == "to" || rest.empty()) {
                const auto lists = ListsInReach();
                if (!lists.empty()) list = lists.front();
            } else if (const Object* named = FindInView(rest)) {
                list = named->FindInChildren<ScrollArea>();
            }
            // "to" is also content without a list when its target is already in reach. The other
            // ways get past the wait only with a list, which the code below relies on.
            return list || (way == "to" && FindInReach(rest));
        };
        Await(kPatienceForSight, findList, "there is nothing to scroll");
        // A list that has just opened may still be on its way to what is selected.
        if (way == "to")
            return Await(
                kPatienceForSight, [&] { return ScrollTo(rest); }, "no list holds " + rest);
        const float position = way == "start" ? 0
                               : way == "end" ? list->ScrollSize()
                                              : list->ScrollPosition() + float(TakeNumber(way));
        list->SetScrollPosition(position);
        _game.Advance(kGlance);
    }

    // Tries the lists from the largest down, each from its start, and stops as soon as the address
    // is in reach. A false result makes Await try again after a glance, so entries that are filled
    // in late are still found.
    bool ScrollTo(const std::string& address) {
        if (FindInReach(address)) return true;
        for (const Ref<ScrollArea>& list : ListsInReach()) {
            if (!list) continue;
            const float before = list->ScrollPosition();
            const float stride = list->ViewLength() / 3;
            // Strides of a third of the view let neighbouring looks overlap, and the extra stride
            // in the bound makes sure of the end: with a size of 500 and a stride of 200 it tries
            // 0, 200, 400 and 600. The list is tested each time because a frame may have removed
            // it.
            for (float position = 0; list && position < list->ScrollSize() + stride; position += stride) {
                list->SetScrollPosition(position);
                _game.Frame();
                if (!list || !FindInReach(address)) continue;
                if (position > 0) list->SetScrollPosition(position + stride);  // away from the edge
                _game.Advance(kGlance);
                return true;
            }
            // A list that doesn't hold the target goes back to where it was, so a vain search
            // leaves no trace in it.
            if (list) list->SetScrollPosition(before);
        }
        return false;
    }

    void Type(std::string text) {
        // Typed text is the script's own, so its words must not be reported as foreign when the
        // screen is proofread.
        _vocabulary.Allow(text);
        _platform.Type(Unquoted(text));
        _game.Advance(kGlance);
    }

    void PressKey(std::string name) {
        static const std::map<std::string, Key> kKeys = {
            {"back", Key::Back}, {"escape", Key::Back},   {"enter", Key::Enter}, {"backspace", Key::Backspace},
            {"tab", Key::Tab},   {"delete", Key::Delete}, {"left", Key::Left},   {"right", Key::Right},
            {"up", Key::Up},     {"down", Key::Down},     {"home", Key::Home},   {"end", Key::End},
            {"space", Key(' ')}};
        // The cast matters: tolower is undefined for negative values, which a plain char can have
        // beyond ASCII. After this "Ctrl+A" is the key "a" with control held.
        for (char& letter : name) letter = char(std::tolower(uint8_t(letter)));
        const bool control = name.starts_with("ctrl+");
        if (control) name.erase(0, name.find('+') + 1);
        if (name.size() != 1 && !kKeys.contains(name)) throw StepFailure("there is no such key");
        // A name of one character stands for itself and longer ones come from the table; the check
        // above has made sure that at() finds them.
        _platform.Press(name.size() == 1 ? Key(name[0]) : kKeys.at(name), control);
        _game.Advance(kGlance);
    }

    void Back(std::string) { PressKey("back"); }

    // ---- time and place

    void Wait(std::string rest) { _game.Advance(TakeNumber(rest)); }
    void Leave(std::string rest) { _game.Leave(TakeNumber(rest)); }
    void Restart(std::string rest) { _game.Restart(rest.empty() ? 0 : TakeNumber(rest)); }

    void Clock(std::string rest) {
        // Relative to the present time, so a negative number goes back. An hour is 3600000000
        // microseconds, more than 32 bits hold.
        _platform.SetUtcMicroseconds(_platform.UtcMicroseconds() + int64_t(TakeNumber(rest) * 1e6));
        _game.Restart();
    }

    // Takes how it ends, a number for the moment, and then the step to be cut, which may stand in
    // quotes. An empty answer from CutShort means that all went well; any other text becomes the
    // failure.
    void Cut(std::string rest) {
        static const std::map<std::string, CutEnd> kEnds = {
            {"killed", CutEnd::Killed}, {"closed", CutEnd::Closed},   {"elsewhere", CutEnd::Elsewhere},
            {"alone", CutEnd::Alone},   {"offline", CutEnd::Offline}, {"refused", CutEnd::Refused},
            {"lossy", CutEnd::Lossy}};
        const std::string end = TakeWord(rest);
        if (!kEnds.contains(end))
            throw StepFailure("a cut is killed, closed, elsewhere, alone, offline, refused or lossy");
        const int moment = int(TakeNumber(rest));
        if (_platform.HasWindow()) throw StepFailure("the game is only cut short without pictures");
        const std::string wrong = CutShort(_game, kEnds.at(end), moment, Unquoted(rest));
        if (!wrong.empty()) throw StepFailure(wrong);
    }

    void Device(std::string name) { _game.RestartOnDevice(name); }

    void Maintenance(std::string state) {
        namespace fs = std::filesystem;
        if (state == "off") return _game.UseTitleData("");
        if (state != "on" && state != "update") throw StepFailure("maintenance is on, update or off");
        const std::string folder = _platform.folders.device + "/maintenance-" + state;
        // Files copied by an earlier run are kept; the single file that makes the difference is
        // written anew below in either case. The stream there is a temporary that closes at the
        // end of its statement, so the file is complete before the game is pointed at the folder.
        fs::copy(DataFolder() + "/titledata", folder, fs::copy_options::recursive | fs::copy_options::skip_existing);
        if (state == "on") {
            std::ofstream(folder + "/WhiteList.json") << ToJson(ZO_WhiteListData{.maintenance_android = true});
        } else {
            // Changes a copy, so the contents the game holds stay as they are until it takes up
            // the folder.
            ZO_GameContents contents = ZO_GameData::GameContents;
            contents.appVersion_android = "1.999.0";
            std::ofstream(folder + "/GameContents.json") << ToJson(contents);
        }
        _game.UseTitleData(folder);
    }

    void Network(std::string quality) {
        static const std::map<std::string, NetworkConditions> kQualities = {
            {"good", {}}, {"slow", {.delay = 6}}, {"lossy", {.jitter = 1, .loss = 0.3}}, {"off", {.reachable = false}}};
        if (!kQualities.contains(quality)) throw StepFailure("a network is good, slow, lossy or off");
        // Replaces the conditions as a whole: "lossy" after "slow" no longer has the delay of 6,
        // and "good" is simply the defaults.
        Services::Get().network = kQualities.at(quality);
    }

    void Scene(std::string name) {
        _game.OpenScene(name);
        _game.Advance(kGlance);
    }

    void Console(std::string line) {
        const ConsoleAnswer answer = DevConsoleCommands::Run(line);
        if (answer.isRefused) throw StepFailure(answer.text);
        if (!answer.text.empty()) std::puts(answer.text.c_str());
        _game.Advance(0.3);  // for the service's answer
    }

    void Marker(std::string name) { std::filesystem::create_directories(Platform::Get().folders.device + '/' + name); }

    void Newcomer(std::string name) { Arrive("Start", name); }

    // Only a device with the login tool makes new guests.
    void Guest(std::string name) {
        Marker("logintool");
        Arrive("Account", name);
    }

    void Arrive(const std::string& button, const std::string& name) {
        _game.Advance(4);
        PressAgreeing(button);
        PressAgreeing("Skip");
        // Up to here one Skip has been pressed; four more must follow, and each waits until the
        // button is in reach again.
        Do("repeat 4 press Skip");
        _game.Advance(2);
        Type(name);
        while (!TakeName()) {
            Press("inputFieldNickName");
            // Puts the cursor behind the name, so that a digit is added at its end: "Ada" may
            // become "Ada7", and grows by another for each refusal.
            PressKey("end");
            Type(Format("{0}", _platform.random.Int(0, 10)));
        }
    }

    // On shared services somebody may have it already.
    bool TakeName() {
        Press("TakeName");
        Press("acceptButton");
        _game.Advance(1);
        // The name was accepted if its dialog has closed within the second. Otherwise the notice
        // that covers it is put away, so that the field can be reached for another try.
        if (!ZO_DialogManager::Instance()->GetDialog("PopupChangeNickName")) return true;
        Press("PopupToast/acceptButton");
        return false;
    }

    // Some countries ask for consent first, some languages have terms, and shared services offer their players.
    void PressAgreeing(const std::string& address) {
        // This condition acts as well as looks: on each round it answers whichever of the
        // questions is in reach, in any order and number, until the wanted button appears.
        const auto isNext = [&] {
            if (FindInReach("Common/str_Agree")) Press("Common/str_Agree");
            if (FindInReach("NewPlayer")) Press("NewPlayer");
            if (FindInReach("toggleAllAgree")) {
                Press("toggleAllAgree");
                Press("startButton");
            }
            return FindInReach(address).has_value();
        };
        Await(kPatienceForButton, isNext, address + " is not in reach");
        Press(address);
    }

    // ---- the tutorial

    static TutorialIndicator& Finger() { return *World::FindComponent<TutorialIndicator>(); }
    // Without a panel there is no finished goal, so the answer is false.
    static bool IsGoalDone() {
        const GoalPanel* panel = World::FindComponent<PanelTutorial>();
        return panel && panel->readyToReceive;
    }

    // These wait by the game's clock, which stands still once it has ended.
    void ExpectToPlay() const {
        if (_game.HasEnded()) throw StepFailure("the game has ended");
    }

    // Waits for as long as it may still come.
    Button* AwaitFinger() {
        // Returns null once the finger no longer leads, and otherwise the first button it points
        // at. No patience limits this loop, so the check for an ended game has to stand inside it.
        for (;; _game.Advance(kGlance)) {
            ExpectToPlay();
            if (!Finger().IsLeading() || Finger().Target()) return Finger().Target();
        }
    }

    // The finger gives a button and not a FingerTarget, so the place to touch is worked out from
    // the button's rectangle.
    static Vec2 CentreOf(const Button& button) {
        return button.GetObject().ToWorld()(button.GetObject().FindRect()->Local().Centre());
    }

    void Follow(std::string) {
        const Button* button = AwaitFinger();
        if (!button) throw StepFailure("the finger points at nothing");
        Touch(CentreOf(*button));
    }

    void PlayTutorial(std::string rest) {
        constexpr double kLongestStep = 90;
        const int goal = int(TakeNumber(rest));
        // A reference, so the loops see the number change as the game runs, while step below keeps
        // the value it had. If the goal is already reached, only the return to the fight is left
        // to do.
        const int& present = ZO_PlayerData::gamePlayData.tutorial;
        while (present < goal) {
            const int step = present;
            const double began = _platform.Seconds();
            while (present == step) {
                ExpectToPlay();
                // Measured anew for each step of the tutorial, and only between visits, so a visit
                // under way is finished first. "within" replaces the 90 seconds.
                if (_platform.Seconds() - began > _patience.value_or(kLongestStep))
                    throw StepFailure(Format("step {0} doesn't end", step));
                TryTutorialStep(step);
            }
        }
        ReturnToTheFight();
    }

    // One visit: the banner, what the finger shows, the same again for as long as that helps, and back.
    void TryTutorialStep(int step) {
        const auto isOpen = [step] { return ZO_PlayerData::gamePlayData.tutorial == step && !IsGoalDone(); };
        ReturnToTheFight();
        if (!FindInReach("PanelTutorial/banner")) return _game.Advance(1);
        // Read before the press, because pressing the banner of a finished goal may change the
        // answer. Such a visit has nothing to follow the finger for.
        const bool isClaim = IsGoalDone();
        Do("maybe press PanelTutorial/banner");
        if (isClaim) return _game.Advance(1);

        Ref<Button> last;
        // Follows the finger from button to button until it stops leading, and keeps the last one
        // for the repeated taps below.
        while (Button* button = AwaitFinger()) {
            last = button;
            Touch(CentreOf(*button));
        }
        // A bonus is measured when its screen closes: the player looks at the banner now and then.
        const bool isHeld = last && dynamic_cast<PriceButton*>(last.Get());
        // At most eight more taps, each after half a second in which a question may open. They
        // stop when the step is done, or when the button is no PriceButton, has gone or turned
        // grey.
        for (int taps = 0; taps < 8; ++taps) {
            _game.Advance(0.5);
            if (ConfirmWhatIsAsked()) return _game.Advance(4);
            if (!isOpen() || !isHeld || !last || !last->GetObject().IsActive() || last->IsGrey()) break;
            Touch(CentreOf(*last));
        }
        _game.Advance(1);
    }

    // The wanted button of the dialog that has opened, and of its question; false when there is none.
    bool ConfirmWhatIsAsked() {
        // The first of these names in reach is pressed. The question after it is optional, so
        // "maybe" lets it be absent. True tells TryTutorialStep that its visit is over.
        for (const char* wanted : {"acceptButton", "ButtonAccept", "ButtonSummon", "ButtonEnter"}) {
            if (!FindInReach(wanted)) continue;
            Press(wanted);
            _game.Advance(0.5);
            Do("maybe press acceptButton");
            return true;
        }
        return false;
    }

    void ReturnToTheFight() {
        // Does one thing per glance: waits while another scene is shown, closes the chat, and
        // sends the back key to the topmost dialog. It holds only in the fight's scene with no
        // dialog open.
        const auto isThere = [&] {
            if (SceneController::NowScene() != GameScenes::scGame) return false;
            if (FindInReach("CloseChat")) Press("CloseChat");
            const auto& open = ZO_DialogManager::Instance()->OpenNames();
            if (open.empty()) return true;
            if (!open.back().ends_with("InstanceToast")) Back("");  // those go by themselves
            return false;
        };
        constexpr double kLongestSideMode = 180;
        Await(kLongestSideMode, isThere, "the back key doesn't lead to the fight");
    }

    // ---- eyes

    void See(std::string text) {
        const std::vector<std::string> pieces = WantedWords(text);
        Await(
            kPatienceForSight, [&] { return SomeLabelHolds(pieces); }, "no label in view holds it");
    }

    void Unseen(std::string text) {
        // Passes at the first moment when no label holds the text; it doesn't watch whether the
        // text comes back.
        const std::vector<std::string> pieces = WantedWords(text);
        Await(
            kPatienceForSight, [&] { return !SomeLabelHolds(pieces); }, "a label in view still holds it");
    }

    // What World finds counts even when it is not in view, so to check that a text can be read a
    // script needs "see".
    static bool IsThere(const std::string& address) { return World::Find(address) || FindInView(address); }

    void Expect(std::string address) {
        Await(
            kPatienceForSight, [&] { return IsThere(address); }, "it is not there");
    }

    void Absent(std::string address) {
        Await(
            kPatienceForSight, [&] { return !IsThere(address); }, "it is still there");
    }

    void Check(std::string moment) {
        // Only the exact words "at rest" choose the other set of rules; anything else, or nothing,
        // checks those for any moment.
        const std::string broken = Invariant::FindBroken(moment == "at rest" ? Invariant::AtRest : Invariant::Always);
        if (!broken.empty()) throw StepFailure(broken);
    }

    void Buttons(std::string) {
        std::printf("%s:%d\n", _step.file.c_str(), _step.line);
        PrintTargets(stdout);
    }

    void LookOver(std::string) {
        std::vector<ScreenFault> faults = Inspect();
        const auto isOfPlace = [](const ScreenFault& f) {
            return f.kind == f.TextOutside || f.kind == f.ButtonsOverlap || f.kind == f.ButtonOutside ||
                   f.kind == f.MuteList || f.kind == f.FaintText;
        };
        // Half a second is spent only if a fault of place was seen, and then such a fault stays
        // only if the same kind is still at the same object. A text sliding in is thus forgiven,
        // while a raw key is reported from the first look.
        if (std::ranges::any_of(faults, isOfPlace)) {
            _game.Advance(0.5);  // it may be sliding in or out, or about to be filled
            const std::vector<ScreenFault> later = Inspect();
            std::erase_if(faults, [&](const ScreenFault& fault) {
                const auto same = [&](const ScreenFault& f) { return f.kind == fault.kind && f.where == fault.where; };
                return isOfPlace(fault) && std::ranges::none_of(later, same);
            });
        }
        Blame(faults);
    }

    bool Save(const std::filesystem::path& file) {
        if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
        return _game.SavePicture(file);
    }

    void Picture(std::string name) {
        // "picture shop" becomes 01-shop.png in the picture folder. The count goes up even without
        // a window, so a picture has the same number in each kind of run. A name that ends in .png
        // is used as it is.
        if (!name.ends_with(".png")) name = Format("{0}/{1:00}-{2}.png", _pictureFolder, ++_pictures, name);
        if (_platform.HasWindow() && !Save(name)) throw StepFailure(name + " can't be written");
        LookOver("");
    }

    // ---- steps made of steps

    void Include(std::string file) {
        // A file beside the including script comes first; otherwise the path is taken as it was
        // written.
        const std::filesystem::path beside = std::filesystem::path(_step.file).parent_path() / file;
        Play(PlayScript::FromFile(std::filesystem::exists(beside) ? beside.string() : file));
    }

    void Repeat(std::string rest) {
        // Do gets a copy each time, so the step is whole again for the next round. Zero or less
        // does nothing.
        for (int left = int(TakeNumber(rest)); left > 0; --left) Do(rest);
    }

    void Within(std::string rest) {
        // Holds for the whole inner step, including steps made of steps. If that step fails, the
        // line that restores it is passed over: an enclosing "maybe" then puts back the value it
        // saved itself, and without one the run ends.
        const std::optional<double> before = std::exchange(_patience, TakeNumber(rest));
        Do(rest);
        _patience = before;
    }

    void Maybe(std::string step) {
        // One second, unless an outer "within" has set a patience: "within 30 maybe press Skip"
        // waits the full 30.
        const std::optional<double> before = std::exchange(_patience, _patience.value_or(1));
        try {
            Do(step);
        } catch (const StepFailure&) {
            // That is what "maybe" means.
        }
        _patience = before;
    }

    const NextSignIn _nextSignIn;
    Game& _game;
    Platform& _platform;
    const std::string _pictureFolder;
    PlayScript::Step _step;
    std::optional<double> _patience;  // instead of each step's own
    std::set<std::pair<ScreenFault::Kind, std::string>> _reported;
    bool _proofreads = false;
    Vocabulary _vocabulary;
    int _pictures = 0;
    bool _passed = true;
};

}  // namespace

// Steps end at a semicolon or at the line's end, and a # starts a comment; within quotes both are
// plain letters. The line: press "a;b"; wait 1 # slow gives two steps with the same line number.
// Quotes can't span lines, as the state starts anew on each.
PlayScript::PlayScript(const std::string& steps, const std::string& file) {
    std::istringstream lines(steps);
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        ++number;
        std::string step;
        const auto endStep = [&] {
            // The exchange empties step for the next one. Blank steps are dropped, but their lines
            // have been counted, so the numbers match the file.
            const std::string text = TrimmedStep(std::exchange(step, {}));
            if (!text.empty()) _steps.push_back({text, file, number});
        };
        bool quoted = false;
        for (const char letter : line) {
            quoted ^= letter == '"';
            if (letter == '#' && !quoted) break;
            if (letter == ';' && !quoted)
                endStep();
            else
                step += letter;
        }
        endStep();
    }
}

PlayScript PlayScript::FromFile(const std::string& file) {
    const std::optional<std::string> text = ReadWholeFile(file);
    // Not a StepFailure, so "maybe include" doesn't hide a wrong file name. For a script loaded
    // before Run it reaches the caller.
    if (!text) throw std::runtime_error("there is no script " + file);
    return PlayScript(*text, file);
}

bool PlayScript::Run(Game& game, const std::string& pictureFolder) const {
    // A new player for each run, so reported faults, allowed words and picture numbers don't carry
    // over from one to the next.
    return ScriptPlayer(game, pictureFolder).Run(*this);
}
