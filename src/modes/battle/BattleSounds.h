// What is heard of a battle: the units' lines, thinned out so that they don't become a chorus, and the sounds of blows.
#pragma once

#include "battle/BattleScreen.h"
#include "data/SystemIdDefine.h"
#include "engine/scene/Component.h"
#include "modes/battle/voices/BattleVoiceUtility.h"

class BattleManager;

class BattleSounds final : public Component {
public:
    void Begin(BattleManager& battle);
    void StartWaves(bool isQuestBeginning);   // both sides stand there; then somebody says a word
    void SetPause(bool isPaused);

    void BeginCutIn(UnitCtrl& unit);   // everybody else falls silent
    void ShowState(UnitCtrl& unit, ActionState state);
    void ShowSkill(UnitCtrl& unit, const Skill& skill);
    void ShowMoment(UnitCtrl& unit, BattleScreen::Moment moment);
    void ShowMotion(UnitCtrl& unit, eSkeletonCharacterAnimeId motion, const std::string& name, float startTime);
    void ShowHit(const UnitCtrl& attacker);   // of his weapon
    void LeaveWave(bool isNextLast);
    void SetWave(int number);   // from 1
    void ShowEnd(eBattleResult result);
    int LoserUnitId() const;   // who speaks for the losers
    int PlayLoseVoice();       // answers which of his lines it is

    static eSE HitOf(SystemIdDefine::eWeaponSeType weapon);

private:
    bool judgePlayVoice(UnitCtrl& unit, const char* voiceName, int maxNum, bool isSkill, float voiceOffsetRate);
    bool JudgeVoicePlay(const UnitCtrl& unit, int maxNum, float voiceOffsetRate);
    void PlayUbChainVoice(UnitCtrl& unit);
    void PlayMusic(int wave);
    Routine PlayJingle();

    BattleManager* battleManager = nullptr;
    std::unique_ptr<BattleVoiceUtility> voices;
    Ref<UnitCtrl> opener;   // speaks first, once he stands there
    Ref<UnitCtrl> ChainVoicePlayUnit;   // whose union burst is to be answered
    int noneVoiceCount = 0, lastVoiceId = 0;   // how often nobody spoke, and who did last
    double LatestSkillVoiceTime = -1, LastDamageVoiceTime = -1, LastRetireVoiceTime = -1;
};
