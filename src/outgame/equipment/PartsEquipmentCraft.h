// What a piece of equipment is made of. A material that is tapped becomes the piece that is shown, one layer deeper,
// and the small pictures above lead back up. For what can't be made it tells where that is found.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class Animator;
class CustomUILabel;
class ItemIcon;
class ParticleSystem;
class PartsEquipmentStatusGrid;
class PartsRarityUpHowtogetController;
class UISprite;
enum class eSystemId : int;
namespace Master {
struct InterfaceEquipmentCraft;
}

class ParamEquipmentCraft final : public ParamDialogCommonAbstract {
public:
    ParamEquipmentCraft();

    int StartCraftEquipID = 0;
    int UnitId = 0;       // whose screen asks
    Action<> DoSuccess;   // something was made
    Action<int, int, const List<int>&>
        OnSelectQuest;                    // the player leaves for a quest: the item, its layer, the way there
    Action<eSystemId> OnSelectSystemId;   // or for a shop

    // The way back from that quest
    int StartCraftLayer = 0;
    List<int> PreviousSelectIDArray;
    Action<> OnReturnFromQuest;
};

class PartsEquipmentCraft final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    enum class eCraft { OK, SHORTED_MATERIAL, SHORTED_GOLD, SHORTED_MATERIAL_AND_GOLD, QUEST, POSSESSION_MAX };

    void InitOnAwake() override;
    void Select(int layer, int id);
    void Refresh();
    void ShowItem();
    void ShowTrail();
    void ShowRecipe();
    bool ShowMaterials(const Master::InterfaceEquipmentCraft& recipe);   // whether there are enough
    void ShowRequestButton();
    void ShowState(bool hasMaterials, bool hasGold, bool isFull);
    void updateQuestList();
    void onClickQuestPlate(int questId);
    void onClickCraftMaterial(int layer, int id);
    void onClickCraftButton();
    void onClickCraftButtonDisable();
    void ExecCraft(bool isUnique);
    Routine PlayCraftAnimation();   // the parts become the piece

    Ref<ItemIcon> selectedIcon;
    Ref<CustomUILabel> nameLabel, limitLevelLabel;
    Ref<PartsEquipmentStatusGrid> statusGrid;

    List<Ref<ItemIcon>> trailIcons;
    List<Ref<SceneObject>> trailMarks;   // on the layer that is shown

    Ref<SceneObject> craftTree;
    Ref<PartsRarityUpHowtogetController> questListController;
    Ref<ItemIcon> craftIcon;
    List<Ref<ItemIcon>> materialIcons;
    List<Ref<UISprite>> branches;    // light up where there is enough
    Ref<UISprite> trunk, crossing;   // and these when nothing is missing
    Ref<Animator> craftAnimator;
    Ref<ParticleSystem> craftEffect, craftEffectUnique;
    Ref<CustomUILabel> costLabel, goldLabel, alertLabel;
    Ref<CustomUIButton> cancelButton, requestButton, craftButton;

    Shared<ParamEquipmentCraft> param;
    List<int> selectedIdArray;   // by layer
    int currentLayer = 0;
    float lastTap = -1;   // when a part was chosen; -1: not yet
    eCraft craftState = eCraft::OK;
};
