// The stories of characters: whose there are, and those of one of them.
#pragma once

#include "story/menus/ViewStoryDetail.h"

class CustomUILabel;
class PartsStoryGroupPlateController;
class TabObject;

// StartView waits for the statuses, Show sets up the tabs, and onClickTabButton fills the list for
// one of them.
class ViewStoryCharacterTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    // Nothing has to be waited for on leaving, so the end is reported at once.
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void Show();
    void onClickTabButton(int tab);
    // Called for NEW when nothing is unread; the list on show stays as it is.
    void onClickDisableTabButton(int tab);
    void onChosen(int characterId);

    Ref<TabObject> tabObjects;          // a StoryDefine::CharacterTabState each
    Ref<SceneObject> tabNewBadgeObj;
    Ref<CustomUIButton> howToPlayButton;
    Ref<PartsStoryGroupPlateController> characterListController;
};

// Supplies only the contents, the reward and the extra parts around them; the course from start to
// reward is that of ViewStoryDetail.
class ViewStoryCharacterDetail final : public ViewStoryDetail {
public:
    void StartView() override;
    void Fields(FieldList& list) override;

private:
    Contents List() const override;
    void GiveReward(int storyId) override;
    void onClickStatusBonus();

    Ref<CustomUILabel> loveLabel;
    Ref<CustomUIButton> statusBonusButton;
};
