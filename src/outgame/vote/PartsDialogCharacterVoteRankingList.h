// How many votes everybody of a group has got.
#pragma once

#include "outgame/vote/VoteUnitData.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

// Declares the ranking dialog in four layers: a param carries the candidates and the rarity, the
// dialog passes them to its controller, the controller keeps the list to be shown, and a plate
// draws one row of it.
class CustomUILabel;
class PartsPositionPlate;
class UISprite;
class UITexture;

class ParamDialogCharacterVoteRankingList final : public ParamDialogCommonAbstract {
public:
    ParamDialogCharacterVoteRankingList(const List<VoteUnitData>& voteUnitData, int selectRarity);

    // The member bears the name of its type, so inside this class's scope the type has to be
    // written ::VoteUnitData, as the constructor's definition does.
    const List<VoteUnitData> VoteUnitData;
    const int SelectRarity;
};

class CharacterVoteRankingPlate final : public CustomUIScrollContentObject {
public:
    void SetUpPlate(int unitId, int ranking, int ratio);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> charaThumb;
    Ref<CustomUILabel> rankingValue, rankingText;
    Ref<UISprite> rankingBg;
    Ref<CustomUILabel> guildName, charaName;
    Ref<PartsPositionPlate> positionPlate;
    Ref<CustomUILabel> ratioOfVotesValue;
};

class PartsCharacterVoteRankingController final : public CustomUIScrollContentController {
public:
    void SetVotetData(const List<VoteUnitData>& voteUnitData, int selectRarity);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // Just the chosen rarity, by rising rank; a plate's index points into it.
    List<VoteUnitData> dispUnitList;
};

class PartsDialogCharacterVoteRankingList final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list sorts one above its dialog: depth 10 gives it 11.
    void SetDepth(int depth) override { partsCharacterVoteRankingController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsCharacterVoteRankingController> partsCharacterVoteRankingController;
};
