/*
 * Lets a button save the battle that has just ended as a rehearsal log. A tap requests the logs
 * already saved, then asks for confirmation; after that the save goes out at once, or, if all
 * places are taken, the overwrite dialogs first supply the id to replace. The battle's data isn't
 * passed along these steps but read from ClanBattleTempData and TempData when needed, so both must
 * still hold this battle when the save is sent.
 */
#include "modes/clan_battle/mylog/RehearsalLog.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/BattleStage.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleSupport.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/mylog/OverwriteDialogs.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

// Sent in place of a log id when the new log replaces none.
static constexpr int NO_LOG = -1;

// Finds the data behind a party id. A borrowed unit stands in the party under DISPATCH_UNIT_ID and
// isn't looked up among the player's own, but by the support ids kept for the battle. Gives null
// if there is no such unit.
static Shared<UnitData> UnitAt(int unitId)
{
    auto store = ClanBattleTempData::Instance();
    if (unitId == UnitDefine::DISPATCH_UNIT_ID) {
        auto lent = ClanBattleUtil::GetSupportUnit(store->SupportUnitId, store->SupportOwnerId);
        return lent ? lent->UnitData : nullptr;
    }
    auto own = UserData::Instance()->UnitParameterDictionary.Get(unitId, nullptr);
    return own ? own->UniqueData : nullptr;
}

// A unit without an entry in the damage list counts as 0.
static int DamageOf(int unitId)
{
    for (const Shared<UnitDamageInfo>& fighter : TempData::Instance()->UnitDamageInfoList)
        if (fighter->unitId == unitId)
            return fighter->damage;
    return 0;
}

// Builds a log for the overwrite dialogs to show beside the saved ones. Save doesn't send it but
// reads the stores again, so a change to what is saved has to be made there. MylogId and
// BattleTime aren't filled in here.
MyLog RehearsalLog::OfLastBattle()
{
    auto store = ClanBattleTempData::Instance();
    MyLog log;
    log.PhaseNum = ClanBattleUtil::GetNowPhase(store->BattleId, store->BattleLapNum);
    log.OrderNum = store->BossOrderNum;
    // Ids for which UnitAt finds nothing are skipped, so the log can hold fewer units than the
    // party has ids.
    for (int unitId : UserData::Instance()->FindPartyUnitIdArray(ePartyType::CLAN_BATTLE))
        if (auto unit = UnitAt(unitId))
            log.Units.Add({unit->Id, unit->UnitRarity, unit->UnitLevel, unit->PromotionLevel, DamageOf(unit->Id),
                           unit->SkinData, unit->UniqueEquipSlot, 0});
    log.Enemy = MakeShared<MyLogEnemyData>(TempData::Instance()->BattleStageData->CurrentClanBattleBossInfo->EnemyId,
                                           store->ClanBattleBossRealDamage);
    return log;
}

// replacedId is the log that has to go, or NO_LOG.
static void Save(Ref<CustomUIButton> button, bool isOnlyAuto, int replacedId)
{
    auto store = ClanBattleTempData::Instance();
    auto temp = TempData::Instance();
    auto api = ApiManager::Instance();
    // The enemy list can be empty; its first element is read only after that check, and bossDamage
    // is otherwise 0.
    api->AddClanBattleSaveRehearsalMyLogPostParam(
        {.clanId = UserData::Instance()->UserClan->ClanId,
         .mylogId = replacedId,
         .lapNum = store->BattleLapNum,
         .orderNum = store->BossOrderNum,
         .userUnit = temp->UnitDamageInfoList,
         .totalDamage = store->ClanBattleBossRealDamage,
         .bossDamage = temp->EnemyDamageInfoList.IsEmpty() ? 0 : temp->EnemyDamageInfoList[0]->damage,
         .battleLogId = temp->BattleStageData->BattleLogId,
         .isAuto = isOnlyAuto});
    // The button is disabled in the success callback, not on the tap: after a cancelled dialog or
    // a failed request the player can try again.
    api->Exec(Bind(button, [button] {
                  button->SetEnabled(false);
                  DialogManager::Instance()->OpenSubmit(
                      ConstText::Name(eTextId::DIALOG_CLAN_BATTLE_MYLOG_SAVE_CONFIRM_FINISH_TITLE),
                      ConstText::Name(eTextId::DIALOG_CLAN_BATTLE_MYLOG_SAVE_CONFIRM_FINISH_TEXT),
                      {.label = DialogSubmit::eButtonLabel::CLOSE});
              }),
              &ClanBattleUtil::OnErrorClanBattleApiRequest);
}

static void AskWhere(Ref<CustomUIButton> button, bool isOnlyAuto,
                     const ClanBattleConfirmRehearsalMyLogReceiveParam& saved)
{
    // The answer is const, so a copy is sorted. The list takes the newest first: times 100, 300,
    // 200 become 300, 200, 100.
    List<Shared<MyLog>> logs = saved.Mylogs;
    logs.Sort([](const auto& one, const auto& other) { return one->BattleTime > other->BattleTime; });
    // One callback serves both ways: the overwrite dialogs call it with the chosen id, the direct
    // way with NO_LOG.
    Action<int> save = Bind(button, [button, isOnlyAuto](int id) { Save(button, isOnlyAuto, id); });
    DialogManager::Instance()->OpenConfirm(
        ConstText::Name(eTextId::DIALOG_CLAN_BATTLE_MYLOG_SAVE_CONFIRM_TITLE),
        ConstText::Name(eTextId::DIALOG_CLAN_BATTLE_MYLOG_SAVE_CONFIRM_TEXT),
        Bind(button, [isFull = saved.IsFull == 1, logs, save] {
            if (isFull)
                Dialogs::OpenRehearsalLogOverwrite(RehearsalLog::OfLastBattle(), logs, save);
            else
                save(NO_LOG);
        }),
        {.okText = ConstText::Name(eTextId::MY_PARTY_SAVE_CONFIRM_BUTTON),
         .cancelText = ConstText::Name(eTextId::CLOSE)});
}

void RehearsalLog::SetUpButton(CustomUIButton& button, bool isOnlyAuto)
{
    // Undoes the disabling by an earlier save.
    button.SetEnabled(true);
    button.onClick = {Bind(&button, [button = Ref(&button), isOnlyAuto] {
        auto api = ApiManager::Instance();
        api->AddClanBattleConfirmRehearsalMyLogPostParam(
            {UserData::Instance()->UserClan->ClanId},
            Bind(button, [button, isOnlyAuto](const ClanBattleConfirmRehearsalMyLogReceiveParam& answer) {
                AskWhere(button, isOnlyAuto, answer);
            }));
        // No success callback is needed here, as the answer goes to the one given with the request
        // above.
        api->Exec(nullptr, &ClanBattleUtil::OnErrorClanBattleApiRequest);
    })};
    button.onDisabledClick = {
        [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::DISABLE_MYLOG_BUTTON_NOTIFICATION); }};
}
