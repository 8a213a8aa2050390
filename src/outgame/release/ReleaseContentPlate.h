// One thing that has opened: its sign or picture, its name and, where there is a place to go to, a way there.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/StoryDefine.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;
enum class eSystemId : int;
enum class eViewId : int;

class ReleaseContentPlate final : public Component, private ManagerReferences {
public:
    NAMED_ENUM(ContentType, CONTENT, AREA, STORY, DUNGEON, TRAINING_QUEST, COOP_QUEST, UNIQUE_EQUIP_QUEST)

    void Initialize(ContentType type, int id, Action<> onClose);
    void Fields(FieldList& list) override;

private:
    void ShowSign(eSystemId systemId, bool isOpen, const std::string& name);
    void ShowFeature();
    void ShowStory();
    void ChooseStory();
    void LeadTo(eViewId view);
    void OnMove();

    Vector3 iconScale{0.65f, 0.65f, 0.65f};
    Ref<UISprite> icon;
    Ref<UITexture> contentTexture;   // of a story
    Ref<CustomUILabel> contentReleaseText, contentStoryReleaseText;
    Ref<CustomUIButton> moveButton;
    Ref<UISprite> moveArrowSprite;

    ContentType contentType{};
    int contentId = 0;
    Action<> closeCallback;
    eViewId targetViewId{};
    StoryDefine::StoryDetailType targetCategory{};
};
