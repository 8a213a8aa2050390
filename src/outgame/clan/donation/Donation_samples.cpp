/*
 * Opens the three donation dialogs with made-up data. The dialogs read the player's clan and the
 * stored request state besides what they are given, so the helpers fill those globals too. This
 * happens while the arguments are worked out, and so before the dialog opens.
 */
#include "data/UserRecords.h"
#include "outgame/clan/chat/ClanChatData.h"
#include "outgame/clan/donation/DonationDialogs.h"
#include "outgame/clan/donation/DonationRequests.h"
#include "outgame/clan/donation/DonationRules.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogSamples.h"

static constexpr int EQUIPMENT = 100013;

static ClanChatData SampleRow()
{
    // The confirm dialog reads how much he has given today from the clan, so there must be one.
    UserData::Instance()->UserClan = MakeShared<UserClan>();
    ClanChatData row;
    row.Type = eClanChatMessageType::DONATION;
    row.Name = "Aunt Marlo";
    row.ItemId = EQUIPMENT;
    row.RequestNum = 10;
    row.DonationNum = 3;
    return row;
}

static EquipGetRequestReceiveParam SampleAnswer()
{
    UserData::Instance()->UserClan = MakeShared<UserClan>();
    // Asked just now, so the whole interval is left to show.
    UserData::Instance()->UserClan->LatestRequestTime = UserData::Instance()->NowUnixTime();
    TempData::Instance()->SelfEquipRequestState =
        static_cast<int>(ClanDefine::eEquipRequestState::RECEIVED_NOT_DONATE_MAX_NOT_END_TIME);
    EquipGetRequestReceiveParam answer;
    answer.Request = MakeShared<EquipRequests>();
    answer.Request->EquipId = EQUIPMENT;
    answer.Request->RequestNum = 10;
    answer.Request->DonationNum = 5;
    // The gifts add up to the 5 of DonationNum, 2 + 1 + 2, and fill half the bar.
    answer.Request->History = {{EQUIPMENT, 2, "Aunt Marlo"}, {EQUIPMENT, 1, "Fitch"}, {EQUIPMENT, 2, "Nettie"}};
    answer.ReceiveDonationSum = 3;
    answer.AddPresentCount = 1;
    return answer;
}

SAMPLE_DIALOG(OpenDonationRequestConfirm(EQUIPMENT, 10, nullptr));
SAMPLE_DIALOG(OpenDonationConfirm(SampleRow(), nullptr));
SAMPLE_DIALOG(OpenDonationCondition(SampleAnswer(), nullptr));
