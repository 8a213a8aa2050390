// A rank in large digits on a pennant: teal for the clan, red for the player within it.
#pragma once

#include "engine/scene/Component.h"
#include "modes/clan_battle/ranking/ClanRankingDefine.h"

class CustomUILabel;
class UIGrid;
class UISprite;
struct RankResult;

class PartsClanBattleRankingEmblem final : public Component {
public:
    void Initialize(bool isInClan, int rank, bool isAggregate, const std::string& title);
    void Initialize(const RankResult& result);   // that has just come, with the clan's grade if it is the last word

    void SetParticleActive(bool isOn);   // its glow, if there is a rank; only once the screen is there

    void Fields(FieldList& list) override;

private:
    void SetRankNum(int rank, bool isInClan);
    void SetException(bool isInClan, bool isAggregate);

    Ref<UISprite> emblemSprite;
    Ref<CustomUILabel> rankingTitleLabel, exceptionLabel;
    Ref<UIGrid> rankGrid;
    List<Ref<UISprite>> rankSprites;
    Ref<UISprite> rankUnitSprite;
    Ref<SceneObject> particle;

    Ref<SceneObject> rankingReleaseObj;   // only of results
    Ref<UISprite> clanRankSprite;
    Ref<CustomUILabel> clanRankLabel, inClanRankingLabel;

    bool isRankIn = false;
};
