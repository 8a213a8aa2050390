/*
 * Runs the quiz dialog from opening to closing. OpenRizuzuzQuiz passes the ids and a callback to
 * InitializeParam, which fills the picture, the answers and the footer. A pick in the list arrives
 * at Choose and frees the button that leads to AskServer, and the server's verdict goes to
 * PlayResult, which lays an animated result over the dialog. After a wrong answer that result
 * calls BeginAnew and the player chooses again; otherwise the dialog closes, and StartHide tells
 * the opener.
 */
#include "modes/rizuzuz/quiz/PartsDialogRizuzuzQuiz.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/quiz/PartsDialogRizuzuzQuizAnswerResult.h"
#include "modes/rizuzuz/quiz/PartsRizuzuzQuizAnswerList.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizRequests.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"
#include "network/ApiManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRizuzuzQuiz, quizTexture, hintButton, footerCenterButton, footerRightButton, footerLeftButton, hintLabel,
       footerCenterButtonLabel, footerRightButtonLabel, footerLeftButtonLabel, answerList, resultFXNode)

ParamDialogRizuzuzQuiz::ParamDialogRizuzuzQuiz(int eventId, int quizId, Action<> callback)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RIZUZUZ_QUIZ), EventId(eventId), QuizId(quizId),
      Callback(std::move(callback))
{
}

void Dialogs::OpenRizuzuzQuiz(int eventId, int quizId, Action<> onClose)
{
    auto quiz = MasterDataManager::Instance()->masterRizuzuzQuiz->Get(quizId);
    // onClose is still called, so that the opener goes on as if the dialog had been closed.
    if (!quiz)   // of newer master data
        return onClose();
    auto param = MakeShared<ParamDialogRizuzuzQuiz>(eventId, quizId, std::move(onClose));
    param->SetTitle(quiz->question_title);
    param->ManualBackKeyCallback = [] { DialogManager::Instance()->ForceCloseOne(eDialogId::RIZUZUZ_QUIZ); };
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::RIZUZUZ_QUIZ, param);
}

void PartsDialogRizuzuzQuiz::InitOnAwake()
{
    hintButton->onClick = {Bind(this, &PartsDialogRizuzuzQuiz::OpenHint)};
    footerCenterButton->onClick = footerLeftButton->onClick = {Bind(this, &PartsDialogRizuzuzQuiz::Close)};
    footerRightButton->onClick = {Bind(this, &PartsDialogRizuzuzQuiz::AskServer)};
    // Tapping the disabled button isn't ignored: a notice says that no answer has been selected.
    footerRightButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_QUIZ_ANSWER_UNSELECTED); })};
    hintLabel->SetText(eTextId::RIZUZUZ_QUIZ_HINT_BUTTON_TEXT);
    footerCenterButtonLabel->SetText(eTextId::CLOSE);
    footerRightButtonLabel->SetText(eTextId::RIZUZUZ_QUIZ_NEXT);
    footerLeftButtonLabel->SetText(eTextId::CANCEL);
}

void PartsDialogRizuzuzQuiz::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // As gives null for a parameter of another kind, and the dialog can't go on without its quiz
    // id.
    param = given.As<ParamDialogRizuzuzQuiz>();
    if (!param)
        throw std::invalid_argument("a quiz was opened without saying which");
    // Relies on OpenRizuzuzQuiz having found this row before it opened the dialog.
    master = masterDataMgr->masterRizuzuzQuiz->Get(param->QuizId);
    quizTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::RIZUZUZ_QUIZ_THUMB, param->QuizId, false));
    answerIndex = 0;
    answerList->Init(*master, Bind(this, &PartsDialogRizuzuzQuiz::Choose));
    footerRightButton->SetEnabled(false);
    bool isSolved = RizuzuzUtility::IsQuizClear(param->QuizId);
    SetFooter(isSolved ? Footer::ONE_BUTTON : Footer::TWO_BUTTON);
    // Has to follow answerList->Init, which clears any solution. The row counts answers from 1 and
    // the list from 0, so an answer of 3 marks index 2.
    if (isSolved)
        answerList->ShowSolution(master->answer - 1);
}

