/*
 * Runs the ranking screen: the player's own data on top, the emblem with his rank, and the list
 * below. Ask is the one way to a new ranking, used at the start, on a change of tab and for the
 * button to his own rank. The answer comes back through onReceiveRankInfo, which updates damage,
 * emblem and button. The particles need both an answer and the end of the fade, in either order.
 */
#include "modes/sekai/ranking/ViewGlobalRaidRanking.h"

#include "core/text/TextId.h"
#include "data/ClanRecords.h"
#include "data/SekaiTempData.h"
#include "data/UnitStatus.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "modes/sekai/SekaiUtility.h"
#include "modes/sekai/ranking/PartsDialogSekaiDamageRankingReward.h"
#include "modes/sekai/ranking/PartsGlobalRaidRankingEmblem.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewGlobalRaidRanking, howToButton, helpButton, rankRewardButton, myRankButton, rankingKindTab,
          unitIconParent, userNameLabel, damageLabel, powewrLabel, partsEmblem, partsRankingHub)

void ViewGlobalRaidRanking::StartView()
{
    auto user = UserData::Instance();
    auto icon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconParent);
    // This icon is just a picture of his favourite unit, so its collider is switched off below.
    icon->SetUnitIconForUserUnit(user->UserInfo->FavoriteUnitId);
    icon->SetScale(eUnitIconScale::SMALL);
    icon->ButtonObject()->SetCollider(false);
    userNameLabel->SetText(user->UserInfo->UserName);
    // The power shown is that of all units he owns, not of a party.
    List<Shared<UnitParameter>> units;
    for (const auto& [id, unit] : user->UnitParameterDictionary)
        units.Add(unit);
    powewrLabel->SetTextCurrency(UnitUtility::CalcUnitsTotalPower(units));
    ConnectButtons();
    partsRankingHub->Initialize(user->UserClan->ClanId, SekaiTempData::CreateInstance()->GlobalRaidId);
    // The view counts as started once the first ranking is in, as callbackStartView is run after
    // the answer.
    Ask(false, callbackStartView);
}

void ViewGlobalRaidRanking::ConnectButtons()
{
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::GLOBAL_RAID, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_GLOBAL_RAID); }};
    rankRewardButton->onClick = {[] {
        // Looked up at the click, not when the screen opens, so a raid that has ended meanwhile
        // opens no dialog.
        if (auto schedule = SekaiUtility::GetCurrentSchedule(UserData::Instance()->NowUnixTime()))
            Dialogs::OpenGlobalRaidDamageRankingReward(schedule->damage_rank_id);
    }};
    myRankButton->onClick = {Bind(this, [this] { Ask(true); })};
    // The button is disabled while he has no rank, and a click then tells him why.
    myRankButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::CLAN_BATTLE_OUT_RANKING); })};
    rankingKindTab->SetTabButtonCallback(
        Bind(this, [this](int tab) {
            // The tabs must be in the order of eRankingType: 0 is all players, 1 the clan. The
            // type has to change before Ask, which sends it on.
            rankingType = static_cast<eRankingType>(tab);
            Ask(false);
        }),
        Bind(this, [this](int) { viewMgr->OpenNoticeWindow(eTextId::NOT_AFFILIATED_WITH_THE_CLAN); }));
    // Outside a clan this tab can't be chosen; clicking it brings the notice set above.
    if (!UserData::Instance()->IsInClan())
        rankingKindTab->SetForceDisableButton(static_cast<int>(eRankingType::IN_CLAN));
    rankingKindTab->SetSelectedTab(static_cast<int>(rankingType));
}

// The hub drops answers that a newer request has overtaken, and then neither the display is
// updated nor the follow-up run. So rankingType still fits the rank that arrives.
void ViewGlobalRaidRanking::Ask(bool isMyRank, Action<> then)
{
    partsRankingHub->InitRequestGlobalRaidRankingApi(rankingType, isMyRank,
                                                     Bind(this, [this, then](int ownRank, int64_t damage) {
                                                         onReceiveRankInfo(ownRank, damage);
                                                         then();
                                                     }));
}

void ViewGlobalRaidRanking::onReceiveRankInfo(int ownRank, int64_t damage)
{
    rank = ownRank;
    damageLabel->SetTextCurrency(damage);
    // This turns the particles off, so after the fade they have to be turned on again for each
    // answer. Before it they stay off, and FinishFadeIn shows them.
    partsEmblem->Initialize(rankingType == eRankingType::IN_CLAN, rank);
    myRankButton->SetEnabled(rank != 0);
    if (isFadeInEnd)
        ShowParticles();
}

void ViewGlobalRaidRanking::FinishFadeIn()
{
    // Set for good, so that later answers show their particles at once.
    isFadeInEnd = true;
    ShowParticles();
}

void ViewGlobalRaidRanking::ShowParticles()
{
    // If no answer has come yet, this goes by the rank held so far; onReceiveRankInfo calls it
    // again with the real one.
    partsEmblem->SetParticleActive(rankingType == eRankingType::WHOLE, rankingType == eRankingType::IN_CLAN, rank);
}
