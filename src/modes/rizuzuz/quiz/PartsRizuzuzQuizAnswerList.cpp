/*
 * Lists a quiz's answers and shows which is picked or, once solved, which is right. The controller
 * keeps the texts and two indices, picked and solution, and LookOf turns these into the look of a
 * row. Whatever changes an index afterwards calls ForceItemUpdate, so that the rows are filled
 * again.
 */
#include "modes/rizuzuz/quiz/PartsRizuzuzQuizAnswerList.h"

#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRizuzuzQuizAnswerListContent, mainLabel, onToggle, offToggle, correctSprite, bgSprite, button)

void PartsRizuzuzQuizAnswerListContent::SetData(const std::string& text, Look look, Action<> onClick)
{
    mainLabel->SetText(text);
    onToggle->SetActive(look == Look::PICKED);
    offToggle->SetActive(look == Look::OPEN);
    correctSprite->SetActive(look == Look::RIGHT);
    bgSprite->SetActive(look == Look::PICKED || look == Look::RIGHT);
    button->onClick = {std::move(onClick)};
    // A picked row can still be touched, but RIGHT and READ rows can't, which ends the choosing.
    button->SetCollider(look == Look::OPEN || look == Look::PICKED);
}

void PartsRizuzuzQuizAnswerListController::Init(const Master::RizuzuzQuiz& quiz, Action<int> given)
{
    onClick = std::move(given);
    answers.Clear();
    picked = solution = -1;
    // Stops at the first gap: "A", "B", "", "D" gives two rows.
    for (int i = 0; i < RizuzuzUtility::QUIZ_CHOICES; i++) {
        std::string choice = RizuzuzUtility::GetQuizChoiceFromIndex(quiz, i);
        if (choice.empty())
            break;
        answers.Add(choice);
    }
    Create(eResourceId::SCROLL_ITEM_PARTS_RIZUZUZ_QUIZ_ANSWER_LIST_CONTENT, answers.Count(), true);
}

PartsRizuzuzQuizAnswerListContent::Look PartsRizuzuzQuizAnswerListController::LookOf(int index) const
{
    using enum PartsRizuzuzQuizAnswerListContent::Look;
    // A solution outranks a pick. With solution 2, row 2 is RIGHT and the others READ; with -1 and
    // picked 1, row 1 is PICKED and the others OPEN.
    return solution != -1 ? (index == solution ? RIGHT : READ) : index == picked ? PICKED : OPEN;
}

void PartsRizuzuzQuizAnswerListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsRizuzuzQuizAnswerListContent>(contents, dataIndex, answers.Count(), [this](auto& row, int index) {
        row.SetData(answers[index], LookOf(index), Bind(this, &PartsRizuzuzQuizAnswerListController::Pick, index));
    });
}

void PartsRizuzuzQuizAnswerListController::Pick(int index)
{
    // Set before the update, which reads it through LookOf.
    picked = index;
    ForceItemUpdate();
    onClick(index);
}

void PartsRizuzuzQuizAnswerListController::ShowSolution(int index)
{
    solution = index;
    ForceItemUpdate();
}

void PartsRizuzuzQuizAnswerListController::ResetList()
{
    // solution is left alone, so this doesn't reopen a solved quiz.
    picked = -1;
    ForceItemUpdate();
}
