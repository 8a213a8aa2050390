/*
 * Brings the bosses down onto an event map, each in a coroutine of its own, and tells the caller
 * when it is over. LandBoss enters the boss in landings and starts Land, which hides figure and
 * balloon, waits, shows them and plays the call. A landing once entered ends through End, finished
 * or stopped, which removes the entry and calls back. LandBoss relies on the map and managers that
 * Init has stored.
 */
#include "modes/rizuzuz/map/EventMapLandings.h"

#include "core/text/TextId.h"
#include "data/RizuzuzRecords.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "engine/base/Format.h"
#include "modes/battle/voices/UnitSounds.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(EventMapLandings, bossCounter)

using namespace RizuzuzUtility;

void EventMapLandings::Init(Ref<PartsRizuzuzMap> map)
{
    FindManagers();
    partsQuestMap = map;
    bossCounter->SetActive(false);
}

void EventMapLandings::LandBoss(int bossIndex, float wait, bool isUnlock, Action<> onEnd)
{
    // A boss still on his way starts over, and his earlier caller is called back before the new
    // one is entered.
    if (landings.ContainsKey(bossIndex)) {
        soundMgr->StopSe(bossAppearSe);
        Stop(bossIndex);
    }
    if (bossIndex < 0 || bossIndex >= partsQuestMap->BossDataList().Count())
        return onEnd();
    Landing& landing = landings.Add(bossIndex, {std::move(onEnd)});
    Routine routine = Land(bossIndex, wait, isUnlock);
    // Stored before the start, as Land can come to End without waiting, and End removes the entry
    // this reference points to.
    landing.routine = routine;
    StartRoutine(routine);
}

void EventMapLandings::StopAll()
{
    // Stop takes entries out of landings, so the keys are copied first.
    List<int> running;
    for (const auto& [bossIndex, landing] : landings)
        running.Add(bossIndex);
    for (int bossIndex : running)
        Stop(bossIndex);
}

void EventMapLandings::Stop(int bossIndex)
{
    StopRoutine(landings[bossIndex].routine);
    End(bossIndex);
}

void EventMapLandings::End(int bossIndex)
{
    // Copied, and the entry removed before the call, so that the callback already finds IsLanding
    // false and may land the same boss again.
    Action<> onEnd = landings[bossIndex].onEnd;
    landings.Remove(bossIndex);
    onEnd();
}

Routine EventMapLandings::Land(int bossIndex, float wait, bool isUnlock)
{
    constexpr float ENEMY_LANDING_WAIT_TIME = 0.1f, ENEMY_LANDING_FINISH_WAIT_TIME = 2;
    int bossId = partsQuestMap->BossDataList()[bossIndex]->boss_id;
    partsQuestMap->SetEnemyCharaActive(bossIndex, false);
    if (bossIndex < balloons.Count())
        balloons[bossIndex]->SetActive(false);
    if (!IsBossDailyLimit(bossId)) {
        // With a wait of 0.25 and earlier appearances, the balloon comes after 0.35 s, the figure
        // after 0.45 and the end after 2.45.
        co_await Seconds(wait + ENEMY_LANDING_WAIT_TIME);
        if (auto status = GetEventBossStatusInfo(bossId); status && status->AppearNum >= 1) {
            ShowBalloon(bossIndex, status->AppearNum);
            co_await Seconds(ENEMY_LANDING_WAIT_TIME);
        }
        partsQuestMap->SetEnemyCharaActive(bossIndex, true);
        partsQuestMap->EnemyLanding(bossIndex, isUnlock);
        PlayAppearSe(bossId);
        co_await Seconds(ENEMY_LANDING_FINISH_WAIT_TIME);
    }
    End(bossIndex);
}

void EventMapLandings::ShowBalloon(int bossIndex, int appearNum)
{
    // Index 2 with an empty list makes three copies, so that a balloon's place is its boss's
    // index.
    while (balloons.Count() <= bossIndex)
        balloons.Add(SceneObject::Instantiate(*bossCounter, partsQuestMap->sceneObject));
    SceneObject& balloon = *balloons[bossIndex];
    balloon.SetLocalPosition(partsQuestMap->GetBossPointPosition(bossIndex));
    balloon.GetComponentInChildren<CustomUILabel>(true)->SetText(eTextId::RIZUZUZ_BOSS_CHALLENGE_NUM, appearNum);
    balloon.SetActive(true);
}

void EventMapLandings::HideBalloons()
{
    for (Ref<SceneObject> balloon : balloons)
        balloon->SetActive(false);
}

void EventMapLandings::PlayAppearSe(int bossId)
{
    constexpr const char* BOSS_MAP_APPEAR_SE_NAME = "{0}_boss_map_appear";
    int figure = GetEnemyPrefabIdFromBossId(bossId, 0);
    if (figure != 0)
        bossAppearSe = soundMgr->PlaySeFromName(UnitSounds::ConvertToSkillCueSheetName(figure),
                                                Format(BOSS_MAP_APPEAR_SE_NAME, figure));
}
