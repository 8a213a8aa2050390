/*
 * Carries a finished co-op battle through its result: it opens the win or the defeat dialog,
 * watches the lobby while the pages are up, takes it down, and gathers the rewards and the damage
 * report. The functions keep no state of their own. They read CoopTempData and TempData, which
 * must still hold the battle's data when a page asks for it. StayInLobby and LeaveLobby belong
 * together: what the first starts and listens to, the second ends.
 */
#include "modes/coop/result/CoopResult.h"

#include "battle/BattleManager.h"
#include "data/UnitDataForView.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "modes/battle/BattleSounds.h"
#include "modes/coop/battle/CoopBattleHud.h"
#include "modes/coop/result/PartsDialogCoopDamageRanking.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopTimer.h"
#include "modes/coop/session/SocketIOManager.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "player/TempData.h"
#include "rules/QuestUtility.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"

template <class Dialog>
static Dialog& Open(eDialogId id)
{
    // The cast is to a reference, so an id whose dialog is of another class throws std::bad_cast
    // here instead of giving null. Id and Dialog must be changed together.
    return dynamic_cast<Dialog&>(*DialogManager::Instance()->Open(id));
}

static void ShowWithStamps(DialogBase& dialog)
{
    dialog.Show();
    // Without a hud there is no stamp chat to move, and the dialog is shown all the same.
    if (Ref<CoopBattleHud> hud = CoopBattleHud::Instance())
        hud->MoveStampChat(dialog);
}

void CoopResult::Show(BattleManager& battle, eBattleResult result)
{
    if (result == eBattleResult::WIN) {
        auto& dialog = Open<DialogQuestResultWin>(eDialogId::QUEST_RESULT_WIN);
        dialog.InitializeCoop(battle);
        return ShowWithStamps(dialog);
    }
    // Whatever is not a WIN ends here. The same BattleSounds gives the loser's unit id at once and
    // his voice as a callback, so the dialog decides when it is heard.
    auto sounds = ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<BattleSounds>();
    auto& dialog = Open<DialogQuestFailed>(eDialogId::QUEST_FAILED);
    dialog.Initialize(battle.BattleCategory, sounds->LoserUnitId(), Bind(sounds, &BattleSounds::PlayLoseVoice));
    ShowWithStamps(dialog);
}

void CoopResult::StayInLobby(Ref<Component> page, Action<> onTimeUp, Action<> onBreakUp)
{
    // The timer reports time left again and again; onTimeUp is called only for a report with isEnd
    // set.
    CoopTimer::StartLobbyTimer(Bind(page, [onTimeUp](TimeUtil::TimeLeftParam left) {
        if (left.isEnd)
            onTimeUp();
    }));
    // Without a session nobody can report a break-up, and the timer alone ends the stay. What the
    // message holds is not looked at, its arrival is enough.
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->SetUriResponseCallback(eSocketResponseUri::COOP_LOBBY_BREAKUP,
                                        Bind(page, [onBreakUp](int, const SocketMessage&) { onBreakUp(); }));
}

void CoopResult::LeaveLobby()
{
    CoopTimer::StopLobbyTimer();
    SocketIOManager::DestroySocketIOManager();
    if (Ref<CoopBattleHud> hud = CoopBattleHud::Instance())
        hud->End();
}

PartsResultRewardController::Rewards CoopResult::Rewards()
{
    auto coop = CoopTempData::Instance();
    PartsResultRewardController::Rewards rewards;
    // A drop shows what was Received, while a first-clear reward below shows its Count from the
    // quest's reward group. The two lists stay apart: two drops and one first-clear reward give
    // drops of 2 and first of 1.
    for (const InventoryInfo& reward : coop->RewardInfoList)
        rewards.drops.Add({reward.Id, reward.Type, reward.Received, false});
    auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(coop->QuestId);
    // A quest that the master data does not know, or one cleared before, leaves the list of first
    // rewards empty.
    if (quest && !TempData::Instance()->IsAlreadyCleared)
        for (const InventoryInfo& reward : QuestUtility::FetchQuestRewardDataList(quest->clear_reward_group_id))
            rewards.first.Add({reward.Id, reward.Type, reward.Count, false});
    return rewards;
}

// Fills in just what is known of a member's favorite unit. SkinData has to be made before its
// IconSkinId can be set.
static Shared<UnitDataForView> Portrait(const NodeFavoriteUnitInfo& unit)
{
    auto portrait = MakeShared<UnitDataForView>();
    portrait->Id = unit.UnitId;
    portrait->UnitRarity = unit.UnitRarity;
    portrait->PromotionLevel = unit.PromotionLevel;
    portrait->SkinData = MakeShared<SkinData>();
    portrait->SkinData->IconSkinId = unit.SkinData.IconSkinId;
    return portrait;
}

// What his units did that only helped counts, too.
void CoopResult::OpenDamageReport()
{
    auto coop = CoopTempData::Instance();
    List<DamageRankingUserInfo> members;
    int total = 0;
    // The rows keep the battle order; nothing here sorts them by damage.
    for (int viewerId : coop->BattleOrderViewerIdList) {
        PartyUserInfo user = coop->GetPartyUserInfo(viewerId);
        DamageRankingUserInfo member{viewerId, user.UserName, Portrait(user.FavoriteUnit), user.TeamLv};
        for (const Shared<UnitDamageInfo>& unit : TempData::Instance()->UnitDamageInfoList)
            if (unit->viewerId == viewerId)
                member.Damage += unit->damage;
        // The total is built from the rows themselves, so a unit whose viewerId is not in the
        // battle order counts in neither. Rows of 500 and 300 give 800.
        total += member.Damage;
        members.Add(member);
    }
    Dialogs::OpenCoopDamageRanking(members, total, nullptr);
}
