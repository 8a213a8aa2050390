#include "outgame/clan/ViewClanTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "data/CurrencyRecords.h"
#include "data/UserRecords.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsClanGreeting.h"
#include "outgame/clan/PartsClanMemberListController.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewClanTop, greeting, clanNameLabel, memberNumLabel, memberInfoButton, memberIconNodes,
          memberInfoNotice, chatButton, supportSettingButton, profileCardButton, clanBattleButton, rankingInfoButton,
          howToButton, helpButton)

void ViewClanTop::StartView()
{
    BindButtons();
    if (ClanTempData::CreateInstance()->InfoData->ClanId != 0)
        Begin();
    else
        ClanUtility::UpdataClanInfo(Bind(this, &ViewClanTop::Begin));
}

void ViewClanTop::BindButtons()
{
    memberInfoButton->onClick = {[] {
        TempData::Instance()->SelectedClanId = ClanTempData::Instance()->InfoData->ClanId;
        ViewUtil::ChangeToClanMemberList();
    }};
    SayLater(chatButton, eTextId::CLAN_CHAT_LATER);
    SayLater(supportSettingButton, eTextId::CLAN_SUPPORT_LATER);
    SayLater(profileCardButton, eTextId::CLAN_CARD_LATER);
    SayLater(clanBattleButton, eTextId::CLAN_BATTLE_IN_PREPARATION_TEXT);
    SayLater(rankingInfoButton, eTextId::CLAN_RANKING_LATER);
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::CLAN); }};
}

void ViewClanTop::SayLater(Ref<CustomUIButton> button, eTextId notice)
{
    button->onClick = {Bind(this, [this, notice] { viewMgr->OpenNoticeWindow(notice); })};
}

void ViewClanTop::Begin()
{
    auto store = ClanTempData::Instance();
    if (store->UserStatus != eUserClanJoinStatus::JOINING)   // meanwhile he was sent away
        return ViewUtil::ChangeToClanTop();
    greeting->Show(*store->InfoData);
    clanNameLabel->SetText(store->InfoData->ClanName);
    memberNumLabel->SetText(eTextId::PROGRESS_PEOPLE, store->MemberInfoList.Count(),
                            UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum);
    ShowMembers();
    updateMemberInfoNotice();
    callbackStartView();
}

void ViewClanTop::ShowMembers()
{
    List<Shared<ClanMemberInfo>> members = ClanTempData::Instance()->MemberInfoList;
    PartsClanMemberListController::Sort(members, ClanDefine::eClanMemberSortType::LOGIN_TIME,
                                        UnitSort::eSortOrderType::DESC);
    int ownId = UserData::Instance()->UserInfo->ViewerId;
    for (int i = 0; i < std::min(members.Count(), memberIconNodes.Count()); i++) {
        auto icon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, memberIconNodes[i]);
        if (members[i]->FavoriteUnit)
            icon->SetSimpleUnitIcon(*members[i]->FavoriteUnit, false, members[i]->ViewerId != ownId);
        else
            icon->SetNonCharacter();
        icon->ButtonObject()->SetCollider(false);   // the whole plate is the button
        memberIcons.Add(icon);
    }
}

// Somebody wants to join, or he hasn't given a like today.
void ViewClanTop::updateMemberInfoNotice()
{
    auto store = ClanTempData::Instance();
    auto user = UserData::Instance();
    bool canLike = user->InitSettingParameter->ClanSetting->DailyLikeRewardLimit > 0 && user->DailyClanLikeCount == 0 &&
                   store->MemberInfoList.Count() > 1;
    user->HaveClanJoinRequest = canLike || store->HaveJoinRequest;
    memberInfoNotice->SetActive(user->HaveClanJoinRequest);
}

void ViewClanTop::FinishFadeIn() { openLikePresentDialog(); }

// The gold is in his purse already.
void ViewClanTop::openLikePresentDialog()
{
    auto store = ClanTempData::Instance();
    auto user = UserData::Instance();
    int likes = store->UnreadLikePresentCount;
    if (likes < 1)
        return;
    store->UnreadLikePresentCount = 0;
    const InitSettingParameter& setting = *user->InitSettingParameter;
    int64_t gold = int64_t(likes) * setting.ClanSetting->BeLikedReward, total = user->TotalGold();
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::CLAN_LIKE_CONFIRM_TITLE);
    param->SetText(ConstText::Format(eTextId::CLAN_LIKE_PRESENT_MESSAGE, likes, ToStringCurrency(gold)));
    if (total > setting.Limit->LimitGold)
        param->SetAlert(eTextId::CLAN_LIKE_PRESENT_MESSAGE_ALERT);
    else
        param->SetTransition(eTextId::POSSESSION_OF_GOLD, ToStringCurrency(total - gold), ToStringCurrency(total));
    param->SetOneButtonParam(eTextId::OK, false);
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void ViewClanTop::FinishView()
{
    auto store = ClanTempData::Instance();
    if (store && viewMgr->NextViewId() != eViewId::CLAN_MEMBER_LIST)
        store->ResetData();
    callbackFinishView();
}
