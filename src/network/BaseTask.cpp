#include "network/BaseTask.h"

#include "core/Toolbox.h"
#include "engine/base/Log.h"
#include "network/ApiManager.h"
#include "network/NetworkManager.h"
#include "network/NetworkUI.h"
#include "player/Notification.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"

const BaseTask::Row BaseTask::ROWS[] = {
    {},
#define API(after, before, again, type, path, Name) {after, before, again, path},
#include "network/Apis.inc"
#undef API
};

// Codes that the screens of these requests answer themselves; with them the server sends data as usual.
static constexpr struct {
    eApiType first, last;
    int code;
} HANDLED_CODES[] = {
    {eApiType::ArenaInfo,             eApiType::ArenaTimeRewardAccept,      1202},
    {eApiType::GrandArenaInfo,        eApiType::GrandArenaTimeRewardAccept, 3302},
    {eApiType::CooperationGetUserInfo, eApiType::CooperationQuestResume,    3002},
    {eApiType::CooperationGetUserInfo, eApiType::CooperationQuestResume,    3003},
    {eApiType::CooperationGetUserInfo, eApiType::CooperationQuestResume,    3004},
};

BaseTask::BaseTask(eApiType type)
    : NetworkTask(QuendoNetworkDefine::ApiType::None), apiType(type), row(ROWS[static_cast<int>(type)])
{
    for (const auto& row : HANDLED_CODES)
        if (type >= row.first && type <= row.last)
            handledCodes.Add(row.code);
    AddSkipQuendoCheckResultCode(handledCodes);
}

static void KeepServerTime(int64_t serverTime)
{
    UserData::CreateInstance()->TimeData.Set(serverTime);
    // The title screen dresses for the season by it, before the next start has reached the server.
    if (Toolbox::AssetManager)
        Toolbox::AssetManager->SaveLongLocalDatahash(AssetDefine::LOCAL_DB_ANNIVERSARY_CUSTOMIZE_TIME_KEY, serverTime);
}

void BaseTask::Parse()
{
    bool isGood = resultCode == QuendoNetworkDefine::API_RESULT_SUCCESS_CODE;
    if (isGood)
        KeepServerTime(getDataHeader()["servertime"].ToInteger());
    if (!isGood && !handledCodes.Contains(resultCode))
        return;
    if (!Data().IsThere())
        throw MessagePackError("the answer has no data");
    if (!Data())
        return;

    // Whatever the answer has changed so far stays changed: only a new start at the title brings a whole state again.
    try {
        deliver(*this);
    } catch (const std::exception& error) {
        Log::Error("the answer to " + Path() + " can't be used: " + error.what());
        ApiManager::Instance()->DropBatch();
        NetworkUI::OpenParseFailedPopUp();
    }
}

Shared<Notification> BaseTask::TakeNotification() const
{
    Shared<Notification> notification;
    if (Packed news = Data()["notification"]) {
        notification = MakeShared<Notification>();
        news.Read(*notification);
    }
    TempData::CreateInstance()->UpdateNotification(notification);
    return notification;
}
