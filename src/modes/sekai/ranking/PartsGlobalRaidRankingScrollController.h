// Who has done most in a world raid. Of all players there are pages, which come as he scrolls towards them.
#pragma once

#include "modes/sekai/SekaiRequests.h"
#include "modes/sekai/ranking/PartsGlobalRaidRankingHub.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UISprite;
class UnitIcon;

class PartsGlobalRaidRankingPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const SekaiRanking& entry, int myRank);
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> basePlateSprite;
    Ref<SceneObject> unitIconParentTransform;
    Ref<CustomUILabel> rankNumberLabel;
    Ref<UISprite> rankBg;   // behind the first three
    Ref<CustomUILabel> userNameLabel, damageLabel, powerLabel;
    Ref<UnitIcon> unitIcon;
};

class PartsGlobalRaidRankingScrollController final : public CustomUIScrollContentController {
public:
    using eRankingType = GlobalRaidDefine::eRankingType;

    void Initialize(Ref<PartsGlobalRaidRankingHub> hub) { rankingHub = hub; }
    void SetupApiRequest(eRankingType type);   // a ranking begins anew

    void ShowFirst(const SekaiRankingReceiveParam& answer, bool isMyRank);   // around his own rank, or from the top
    void AddPage(const SekaiRankingReceiveParam& answer, int page, bool isFront);
    bool CheckPageRange(int page, bool isFront) const;   // it is still to come

    void Fields(FieldList& list) override;

private:
    void AskForNeighbours(int own);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<CustomUILabel> alertLabel;   // nobody is there

    Ref<PartsGlobalRaidRankingHub> rankingHub;
    eRankingType rankingType = eRankingType::WHOLE;
    List<SekaiRanking> ranking;
    int firstPage = 0, lastPage = 0, myRank = 0;
    bool endPageFlag = false;       // no page follows the last one
    bool scrollReadLock = false;    // the list is being made
};
