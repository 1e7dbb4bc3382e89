#include "community/news/MegaPhonePanel.h"

#include <cstring>

#include "backend/ZO_PlayerData.h"
#include "engine/routines/Tween.h"
#include "engine/scene/Rect.h"
#include "engine/text/Localisation.h"
#include "events/chat/ZO_ChatEvent.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ZO_GameData.h"
#include "records/ZO_Constants.h"
#include "ui/widgets/TopSlot.h"

constexpr float kBannerUnfolds = 0.5f, kBannerTurn = 21;  // seconds; a turn is from one line to the next

constexpr std::string_view kSayThem = "{News/str_SayThem}";

// The phrases themselves have been filled in by the service. One that was said is news no more.
static std::string BuildPhraseLine(ZO_TitleNewsData news) {
    const auto drop = [&](const char* key, data_EventInfo::Type type) {
        const auto tells = [=](const std::string& line) { return line.starts_with(key); };
        return ZO_ChatEvent::IsGiftTaken(type) && std::erase_if(news.bodyList, tells) > 0;
    };
    const bool isDaySaid = drop("{News/str_PhraseOfTheDay}", data_EventInfo::Type::ChatEvent);
    const bool isWeekSaid = drop("{News/str_PhraseOfTheWeek}", data_EventInfo::Type::ChatEvent_Week);
    if (isDaySaid && isWeekSaid) return "";
    if (isDaySaid || isWeekSaid) std::ranges::replace(news.bodyList, kSayThem, "{News/str_SayIt}");

    std::string line = news.GetBodyStringLine();
    if (ZO_PlayerData::gamePlayData.tutorial < ZO_Constants::TUTORIAL_DONE) {
        line.erase(line.find_last_not_of(' ') + 1);
        line += Localisation::Translate("News/str_AfterGuide");
    }
    return line;
}

std::vector<MegaPhonePanel::News> MegaPhonePanel::GetNewsList() {
    std::vector<News> lines;
    for (const char* type : {ZO_TitleNewsData::LineNews, ZO_TitleNewsData::PatchNotice})
        if (const ZO_TitleNewsData* news = ZO_GameData::GetNewsData(type)) {
            const bool asksForPhrases = std::ranges::count(news->bodyList, kSayThem) > 0;
            std::string line = asksForPhrases ? BuildPhraseLine(*news) : news->GetBodyStringLine();
            if (!line.empty()) lines.push_back({type, std::move(line)});
        }
    return lines;
}

// The news may come while the banner's part of the screen is hidden.
void MegaPhonePanel::OnWake() { CanvasHub::OnGameplayEvent.Add(this, &MegaPhonePanel::OnCanvasEvent); }
void MegaPhonePanel::OnDestroy() { CanvasHub::OnGameplayEvent.Remove(this); }

void MegaPhonePanel::OnEnable() { Build(_unread); }
void MegaPhonePanel::OnDisable() { DeactiveObject(); }

void MegaPhonePanel::OnCanvasEvent(GameplayEventType type, int, int) {
    if (type == GameplayEventType::HandleMegaPhone) Build(GetNewsList());
    if (type == GameplayEventType::CheckNoticeEvent) DropOldNews();
    if (type == GameplayEventType::ChangeLanguage) {
        _unread.clear();
        DeactiveObject();
    }
}

// A phrase may have been said, or a coupon used, before its line was read.
void MegaPhonePanel::DropOldNews() {
    std::vector<News> news = GetNewsList();
    const auto isRead = [this](const News& item) { return std::ranges::count(_unread, item.type, &News::type) == 0; };
    std::erase_if(news, isRead);
    if (news == _unread) return;
    _unread.clear();
    DeactiveObject();
    Build(std::move(news));
}

void MegaPhonePanel::Build(std::vector<News> msgList) {
    if (msgList.empty()) return;
    _unread = std::move(msgList);
    if (GetObject().IsActive()) _IEBuildMegaPhone.Restart(IEBuildMegaPhone());
}

void MegaPhonePanel::DeactiveObject() {
    _IEBuildMegaPhone.Stop();
    rtTextBG->GetObject().SetActive(false);
}

Routine MegaPhonePanel::IEBuildMegaPhone() {
    Object& banner = rtTextBG->GetObject();
    while (!_unread.empty()) {
        BuildMegaPhone(_unread.front().line);
        for (float left = DISPLAY_TIME; left > 0;) {
            co_await Frames(1);
            if (banner.Get<TopSlot>().IsSeen()) left -= Time::delta;
        }
        _unread.erase(_unread.begin());
        Tween::Scale(banner, {1, 0}, kBannerUnfolds);
        co_await Seconds(kBannerUnfolds);
        banner.SetActive(false);
        co_await Seconds(kBannerTurn - DISPLAY_TIME - kBannerUnfolds);
    }
}

// As wide as its line, up to the room that it has; then it grows downwards.
void MegaPhonePanel::BuildMegaPhone(const std::string& line) {
    Object& banner = rtTextBG->GetObject();
    banner.SetActive(true);
    rtTextBG->SetSize(GetObject().FindRect()->Size());
    const Vec2 margins = rtTextBG->Size() - text->GetObject().FindRect()->Size();
    text->text = line;
    // Each line of the news is followed by two spaces: one is enough, and after these signs none.
    for (const char* sign : {"\n", "。", "！", "？"})
        for (size_t at; (at = text->text.find(sign + std::string("  "))) != std::string::npos;)
            text->text.erase(at + std::strlen(sign), 2);
    for (size_t at; (at = text->text.find("  ")) != std::string::npos;) text->text.erase(at, 1);
    rtTextBG->SetSize(text->PreferredSize() + margins + Vec2{0, 1});
    Tween::Stop(banner);
    banner.SetScale(Vec2{1, 0});
    Tween::Scale(banner, {1, 1}, kBannerUnfolds);
}
