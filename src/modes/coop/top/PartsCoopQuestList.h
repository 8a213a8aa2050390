// The co-op quests that the player has the level for: the open ones first, of these the hardest. A tap leads to the details.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class PartsCoopQuestPlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    void SetCoopQuestData(const Master::CooperationQuestData& quest, bool isCleared, Action<> onTap);
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }

    Ref<UITexture> questThumbnail;
    Ref<CustomUILabel> questStageName, questComment, difficultyLabel, lockLabel;
    Ref<UISprite> difficultySprite;
    Ref<CustomUIButton> plateButton;
    Ref<SceneObject> lockObject, clearedStamp;
};

class PartsCoopQuestScrollController final : public CustomUIScrollContentController, private ManagerReferences {
public:
    using Quest = Ref<const Master::CooperationQuestData>;

    void Initialize(Action<> onCreate, Action<> onJoin);   // a lobby, for the quest in CoopTempData
    void OpenDetail(int questId);

    static List<Quest> ListedQuests();

private:
    void Wake() override { FindManagers(); }
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Quest> questDataList;
    List<int> questIdList;   // those that can be fought, for the arrows of the details
    Action<> onCreateCallback, onJoinCallback;
};
