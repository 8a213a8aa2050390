// Reminds somebody of a story that waits for him.
#pragma once

#include "data/StoryDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsStoryPlate;
class UIToggle;

class ParamDialogUnreadStory final : public ParamDialogCommonAbstract {
public:
    ParamDialogUnreadStory(StoryDefine::StoryDetailType type, int storyId, const std::string& text);

    const StoryDefine::StoryDetailType StoryType;
    const int StoryId;
    const std::string MainText;
};

class PartsDialogUnreadStory final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> mainLabel;
    Ref<SceneObject> storyPlatePos;
    Ref<PartsStoryPlate> plate;
    Ref<UIToggle> notDispToggle;   // never again
};
