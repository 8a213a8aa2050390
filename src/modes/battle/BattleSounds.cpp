/*
 * Turns the events of a battle into voice lines, blows and music. Begin has to come first, since
 * it stores the battle, and StartWaves next, since it creates the voices that cut-ins, wave
 * changes and the end use. Attack and skill lines pass through judgePlayVoice, which thins them
 * out by who spoke last and how often nobody did; damage and retire lines have only a minimum
 * interval. A union burst is noted in ShowState and answered later, at the AFTER_BURST moment.
 */
#include "modes/battle/BattleSounds.h"

#include "battle/BattleManager.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/scene/World.h"
#include "modes/battle/voices/UnitSounds.h"
#include "sound/SoundManager.h"

using Moment = BattleScreen::Moment;
using Weapon = SystemIdDefine::eWeaponSeType;

constexpr double SKILL_VOICE_MIN_DELAY = 0.5, VOICE_INTERVAL = 0.45;

void BattleSounds::Begin(BattleManager& battle)
{
    battleManager = &battle;
    battle.battleTimeScale.onSpeed = Bind(SoundManager::Instance(), &SoundManager::SetSoundSpeed);
}

void BattleSounds::StartWaves(bool isQuestBeginning)
{
    voices = std::make_unique<BattleVoiceUtility>(*battleManager);
    PlayMusic(0);
    // The opener is only chosen here and speaks when ShowState first sees him idle. The global
    // generator is used, so the choice takes no draw from the battle's own.
    if (const List<Ref<UnitCtrl>>& party = battleManager->UnitList; isQuestBeginning && !party.IsEmpty())
        opener = party[Random::Global().Int(0, party.Count())];
}

void BattleSounds::PlayMusic(int wave)
{
    const BattleStage& stage = *battleManager->Stage;
    // The wave counts from 0 here. One beyond the list, or with an empty name, starts nothing, and
    // the music that is playing goes on.
    if (wave < stage.CurrentBattleBGM.Count() && !stage.CurrentBattleBGM[wave].empty())
        SoundManager::Instance()->PlayBGM(stage.CurrentBattleBGMSheet[wave], stage.CurrentBattleBGM[wave]);
}

