/*
 * Runs a round of choices over the buttons that Prepare hands in. OpenChoiceButton fills the next
 * free button and counts it, and AdjustChoiceButton spreads the filled ones by their number.
 * ChoiceButton takes the first answer and passes its tag on; selectedIndex then marks the round as
 * answered until another button is opened. CloseChoiceButtons lets the chosen button burst and
 * hides the rest, and CompleteInvisibleButton reports the end once no button is visible.
 */
#include "story/player/StoryChoiceController.h"

#include "player/TempData.h"
#include "story/player/StoryChoiceButton.h"

void StoryChoiceController::Init() { choiceButtonList.Clear(); }

void StoryChoiceController::Prepare(const List<Ref<StoryChoiceButton>>& buttons, Action<int> selectCallback,
                                    Action<bool> completeCallback)
{
    Init();
    selectedIndex = NONE_SELECTED_INDEX;
    ChoiceButtonCount = 0;
    choiceButtonList.AddRangeIfNoContains(buttons);
    execChoiceSelectCallback = std::move(selectCallback);
    execCompleteInvisibleButtonCallback = std::move(completeCallback);
}

void StoryChoiceController::OpenChoiceButton(const std::string& label, int tag, int affectParam)
{
    selectedIndex = NONE_SELECTED_INDEX;
    // The count is still the index of the next free button here, so the list must hold more
    // buttons than are open.
    choiceButtonList[ChoiceButtonCount]->SetupButton(label, tag, affectParam, Bind(this, &StoryChoiceController::ChoiceButton));
    IsWaitSelect = true;
    ChoiceButtonCount++;
}

void StoryChoiceController::AdjustChoiceButton()
{
    // Row n - 1 holds the heights for n buttons: two open ones stand at 60 and -75.
    static const List<List<float>> HEIGHTS{{0}, {60, -75}, {190, 59, -75}};
    if (ChoiceButtonCount < 1 || ChoiceButtonCount > HEIGHTS.Count())
        return;
    for (int i = 0; i < ChoiceButtonCount; i++)
        choiceButtonList[i]->sceneObject->SetLocalPosition({0, HEIGHTS[ChoiceButtonCount - 1][i], 0});
}

void StoryChoiceController::ChoiceButton(int tag, int affectParam, Ref<StoryChoiceButton> button)
{
    // A second tap, on this button or another, ends here, so one round yields one tag.
    if (selectedIndex != NONE_SELECTED_INDEX)
        return;
    ChoiceButtonCount = 0;
    selectedIndex = choiceButtonList.IndexOf(button);
    if (affectParam != 0)
        TempData::Instance()->AdvChoiceButtonAffectParam = affectParam;
    execChoiceSelectCallback(tag);
}

void StoryChoiceController::CloseChoiceButtons()
{
    for (int i = 0; i < choiceButtonList.Count(); i++)
        if (i == selectedIndex)
            choiceButtonList[i]->OnSelected();
        else
            choiceButtonList[i]->SetVisible(false);
}

void StoryChoiceController::CompleteInvisibleButton()
{
    for (const auto& button : choiceButtonList)
        if (button->IsVisible)
            return;
    // The flag is cleared as it is tested, so repeated calls after the last button has gone don't
    // run the callback again.
    if (!std::exchange(IsWaitSelect, false))
        return;
    execCompleteInvisibleButtonCallback(AutoPlayContinuation);
}

void StoryChoiceController::CheckAndUnlockAllButton()
{
    for (const auto& button : choiceButtonList)
        if (button->IsPlayingStartAnime)
            return;
    for (const auto& button : choiceButtonList)
        button->UnlockButton();
}
