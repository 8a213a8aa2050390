// The rows of a clan battle's rankings: a clan, and a member of the player's own.
#pragma once

#include "modes/clan_battle/ranking/ClanRankingRows.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUILabel;
class PartsEmblemAndUserInfo;
class UISprite;
class UITexture;
class UnitIcon;

// What both show: a large rank, a medal for the first three, and somebody's favourite
class ClanBattleRankingPlate : public CustomUIScrollContentObject {
public:
    void Fields(FieldList& list) override;

protected:
    void Show(int rank, const Shared<UnitDataForView>& favorite, int viewerId, bool isMine);

private:
    Ref<UISprite> basePlateSprite, rankMedal;
    Ref<CustomUILabel> rankNumber;
    Ref<SceneObject> unitIconParentTrans;

    Ref<UnitIcon> unitIcon;
};

class PartsClanBattleRankingPlate final : public ClanBattleRankingPlate {
public:
    void Initialize(const ClanRankingRow& clan, bool isMine, int clanBattleId, int period);
    void Fields(FieldList& list) override;

private:
    void ShowPeriods(const ClanRankingRow& clan, int clanBattleId);

    Ref<CustomUILabel> clanName, memberNum, damageTitle, damageValue;
    Ref<UISprite> rankingClanRankBg;   // its grade
    Ref<CustomUILabel> rankingClanRank;
    Ref<SceneObject> parentPeriod, parentTotal;   // a score, or the ranks of the periods
    List<Ref<CustomUILabel>> periodTitles, periodRanks;
};

class PartsClanBattleBossRankingPlate final : public ClanBattleRankingPlate {
public:
    void Initialize(const MemberRankingRow& member, int clanBattleId);
    void Fields(FieldList& list) override;

private:
    Ref<PartsEmblemAndUserInfo> userInfo;
    Ref<CustomUILabel> scoreTitle, scoreValue, power;
    Ref<SceneObject> parentOne, parentAll;   // his power, or his ranks against the bosses
    List<Ref<UITexture>> bossIcons;
    List<Ref<CustomUILabel>> bossRanks;
};
