// Another player of the arenas: who he is, where he stands, and how strong his parties are. On the screens of the
// arenas he stands there himself; in a ranking he is a row.
#pragma once

#include "data/ArenaRecords.h"
#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class UISprite;
class UnitIcon;
class UnitSkeletonController;

struct RankingInfo {
    RankingInfo() = default;
    explicit RankingInfo(const SearchOpponent& opponent);
    explicit RankingInfo(const RankingSearchOpponent& opponent);
    explicit RankingInfo(const GrandArenaSearchOpponent& opponent);

    List<Shared<UnitDataForView>> DeckList;   // of the arena
    Shared<::GrandArenaDeck> GrandArenaDeck;
    Shared<UnitDataForView> FavoriteUnit;
    int ViewerId = 0;
    std::string Name;
    int TeamLevel = 0;
    int Power = 0;
    int WinningNum = 0;
    int Rank = 0;
    Shared<::EmblemData> EmblemData;

private:
    explicit RankingInfo(const ArenaOpponent& opponent);
};

class PartsOpponentInfoPlate : public CustomUIScrollContentObject {
public:
    // The power is that of the player's own party: an arrow tells who is stronger.
    void SetParam(const RankingInfo& info, bool isRankingList = false, const List<int>& ownPower = {});
    void SetButtonActionAll(Action<> onClick);   // on the button, and on whoever stands there
    void Fields(FieldList& list) override;

protected:
    virtual void ShowParties(const RankingInfo& info, const List<int>& ownPower) = 0;
    void ShowPower(int party, int power, const List<int>& ownPower);   // -1: nobody knows
    bool IsOther() const;

    List<Ref<UnitIcon>> unitIconList;

private:
    void Init();
    void ShowRank(int rank);
    void ShowFigure(const Shared<UnitDataForView>& unit);

    Ref<PartsEmblemAndUserInfo> playerInfo;
    Ref<CustomUILabel> rank;
    Ref<UISprite> spriteRank;   // instead, for the first three
    List<Ref<SceneObject>> unitIconsTransform;
    List<Ref<CustomUILabel>> totalPower;
    List<Ref<UISprite>> comparison;
    Ref<CustomUIButton> buttonObject;                 // on a screen
    Ref<UISprite> backgroundPlateSprite;              // of a row
    Ref<SceneObject> favoriteIconTransform, figure;   // a row has the first, a screen the second

    int viewerId = 0;
    Ref<UnitIcon> favoriteIcon;
    Ref<UnitSkeletonController> skeleton;
    int figureSkin = 0;
};

// One party, with all its units
class PartsArenaOpponentInfoPlate final : public PartsOpponentInfoPlate {
    void ShowParties(const RankingInfo& info, const List<int>& ownPower) override;
};

// Three parties, each with the unit that leads it; some are hidden.
class PartsGrandArenaOpponentInfoPlate final : public PartsOpponentInfoPlate {
public:
    void Fields(FieldList& list) override;

private:
    void ShowParties(const RankingInfo& info, const List<int>& ownPower) override;

    Ref<CustomUILabel> winCountLabel;
};
