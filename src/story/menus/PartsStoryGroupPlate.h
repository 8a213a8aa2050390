// What leads to several stories: a character, a guild, an event, a season of the tower, or a kind of extra stories. Some
// stand under a title.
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
    static constexpr int TITLE_HEIGHT = 45;

    void SetData(const StoryLists::Group& group, Action<int> onChosen);
    Ref<CustomUIButton> Button() const { return plateButton; }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerNameLabel;   // instead of all others
    Ref<CustomUIButton> plateButton;
    Ref<UITexture> storyImg;
    Ref<CustomUILabel> storyMainTitleLabel, catchCopyLabel, releaseCountLabel, cvLabel;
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
