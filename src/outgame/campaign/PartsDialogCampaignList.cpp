#include "outgame/campaign/PartsDialogCampaignList.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/campaign/MasterCampaignSchedule.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/campaign/CampaignDialogs.h"
#include "outgame/campaign/PartsCampaignListPlate.h"
#include "outgame/home/HomeQuestions.h"
#include "outgame/home/ViewUtil.h"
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
    for (const CampaignMasterData& campaign : campaigns)
        param->CampaignSchedule.AddIfNonNull(campaign.CampaignSchedule);
    int count = param->CampaignSchedule.Count();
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
    if (UserUtil::CheckReleaseContents(campaign.system_id))
        transitionView(systemId);
    else if (systemId == eSystemId::RIZUZUZ_NORMAL_QUEST || systemId == eSystemId::RIZUZUZ_HARD_QUEST)
        MoveToStoryEvent(campaign);
    else
        viewMgr->OpenNoticeWindow(eTextId::PARTY_EDIT_NOT_RELEASE);
}

// To the first event that runs and is of the campaign's kind: new, or one that is repeated.
void PartsDialogCampaignList::MoveToStoryEvent(const Master::CampaignSchedule& campaign)
{
    bool isOfRevival =
        CampaignData::IsRizuzuzRevivalCampaign(static_cast<eCampaignCategory>(campaign.campaign_category));
    for (const Shared<EventStatus>& status : UserData::Instance()->EventStatus) {
        if (!status || status->EventType != eEventType::RIZUZUZ ||
            RizuzuzUtility::CalcEventPeriod(status->EventId) == eEventPeriod::INVALID_VALUE)
            continue;
        auto schedule = masterDataMgr->masterRizuzuzSchedule->Get(status->EventId);
        if (!schedule || (schedule->original_event_id != 0) != isOfRevival)
            continue;
        TempData::Instance()->RizuzuzTemp.SelectedEventId = status->EventId;
        ViewUtil::ChangeViewFromSystemId(eSystemId::RIZUZUZ_TOP);
        return;
    }
}

// Features without a screen of their own keep the dialog open.
void PartsDialogCampaignList::transitionView(eSystemId systemId)
{
    using enum eSystemId;
    auto selectArea = [](SystemIdDefine::AreaType type) {
        TempData::Instance()->SelectedAreaType = type;
        TempData::Instance()->SelectedAreaId = -1;
    };
    auto go = [this](eViewId view) {
        dialogBase->Hide();
        viewMgr->ChangeView(view);
    };
    auto goTo = [&](eSystemId feature) {
        dialogBase->Hide();
        if (eViewId view = ViewUtil::ChangeViewFromSystemId(feature); view != eViewId::NONE)
            viewMgr->ChangeView(view);
    };
    switch (systemId) {
    case NORMAL_QUEST:
    case HARD_QUEST:
        selectArea(systemId == HARD_QUEST ? SystemIdDefine::AreaType::HARD : SystemIdDefine::AreaType::NORMAL);
        return go(eViewId::QUEST_MAP);
    case UNIQUE_EQUIPMENT:
        selectArea(SystemIdDefine::AreaType::UNIQUE_EQUIP);
        return go(eViewId::QUEST_UNIQUE_EQUIP);
    case EXPEDITION_SHOP:
        return goTo(EXPEDITION_QUEST);
    case ARENA_SHOP:
        return goTo(NORMAL_ARENA);
    case GRAND_ARENA_SHOP:
        return goTo(GRAND_ARENA);
    case NORMAL_SHOP:
    case LIMITED_SHOP:
    case MEMORY_PIECE_SHOP:
        return go(eViewId::HOME);
    case GOLD_SHOP:
        dialogBase->Hide();
        return HomeQuestions::OpenChargesGold();
    case UNIT_GET:
        return go(eViewId::UNIT_TOP);
    case DATA_LINK:
        return go(eViewId::MENU);
    case CLAN_BATTLE:
    case CLAN_BATTLE_SHOP:
    case CLAN_MEMBER_LIST: {
        eSystemId feature = systemId == CLAN_MEMBER_LIST ? CLAN_MEMBER_LIST : CLAN_BATTLE;
        if (UserData::Instance()->IsInClan())
            return goTo(feature);
        return dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_NOT_JOIND_ON_MISSION, Bind(this, [this] {
                                          dialogBase->Hide();
                                          ViewUtil::ChangeToClanTop();
                                      }));
    }
    case SPECIAL_QUEST:
    case EXPEDITION_QUEST:
    case COOP_QUEST:
    case STORY_QUEST:
    case NORMAL_ARENA:
    case GRAND_ARENA:
    case NORMAL_GACHA:
    case RARE_GACHA:
    case FESTIVAL_GACHA:
    case START_DASH_GACHA:
    case LEGEND_GACHA:
    case UNIT_EQUIP:
    case UNIT_LVUP:
    case UNIT_SKILL_LVUP:
    case UNIT_RARITY_UP:
    case UNIT_STATUS:
    case UNIT_EQUIP_ENHANCE:
    case ROOM_1F:
    case CLAN:
        return goTo(systemId);
    default:
        return;
    }
}

void PartsCampaignListController::Initialize(Shared<ParamDialogCampaignList> newParam,
                                             Action<const Master::CampaignSchedule&> onMove)
{
    param = newParam;
    transitionCallback = std::move(onMove);
    Create(eResourceId::SCROLL_ITEM_PARTS_CAMPAIGN_LIST_PLATE, param->CampaignSchedule.Count(), true);
    ForceItemUpdate();
}

void PartsCampaignListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsCampaignListPlate>(
        contents, dataIndex, param->CampaignSchedule.Count(), [this](PartsCampaignListPlate& plate, int index) {
            plate.Initialize(param->CampaignSchedule[index], param->IsTransition, transitionCallback);
        });
}
