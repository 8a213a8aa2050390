#include "modes/quest/result/QuestRetry.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/quest/QuestStart.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/ViewManager.h"

void QuestRetry::Ask()
{
    auto user = UserData::Instance();
    auto dialogs = DialogManager::Instance();
    int questId = TempData::Instance()->SelectedQuestId;
    if (user->TimeData.IsNextDayCheck(true))
        return ViewManager::Instance()->ShowDialogDateChanged();
    if (!QuestUtility::CanChallengeAnyMore(questId))
        return dialogs->OpenConfirm(DialogConfirm::eType::BATTLE_LIMIT_CHARGE, Bind(dialogs, [questId] {
            ScreenQuestions::OpenChargesBattleLimit(questId, &QuestRetry::Ask);
        }));
    int cost = QuestStart::StaminaFor(questId), stamina = user->UserInfo->UserStamina;
    if (stamina < cost)
        return dialogs->OpenConfirm(DialogConfirm::eType::STAMINA_CHARGE, ScreenQuestions::OpenChargesStamina);
    Dialogs::OpenQuestRetryConfirm([] { QuestStart::Ask(); }, cost, stamina);
}

static void OpenRetryConfirm(eTextId question, eTextId what, int consumed, int current, Action<> onOk)
{
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle(eTextId::DIALOG_QUEST_RETRY_TITLE);
    param->MainText = ConstText::Format(question, consumed);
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
