// The dialog of a quest's details. Its arrows lead to the quests beside it.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class PartsQuestDetail;

class DialogQuestDetail final : public DialogBase {
public:
    void InitSetting(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onEdit, Action<> onSkip);
    void NotifyChangeStamina() override;
    void Fields(FieldList& list) override;

protected:
    void Init() override;

private:
    void Turn(int step);
    void ShowQuest();

    Ref<CustomUIButton> leftButton, rightButton;
    Ref<PartsQuestDetail> questDetail;
    List<int> questIndexList;
    int selectQuestId = 0;
    Action<int> arrowCallback;
    Action<> editCallback, skipCallback;
};

namespace Dialogs {

// The callbacks: he looks at another of the quests now; he wants to go there; he has skipped it.
void OpenQuestDetail(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onEdit,
                     Action<> onSkip = nullptr);
inline void OpenQuestDetail(const List<int>& l, int q, Action<int> a, Action<>, Action<> e, Action<> s, Action<>, Action<> = nullptr) { OpenQuestDetail(l, q, a, e, s); }

}
