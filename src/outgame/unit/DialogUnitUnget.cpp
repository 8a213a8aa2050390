/*
 * Shows what unlocking a unit costs and how much of it the player has. The unit's id leads to its
 * unlock condition, which names the memory item, its number and the gold; these fill the labels,
 * the alert and the list of quests. InitParam has to run before the dialog is shown, as
 * OpenUnitUnget does.
 */
#include "outgame/unit/DialogUnitUnget.h"

#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/where/PartsQuestListController.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogUnitUnget, jobSprites, unitName, unitTexture, soulStoneRequiredText, goldText, alertObject,
          alertText, questListController, closeButton)

void Dialogs::OpenUnitUnget(int unitId)
{
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(eDialogId::UNIT_GET_INFOMATION);
    dialog->GetComponent<DialogUnitUnget>()->InitParam(unitId);
    dialog->Show();
}

void DialogUnitUnget::Init() { closeButton->onClick = {Bind(this, &DialogUnitUnget::Hide)}; }

void DialogUnitUnget::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    // The list has a sort order of its own and has to follow the dialog's, one above it.
    questListController->SetSortOrder(depth + 1);
}

void DialogUnitUnget::InitParam(int unitId)
{
    // Class ids count from 1 and the sprites from 0: class 2 lights jobSprites[1] alone.
    for (int i = 0; i < jobSprites.Count(); i++)
        jobSprites[i]->SetActive(UnitUtility::GetClassId(unitId) == i + 1);
    // A unit without a condition gets memory id 0, an empty name, no texture and costs of 0.
    auto condition = MasterDataManager::Instance()->masterUnlockUnitCondition->Get(unitId);
    int memoryId = condition ? condition->MaterialId() : 0;
    unitName->SetText(condition ? condition->Name : "");
    unitTexture->SetActive(memoryId != 0);
    if (memoryId != 0)
        unitTexture->SetMainTexture(ResourceDefine::LoadRewardItemIconTexture(memoryId));
    questListController->Init(memoryId, Bind(this, [this](int) { viewMgr->ChangeView(eViewId::QUEST_MAP); }));
    ShowCosts(UserData::Instance()->SearchPossession(eInventoryType::Item, memoryId),
              condition ? condition->ConsumeMaterialNum() : 0, condition ? condition->ConsumeGold() : 0);
}

void DialogUnitUnget::ShowCosts(int held, int needed, int gold)
{
    bool lacksMemories = held < needed, lacksGold = UserData::Instance()->TotalGold() < gold;
    soulStoneRequiredText->SetText(
        lacksMemories ? eTextId::UNIT_MATERIAL_CONSUME_SHORTED : eTextId::PROGRESS_PARAM, held, needed);
    goldText->SetText(lacksGold ? eTextId::CURRENCY_CAUTION : eTextId::CURRENCY, gold);
    alertObject->SetActive(lacksMemories || lacksGold);
    // With 30 of 50 memories and enough gold, the first case is taken. It also matches when
    // nothing is lacking, but alertObject is off then.
    alertText->SetText(!lacksGold       ? eTextId::ALERT_UNIT_MATERIAL
                       : !lacksMemories ? eTextId::ALERT_GOLD
                                        : eTextId::ALERT_UNIT_MATERIAL_AND_GOLD);
}
