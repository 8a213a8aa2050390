/*
 * Shows the standing of the player's clan, or of the player within it, from one RankingSelfData.
 * Initialize wires the two buttons, and SetData may then be called again whenever the ranking
 * shown changes. SetData switches between the clan part and the player part, fills the labels of
 * the visible one, and ends with ShowIcon, which both share.
 */
#include "modes/clan_battle/ranking/PartsClanBattleRankingSelf.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanRecords.h"
#include "data/UnitDataForView.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingHub.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleRankingSelf, favoriteIconPos, scoreTitle, scoreNum, parentClanInfo, clanName, leaderName,
       clanMemberNum, rankingClanGrade, rankingClanGradeBg, parentPlayerInfo, emblemUserInfo, allCharaPowerLabel,
       rewardConfirmButton, rankingConfirmButton)

void PartsClanBattleRankingSelf::Initialize(Action<> rewardConfirmCallback, Action<> rankingConfirmCallback)
{
    // An empty callback hides the button altogether.
    rewardConfirmButton->SetActive(bool(rewardConfirmCallback));
    rewardConfirmButton->onClick = {rewardConfirmCallback};
    rankingConfirmButton->onClick = {rankingConfirmCallback};
    // A disabled button still answers a tap, with a notice that there is no ranking for the clan.
    rankingConfirmButton->onDisabledClick = {
        Bind(this, [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::MY_CLAN_RANKING_NO_INFO); })};
}

void PartsClanBattleRankingSelf::SetData(bool isInClan, bool isTotal, const RankingSelfData& data, bool isAggregate)
{
    parentClanInfo->SetActive(!isInClan);
    parentPlayerInfo->SetActive(isInClan);
    rankingConfirmButton->SetActive(!isInClan);
    // Rank 0 is unranked, so a clan without a rank keeps the button visible but disabled, and a
    // tap leads to the notice set in Initialize.
    rankingConfirmButton->SetEnabled(!isInClan && data.Rank > 0);

    // A clan has no score to show in the total ranking, which goes by the ranks of the periods; a
    // member has one in either case.
    bool hasScore = isInClan || !isTotal;
    scoreTitle->SetActive(hasScore);
    scoreNum->SetActive(hasScore);
    scoreTitle->SetText(eTextId::SCORE, ConstText::Name(eTextId::TOTAL));
    // While results are being added up, a text takes the place of the number, whatever Damage
    // holds.
    if (isAggregate)
        scoreNum->SetText(eTextId::CLAN_BATTLE_AGGREGATING);
    else
        scoreNum->SetTextCurrency(data.Damage);

    if (isInClan) {
        emblemUserInfo->SetEmblemAndUserName(data.Name, UserUtil::IsReleaseEmblem() ? data.Emblem : nullptr);
        allCharaPowerLabel->SetTextCurrency(data.Power);
    } else {
        clanName->SetText(data.ClanName);
        leaderName->SetText(data.Name);
        clanMemberNum->SetText(eTextId::PROGRESS_PEOPLE, data.MemberNum,
                               UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum);
        ClanBattleUtil::SetGrade(*rankingClanGrade, *rankingClanGradeBg, data.GradeRank);
    }
    ShowIcon(data);
}

void PartsClanBattleRankingSelf::ShowIcon(const RankingSelfData& data)
{
    // The icon is made at the first call and reused afterwards, so repeated SetData calls do not
    // pile up icons under favoriteIconPos.
    if (!favoriteIcon)
        favoriteIcon =
            ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, favoriteIconPos);
    // Empty unit data stands for the player himself, whose favourite is then taken from his own
    // user data by its id.
    if (data.FavoriteUnitData)
        favoriteIcon->SetSimpleUnitIcon(*data.FavoriteUnitData, false, true);
    else
        favoriteIcon->SetUnitIconForUserUnit(UserData::Instance()->UserInfo->FavoriteUnitId);
    favoriteIcon->SetScale(eUnitIconScale::MEDIUM);
    favoriteIcon->ButtonObject()->SetCollider(false);
}
