/*
 * Answers a lack of stamina or tries with an offer to buy, or with a notice where tries cannot be
 * bought.
 */
#include "modes/quest/detail/QuestShortage.h"

#include "core/text/TextId.h"
#include "data/QuestRecords.h"
#include "rules/QuestUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/ViewManager.h"

void QuestShortage::OfferStamina()
{
    DialogManager::Instance()->OpenConfirm(DialogConfirm::eType::STAMINA_CHARGE, ScreenQuestions::OpenChargesStamina);
}

void QuestShortage::OfferTries(int questId, Action<> onRecovered)
{
    auto dialogs = DialogManager::Instance();
    // RecoveryOf is asked for event quests only, and a maximum below 1 there means that tries are
    // not sold. This comes before CanChallengeAnyMore, so that such quests get the plain limit
    // notice and not the one about purchases.
    bool isNeverSold = QuestUtility::IsTrainingQuest(questId) ||
                       (QuestUtility::IsEventQuest(questId) && QuestUtility::RecoveryOf(questId).RecoveryMaxCount < 1);
    if (isNeverSold)
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DIALOG_BATTLE_LIMIT_CONFIRM);
    else if (!QuestUtility::CanChallengeAnyMore(questId))
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DIALOG_CHARGE_CONTENTS_MAX_BUY_STAMINA);
    else
        dialogs->OpenConfirm(DialogConfirm::eType::BATTLE_LIMIT_CHARGE,
                             Bind(dialogs, [questId, onRecovered = std::move(onRecovered)] {
                                 // Runs only after the player agrees, so the lambda owns the
                                 // callback until then.
                                 ScreenQuestions::OpenChargesBattleLimit(questId, onRecovered);
                             }));
}
