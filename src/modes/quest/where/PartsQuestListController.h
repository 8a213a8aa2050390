// The quests that drop one thing, without its shops.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;

class QuestList final : public CustomUIScrollContentObject {
public:
    void SetUp(int questId, Action<int> onTap);
    Ref<CustomUIButton> GetButtonComponent() const { return button; }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> questNumber, questName;
    List<Ref<SceneObject>> diffTextures;   // normal, hard
    Ref<SceneObject> notSelectObj;         // covers a quest that the player doesn't know yet
    Ref<CustomUIButton> button;
};

class PartsQuestListController final : public CustomUIScrollContentController {
public:
    void Init(int itemId, Action<int> onTap);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<SceneObject> noQuest;
    Action<int> callBack;
    List<int> questIds;
};
