/*
 * Reads the operators' JSON files and turns them into what holds at this moment. File fetches a
 * text, or the last sound one from the titledata table. Text moves it on to the present, and Get,
 * Read and FindRunning build on that. EventRuns and News go to File directly: the one needs the
 * repeatDays that moving on removes, the other fills in its own phrases.
 */
#include "services/backend/TitleData.h"

#include <cstring>
#include <nlohmann/json.hpp>

#include "engine/data/WholeFile.h"
#include "records/title/ZO_BattleContentsData.h"
#include "records/title/ZO_EventProduct.h"
#include "records/title/ZO_SpinData.h"
#include "records/title/ZO_WhiteListData.h"

using nlohmann::ordered_json;

// What players may read. The other files are the service's own.
static const char* const kPublicKeys[] = {"GameContents", "SpinData", "BattleContentsData", "EventProduct",
                                          "WhiteList"};

// Counts whole repeats since the start: with repeatDays 7, a start on day 100 and now midway
// through day 115, 15.5 / 7 gives run 2. A start that can't be read gives run 0, and so does a
// repeating event that has yet to begin.
static int64_t RunOf(const ordered_json& event, Ticks now) {
    const int64_t length = event.value("repeatDays", 0) * kTicksPerDay;
    const auto start = FromIsoText(event.value("sDate", ""));
    if (!start) return 0;
    if (length <= 0) return *start / kTicksPerDay;  // operators move it on: what was had in its last run is new again
    return now > *start ? (now - *start) / length : 0;
}

// With repeatDays 7 and an event from day 100 to 103, day 115 shows run 2, days 114 to 117. By day
// 118 that run is over, and "announced" moves the dates on to days 121 to 124. Without repeatDays
// the length is 0, so the run number, there a day, moves nothing.
static void MoveEventsOn(ordered_json& contents, Ticks now) {
    if (!contents.is_object() || !contents.contains("eventListData")) return;
    for (ordered_json& event : contents["eventListData"]) {
        const Ticks length = event.value("repeatDays", 0) * kTicksPerDay;
        Ticks passed = RunOf(event, now) * length;
        const Ticks end = FromIsoText(event.value("eDate", "")).value_or(now) + passed;
        if (event.value("announced", false) && end <= now) passed += length;
        // Both fields go before the early continue, so that rows whose dates stay as they are lose
        // them too.
        event.erase("repeatDays");
        event.erase("announced");
        if (!passed) continue;
        for (const char* date : {"sDate", "eDate"})
            if (const auto moment = FromIsoText(event.value(date, ""))) event[date] = ToIsoText(*moment + passed);
    }
}

// The boss has two of its passives a day, never the same one twice.
static void ChooseBossOfTheDay(ordered_json& battle, Ticks now) {
    ordered_json& boss = battle["worldBossData"];
    const int64_t day = now / kTicksPerDay, passives = int64_t(boss["passiveList"].size());
    boss["dayCount"] = day;
    // The divisors below are passives and passives - 1, so a list of one or none would divide by
    // zero.
    if (passives < 2) return;
    boss["bossBuff1"] = day % passives;
    // The gap to the first is 1 to passives - 1, so it can't come full circle, and it changes
    // after each round of the list. With 4 passives, day 10 gives 10 % 4 = 2 for the first and (10
    // + 1 + 2 % 3) % 4 = 1 for the second.
    boss["bossBuff2"] = (day + 1 + day / passives % (passives - 1)) % passives;
}

// Text that is no JSON object comes back unchanged. A field of the wrong kind throws a type_error,
// which IsSound catches before such a text is stored.
static std::string AsOf(Ticks now, const std::string& key, const std::string& text) {
    ordered_json data = ordered_json::parse(text, nullptr, false);
    if (!data.is_object()) return text;
    if (key == "GameContents") MoveEventsOn(data, now);
    if (key == "BattleContentsData") ChooseBossOfTheDay(data, now);
    return data.dump();
}

template <class Data>
static bool IsReadable(const std::string& text) {
    Data data{};
    return FromJson(text, data);
}

// A number in quotes is a slip, too.
static bool IsSound(const std::string& name, const std::string& text, Ticks now) {
    // Comes first because AsOf hands broken text back without complaint, and a name that has no
    // record below would then pass.
    if (!ordered_json::accept(text)) return false;
    try {
        // The moved text is tested, as that is what Read parses later.
        const std::string data = AsOf(now, name, text);
        if (name == "GameContents") return IsReadable<ZO_GameContents>(data);
        if (name == "SpinData") return IsReadable<ZO_SpinData>(data);
        if (name == "BattleContentsData") return IsReadable<ZO_BattleContentsData>(data);
        if (name == "EventProduct") return IsReadable<ZO_EventProduct>(data);
        if (name == "WhiteList") return IsReadable<ZO_WhiteListData>(data);
        return true;
    } catch (const ordered_json::type_error&) {
        // "repeatDays": "7" ends here, for example: value() throws when it finds text where its
        // default is a number.
        return false;
    }
}

// The stored text is the answer when the file is missing, unchanged or unsound; otherwise the new
// text first replaces the row. Comparing before checking spares the parsing while nothing changes.
// With neither file nor row the result is empty.
std::string TitleData::File(const std::string& name) const {
    const auto text = ReadWholeFile(_folder + "/" + name + ".json");
    std::string sound;
    if (auto row = _db.Ask("SELECT text FROM titledata WHERE name = ?", name); row.Next()) sound = row.Text(0);
    if (!text || *text == sound || !IsSound(name, *text, _utc())) return sound;
    _db.Run("INSERT OR REPLACE INTO titledata VALUES (?, ?)", name, *text);
    return *text;
}

