// The screens that list what leads to several stories: guilds, events, the tower's seasons, and the extra kinds.
#pragma once

#include "data/StoryDefine.h"
#include "story/menus/StoryLists.h"
#include "ui/screen/ViewBase.h"

#include <optional>

class CustomUIButton;
class PartsQuestMapEventButtonController;
class PartsStoryGroupPlateController;
class PartsTowerButtonCircle;
enum class eTutorialId : int;

class ViewStoryGroups : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

protected:
    struct Contents {
        StoryDefine::StoryDetailType type;   // whose stories are looked through anew first
        List<StoryLists::Group> (*groups)();
        std::optional<eTutorialId> howToPlay;   // explained at the first visit
        bool isHowToPlayLocked = false;
    };
    virtual Contents Describe() const = 0;
    virtual void onChosen(int id) = 0;
    void SetTitleOf(int kindOfStories);

    Ref<PartsStoryGroupPlateController> groupController;

private:
    void Show();

    Ref<CustomUIButton> howToPlayButton;
    Ref<SceneObject> howToPlayLockIcon;
};

class ViewStoryGuildTop final : public ViewStoryGroups {
public:
    void FinishFadeIn() override;
    void OnBackKey() override;

private:
    Contents Describe() const override;
    void onChosen(int guildId) override;
};

class ViewStoryEventTop final : public ViewStoryGroups {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void Fields(FieldList& list) override;

private:
    Contents Describe() const override;
    void onChosen(int storyGroupId) override;

    Ref<PartsQuestMapEventButtonController> eventButtons;   // the way to those that run
};

class ViewStoryTowerTop final : public ViewStoryGroups {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void Fields(FieldList& list) override;

private:
    Contents Describe() const override;
    void onChosen(int storyGroupId) override;

    Ref<SceneObject> bannerButtonParent;
    Ref<PartsTowerButtonCircle> partsTowerButton;   // the way there, while a season runs
};

class ViewStoryExtraTop final : public ViewStoryGroups {
public:
    void OnBackKey() override;

private:
    Contents Describe() const override;
    void onChosen(int storyGroupId) override;
};
