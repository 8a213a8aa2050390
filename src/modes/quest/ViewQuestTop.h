// Where the player chooses what to fight: the main quests and all the other kinds, as far as they are open for him. What
// has opened since he was here last loses its lock before his eyes.
#pragma once

#include "ui/screen/ViewBase.h"

class QuestButton;
class UnlockContentsAnimationController;
enum class eSystemId : int;

class ViewQuestTop final : public ViewBase {
public:
    ViewQuestTop();
    ~ViewQuestTop() override;

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    struct Entry;
    static const List<Entry>& Entries();

    void setContentButtonState(QuestButton& entry, eSystemId systemId, bool hasCampaign);
    void ReserveFirstRelease(eSystemId systemId) const;
    void QueueReleaseAnimation(QuestButton& entry);
    void OnReleasesShown();
    void onClickClanBattle();

    // Without one for co-op: that is only offered by what leads there.
    Ref<QuestButton> buttonMainQuest, buttonSpecialQuest, buttonDangeonQuest, buttonUniqueEquipment, buttonArena,
        buttonGrandArena, buttonClanBattle;
    std::unique_ptr<UnlockContentsAnimationController> releaseAnimation;
};
