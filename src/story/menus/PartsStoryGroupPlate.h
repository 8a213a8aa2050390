// What leads to several stories: a guild, an event, a season of the tower, or a kind of extra stories.
#pragma once

#include "engine/base/Callback.h"
#include "story/menus/StoryLists.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class PartsStoryGroupPlate final : public CustomUIScrollContentObject {
public:
    void SetData(const StoryLists::Group& group, Action<int> onChosen);
    Ref<CustomUIButton> Button() const { return plateButton; }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> plateButton;
    Ref<UITexture> storyImg;
    Ref<CustomUILabel> storyMainTitleLabel, releaseCountLabel;
    Ref<UISprite> newIcon;
    Ref<SceneObject> lockObject;
};

class PartsStoryGroupPlateController final : public CustomUIScrollContentController {
public:
    void Show(const List<StoryLists::Group>& groups, Action<int> onChosen);
    Ref<CustomUIButton> GetPlateButton(int id) const { return buttons.Get(id, nullptr); }   // null while it isn't seen

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<StoryLists::Group> groups;
    Action<int> callback;
    Dictionary<int, Ref<CustomUIButton>> buttons;
};