// Of several rows with one id, the run that began last counts: operators write down the next one in good time.
std::map<std::string, int64_t> TitleData::EventRuns(Ticks at) const {
    std::map<std::string, int64_t> runs;
    // Starts of the counted rows that have begun. A counted id without an entry yields 0 below, so
    // a row that has begun displaces one that still lies ahead.
    std::map<std::string, Ticks> begun;
    const ordered_json contents = ordered_json::parse(File("GameContents"), nullptr, false);
    if (!contents.is_object() || !contents.contains("eventListData")) return runs;
    for (const ordered_json& event : contents["eventListData"]) {
        const std::string id = event.value("eventId", "");
        const int64_t run = RunOf(event, at);
        const Ticks start =
            FromIsoText(event.value("sDate", "")).value_or(0) + event.value("repeatDays", 0) * run * kTicksPerDay;
        // With rows from day 100 and day 130, day 120 counts the first and day 130 the second, in
        // whichever order they are written. Of two equal starts the later row wins.
        if (runs.contains(id) && (start > at || start < begun[id])) continue;
        runs[id] = run;
        if (start <= at) begun[id] = start;
    }
    return runs;
}

// An id that is not in the list gives 0, the same as a first run.
int64_t TitleData::EventRun(const std::string& eventId, Ticks at) const {
    const auto runs = EventRuns(at);
    const auto found = runs.find(eventId);
    return found == runs.end() ? 0 : found->second;
}

// The dates come through Text, so they are those of the current run. An end on day 103 with
// deleteDay 2 keeps the event open until ten minutes into day 105; a negative deleteDay counts as
// 0. The first row that fits wins, and one without readable dates can't fit.
std::optional<ZO_EventData> TitleData::FindRunning(const std::string& name) const {
    const Ticks now = _utc();
    for (const ZO_EventData& event : Read<ZO_GameContents>("GameContents").eventListData) {
        const auto start = FromIsoText(event.sDate), end = FromIsoText(event.eDate);
        if ((event.eventType == name || event.eventId == name) && start && end && *start < now &&
            now < *end + std::max(event.deleteDay, 0) * kTicksPerDay + kOnTheWay)
            return event;
    }
    return {};
}

std::string TitleData::Text(const std::string& key) const {
    std::string text = File(key);
    if (key == "GameContents" || key == "BattleContentsData") return AsOf(_utc(), key, text);
    // In run 2 "{ReachEvent1}" becomes "2", so a product id that holds it is a new id in each run.
    // The search may go on from the same spot, as the number put there has no braces.
    if (key == "EventProduct")
        for (const auto& [event, run] : EventRuns(_utc()))
            for (size_t at = 0; (at = text.find("{" + event + "}", at)) != text.npos;)
                text.replace(at, event.size() + 2, std::to_string(run));
    return text;
}

DataMap TitleData::Get(const std::vector<std::string>& keys) const {
    DataMap data;
    for (const std::string& key : keys) {
        // Other keys are dropped silently: the caller sees no entry, not an error.
        if (std::ranges::find(kPublicKeys, key) == std::end(kPublicKeys)) continue;
        std::string text = Text(key);
        if (!text.empty()) data[key] = std::move(text);
    }
    return data;
}

// "{phraseOfTheDay}" and "{phraseOfTheWeek}" stand for what the chat events ask for just now.
static void FillInPhrases(ordered_json& news, Ticks now) {
    const Calendar today(now);
    std::map<std::string, std::string> phrases;
    // merge keeps a key that is there already, so the earlier item's phrase wins. The list must
    // therefore come sorted, newest first.
    for (const ordered_json& item : news)
        if (item["body"].contains("dic")) phrases.merge(item["body"]["dic"].get<std::map<std::string, std::string>>());
    for (ordered_json& item : news)
        for (ordered_json& line : item["body"]["bodyList"]) {
            std::string text = line.get<std::string>();
            // A day or week without a phrase puts an empty text in the mark's place, since
            // operator[] adds an empty entry. In each line the first mark of each kind is filled
            // in.
            for (const auto& [name, phrase] : {std::pair("{phraseOfTheDay}", phrases[today.WeekdayName()]),
                                               {"{phraseOfTheWeek}", phrases[std::to_string(today.isoWeek)]}})
                if (const size_t at = text.find(name); at != text.npos) text.replace(at, std::strlen(name), phrase);
            line = text;
        }
}

std::vector<NewsItem> TitleData::News(int count, const std::set<std::string>& redeemed) const {
    std::vector<NewsItem> news;
    ordered_json list = ordered_json::parse(File("News"), nullptr, false);
    if (!list.is_array()) return news;
    auto& items = list.get_ref<ordered_json::array_t&>();
    std::erase_if(items, [](const ordered_json& item) { return !item.contains("body"); });  // a notice without words
    // Where two lists have a phrase, games know the newer one: that must be told.
    std::ranges::stable_sort(items, std::greater(), [](const ordered_json& item) { return item.value("time", ""); });
    // Runs before redeemed items are left out, so that their phrases still count.
    FillInPhrases(list, _utc());
    for (const ordered_json& item : list) {
        if (redeemed.contains(item.value("coupon", ""))) continue;
        // Games read only the newest, and must know the phrases that they pay for.
        const bool isAlwaysNew = item["body"].contains("dic");
        const Ticks time = isAlwaysNew ? _utc() : FromIsoText(item.value("time", "")).value_or(0);
        news.push_back({time, item.value("title", ""), item["body"].dump()});
    }
    // Sorted anew, because items with a "dic" now bear the present time; an unreadable time is 0
    // and sinks to the end. The cut to count has to follow this order.
    std::ranges::stable_sort(news, std::greater(), &NewsItem::time);
    if (int(news.size()) > count) news.resize(std::max(count, 0));
    return news;
}