// In a blackout those who act in it go on.
void BattleSounds::SetPause(bool isPaused)
{
    const CoroutineData::Units& actors = *battleManager->BlackOutUnitList;
    // A pause reaches everybody. Resuming with actors in the blackout list wakes only them; with
    // an empty list it wakes all.
    for (const List<Ref<UnitCtrl>>* side : {&battleManager->UnitList, &battleManager->EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            if (isPaused || actors.IsEmpty() || actors.Contains(unit))
                UnitSounds::Of(*unit).Pause(isPaused);
}

void BattleSounds::BeginCutIn(UnitCtrl& unit)
{
    for (const List<Ref<UnitCtrl>>* side : {&battleManager->UnitList, &battleManager->EnemyList})
        for (const Ref<UnitCtrl>& other : *side)
            if (other != &unit)
                UnitSounds::Of(*other).StopVoiceExceptUbVoice();
    voices->PlayCutinVoice(unit);
}

// Where no movie comes before a union burst, its motion does up to here, and is heard already.
void BattleSounds::ShowMotion(UnitCtrl& unit, eSkeletonCharacterAnimeId motion, const std::string& name, float startTime)
{
    if (startTime == 0 || unit.PlayCutInFlag)
        UnitSounds::Of(unit).PlayMotion(motion, name, startTime);
}

static bool IsSomebodySaying(const List<Ref<UnitCtrl>>& units, const char* voiceName)
{
    for (const Ref<UnitCtrl>& unit : units)
        if (UnitSounds::Of(*unit).IsSaying(voiceName))
            return true;
    return false;
}

// Not while others speak the same, and never twice in a row; who was silent often has better chances.
bool BattleSounds::judgePlayVoice(UnitCtrl& unit, const char* voiceName, int maxNum, bool isSkill,
                                  float voiceOffsetRate)
{
    if (!UnitSounds::IsHeard(unit))
        return false;
    double now = World::Current().Time();
    // Each side counts once, however many of its units speak, so this is 0, 1 or 2. An attack
    // line, with a limit of 1, is refused if either side is saying one; a skill line, with a limit
    // of 2, only if both are.
    int speaking =
        IsSomebodySaying(battleManager->UnitList, voiceName) + IsSomebodySaying(battleManager->EnemyList, voiceName);
    // A negative time means that no skill line has been played yet. After one at 10.0 seconds,
    // another at 10.3 is refused, while one at 10.5 goes on to the draw.
    bool isTooEarly = isSkill && LatestSkillVoiceTime >= 0 && now - LatestSkillVoiceTime < SKILL_VOICE_MIN_DELAY;
    if (speaking >= maxNum || isTooEarly) {
        // Refusals count as silence too and improve the chances in later draws.
        noneVoiceCount++;
        return false;
    }
    bool mayPlay = JudgeVoicePlay(unit, maxNum, voiceOffsetRate);
    if (mayPlay && isSkill)
        LatestSkillVoiceTime = now;
    return mayPlay;
}

bool BattleSounds::JudgeVoicePlay(const UnitCtrl& unit, int maxNum, float voiceOffsetRate)
{
    constexpr int WHOLE = 1000;
    int count = 0;
    for (const Ref<UnitCtrl>& member : battleManager->UnitList)
        count += member->Hp > 0 && !member->IsSummonOrPhantom();
    // A single living member of the party needs no draw, and the memory of who spoke last stays as
    // it is.
    if (count == 1)
        return true;
    count -= lastVoiceId != 0;
    // With five alive and one who spoke last, count is 4. After one silence the draw goes up to
    // 3000, and a skill line passes up to (2 - 0.5) * 1000 = 1500, about half the time. After
    // three silences the range ends at 1000 and the draw can no longer fail. The lower bound of 1
    // keeps the range from becoming empty or negative.
    int draw = battleManager->random.Held(0, std::max(count - noneVoiceCount, 1) * WHOLE);
    float chance = (static_cast<float>(maxNum) - voiceOffsetRate) * WHOLE;
    if (unit.PrefabId == lastVoiceId || (count != 0 && static_cast<float>(draw) > chance)) {
        noneVoiceCount++;
        return false;
    }
    noneVoiceCount = 0;
    lastVoiceId = unit.PrefabId;
    return true;
}

void BattleSounds::ShowState(UnitCtrl& unit, ActionState state)
{
    if (state == ActionState::SKILL_1) {
        UnitSounds::Of(unit).PlayUbVoices();
        ChainVoicePlayUnit = &unit;
    }
    // The exchange clears the opener as he speaks, so that later idle states don't repeat the
    // line.
    if (state == ActionState::IDLE && opener == &unit)
        voices->PlayWaveStartVoice(*std::exchange(opener, nullptr));
}

void BattleSounds::ShowSkill(UnitCtrl& unit, const Skill& skill)
{
    if (skill.AnimId == UnitCtrl::Motion::ATTACK) {
        if (judgePlayVoice(unit, "attack", 1, false, 0))
            UnitSounds::Of(unit).PlayVariant(eVoiceType::ATTACK);
        return;
    }
    const Master::UnitSkillData& skills = *unit.UnitParameter->SkillData;   // a better skill is called like the one before
    int main = std::max(skills.MainSkillIds.IndexOf(skill.SkillId), skills.MainSkillEvolutionIds.IndexOf(skill.SkillId)) + 1;
    int special = skills.SpSkillIds.IndexOf(skill.SkillId) + 1;
    if (main + special > 0 && judgePlayVoice(unit, "skill", 2, true, 0.5f))
        UnitSounds::Of(unit).PlaySkillVoice(main > 0 ? eVoiceType::SKILL : eVoiceType::SP_SKILL, main + special);
}

void BattleSounds::PlayUbChainVoice(UnitCtrl& unit)
{
    // Only the unit whose burst came last is answered, and nobody answers while the battle is sped
    // up.
    if (ChainVoicePlayUnit != &unit || battleManager->battleTimeScale.SpeedupFlag())
        return;
    ChainVoicePlayUnit = nullptr;
    List<Ref<UnitCtrl>> others = battleManager->SideOf(unit);
    // Whoever answers has to be another living unit of the same side, and not a summoned one or a
    // phantom.
    others.RemoveAll([&](const Ref<UnitCtrl>& other) {
        return other == &unit || other->Hp <= 0 || other->IsSummonOrPhantom();
    });
    auto burst = MasterDataManager::Instance()->masterSkillData->Get(unit.UnionBurstSkillId);
    // A burst without master data is treated as icon type 0. Some types may have no answer, and
    // then nothing is said.
    auto answer = BattleVoiceUtility::UbResponceVoiceType(burst ? burst->icon_type : 0);
    if (answer && !others.IsEmpty())
        voices->PlayDialogueVoice(*answer, unit, others);
}

static bool IsDue(double& last)
{
    double now = World::Current().Time();
    // The time is stored only when a line is due, so refused calls don't prolong the wait. After a
    // line at 10.0 seconds, 10.4 is too early and 10.5 is not.
    bool isDue = last < 0 || now - last > VOICE_INTERVAL;
    if (isDue)
        last = now;
    return isDue;
}

void BattleSounds::ShowMoment(UnitCtrl& unit, Moment moment)
{
    bool isHurt = (moment == Moment::DAMAGE && unit.Hp > 0) || moment == Moment::PINCH;   // who falls says so itself
    // IsDue comes last because it takes the turn: asked earlier, a unit that isn't heard would
    // silence the others for the interval. All units share one time for damage and another for
    // retiring.
    if (isHurt && UnitSounds::IsHeard(unit) && IsDue(LastDamageVoiceTime))
        UnitSounds::Of(unit).PlayVariant(eVoiceType::DAMAGE);
    if (moment == Moment::DEATH && UnitSounds::IsHeard(unit) && IsDue(LastRetireVoiceTime))
        UnitSounds::Of(unit).PlayVariant(eVoiceType::RETIRE);
    if (moment == Moment::AFTER_BURST)
        PlayUbChainVoice(unit);
    if (moment == Moment::FADE)
        SoundManager::Instance()->PlaySe(eSE::BTL_DIE_FADEOUT);
}

eSE BattleSounds::HitOf(Weapon weapon)
{
    static const Dictionary<Weapon, eSE> SOUNDS{
        {Weapon::ARROW, eSE::BTL_HIT_ARROW_1},           {Weapon::AX, eSE::BTL_HIT_AX_1},
        {Weapon::KNUCKLE, eSE::BTL_HIT_KNUCKLE_1},       {Weapon::LONGSWORD, eSE::BTL_HIT_LONGSWORD_1},
        {Weapon::SHORTSWORD, eSE::BTL_HIT_SHORTSWORD_1}, {Weapon::SPEAR, eSE::BTL_HIT_SPEAR_1},
        {Weapon::SWORD, eSE::BTL_HIT_SWORD_1},           {Weapon::WAND, eSE::BTL_HIT_WAND_1},
        {Weapon::SCRATCH_1, eSE::BTL_HIT_SCRATCH_1},     {Weapon::SCRATCH_2, eSE::BTL_HIT_SCRATCH_2},
        {Weapon::BITE, eSE::BTL_HIT_BITE_1},             {Weapon::COMMON_SMALL, eSE::BTL_HIT_COMMON_1},
        {Weapon::COMMON_LARGE, eSE::BTL_HIT_COMMON_2},   {Weapon::EXPLOSION, eSE::BTL_HIT_EXPLO_1},
        {Weapon::HAMMER, eSE::BTL_HIT_HAMMER_1}};
    const eSE* sound = SOUNDS.TryGet(weapon);
    // Types that aren't in the table get the general damage sound.
    return sound ? *sound : eSE::BTL_DAMAGE;
}

void BattleSounds::ShowHit(const UnitCtrl& attacker)
{
    SoundManager::Instance()->PlaySe(HitOf(attacker.WeaponSeType));
}

void BattleSounds::LeaveWave(bool isNextLast)
{
    SoundManager::Instance()->PlaySe(eSE::BTL_NEXT_WAVE);
    voices->PlayNextStageVoice(isNextLast);
}

// Waves count from 1 outside and from 0 in the music list, so wave 2 takes entry 1.
void BattleSounds::SetWave(int number) { PlayMusic(number - 1); }

void BattleSounds::ShowEnd(eBattleResult result)
{
    if (result == eBattleResult::WIN) {
        StartRoutine(PlayJingle());
        return voices->PlayWinVoice();
    }
    // The speaker has to be chosen now, since LoserUnitId is asked for him before PlayLoseVoice
    // lets him speak.
    voices->SelectLoseVoiceUnit();   // who speaks once he is seen
}

int BattleSounds::LoserUnitId() const { return voices->PlayVoiceUnitId; }

int BattleSounds::PlayLoseVoice()
{
    voices->PlayLoseVoice();
    return voices->PlayVoiceIndex;
}

// The music makes room for it.
Routine BattleSounds::PlayJingle()
{
    // The wait is in a routine of its own, so ShowEnd can start the winner's line without it.
    SoundManager::Instance()->StopBgm(0.7f);
    co_await Seconds(0.5f);
    SoundManager::Instance()->PlayJingleCrossFade(eJINGLE::JINGLE_WIN_01);
}
