// What the player is told when he comes to his clan's battle: results, a new period, fallen bosses with their chests,
// and what he can do now.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "modes/clan_battle/top/PartsClanBattleMap.h"
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"
#include "modes/clan_battle/top/ViewClanBattleTop.h"
#include "outgame/home/ViewUtil.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/util/CompleteAnimation.h"

using ClanBattleState::Store, ClanBattleState::Top;

// Tells the ranking results first and the new period after them. Either way finish is passed on or
// called once, so whatever waits for it goes on even if there is nothing to tell.
void ViewClanBattleTop::openNoticeInfoDialog(Action<> finish)
{
    ClanBattleUtil::OpenRankingRewardDialog(Bind(this, [this, finish] {
        // Both marks are read and cleared at once, before any condition can skip one of them, so a
        // later visit doesn't repeat the notice. They are cleared during the interval as well,
        // when no notice is shown.
        bool isNewPeriod = std::exchange(Top().ChangePeriod, 0) > 0,
             isNewSeason = std::exchange(Top().ChangeSeason, 0) > 0;
        if ((isNewPeriod || isNewSeason) && !isInIntervalTerm)
            Dialogs::OpenClanBattleNotice(Top().ClanBattleId, Top().Period, isNewSeason, finish);
        else
            finish();
    }));
}

// Pending reward effects go first. They end in ShowRewards, which leads to the same level-up and
// carry-over dialogs as the direct way below.
void ViewClanBattleTop::TellNews()
{
    if (oldestRewardEffectData)
        return rewardEffectProcces();
    openMonsterLevelUp(Bind(this, [this] { openCarryOverDialog(nullptr); }));
}

// The lap that ended while he was away comes before the one that runs.
void ViewClanBattleTop::rewardEffectProcces()
{
    // Bosses are numbered from 1 in order: if the third is current, the second fell last. With the
    // first one current this gives 0, and then no fall is played on this map.
    int lastFallen = ClanBattleUtil::GetCurrentOrderNum() - 1;
    // A finished lap either shows its last boss falling or, if that isn't wanted, just the clear
    // effect and a reload. Order 0 goes with the finished lap, not with a boss of the running one.
    if (oldestRewardEffectData->IsMapChange)
        StartRoutine(Store()->IsShowLastEnemyDead ? ShowFall(0, true) : ShowCompletedLap());
    else if (ClanBattleUtil::CheckBossRewardCondition().IsCurrentMapRewardExist && lastFallen > 0)
        StartRoutine(ShowFall(lastFallen, false));
    else
        ShowRewards(nullptr);
}

// Others have gone on since: their bosses fall on the next map.
Routine ViewClanBattleTop::ShowCompletedLap()
{
    co_await PlayClearEffect();
    // Has to be off before the reload, so that the map is built without the completed state.
    Store()->IsShowComplete = false;
    Reload();
}

// Checks once a frame and returns at once if no dialog is open.
Routine ViewClanBattleTop::WaitForDialogs()
{
    while (dialogMgr->IsOpen())
        co_await NextFrame();
}

Routine ViewClanBattleTop::ShowFall(int orderNum, bool isLapComplete)
{
    using Block = BlockLayerManager::eColliderType;
    Store()->IsShowComplete = true;
    // May be null if the map has no such point. The animations are then left out, but the rewards
    // still follow.
    Ref<PartsClanBattleMapPoint> boss = partsClanBattleMap->PointOf(orderNum);
    co_await WaitForDialogs();
    if (boss) {
        TouchBlock untilSeen(Block::CLAN_BATTLE);
        co_await boss->PlayDieAnimation();
        if (isLapComplete)
            co_await PlayClearEffect();
        // Lifted before the chest is played; a second block then covers the cross-fade until the
        // scope ends.
        untilSeen.Lift();

        // Turns the callback into something the routine can wait for. The flag is shared, so a
        // late callback doesn't write into a routine that is gone.
        auto isOpen = MakeShared<bool>(false);
        ClanBattleUtil::PlayTreasureBoxAnim(boss->ChestId(), Bind(this, [isOpen] { *isOpen = true; }));
        while (!*isOpen)
            co_await NextFrame();
        TouchBlock untilFaded(Block::CLAN_BATTLE);
        co_await boss->ShowChestCrossFade();
    }
    // After a finished lap the clan battle is entered anew once the dialogs are through, because
    // this map has no more bosses to fight.
    ShowRewards(isLapComplete ? Action<>([] { ViewUtil::ChangeToClanBattle(); }) : nullptr);
}

