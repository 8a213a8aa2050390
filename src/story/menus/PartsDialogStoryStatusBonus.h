// What a character's stories add to the values of whom: the list of those that do, and one of them, which can be read from
// there.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class PartsGuildMemberPlate;
class PartsStoryRewardStatusUpPlate;
class UITexture;
namespace Master {
struct StoryDetail;
}

class PartsStoryStatusBonusPlate final : public CustomUIScrollContentObject {
public:
    void SetData(const Master::StoryDetail& story, Action<> read = nullptr);   // without it, a tap opens the bonus
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> thumbNail;
    Ref<CustomUILabel> episodeLabel, storyTitleLabel;
    Ref<SceneObject> acquiredObject;
    Ref<CustomUIButton> statusBonusPlate;
    Ref<SceneObject> lockIcon;
};

class PartsStoryStatusBonusListController final : public CustomUIScrollContentController {
public:
    void Show(const List<Ref<const Master::StoryDetail>>& stories);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Ref<const Master::StoryDetail>> storyDetailList;
};

class ParamDialogStoryStatusBonus final : public ParamDialogCommonAbstract {
public:
    ParamDialogStoryStatusBonus(int storyGroupId, int latestStoryId);

    const int StoryGroupId, LatestStoryId;   // later ones aren't told of while they are locked
};

class PartsDialogStoryStatusBonus final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override { scrollController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsStoryStatusBonusListController> scrollController;
    Ref<SceneObject> alertObject;
};

class ParamDialogStoryBonusDetail final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogStoryBonusDetail(int storyId);

    const int StoryId;
};

class PartsDialogStoryBonusDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    List<Ref<PartsStoryRewardStatusUpPlate>> storyBonusStatusObjects;
    Ref<PartsGuildMemberPlate> unitIcons;   // whose values rise
    Ref<PartsStoryStatusBonusPlate> storyStatusBonusPlate;
};
