/*
 * Fetches another player's profile and shows it in a dialog. OpenUserInfoDialog starts from an id
 * alone: it asks the server, at once or after the requests already under way, and the answer goes
 * on to OpenUserProfile. A caller who has the data can start there. InitializeParam then fills
 * both pages and the clan buttons from the param.
 */
#include "outgame/profile/PartsDialogUserProfile.h"

#include "core/text/TextId.h"
#include "data/UnitDataForView.h"
#include "network/ApiManager.h"
#include "outgame/clan/PartsProfileClanButtons.h"
#include "outgame/profile/PartsPlayerProfileAchievement.h"
#include "outgame/profile/PartsPlayerProfileStatus.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogUserProfile, tabButton, profileStatus, profileAchievement, clanButtons)

ParamDialogUserProfile::ParamDialogUserProfile() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_USER_PROFILE) {}

void Dialogs::OpenUserProfile(const ProfileDataForView& profile, Action<> closeCallback, Action<> onRemove)
{
    // Nothing opens for an NPC, and closeCallback isn't called then either.
    if (UserUtil::IsNpcViewerId(profile.UserInfo.ViewerId))
        return;
    auto param = MakeShared<ParamDialogUserProfile>();
    param->SetTitle(eTextId::PLAYER_PROFILE_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(closeCallback));
    param->ProfileData = profile;
    param->FavoriteUnit = profile.FavoriteUnit;
    param->OnRemoveCallback = std::move(onRemove);
    DialogManager::Instance()->OpenBigCommon(eDialogId::USER_PROFILE, param);
}

static void requestUserInfo(int viewerId, const Action<>& closeCallback)
{
    // The player's own id is turned away here, though OpenUserProfile would take it. No request
    // goes out, and closeCallback is dropped without a call.
    if (viewerId == UserData::Instance()->UserInfo->ViewerId || UserUtil::IsNpcViewerId(viewerId))
        return;
    auto api = ApiManager::Instance();
    api->AddProfileGetPostParam({.targetViewerId = viewerId},
                                Bind(DialogManager::Instance(), [closeCallback](const ProfileGetReceiveParam& answer) {
                                    Dialogs::OpenUserProfile(ProfileDataForView(answer), closeCallback);
                                }));
    api->Exec();
}

// The parameters are taken by value because the routine outlives the call that starts it; a
// reference could dangle after the first wait.
static Routine RequestUserInfoAfterOthers(int viewerId, Action<> closeCallback)
{
    // With no tasks left it goes straight on; otherwise it looks again on the next frame.
    while (ApiManager::Instance()->TaskCount() > 0)
        co_await NextFrame();
    requestUserInfo(viewerId, closeCallback);
}

void Dialogs::OpenUserInfoDialog(Ref<Component> target, int viewerId, bool checkTaskCount, Action<> callback)
{
    // The target matters only here, as the one that runs the waiting routine.
    if (checkTaskCount)
        target->StartRoutine(RequestUserInfoAfterOthers(viewerId, std::move(callback)));
    else
        requestUserInfo(viewerId, callback);
}

void PartsDialogUserProfile::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto user = param.As<ParamDialogUserProfile>();
    if (!user)
        return;
    tabButton->SetTabButtonCallback(Bind(this, &PartsDialogUserProfile::onClickProfileTabButton));
    profileStatus->Initialize(user->ProfileData, user->FavoriteUnit);
    profileAchievement->Initialize(user->ProfileData);
    clanButtons->Initialize(user->ProfileData, user->OnRemoveCallback);
    tabButton->SetSelectedTab(0);
    onClickProfileTabButton(0);
}

void PartsDialogUserProfile::onClickProfileTabButton(int tab)
{
    profileStatus->SetActive(eTabType(tab) == eTabType::STATUS);
    profileAchievement->SetActive(eTabType(tab) == eTabType::ACHIVEMENT);
}
