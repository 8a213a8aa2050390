/*
 * Builds the dialog that asks before a clan is founded, joined, or no longer asked to let the
 * player in. The state chooses the title, the question and what the buttons do; the clan's name,
 * text, leader, condition and size follow in the same way for each state. Joining and taking back
 * a request go to the server and answer with another dialog, which leads to the clan's top screen
 * or back to the question.
 */
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/home/ViewUtil.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"

static void TellOfJoining(const std::string& clanName)
{
    // The join answer has just set this status, so it tells whether he is in already or only waits
    // for an answer.
    bool isIn = ClanTempData::Instance()->UserStatus == eUserClanJoinStatus::JOINING;
    DialogManager::Instance()->OpenFrontSubmit(
        ConstText::Name(eTextId::DIALOG_CONFIRM_SCREEN_TITLE),
        ConstText::Format(isIn ? eTextId::CLAN_JOINING : eTextId::CLAN_JOINING_REQUEST, clanName),
        {.onClose = [] { ViewUtil::ChangeToClanTop(); }});
}

static void Join(Shared<ClanInfo> clan)
{
    auto api = ApiManager::Instance();
    // Comes from the clan details that were fetched last, not from the clan passed in. Those
    // details must be in the store by now, and belong to the same clan. An InviteId of 0 means no
    // invitation.
    bool isInvited = ClanTempData::Instance()->OtherClanDetailInfo->InviteId != 0;
    api->AddClanJoinPostParam({.clanId = clan->ClanId, .fromInvite = isInvited});
    api->Exec(Bind(api, [clan] { TellOfJoining(clan->ClanName); }), &ClanUtility::OnErrorClanApiRequest);
}

// He may ask the same clan again.
static void TakeBack(Shared<ClanInfo> clan)
{
    auto api = ApiManager::Instance();
    auto dialogs = DialogManager::Instance();
    // The question opens anew in the JOIN state, as there is no request left to wait for.
    auto askAgain = Bind(dialogs, [clan] { Dialogs::OpenClanJoinConfirm(clan, eClanJoinState::JOIN); });
    api->AddClanJoinRequestCancelPostParam({.clanId = clan->ClanId});
    api->Exec(Bind(dialogs,
                   [dialogs, askAgain] {
                       dialogs->OpenFrontSubmit(DialogSubmit::eType::CLAN_JOIN_REQUEST_CANCEL, askAgain);
                   }),
              &ClanUtility::OnErrorClanApiRequest);
}

// Who waits for an answer has nothing to do here.
static void GoBack()
{
    auto views = ViewManager::Instance();
    // From the list of members he goes home rather than one screen back; from other screens the
    // normal return will do.
    if (views->CurrentViewId() == eViewId::CLAN_MEMBER_LIST)
        views->ChangeView(eViewId::HOME);
    else
        views->ChangeViewReturn();
}

static void SetQuestion(ParamDialogBulkConfirm& param, Shared<ClanInfo> clan, eClanJoinState state)
{
    using enum eTextId;
    auto dialogs = DialogManager::Instance();
    // Holds param by reference, which is fine only because it is called before SetQuestion
    // returns. The callbacks that outlive it capture the clan by value.
    auto ask = [&param](eTextId title, eTextId message, Action<> onCancel, eTextId okText, Action<> onOk) {
        param.SetTitle(title);
        param.SetTwoButtonParam(CANCEL, std::move(onCancel), okText, std::move(onOk));
        param.SetBlank(ParamDialogBulkConfirm::SMALL);
        param.SetText(message);
        param.SetBlank(ParamDialogBulkConfirm::SMALL);
    };
    switch (state) {
    // Neither button has a callback here, so this state sends no request itself.
    case eClanJoinState::CREATE:
        return ask(CLAN_CREATE_CONFIRM_TITLE, CLAN_CREATE_CONFIRM_MESSAGE, nullptr, CLAN_CREATE, nullptr);
    case eClanJoinState::JOIN:
        return ask(CLAN_JOIN_CONFIRM_TITLE, CLAN_JOIN_CONFIRM_MESSAGE, nullptr, OK,
                   Bind(dialogs, [clan] { Join(clan); }));
    // The buttons swap their weight: the cancel side leaves the screen and keeps the request,
    // while the OK side withdraws it.
    case eClanJoinState::WAIT:
        return ask(CLAN_JOINING_REQUEST_TITLE, CLAN_JOINING_REQUEST_MESSAGE, &GoBack, CLAN_REQUEST_CANCELLATION,
                   Bind(dialogs, [clan] { TakeBack(clan); }));
    }
}

void Dialogs::OpenClanJoinConfirm(Shared<ClanInfo> clan, eClanJoinState state)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Middle);
    SetQuestion(*param, clan, state);
    param->SetPlate(ParamDialogBulkConfirm::PlateType::DECORATED_TEXT, clan->ClanName);
    param->SetPlate(ParamDialogBulkConfirm::PlateType::INFORMATION, clan->Description);
    param->SetBlank(ParamDialogBulkConfirm::MINIMUM);
    param->SetCommonParam(PartsDialogCommonItems::CLAN_LEADER, clan->LeaderName);
    param->SetCommonParam(PartsDialogCommonItems::JOIN_CONDITION,
                          ClanDefine::GetClanConditionText(clan->JoinCondition));
    int most = UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum;
    param->SetCommonParam(PartsDialogCommonItems::MEMBER_COUNT,
                          ConstText::Format(eTextId::PROGRESS_PEOPLE, clan->MemberNum, most));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::BULK_CONFIRM_MIDDLE, param);
}
