// One skill of a unit in a battle: its actions, its looks as its author has set them, and how its present use goes.
#pragma once

#include "battle/BattleTimeScale.h"
#include "battle/action/ActionParameter.h"
#include "battle/effect/BlurEffectData.h"
#include "battle/effect/ShakeEffect.h"
#include "battle/effect/ZoomEffect.h"

enum class eSkeletonCharacterAnimeId : int;

NAMED_ENUM(SkillMotionType, DEFAULT, AWAKE, ATTACK, NONE, EVOLUTION)

class Skill {
public:
    void SetLevel(int level);
    void BeginUse(Vector3 ownerPosition);   // forgets the use before

    Shared<ActionParameter> FindAction(int actionId) const;   // empty when it has none of this id

    int SkillId = 0;   // 1 is the normal attack
    std::string SkillName;
    int Level = 0;
    List<Shared<ActionParameter>> ActionParameters;
    List<int> HasParentIndexes;   // the actions that only others start
    float skillAreaWidth = 0;
    eSkeletonCharacterAnimeId AnimId{};
    int SkillNum = 0;   // which of the unit's motions of this kind
    bool HasAttack = false;
    bool IsModeChange = false;

    // By its author
    List<ActionParameterOnPrefab> ActionParametersOnPrefab;
    List<NormalSkillEffect> SkillEffects;
    List<ShakeEffect> ShakeEffects;
    List<BlurEffectData> BlurEffects;
    ::ZoomEffect ZoomEffect;
    ::SkillMotionType SkillMotionType{};
    bool ForcePlayNoTarget = false;
    float BlackOutTime = 0;   // in seconds; others stand still meanwhile
    bool BlackoutEndWithMotion = false;
    Color BlackoutColor{0, 0, 0, 245.0f / 255};
    float CutInMovieFadeStartTime = 1.9f, CutInMovieFadeDurationTime = 0.1f;
    float CutInSkipTime = 0;   // its motion begins there when the cut-in is left out
    bool TrackDamageNum = true;
    ::SlowEffect SlowEffect;
    void Fields(FieldList& list);

    // Of the present use
    bool Cancel = false;
    int DefeatEnemyCount = 0;
    bool DefeatByThisSkill = false;
    int LifeSteal = 0;
    int EffectBranchId = 0;
    bool IsBranchMotionRunning = false;   // or about to
    bool LoopEffectAlreadyDone = false;
    Vector3 OwnerReturnPosition;
};
