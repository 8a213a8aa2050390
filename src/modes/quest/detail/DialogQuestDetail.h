// The dialog of a quest's details. Its arrows lead to the quests beside it.
#pragma once

#include "modes/quest/detail/PartsQuestDetailBase.h"
#include "ui/dialog/DialogBase.h"

enum class eBattleCategory : int;
enum class eResourceId : int;

class DialogQuestDetail final : public DialogBase {
public:
    void InitSetting(const List<int>& questList, int questId, eBattleCategory category,
                     const QuestDetailCallbacks& given);
    Ref<PartsQuestDetailBase> QuestDetail() const { return questDetail; }   // for panels that need more than that

    void SetDepth(int depth) override;
    void NotifyChangeStamina() override { questDetail->NotifyChangeStamina(); }
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override { questDetail->StartShow(); }
    void finishShow() override { questDetail->FinishShow(); }
    void startHide() override { questDetail->StartHide(); }
    void finishHide() override { callbacks.close(); }

private:
    void LoadPanel(eResourceId resource);
    void onClickArrowButton(int step);
    void setArrowActive();

    Ref<CustomUIButton> leftButton, rightButton;
    Ref<PartsQuestDetailBase> questDetail;
    eResourceId currentQuestDetailResourceId{};   // of that panel
    List<int> questIndexList;
    int selectQuestId = 0;
    QuestDetailCallbacks callbacks;
};

namespace Dialogs {

// Of one of these quests, to which the arrows lead
void OpenQuestDetail(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onClose, Action<> onEdit,
                     Action<> onSkip = nullptr, Action<> onDisabled = nullptr, Action<> onUpdateLimitLess = nullptr);
Ref<DialogQuestDetail> OpenQuestDetail(eBattleCategory category, const List<int>& questList, int questId,
                                       const QuestDetailCallbacks& callbacks);

}
