// Units for the points that draws bring: who there is, how it works, and the exchange itself.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class StarIconCtrl;
class TabObject;
class UITexture;

class ParamDialogGachaCeilingExchangeLineup final : public ParamDialogCommonAbstract {
public:
    ParamDialogGachaCeilingExchangeLineup();

    // Runs once the server has answered, after the line-up closes and before the result or the
    // entrance opens.
    Action<> ExchangeFinishAction;
};

class PartsGachaCeilingExchangeLineupPlate final : public CustomUIScrollContentObject {
public:
    // What the plate shows and sends depends on these values, so a plate that is used for another
    // unit needs a new call.
    void Setup(int unitId, int rarity, bool isExchange, Action<> exchangeFinishAction);

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Confirm();
    void Exchange();
    void Show();   // who or what has come

    Ref<UITexture> thumNail;
    Ref<CustomUIButton> characterInfoButton, exchangeButton;
    Ref<StarIconCtrl> rarityStarCtrl;
    Ref<CustomUILabel> characterNameLabel, ownedLabel, exchangeButtonLabel;

    int exChagngeUnitId = 0, unitRarity = 0;
    // Whether he had the character when the plate was set up, which decides between a plain result
    // and an entrance.
    bool isMyCharacter = false;
    Action<> onExchanged;
};

class PartsGachaCeilingExchangeLineupScrollController final : public CustomUIScrollContentController {
public:
    void Init(int exchangeId, Action<> exchangeFinishAction);

private:
    // Filled and taken apart by position, so the order of the two fields must stay.
    struct lineupUnitData {
        int UnitId, Rarity;
    };

    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<lineupUnitData> lineupUnitIdList;
    // Taken from the player's data once, in Init, so that all plates agree on whether their
    // buttons are enabled.
    bool isExchange = false;
    Action<> onExchanged;
};

class PartsDialogGachaCeilingExchangeLineup final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    // Shows the page of the tab and hides the other; 0 is the list, 1 the explanation.
    void onClickTabButton(int tabIndex);

    Ref<TabObject> tabObject;
    Ref<SceneObject> lineupObject, informationObject;
    Ref<CustomUILabel> tabModeExchangeInfoTextLabel, exchangeDateTimeLabel;
    Ref<PartsGachaCeilingExchangeLineupScrollController> tabModeScrollController;
};
