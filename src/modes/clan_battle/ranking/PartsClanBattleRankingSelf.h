// Where the player's clan stands, or he himself in it. It is there whatever the list shows.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class UISprite;
class UnitIcon;
struct RankingSelfData;

class PartsClanBattleRankingSelf final : public Component {
public:
    // Without the first one there is no way to the rewards.
    void Initialize(Action<> rewardConfirmCallback, Action<> rankingConfirmCallback);
    void SetData(bool isInClan, bool isTotal, const RankingSelfData& data, bool isAggregate);

    void Fields(FieldList& list) override;

private:
    void ShowIcon(const RankingSelfData& data);

    Ref<SceneObject> favoriteIconPos;
    Ref<CustomUILabel> scoreTitle, scoreNum;

    Ref<SceneObject> parentClanInfo;
    Ref<CustomUILabel> clanName, leaderName, clanMemberNum, rankingClanGrade;
    Ref<UISprite> rankingClanGradeBg;

    Ref<SceneObject> parentPlayerInfo;
    Ref<PartsEmblemAndUserInfo> emblemUserInfo;
    Ref<CustomUILabel> allCharaPowerLabel;

    Ref<CustomUIButton> rewardConfirmButton, rankingConfirmButton;

    Ref<UnitIcon> favoriteIcon;
};