void PartsDialogRizuzuzQuiz::SetDepth(int depth)
{
    // The result lies above the answers, and both above the dialog: at depth 10 the list gets 11
    // and the result 12.
    answerList->SetSortOrder(depth + 1);
    resultFXNode->SetSortingOrder(depth + 2);
    resultFXNode->SetDepth(depth + 2);
}

void PartsDialogRizuzuzQuiz::SetFooter(Footer type)
{
    footerCenterButton->SetActive(type == Footer::ONE_BUTTON);
    footerLeftButton->SetActive(type == Footer::TWO_BUTTON);
    footerRightButton->SetActive(type == Footer::TWO_BUTTON);
}

void PartsDialogRizuzuzQuiz::Choose(int index)
{
    // The list counts from 0, the server from 1: the third answer has index 2 and is sent as 3. So
    // 0 stays free for no choice.
    answerIndex = index + 1;
    footerRightButton->SetEnabled(true);
}

void PartsDialogRizuzuzQuiz::Close() const { dialogMgr->CloseOne(); }

void PartsDialogRizuzuzQuiz::OpenHint() const
{
    auto hint = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Big);
    hint->SetTitle(ConstText::Format(eTextId::RIZUZUZ_QUIZ_HINT_TITLE, master->question_title));
    hint->SetText(master->hint, ParamDialogBulkConfirm::TablePos::CENTER);
    hint->SetOneButtonParam(eTextId::CLOSE, false);
    dialogMgr->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, hint);
}

void PartsDialogRizuzuzQuiz::AskServer()
{
    // Shared by the two callbacks, as a local variable would be gone once AskServer returns. The
    // first stores the verdict, the second reads it when the exchange is over.
    auto isCorrect = MakeShared<bool>();
    apiMgr->AddRizuzuzQuizAnswerPostParam(
        {.eventId = param->EventId, .quizId = param->QuizId, .choice = answerIndex},
        Bind(this, [isCorrect](const RizuzuzQuizAnswerReceiveParam& answer) { *isCorrect = answer.IsCorrect == 1; }));
    apiMgr->Exec(Bind(this, [this, isCorrect] { PlayResult(*isCorrect); }));
}

void PartsDialogRizuzuzQuiz::PlayResult(bool isCorrect)
{
    // Done before the result is made, so that the dialog can still be closed if there is none to
    // show. The choice is dropped too, and a new try has to begin with a new pick.
    SetFooter(Footer::ONE_BUTTON);
    answerIndex = 0;
    footerRightButton->SetEnabled(false);
    // One result at a time; RemoveResult clears the reference before the next.
    if (resultFX)
        return;
    resultFX = resourceMgr->InstantiateAndGetComponent<PartsDialogRizuzuzQuizAnswerResult>(
        isCorrect ? eResourceId::ANIM_RIZUZUZ_QUIZ_RESULT_CORRECT : eResourceId::ANIM_RIZUZUZ_QUIZ_RESULT_INCORRECT,
        resultFXNode->sceneObject);
    if (!resultFX)
        return;
    resultFX->Init(isCorrect, Bind(this, &PartsDialogRizuzuzQuiz::BeginAnew));
    resultFX->sceneObject->ChangeChildObjectLayer(sceneObject->layer);   // where the dialog is
}

// Called by the result once its closing animation has ended, which happens after a wrong answer
// only.
void PartsDialogRizuzuzQuiz::BeginAnew()
{
    SetFooter(Footer::TWO_BUTTON);
    answerList->ResetList();
    RemoveResult();
}

// Also called when the dialog closes, with or without a result on show. The reference must become
// null, or PlayResult would refuse to make another.
void PartsDialogRizuzuzQuiz::RemoveResult()
{
    if (resultFX)
        resultFX->sceneObject->Destroy();
    resultFX = nullptr;
}

void PartsDialogRizuzuzQuiz::StartHide()
{
    param->Callback();
    RemoveResult();
}

// Gives back the picture loaded in InitializeParam, under the same id. param is null if that
// method never ran or was given the wrong kind.
void PartsDialogRizuzuzQuiz::OnDestroy()
{
    if (param && resourceMgr)
        resourceMgr->UnloadResourceId(eResourceId::RIZUZUZ_QUIZ_THUMB, param->QuizId);
}
