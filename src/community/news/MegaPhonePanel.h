#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/Text.h"
#include "records/GameplayEventType.h"

// The banner in the sky that reads out the operators' news, one after the other, on the canvas event HandleMegaPhone.
class MegaPhonePanel : public Component {
    COMPONENT(MegaPhonePanel, Component)

public:
    static constexpr float DISPLAY_TIME = 11;

    Part<Rect> rtTextBG;
    Part<Text> text;
    FIELDS(rtTextBG, text)

    static std::vector<std::string> GetNewsList();
    void Build(std::vector<std::string> msgList);
    void DeactiveObject();

    void OnEnable() override;
    void OnDisable() override;

private:
    void OnCanvasEvent(GameplayEventType type, int, int);
    Routine IEBuildMegaPhone(std::vector<std::string> msgList);
    void BuildMegaPhone(const std::string& line);

    Routine _IEBuildMegaPhone;
};
