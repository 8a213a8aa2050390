/*
 * Asks whether to fight the chosen quest again, and first looks for what stands in the way: a new
 * day, then used-up tries, then too little stamina. If nothing does, a small dialog shows the
 * cost, and its OK goes on to QuestStart.
 */
#include "modes/quest/result/QuestRetry.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/quest/QuestStart.h"
#include "modes/quest/detail/QuestDetailInfo.h"
#include "modes/quest/detail/QuestShortage.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/screen/ViewManager.h"

void QuestRetry::Ask()
{
    auto user = UserData::Instance();
    if (user->TimeData.IsNextDayCheck(true))
        return ViewManager::Instance()->ShowDialogDateChanged();
    QuestDetailInfo quest = QuestDetailInfo::Of(TempData::Instance()->SelectedQuestId);
    QuestDetailInfo::DailyTries tries = quest.Tries();
    auto start = [] { QuestStart::Ask(); };
    // The order matters. Tries come first, as both kinds of quest can run out of them, and
    // training quests are sorted out before stamina is compared, since they cost a try instead.
    // OfferTries is given Ask itself, so everything is checked anew when it calls back.
    if (tries.IsUsedUp())
        QuestShortage::OfferTries(quest.questId, &QuestRetry::Ask);
    else if (QuestUtility::IsTrainingQuest(quest.questId))
        Dialogs::OpenTrainingQuestRetryConfirm(start, 1, tries.left);
    else if (user->UserInfo->UserStamina < quest.stamina)
        QuestShortage::OfferStamina();
    else
        Dialogs::OpenQuestRetryConfirm(start, quest.stamina, user->UserInfo->UserStamina);
}

static void OpenRetryConfirm(eTextId question, eTextId what, int consumed, int current, Action<> onOk)
{
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle(eTextId::DIALOG_QUEST_RETRY_TITLE);
    param->MainText = ConstText::Format(question, consumed);
    // Shows the amount before and after: 3 tries with 1 consumed appear as 3 and 2. The caller
    // must have made sure that enough is left.
    param->AddItem(what, current, current - consumed, false);
    param->FooterText = ConstText::Name(eTextId::IS_IT_OK);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, param);
}

void Dialogs::OpenQuestRetryConfirm(Action<> onOk, int consumeStamina, int currentStamina)
{
    OpenRetryConfirm(eTextId::DIALOG_QUEST_RETRY_MAIN, eTextId::STAMINA, consumeStamina, currentStamina, std::move(onOk));
}

void Dialogs::OpenTrainingQuestRetryConfirm(Action<> onOk, int consumeCount, int currentRestCount)
{
    OpenRetryConfirm(eTextId::TRAINING_RETRY_CONFIRM, eTextId::REMAINING_TRY_TIMES, consumeCount, currentRestCount,
                     std::move(onOk));
}
