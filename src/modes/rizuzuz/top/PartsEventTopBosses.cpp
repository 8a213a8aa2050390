/*
 * Fills the list of an event's bosses and reacts to taps on it. Show draws the whole list from the
 * event's current data, and UnlockBoss opens a single button with an animation when the view
 * announces it. A boss who is open but not yet announced is drawn as locked until then. Both a tap
 * and the view itself get to a boss's dialog through OpenBoss, and Init has to come before all of
 * this.
 */
#include "modes/rizuzuz/top/PartsEventTopBosses.h"

#include "core/text/TextId.h"
#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEventTopBosses, bossBattleInfo, BossThumbTexture, bossBattleScrollView)

using namespace RizuzuzUtility;

PartsEventTopBosses::PartsEventTopBosses() = default;
// Defined here because unlocking is a unique_ptr, and deleting its controller needs the full type,
// which this file includes.
PartsEventTopBosses::~PartsEventTopBosses() = default;

// The buttons stand in the order of the enum, whose values begin at 1: index 0 is value 1, and
// IndexOf leads back to 0. A button put in another place would show and open the wrong boss.
static eRizuzuzBossDifficulity DifficulityAt(int index) { return eRizuzuzBossDifficulity(index + 1); }
static int IndexOf(eRizuzuzBossDifficulity difficulty) { return static_cast<int>(difficulty) - 1; }
static int BossAt(int index) { return GetCurrentEventBossId(DifficulityAt(index)); }

// The special one is announced in another way.
static bool IsStillToBeAnnounced(int index)
{
    static constexpr eSaveType MARKS[] = {eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE,
                                          eSaveType::TOP_HARD_BOSS_UNLOCK_RESERVE,
                                          eSaveType::TOP_VERY_HARD_BOSS_UNLOCK_RESERVE};
    // An index behind the three marks gives false, so the special boss is not held back as locked.
    return index < static_cast<int>(std::size(MARKS)) && CheckRizuzuzSave(MARKS[index]);
}

void PartsEventTopBosses::Init(Func<bool> isStillAsShown, Action<> onSkip)
{
    FindManagers();
    // Asked at each tap outside the tutorial, so it has to be set before a button can be pressed.
    isUpToDate = std::move(isStillAsShown);
    onSkipCallback = std::move(onSkip);
    for (int i = 0; i < bossBattleInfo.Count(); i++) {
        CustomUIButton& button = *bossBattleInfo[i].Button;
        button.onClick = {Bind(this, &PartsEventTopBosses::onClickBossBattleButton, DifficulityAt(i))};
        button.onDisabledClick = {Bind(this, &PartsEventTopBosses::onDisabledClickBossBattleButton, DifficulityAt(i))};
    }
}

bool PartsEventTopBosses::IsReady(int index) const
{
    return IsBossExist(BossAt(index)) && IsUnlockBoss(BossAt(index), true);
}

void PartsEventTopBosses::Show()
{
    bool isOver = SelectedEvent().GetSelectEventPeriod() != eEventPeriod::OPEN;
    bool isAnyOpen = false;
    for (int i = 0; i < bossBattleInfo.Count(); i++) {
        BossBattleInfo& info = bossBattleInfo[i];
        bool isHidden = DifficulityAt(i) == Difficulity::SPECIAL && !IsBossAppear(BossAt(i));
        // A boss without a record gets no button at all, and the special one has to have appeared
        // as well.
        info.Button->SetActive(GetRizuzuzBossInfo(BossAt(i)) && !isHidden);
        SetBossData(i);
        if (isOver)
            info.Close();
        else
            info.SetEnable(IsReady(i) && !IsStillToBeAnnounced(i));
        // Asks for readiness alone. The picture above may thus already show the open state while
        // the button below waits for its announcement.
        isAnyOpen = isAnyOpen || (!isOver && IsReady(i));
        UpdateNoticeBadge(i);
    }
    BossThumbTexture->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(
        isAnyOpen ? eResourceId::RIZUZUZ_BOSS_VER142 : eResourceId::RIZUZUZ_BOSS_LOCK_VER142,
        SelectedEvent().SelectedEventId));
    bossBattleScrollView->ResetPosition();
}

void PartsEventTopBosses::SetBossData(int index)
{
    const BossBattleInfo& info = bossBattleInfo[index];
    // Switched off first, so that a return further down does not leave an old gauge on the screen.
    info.HpProgress->SetActive(false);
    auto status = GetEventBossStatusInfo(BossAt(index));
    Shared<SpecialBattleInfo> special = SelectedEvent().TopReceiveParam->SpecialBattleInfo;
    // In a special battle the mode has a say in which enemy stands for the boss; without one it is
    // 0.
    auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(
        GetEnemyIdFromBossId(BossAt(index), special ? special->Mode : 0));
    if (!status || !enemy)
        return;
    info.RecommendLvLabel->SetText(eTextId::RIZUZUZ_TOP_RECOMMEND_LEVEL2, enemy->level);
    info.UseTicketLabel->SetText(eTextId::RIZUZUZ_USE_TICKET_NUM2, GetUseBossTicketNum(status->BossId));
    info.HpProgress->SetActive(status->IsUnlocked != 0 && status->AttackNum != 0);
    // The share of health that is left: 300 of 1200 gives 0.25. The casts keep it from being a
    // division of integers, and a maximum of 0 gives an empty gauge instead of a division by zero.
    info.HpProgress->SetValue(enemy->hp > 0 ? static_cast<float>(status->Hp) / static_cast<float>(enemy->hp) : 0);
    bool isSpecial = special && DifficulityAt(index) == Difficulity::SPECIAL;
    auto round = isSpecial ? GetRizuzuzSpecialBattle(special->Mode) : nullptr;
    // From here on it is about the special boss in a round with gauge colours, whose value
    // replaces the plain share set above.
    if (!round || round->hp_gauge_color_flag < 1)
        return;
    SetSpecialBattleGaugeColor(*info.HpProgress, round->mode);
    info.HpProgress->SetValue(GetSpecialBattleGaugeValue(status->Hp, round->mode));
}