Routine ViewClanBattleTop::PlayClearEffect()
{
    constexpr int OVER_EVERYTHING = 10000;
    // Holds until the routine ends, so touches stay blocked for the whole effect.
    TouchBlock untilSeen;
    soundMgr->PlaySe(eSE::SYS_COMMON_COMPLETED_2);
    auto clear =
        resourceMgr->InstantiateAndGetComponent<CompleteAnimation>(eResourceId::UI_ANIMATION_COMPLETE, mapNode);
    auto isOver = MakeShared<bool>(false);
    clear->Play(OVER_EVERYTHING, Bind(this, [isOver] { *isOver = true; }));
    while (!*isOver)
        co_await NextFrame();
    // The effect was created for this one showing, so it is removed here.
    clear->sceneObject->Destroy();
}

void ViewClanBattleTop::ShowRewards(Action<> callback)
{
    ClanBattleUtil::ShowRewardDialog(Bind(this, [this, callback] {
        // Cleared only after the reward dialog is done, so the next TellNews doesn't play the same
        // effects again.
        oldestRewardEffectData = nullptr;
        openMonsterLevelUp(Bind(this, [this, callback] { openCarryOverDialog(callback); }));
    }));
}

// A small text dialog with a close button; onClosed carries the chain of news on.
static void Tell(eTextId title, const std::string& text, eDialogDepthLevel level, Action<> onClosed)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetTitle(title);
    param->MainText = text;
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(onClosed));
    DialogManager::Instance()->OpenTextDialog(param, level);
}

// Once for each phase that the clan reaches
void ViewClanBattleTop::openMonsterLevelUp(Action<> callback)
{
    // Outside a battle, without a map or on the first level there is nothing to tell, and the
    // saved laps stay untouched.
    if (!ClanBattleUtil::IsClanBattleHeld() || !ClanBattleUtil::GetCurrentMapData() ||
        ClanBattleUtil::CheckIsFirstLevel(Top().ClanBattleId, Top().LapNum))
        return callback();
    int openLap = ClanBattleUtil::CalcCurrentRehearsalOpenLap();
    bool isKnown = saveDataMgr->ClanBattleLastLoginBattleId() == Top().ClanBattleId;
    // Saved laps count only for the same battle; a new one starts from 0. If openLap is 11 and the
    // saved laps are 9 and 4, told is 9 and the dialog comes. Next time the checked lap is 11 and
    // it stays silent.
    int told = isKnown ? std::max(saveDataMgr->ClanBattleLastLoginLap(), saveDataMgr->ClanBattleLastCheckedLap()) : 0;
    // Saved after told has been worked out, as these calls overwrite what it is read from, and
    // before the return below, so that silent visits are recorded, too.
    saveDataMgr->SetClanBattleLastLoginBattleId(Top().ClanBattleId);
    saveDataMgr->SetClanBattleLastLoginLap(Top().LapNum);
    saveDataMgr->SetClanBattleLastCheckedLap(openLap);
    saveDataMgr->Save();
    if (openLap <= told)
        return callback();
    // If the clan has reached openLap the text says that the rehearsal is open, otherwise it names
    // the lap that opens it.
    Tell(eTextId::CLAN_BATTLE_LEVEL_UP_TITLE,
         Top().LapNum >= openLap ? ConstText::Name(eTextId::CLAN_BATTLE_LEVEL_UP_ENABLE_REHEARSAL)
                                 : ConstText::Format(eTextId::CLAN_BATTLE_LEVEL_UP_DISANABLE_REHEARSAL, openLap),
         eDialogDepthLevel::MIN, std::move(callback));
}

void ViewClanBattleTop::openCarryOverDialog(Action<> callback)
{
    using enum eTextId;
    using Type = ClanBattleDefine::eClanBattleCarryOverType;
    Type type = Store()->GetCarryOverType();
    // Both ways out of here call the callback: at once if there is nothing to say, or when the
    // dialog is closed.
    if (type == Type::NONE || !Store()->IsShowCarryOverDialog)
        return callback();
    bool isOverKill = type == Type::CARRY_OVER_WITH_OVER_KILL;
    // Splits seconds into minutes and seconds: 75 becomes 1 and 15.
    std::string time = ConstText::Format(INTERVAL_TIMER, Top().CarryOverTime / 60, Top().CarryOverTime % 60);
    Tell(isOverKill ? IN_CLAN_BATTLE_CARRY_OVER_DIALOG_OVER_KILL_TITLE : IN_CLAN_BATTLE_CARRY_OVER_DIALOG_TITLE,
         ConstText::Format(isOverKill ? IN_CLAN_BATTLE_CARRY_OVER_DIALOG_OVER_KILL_TEXT
                                      : IN_CLAN_BATTLE_CARRY_OVER_DIALOG_TEXT,
                           time),
         eDialogDepthLevel::FRONT, Bind(this, [callback] {
             // Cleared on closing, so the dialog comes once for each time the flag is set.
             Store()->IsOverKill = Store()->IsShowCarryOverDialog = false;
             callback();
         }));
}
