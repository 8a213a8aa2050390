// One past fight of either arena: both players, and each battle with their parties, its end, its report and its replay.
#pragma once

#include "modes/arena/ArenaHistoryRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class UISprite;
class UnitIcon;

// The common form of a fight from either arena. Whoever opens the dialog sets both actions; the
// constructors leave them empty.
class ParamDialogArenaCommonHistoryDetail final : public ParamDialogCommonAbstract {
public:
    struct Battle {
        int WinOrLose;   // an eArenaResult
        // Either deck may be empty, if the record had none.
        List<Shared<UnitDataForView>> UserDeck, VsUserDeck;
        // Holds the units of both sides; the report tells them apart by viewer id.
        List<Shared<UnitDamageInfo>> DamageList;
    };

    explicit ParamDialogArenaCommonHistoryDetail(const VersusResultDetail& detail);
    explicit ParamDialogArenaCommonHistoryDetail(const GrandArenaHistoryDetailInfo& detail);

    bool IsChallenge;
    std::string VsUserName;
    int VsUserTeamLevel;
    Shared<EmblemData> VsUserEmblem;
    // One for a normal fight, three for a grand one, in the order they were fought; unfought ones
    // are included and marked by their result.
    List<Battle> Battles;
    Action<const Battle&> OnPushDamageRanking;
    Action<int> OnPushReplay;   // with the battle's number, from 0

private:
    template <class Detail>
    ParamDialogArenaCommonHistoryDetail(const Detail& detail, List<Battle> battles);
};

class PartsDialogGrandArenaHistoryDetail final : public PartsDialogAbstract {
public:
    // One party within a battle: its icons, total power and mark.
    struct Side {
        void Fields(FieldList& list);
        void Show(const List<Shared<UnitDataForView>>& party, bool isWon, bool isOther);

        List<Ref<SceneObject>> unitIconParents;
        Ref<CustomUILabel> power;
        Ref<UISprite> mark;
        Ref<CustomUILabel> markLabel;

    private:
        // Empty until the first Show, which creates one icon for each parent.
        List<Ref<UnitIcon>> icons;
    };
    // One battle with both parties; unitGroup is switched off if it wasn't fought.
    struct BattlePlate {
        void Fields(FieldList& list);

        Ref<SceneObject> unitGroup;
        Ref<CustomUILabel> teamName;
        Side player, opponent;
        Ref<CustomUIButton> damageRankButton, replayButton;
    };
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    void ShowPlayers(const ParamDialogArenaCommonHistoryDetail& param);
    void ShowBattle(BattlePlate& plate, const Shared<ParamDialogArenaCommonHistoryDetail>& param, int number);

    Ref<PartsEmblemAndUserInfo> playerInfo, opponentInfo;
    Ref<CustomUILabel> challenge;
    // Comes from the layout. Plate i shows battle i, and plates beyond the last battle are hidden.
    List<BattlePlate> battlePlates;
};
