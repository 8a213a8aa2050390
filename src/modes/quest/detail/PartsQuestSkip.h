// Skips runs of a quest that was won with three stars: lets the player choose how many, as far as tickets, stamina and the
// day's tries reach, asks once more, and shows what they brought.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "modes/quest/detail/QuestDetailInfo.h"

class CustomUIButton;
class CustomUILabel;

class PartsQuestSkip final : public Component, private ManagerReferences {
public:
    // onChange comes after whatever touches stamina, tickets, tries or their number, and once now.
    void Settings(const QuestDetailInfo& quest, int clearFlag, Action<> onChange, Action<> onSkip);
    void Refresh();
    void Reset();   // to one run
    void AskForReset();

    int UseTicketNum() const { return useTicketNum; }   // runs at once

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    int getUseTicketMax() const;
    bool ChangeTicketNum(int step);
    void onClickDisabledSkip();
    void openSkipTicketConfirmDialog();
    void Skip();
    void skipTicketCallback();

    Ref<CustomUILabel> skipTicketNumLabel, useMultiTicketLabel;
    Ref<CustomUIButton> skipTicketButtonMulti, skipTicketPlusButton, skipTicketMinusButton;

    QuestDetailInfo quest;
    int clearFlag = 0;
    int useTicketNum = 1;
    Action<> onChangeCallback, onSkipCallback;
};
