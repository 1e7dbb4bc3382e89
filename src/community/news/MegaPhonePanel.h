#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"
#include "records/GameplayEventType.h"

// The banner in the sky that reads out the operators' news, one after the other, on the canvas event HandleMegaPhone.
// Only the time in which a line can be read counts: what began under a page, or was cut short by another mode, goes on
// when the player is back in the fight.
class MegaPhonePanel : public Component {
    COMPONENT(MegaPhonePanel, Component)

public:
    static constexpr float DISPLAY_TIME = 11;

    Part<Rect> rtTextBG;
    Part<Text> text;
    FIELDS(rtTextBG, text)

    struct News {
        std::string type, line;
        bool operator==(const News&) const = default;
    };
    static std::vector<News> GetNewsList();
    void Build(std::vector<News> msgList);
    void DeactiveObject();

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    void OnCanvasEvent(GameplayEventType type, int, int);
    void DropOldNews();
    Routine IEBuildMegaPhone();
    void BuildMegaPhone(const std::string& line);

    Routine _IEBuildMegaPhone;
    std::vector<News> _unread;  // the first one is shown, or next
};
