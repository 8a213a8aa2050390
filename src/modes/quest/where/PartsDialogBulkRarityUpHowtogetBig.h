// Where something can be had that the player lacks. From the quests he comes back to the screen where he looked for it.
#pragma once

#include "data/eSystemId.h"
#include "outgame/item/ItemIcon.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsRarityUpHowtogetController;

struct HowToGetCallbacks {
    Action<> goQuest = nullptr;                 // before he leaves for the battle: remember the way back
    Action<> updateDisp = nullptr;              // he has skipped runs, and may have more now
    Action<eSystemId> moveToSystem = nullptr;   // before he leaves for a shop
};

class ParamDialogBulkRarityUpHowtogetBig final : public ParamDialogCommonAbstract {
public:
    ParamDialogBulkRarityUpHowtogetBig();

    int ItemId = 0, Necessary = 0;   // 0: it isn't asked how many
    ItemIcon::Type Target = ItemIcon::Type::MATERIAL;
    List<int> HowtogetInfo;
    List<eSystemId> ShopSellInfo;
    HowToGetCallbacks Callbacks;
};

class PartsDialogBulkRarityUpHowtogetBig final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void ShowPossession();
    void GoQuest(int questId);

    Ref<ItemIcon> itemIcon;
    Ref<CustomUILabel> nameLabel;
    Ref<PartsRarityUpHowtogetController> howtogetControllerVariable;

    Shared<ParamDialogBulkRarityUpHowtogetBig> param;
};

namespace Dialogs {

void OpenHowToGet(int id, int necessary, const HowToGetCallbacks& callbacks);
void OpenHowToGetUnitMaterial(int id, int necessary, const HowToGetCallbacks& callbacks);   // also for star chips

}
