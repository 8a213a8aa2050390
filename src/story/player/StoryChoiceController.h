// The choices that a story offers: up to three buttons, of which one is taken.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Callback.h"

class StoryChoiceButton;

class StoryChoiceController final : public Singleton<StoryChoiceController>, public Object {
public:
    void Init();
    void Prepare(const List<Ref<StoryChoiceButton>>& buttons, Action<int> selectCallback, Action<bool> completeCallback);
    void ResetChoiceCount() { ChoiceButtonCount = 0; }

    void OpenChoiceButton(const std::string& label, int tag, int affectParam);
    void AdjustChoiceButton();   // once the last of a set is open
    void CloseChoiceButtons();
    void ChoiceButton(int tag, int affectParam, Ref<StoryChoiceButton> button);
    void CompleteInvisibleButton();    // goes on when all are gone
    void CheckAndUnlockAllButton();    // once all have come

    bool AutoPlayContinuation = false;   // it was on, and goes on after the choice
    bool IsWaitSelect = false;
    int ChoiceButtonCount = 0;

private:
    static constexpr int NONE_SELECTED_INDEX = -1;

    List<Ref<StoryChoiceButton>> choiceButtonList;
    int selectedIndex = NONE_SELECTED_INDEX;
    Action<int> execChoiceSelectCallback;
    Action<bool> execCompleteInvisibleButtonCallback;
};
