#include "backend/ZO_PlayerData.h"
#include "community/mail/PopupMailList.h"
#include "foundation/app/GameplayEventHub.h"
#include "gamedata/ServerClock.h"
#include "gamedata/ZO_GamePlay.h"
#include "settings/SystemOption.h"
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"
#include "ui/widgets/BusyGuard.h"

namespace {

// The mails of one visit, on their way to being paid. They have left the controller, so that no new scene drops them;
// if the service never answers, they go with the callback, and the bar shows what the player really has.
struct MailVisit {
    MailJobs jobs = std::exchange(ZO_GamePlay::mailController.jobInfo, {});
    BusyGuard busy;

    ~MailVisit() {
        using enum GameplayEventType;
        for (const GameplayEventType news : {UpdateCoinDia, UpdateCoinGold, CheckNoticeMail, CheckNoticeInventory})
            CanvasHub::RaiseGameplayEvent(news);
    }
};

}  // namespace

void ToolbarIcons::OnClickMailBox() {
    Screens::Open<PopupMailList>("PopupMailList", {}, [](PopupMailList& closed) {
        if (!closed.needUpdate) return;
        ZO_PlayerData::UpdateLoginTracker(true, [visit = std::make_shared<MailVisit>()] {
            ZO_GamePlay::mailController.UpdateData(visit->jobs);
            SystemOption::SaveTime("MailBox", ServerClock::Now());
        });
    });
}
