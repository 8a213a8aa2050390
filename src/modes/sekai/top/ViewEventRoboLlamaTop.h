// The world raid: its boss fills the screen. Around it stand what all players have done to it, the player's rank and tries, and
// who has hit it last. What has happened since his last visit is told first, scene after scene.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsEventRoboLlamaBattleLog;
class PartsEventRoboLlamaInfo;
class UISprite;
struct SekaiTopReceiveParam;
namespace Master {
struct SekaiTopData;
}

class ViewEventRoboLlamaTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void Begin(const SekaiTopReceiveParam& answer);
    bool CreateBoss();   // false: the raid has no such stage
    void setRanking(int rank);
    void QueueStories();
    void updateStoryStatus();
    void checkStory();
    void PlayNextStory();

    Ref<SceneObject> enemyParent;   // as far below the middle as the figure may reach above it
    Ref<CustomUILabel> stageName, rankingInformation;
    List<Ref<UISprite>> rankingNumber;   // the last digit is the last one
    Ref<SceneObject> rankingUnit, rankOutrange, storyNotice;
    Ref<CustomUIButton> rankingInfoButton, partsStoryButton, tutorialButton, helpButton;
    Ref<PartsEventRoboLlamaInfo> partsLlamaInfo;
    Ref<PartsEventRoboLlamaBattleLog> partsBattleLog;

    Ref<const Master::SekaiTopData> bossData;
    List<int> storyIdQue;
};

namespace SekaiUtility {

// The scenes of the stages that have passed since the last visit, in their order
List<int> StoriesOfStages(int sekaiId, int lastTopId, int currentTopId);
// Those of this time that he hasn't been told; greater ids are newer.
List<int> StoriesOfTime(int sekaiId, int lastStoryId, int64_t unixTime);

}
