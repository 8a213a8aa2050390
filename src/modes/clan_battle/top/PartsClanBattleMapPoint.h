// A boss on the clan battle's map. It waits to be fought, stands behind the others out of reach, or has left its chest.
// A tap leads from here to the battle.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/scene/Routine.h"

class CustomUIButton;
class ParticleSystem;
class UIProgressBar;
class UISprite;
class UnitSkeletonController;
struct BossInfo;
struct ClanBattleBossPostParam;
struct ClanBattleRewardEffectData;
struct ClanBattleRehearsalStartReceiveParam;
namespace Master {
struct ClanBattleBossGroup;
}

namespace ClanBattleUtil {

ClanBattleBossPostParam BossOf(int orderNum);   // of this lap, for requests

}

class PartsClanBattleMapPoint final : public Component, private ManagerReferences {
public:
    // The rewards that are still to be shown may be empty. The refresh is called when he has only looked at the boss.
    void Initialize(Ref<const Master::ClanBattleBossGroup> group, const Shared<ClanBattleRewardEffectData>& rewards,
                    bool isLast, Action<> refresh);
    void UpdateEnemyStatus();   // the server has told anew

    Routine PlayDieAnimation();
    Routine ShowChestCrossFade();

    int ChestId() const;
    Shared<::BossInfo> BossInfo() const { return bossInfo; }   // empty on a map that the clan has left
    bool IsFallen() const { return state == eState::FALLEN; }
    Ref<SceneObject> StandTransform() const { return standSpriteNode; }

    void Fields(FieldList& list) override;

private:
    enum class eState { OPEN, LATER, FALLING, FALLEN };   // FALLING: it stands until he has seen how it fell

    void Wake() override { FindManagers(); }
    eState FindState() const;
    int EnemyOf() const;
    void ShowFooter();
    void ShowModel();
    void CreateModel();
    void RemoveModel();
    void ShowChest(const std::string& trigger);

    // From the tap to the battle (ClanBattleChallenge.cpp)
    void onClickPoint();
    void OnInfoArrived(int hp);
    void OpenDetail();
    void onClickPartyEdit();
    void OnPartyDecided();
    void confirmGotoClanBattle();
    void onUpdatePartyBattleBefore();
    void onBattleStartButton();
    void SetStage(const ClanBattleRehearsalStartReceiveParam& answer);
    void EnterBattle();

    Ref<SceneObject> gaugeNode, bossNode, standSpriteNode;
    Ref<CustomUIButton> button;
    Ref<UISprite> pointSprite;
    Ref<UIProgressBar> enemyHpFrontSlider;
    Ref<ParticleSystem> dieEffects;   // of the last boss

    Ref<const Master::ClanBattleBossGroup> bossGroup;
    Shared<ClanBattleRewardEffectData> clanBattleRewardEffectData;
    Shared<::BossInfo> bossInfo;
    Action<> updateView;
    eState state = eState::LATER;
    bool isLastBoss = false, isInterval = false;

    Ref<UnitSkeletonController> unitSkeletonController;
    Ref<SceneObject> chestObj;
};
