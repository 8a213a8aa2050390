/*
 * Shows campaigns in a dialog whose size follows their number, and takes the player to the feature
 * behind a tapped one. The opening function gathers the schedules in a parameter object, and the
 * dialog gives it to one of three list controllers, which fills the plates. A tap comes back
 * through the stored callbacks to callbackTrantition, which chooses between an event, another
 * feature and a notice.
 */
#include "outgame/campaign/PartsDialogCampaignList.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/campaign/MasterCampaignSchedule.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/campaign/CampaignDialogs.h"
#include "outgame/campaign/PartsCampaignListPlate.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/store/StoreDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "rules/CampaignData.h"
#include "rules/eCampaignCategory.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

FIELDS(PartsDialogCampaignList, singleController, doubleController, multiController)

ParamDialogCampaignList::ParamDialogCampaignList() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CAMPAIGN_LIST)
{
}

void Dialogs::OpenCampaignDetailList(const List<CampaignMasterData>& campaigns, const std::string& title,
                                     bool isTransition, Action<> closeCallback)
{
    auto param = MakeShared<ParamDialogCampaignList>();
    param->SetTitle(title);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(closeCallback));
    param->IsTransition = isTransition;
    // Entries without a schedule are dropped here, so the count below matches the plates and each
    // plate has a schedule to read.
    for (const CampaignMasterData& campaign : campaigns)
        param->CampaignSchedule.AddIfNonNull(campaign.CampaignSchedule);
    int count = param->CampaignSchedule.Count();
    // These limits must agree with those in InitializeParam, which picks the list inside the
    // dialog by the same count. Three campaigns open the big dialog and use multiController; one
    // or none takes the small dialog and singleController.
    if (count > 2)
        DialogManager::Instance()->OpenBigCommon(eDialogId::CONTENT_RELEASE_BIG, param);
    else if (count == 2)
        DialogManager::Instance()->OpenMiddleCommon(eDialogId::CONTENT_RELEASE_MIDDLE, param);
    else
        DialogManager::Instance()->OpenSmallCommon(eDialogId::CONTENT_RELEASE_SMALL, param);
}

void PartsDialogCampaignList::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto campaigns = param.As<ParamDialogCampaignList>();
    int count = campaigns->CampaignSchedule.Count();
    Ref<PartsCampaignListController> used = count > 2    ? multiController
                                            : count == 2 ? doubleController
                                                         : singleController;
    for (Ref<PartsCampaignListController> controller : {singleController, doubleController, multiController})
        controller->SetActive(controller == used);
    used->Initialize(campaigns, Bind(this, &PartsDialogCampaignList::callbackTrantition));
}

void PartsDialogCampaignList::callbackTrantition(const Master::CampaignSchedule& campaign)
{
    auto systemId = static_cast<eSystemId>(campaign.system_id);
    // These two quests lead to a particular event and not to a feature, so they are looked up by
    // campaign and do not pass the release test below.
    if (systemId == eSystemId::RIZUZUZ_NORMAL_QUEST || systemId == eSystemId::RIZUZUZ_HARD_QUEST)
        MoveToStoryEvent(campaign);
    else if (UserUtil::CheckReleaseContents(campaign.system_id))
        transitionView(systemId);
    else
        viewMgr->OpenNoticeWindow(eTextId::PARTY_EDIT_NOT_RELEASE);
}

// To the first event that runs and is of the campaign's kind: new, or one that is repeated.
void PartsDialogCampaignList::MoveToStoryEvent(const Master::CampaignSchedule& campaign)
{
    bool isOfRevival =
        CampaignData::IsRizuzuzRevivalCampaign(static_cast<eCampaignCategory>(campaign.campaign_category));
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus) {
        // Empty entries, other event types and events outside a valid period are passed over
        // before the schedule is looked up.
        if (!status || status->EventType != eEventType::RIZUZUZ ||
            RizuzuzUtility::CalcEventPeriod(status->EventId) == eEventPeriod::INVALID_VALUE)
            continue;
        auto schedule = masterDataMgr->masterRizuzuzSchedule->Get(status->EventId);
        // An original_event_id other than 0 marks a repeated event. For a revival campaign an id
        // of 0 gives false against true, so that event is skipped.
        if (!schedule || (schedule->original_event_id != 0) != isOfRevival)
            continue;
        // The first match ends the search. Without one the loop runs out and no view is changed.
        return RizuzuzUtility::MoveEventTop(status->EventId, eViewId::NONE);
    }
}

// Where there is nothing to go for the dialog stays open.
void PartsDialogCampaignList::transitionView(eSystemId systemId)
{
    using enum eSystemId;
    switch (systemId) {
    case TOWER:
    case STORY:
    case VOTE:
        return;
    case GOLD_SHOP:
        // The shop is a dialog too, so this one is hidden before it opens.
        dialogBase->Hide();
        return Dialogs::OpenChargesGold();
    default:
        // Depends on the order of the enum: values from RIZUZUZ_TOP upwards are not looked up as
        // challenges. The dialog is hidden from the callback, so it stays until ChangeToChallenge
        // calls that.
        if (systemId < RIZUZUZ_TOP && ViewUtil::HasChallenge(systemId))
            ViewUtil::ChangeToChallenge(systemId, Bind(this, [this] { dialogBase->Hide(); }));
    }
}

void PartsCampaignListController::Initialize(Shared<ParamDialogCampaignList> newParam,
                                             Action<const Master::CampaignSchedule&> onMove)
{
    // Both members are set before Create, because filling the plates reads them.
    param = newParam;
    transitionCallback = std::move(onMove);
    Create(eResourceId::SCROLL_ITEM_PARTS_CAMPAIGN_LIST_PLATE, param->CampaignSchedule.Count(), true);
    ForceItemUpdate();
}

void PartsCampaignListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsCampaignListPlate>(
        contents, dataIndex, param->CampaignSchedule.Count(), [this](PartsCampaignListPlate& plate, int index) {
            // The callback is copied into each plate, so the controller keeps its own for plates
            // that are filled later.
            plate.Initialize(param->CampaignSchedule[index], param->IsTransition, transitionCallback);
        });
}
