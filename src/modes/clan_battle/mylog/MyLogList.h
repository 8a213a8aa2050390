// Lists of the player's own clan battles: those that counted under the day on which he fought them, or rehearsals.
#pragma once

#include "modes/clan_battle/MyLog.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;
class UnitIcon;

// One battle: against whom, with whom, and what that has done. A title stands in its place where a day begins.
class PartsClanBattleMyLogInformationPlate final : public CustomUIScrollContentObject {
public:
    void ShowTitle(const std::string& title);
    void ShowLog(const MyLog& log, Action<int> onTap = nullptr, bool isChosen = false);   // without, it can't be tapped
    void Fields(FieldList& list) override;

private:
    void ShowBoss(const MyLog& log);
    void ShowParty(const List<MyLogUnitData>& units);

    Ref<SceneObject> headerObject, informationObject, overWriteSelectObject;
    Ref<CustomUILabel> headerTextLabel, bossNameLabel, phaseNumLabel, givenDamageLabel;
    Ref<CustomUIButton> plateButton;
    Ref<UITexture> bossTexture;
    List<Ref<SceneObject>> partyIconPositions;

    List<Ref<UnitIcon>> unitIconList;
};

class PartsClanBattleMyLogInformationScrollController final : public CustomUIScrollContentController {
public:
    struct Span {
        int64_t start, end;
    };
    void SetPlateCallback(Action<int> callback) { onClickPlateCallback = std::move(callback); }   // with the log's id

    // Both take the newest first.
    void CreateActualMyLogData(const List<Shared<MyLog>>& logs, Span period);   // those of other periods are left out
    void CreateRehearsalMyLogData(const List<Shared<MyLog>>& logs);
    void Choose(int mylogId);

    int DispItemNum() const { return rows.Count(); }

private:
    struct Row {
        std::string title;
        Shared<MyLog> log;   // empty for a title
    };
    void Add(const std::string& title) { rows.Add({title, nullptr}); }
    void Show();
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Row> rows;
    Action<int> onClickPlateCallback;
    int chosenId = 0;
};

int DamageIn(const MyLog& log);   // of the whole party
