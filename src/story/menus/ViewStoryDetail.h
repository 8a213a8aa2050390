// The screen of every list of stories. Who comes back from one that was new to him receives what it gives.
#pragma once

#include "story/menus/PartsStoryPlate.h"
#include "ui/screen/ViewBase.h"

class PartsQuestMapEventButtonController;
class PartsStoryPlateController;
class PartsTowerButtonCircle;
namespace TutorialDefine {
enum class SceneID : int;
}

class ViewStoryDetail : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

protected:
    struct Contents {
        std::string title;
        PartsStoryPlate::StoryPlateType plateType;
        List<int> storyIds;
    };
    virtual Contents List() const = 0;
    virtual void GoBack() { ViewBase::OnBackKey(); }
    virtual void GiveReward(int storyId);   // that was just read for the first time
    void PointAt(TutorialDefine::SceneID scene, int storyId);   // where a tutorial leads him to read it

    bool storyViewingFlag = false;   // he comes from one that was new to him

private:
    void Show(bool isFirstReading);

    Ref<PartsStoryPlateController> storyController;
    bool isBackKeyProcess = false;
};

class ViewStoryMainDetail final : public ViewStoryDetail {
public:
    void FinishFadeIn() override;

private:
    Contents List() const override;
    void GoBack() override;   // to the chapters, wherever he came from
    void GiveReward(int storyId) override;
};

class ViewStoryGuildDetail final : public ViewStoryDetail {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void Fields(FieldList& list) override;

private:
    Contents List() const override;

    Ref<CustomUIButton> guildMemberInfoButton;
};

class ViewStoryEventDetail final : public ViewStoryDetail {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void Fields(FieldList& list) override;

private:
    Contents List() const override;
    void GiveReward(int storyId) override;

    Ref<PartsQuestMapEventButtonController> eventButtons;   // the way to those that run
};

class ViewStoryTowerDetail final : public ViewStoryDetail {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void Fields(FieldList& list) override;

private:
    Contents List() const override;

    Ref<SceneObject> towerButtonParent;
    Ref<PartsTowerButtonCircle> partsTowerButton;   // the way there, while a season runs
};

class ViewStoryExtraDetail final : public ViewStoryDetail {
    Contents List() const override;
};

// Asks about the download, and leads into the story that was chosen.
void ReadChosenStory();
