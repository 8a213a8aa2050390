// Where the player chooses what to fight: the main quests and all the other kinds, as far as they are open for him. What
// has opened since he was here last loses its lock before his eyes, and the tutorials that tell of it go on from here.
#pragma once

#include "ui/screen/ViewBase.h"

class PartsQuestMapEventButtonController;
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
    bool IsHeldBack(eSystemId systemId) const;
    void ReserveFirstRelease(eSystemId systemId) const;
    void QueueReleaseAnimation(QuestButton& entry);
    void OnReleasesShown();
    void StartCoopTutorial() const;
    void PointAtEntries() const;

    Ref<QuestButton> buttonMainQuest, buttonSpecialQuest, buttonDangeonQuest, buttonCoopQuest, buttonUniqueEquipment,
        buttonArena, buttonGrandArena, buttonClanBattle;
    Ref<PartsQuestMapEventButtonController> eventButtonParent;
    std::unique_ptr<UnlockContentsAnimationController> releaseAnimation;
    bool isCoopNew = false;   // it still has to be presented
};
