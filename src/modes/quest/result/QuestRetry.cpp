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

using SystemIdDefine::AreaType;

bool QuestRetry::IsTraining(int questId)
{
    AreaType type = QuestUtility::getAreaType(questId);
    return type == AreaType::RUPEE || type == AreaType::EXP;
}

// Training costs one of the day's tries, and no stamina.
static void AskForTraining(int questId)
{
    auto user = UserData::Instance();
    bool isForGold = QuestUtility::getAreaType(questId) == AreaType::RUPEE;
    int rest = isForGold ? user->TrainingQuestMaxCountGold - user->TrainingQuestCountGold
                         : user->TrainingQuestMaxCountExp - user->TrainingQuestCountExp;
    if (rest <= 0)
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::DIALOG_BATTLE_LIMIT_CONFIRM);
    Dialogs::OpenTrainingQuestRetryConfirm(&QuestStart::Ask, 1, rest);
}

static bool HasNoTriesLeft(int questId)
{
    AreaType type = QuestUtility::getAreaType(questId);
    return (type == AreaType::HARD || type == AreaType::UNIQUE_EQUIP) && QuestUtility::CalcHardChallengableNum(questId) <= 0;
}

void QuestRetry::Ask()
{
    auto user = UserData::Instance();
    auto dialogs = DialogManager::Instance();
    int questId = TempData::Instance()->SelectedQuestId;
    if (user->TimeData.IsNextDayCheck(true))
        return ViewManager::Instance()->ShowDialogDateChanged();
    if (IsTraining(questId))
        return AskForTraining(questId);
    if (HasNoTriesLeft(questId))
        return dialogs->OpenConfirm(DialogConfirm::eType::BATTLE_LIMIT_CHARGE, Bind(dialogs, [questId] {
            ScreenQuestions::OpenChargesBattleLimit(questId, &QuestRetry::Ask);
        }));
    int cost = QuestStart::StaminaFor(questId), stamina = user->UserInfo->UserStamina;
    if (stamina < cost)
        return dialogs->OpenConfirm(DialogConfirm::eType::STAMINA_CHARGE, ScreenQuestions::OpenChargesStamina);
    Dialogs::OpenQuestRetryConfirm(&QuestStart::Ask, cost, stamina);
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
