/*
 * Tells the player about locked features and coming maintenances. The maintenance warning compares
 * the start with the player's clock and keeps two flags in the save data, one for each stage, so
 * that a stage isn't repeated. Whatever the outcome, the caller's callback is what carries the
 * game on: from the dialog's closing, or at once if there is nothing to say.
 */
#include "ui/screen/UserNotices.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "player/Notification.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

bool UserUtil::NoticeUnreleaseContentsText(eSystemId systemId)
{
    if (CheckReleaseContents(systemId))
        return false;
    ViewManager::Instance()->OpenNoticeWindow(GetUnreleaseContentsText(systemId));
    return true;
}

// Notes that the player is warned now, or answers false.
static bool IsMaintenanceWarningDue(int64_t start, int64_t now)
{
    auto save = SaveDataManager::Instance();
    if (now >= start || save->LatestMaintenanceUnixTime() == 0)
        return false;
    // With a start at 10000, the last stage begins at 9700 and the first at 6400, both inclusive.
    bool isLast = now >= start - 5 * TimeUtil::MINUTE_SECOND && !save->IsMaintenanceNotifyFiveMinute();
    if (!isLast && (now < start - TimeUtil::HOUR_SECOND || save->IsMaintenanceNotifyOneHour()))
        return false;
    if (isLast)
        save->SetIsMaintenanceNotifyFiveMinute(true);
    // The last warning uses up the first one too: a player first warned 200 seconds before the
    // start hears nothing more at 100.
    save->SetIsMaintenanceNotifyOneHour(true);
    return true;
}

static std::string MaintenanceMessage(const MaintenanceStatus& maintenance)
{
    DateTime from(maintenance.From), to(maintenance.To);
    // The end is given as a time alone if it falls on the day of the start, otherwise with its
    // date.
    return ConstText::Format(eTextId::MAINTENANCE_NOTIFY_TODAY, DateTimeUtils::ToStringFormatDateTime(from, false),
                             from.Day() == to.Day() ? DateTimeUtils::ToStringFormatTime(to, true)
                                                    : DateTimeUtils::ToStringFormatDateTimeWithoutYears(to, true));
}

void UserUtil::OpenMaintenanceAnnounceDialog(const Action<>& submitCallback)
{
    auto user = UserData::Instance();
    const Shared<MaintenanceStatus>& maintenance = user->Maintenance;
    if (maintenance && maintenance->From && IsMaintenanceWarningDue(maintenance->From, user->NowUnixTime()))
        DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::MAINTENANCE_NOTIFY_TITLE),
                                              MaintenanceMessage(*maintenance), {.onClose = submitCallback});
    else
        submitCallback();
}
