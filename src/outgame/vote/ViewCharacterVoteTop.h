// All for whom one can vote, a group behind each tab, and whom the player has chosen. While the votes are counted it
// only shows them.
#pragma once

#include "data/VoteDefine.h"
#include "outgame/vote/VoteUnitData.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsVoteCharacterPlateController;
class TabObject;

class ViewCharacterVoteTop final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void Ask();
    void OnAnswer();
    int FindOpeningTab() const;   // the first group without his vote
    void CreateCandidates();
    void updateViewTop(int unitId, int rarity);   // this one has his vote

    void onClickTab(int selectTab);
    void onClickHowToVote();
    void onClickCharacterPlate(int unitId);
    void SendVote(int unitId, bool isTwitterPost);
    void OnVoted(int unitId, bool isTwitterPost);
    void OnRefused(int resultCode);
    const VoteUnitData* FindCandidate(int unitId) const;

    Ref<PartsVoteCharacterPlateController> partsVoteCharacterPlateController;
    Ref<CustomUIButton> buttonHowToVote;
    Ref<TabObject> tabObject;
    Ref<CustomUILabel> labelHeadlineLeft, labelVoteLeftName;
    Ref<CustomUILabel> labelHeadlineCenter, labelVoteCenterName;
    Ref<CustomUILabel> labelHeadlineRight, labelVoteRightName;
    Ref<SceneObject> aggregateObj, periodObj;
    Ref<CustomUILabel> labelPeriod;
    Ref<SceneObject> preVoteBadgeLeft, preVoteBadgeCenter, preVoteBadgeRight;

    // What stands there for a group
    struct Group {
        CustomUILabel& headline;
        CustomUILabel& name;
        SceneObject& badge;
    };
    Group GroupOf(int rarity) const;

    List<VoteUnitData> voteUnitData;
    int currentTabIndex = 0;
    int voteId = 0;
    VoteDefine::eVotePeriodType currentPeriod = VoteDefine::eVotePeriodType::CLOSE;
};