// Somebody whom he has begun to fight, and can go on with
void PartsEventTopBosses::UpdateNoticeBadge(int index)
{
    auto status = GetEventBossStatusInfo(BossAt(index));
    Shared<InventoryInfo> tickets = SelectedEvent().TopReceiveParam->BossTicketInfo;
    // Having just enough tickets will do: with a price of 3 the badge appears at a stock of 3, but
    // not at 2. Without ticket data it stays off.
    bossBattleInfo[index].NoticeBadge->SetActive(SelectedEvent().GetSelectEventPeriod() == eEventPeriod::OPEN &&
                                                 status && status->IsUnlocked != 0 && status->AttackNum != 0 &&
                                                 tickets && tickets->Stock >= GetUseBossTicketNum(status->BossId));
}

// Checks neither the tutorial flag nor isUpToDate, which only the tap handler does, so the view
// can call it at the end of a tutorial.
void PartsEventTopBosses::OpenBoss(Difficulity difficulty)
{
    int bossId = GetCurrentEventBossId(difficulty);
    if (bossId < 1)
        return;
    // Tested here too, since a button stays enabled when the day's limit is reached.
    if (IsBossDailyLimit(bossId))
        return viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_BATTLE_CHARANGE_NUM_OVER);
    SelectedEvent().SetSelectedBoss(bossId);
    Dialogs::OpenEventBossQuestDetail(bossId, &OpenBossBattleParthEditDialog,
                                      Bind(this, &PartsEventTopBosses::OnSkipped));
}

// So many victories may have been due to a scene, with which the screen begins.
void PartsEventTopBosses::OnSkipped()
{
    // The whole screen is opened anew, so neither Show nor the callback is needed in that case.
    if (GetNextEventTopAdv())
        return viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
    Show();
    onSkipCallback();
}

void PartsEventTopBosses::onClickBossBattleButton(Difficulity difficulty)
{
    // The flag comes first, so isUpToDate is not even asked while the tutorial has the button.
    if (!isBossButtonTutorial && isUpToDate())
        OpenBoss(difficulty);
}

// Names the first reason that applies, from the end of the event through the two limits to the
// quest conditions. If there is no text for the conditions either, the tap has no answer.
void PartsEventTopBosses::onDisabledClickBossBattleButton(Difficulity difficulty)
{
    int bossId = GetCurrentEventBossId(difficulty);
    if (SelectedEvent().GetSelectEventPeriod() != eEventPeriod::OPEN)
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_TOP_BOSS_BUTTON_RESULT);
    else if (IsBossDailyLimit(bossId))
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_BATTLE_CHARANGE_NUM_OVER);
    else if (IsBossKillLimit(bossId))
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_BOSS_BATTLE_KILL_LIMIT);
    else if (std::string conditions = GetQuestConditionText(bossId, true, eTextId::RELEASE_QUEST_TEXT);
             !conditions.empty())
        viewMgr->OpenNoticeWindow(conditions);
}

void PartsEventTopBosses::UnlockBoss(Difficulity difficulty, Action<> onEnd)
{
    int index = IndexOf(difficulty);
    BossBattleInfo& info = bossBattleInfo[index];
    // Before the animation, or the lock might break outside the visible part of the list.
    ScrollTo(index);
    unlocking = std::make_unique<UnlockContentsAnimationController>(viewMgr->CurrentView()->sceneObject);
    unlocking->AddItem({info.Button, info.LockIconSprite, nullptr});
    unlocking->StartAnimation(Bind(this, [this, index, onEnd] {
        // Does not ask IsStillToBeAnnounced, because the mark is still set at this moment: the
        // caller clears it in onEnd. Calling Show here instead would lock the button again.
        bossBattleInfo[index].SetEnable(IsReady(index));
        onEnd();
    }));
}

Ref<CustomUIButton> PartsEventTopBosses::ButtonOf(Difficulity difficulty) const
{
    return bossBattleInfo[IndexOf(difficulty)].Button;
}

// Only as far as it takes to see all of the button
void PartsEventTopBosses::ScrollTo(int index)
{
    constexpr float HALF_HEIGHT = 32;
    float bottom = bossBattleInfo[index].Button->sceneObject->LocalPosition().y - HALF_HEIGHT;
    // With the button at -200 its bottom is at -232. If the view ends at -180, 52 are hidden and
    // the list moves by 52. A bottom above that edge gives a negative number, and nothing moves.
    if (float hidden = bossBattleScrollView->View().y - bottom; hidden > 0)
        bossBattleScrollView->MoveRelative({0, hidden});
    // Takes back what would have moved the list past its end.
    bossBattleScrollView->RestrictWithinBounds(true);
}
