/*
 * Sets up a button that asks for a comment and then hands it to an action that posts the battle
 * log. The overload for a BattleManager supplies such an action for the arena and leaves the rest
 * to the general one. A press opens the confirmation dialog, which gets send as its callback, and
 * send calls post with the comment and the button itself.
 */
#include "modes/arena/battle/PostToClanButton.h"

#include "battle/BattleManager.h"
#include "core/text/TextId.h"
#include "player/TempData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

void SetUpPostToClanButton(CustomUIButton& button, Action<const ClanUtility::BattleLogPost&> post)
{
    auto tellWhyNot = [&button](eTextId reason) {
        button.onDisabledClick = {Bind(&button, [reason] { ViewManager::Instance()->OpenNoticeWindow(reason); })};
    };
    eBattleLogReleaseState state = ClanUtility::GetBattleLogReleaseState();
    // NOT_RELEASE hides the button and RELEASE enables it; any other state shows it disabled, with
    // the notice about the clan as the reason.
    button.SetActive(state != eBattleLogReleaseState::NOT_RELEASE);
    button.SetEnabled(state == eBattleLogReleaseState::RELEASE);
    tellWhyNot(eTextId::BATTLE_LOG_POST_NOT_JOIN_CLAN);
    auto send = [&button, tellWhyNot, post](const std::string& comment) {
        // The reason is replaced before post gets the button, so a press on it while disabled no
        // longer speaks of joining a clan.
        tellWhyNot(eTextId::DISABLE_BATTLELOG_BUTTON_NOTIFICATION);
        post({.comment = comment, .sendButton = &button});
    };
    button.onClick = {
        Bind(&button, [&button, send] { Dialogs::OpenDialogClanChatPostBattleLogConfirm(Bind(&button, send)); })};
}

void SetUpPostToClanButton(CustomUIButton& button, BattleManager& battle)
{
    SetUpPostToClanButton(button, Bind(&battle, [&battle](const ClanUtility::BattleLogPost& post) {
                              // Units, damage and result are read when the log is posted, so the
                              // battle must still exist then.
                              const TempData& temp = *TempData::Instance();
                              ClanUtility::PostClanChatArenaBattleLog({battle.UnitList, temp.UnitDamageInfoList},
                                                                      {battle.EnemyList, temp.EnemyDamageInfoList},
                                                                      battle.Stage->BattleLogId,
                                                                      battle.BattleResult == eBattleResult::WIN, post);
                          }));
}
