#include "ui/dialog/ParamDialogBulkConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIToggle.h"
#include "resource/ResourceId.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBulkConfirm, topTable, centerTable, bottomTable, commonItems)

static eResourceId BodyOf(eDialogSize size)
{
    return size == eDialogSize::Small    ? eResourceId::PARTS_DIALOG_COMMON_CONFIRM_SMALL
           : size == eDialogSize::Middle ? eResourceId::PARTS_DIALOG_COMMON_CONFIRM_MIDDLE
                                         : eResourceId::PARTS_DIALOG_COMMON_CONFIRM_BIG;
}

ParamDialogBulkConfirm::ParamDialogBulkConfirm(eDialogSize size) : ParamDialogCommonAbstract(BodyOf(size)) {}

void ParamDialogBulkConfirm::SetAlertPlate(const DialogText& text)
{
    if (!text.text.empty())
        Infos.Add({PlateType::ALERT, TablePos::BOTTOM, {text.text}});
}

void ParamDialogBulkConfirm::SetCommonParam(const DialogText& title, int64_t cost, int64_t held, TablePos position)
{
    Infos.Add({PlateType::ROW,
               position,
               {title.text, ToStringCurrency(cost), ConstText::Name(eTextId::POSSESSED_GOLD), ToStringCurrency(held)}});
}

void ParamDialogBulkConfirm::SetRewardIcon(int id, eInventoryType type, int rarity, TablePos position)
{
    Infos.Add({.Type = PlateType::IMAGE,
               .Position = position,
               .picture = ResourceDefine::GetRewardIconTexture(id, type, rarity)});
}

void PartsDialogBulkConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    for (Ref<SceneObject> plate : plates)
        plate->Destroy();
    plates.Clear();
    if (auto confirm = param.As<ParamDialogBulkConfirm>())
        for (const ParamDialogBulkConfirm::PlateInfo& info : confirm->Infos)
            AddPlate(info);
}

void PartsDialogBulkConfirm::AddPlate(const ParamDialogBulkConfirm::PlateInfo& info)
{
    using enum ParamDialogBulkConfirm::TablePos;
    Ref<UITable> table = info.Position == TOP ? topTable : info.Position == CENTER ? centerTable : bottomTable;
    Ref<SceneObject> plate =
        SceneObject::Instantiate(*commonItems->FindDescendant(NameOf(info.Type)), table->sceneObject);
    plate->SetActive(true);
    if (info.height)
        plate->GetComponent<UIWidget>()->SetHeight(info.height);
    if (info.picture)
        plate->GetComponent<UITexture>()->SetMainTexture(info.picture);
    if (info.onCheck) {
        auto toggle = plate->GetComponentInChildren<UIToggle>();
        toggle->SetValue(true, false);
        toggle->onChange = {Bind(toggle, [toggle, onCheck = info.onCheck] { onCheck(toggle->Value()); })};
    }
    if (info.transaction)
        plate->GetComponent<PartsDialogPlateObjectTransaction>()->Initialize(*info.transaction);
    for (int i = 0; i < info.texts.Count(); i++)
        plate->GetComponentsInChildren<CustomUILabel>()[i]->SetText(info.texts[i]);
    plates.Add(plate);
}

void PartsDialogBulkConfirm::StartShow()
{
    for (Ref<UITable> table : {topTable, centerTable, bottomTable})
        table->Reposition();
}

void PartsDialogBulkConfirm::RebuildDisplay(Shared<ParamDialogBulkConfirm> param)
{
    InitializeParam(param);
    StartShow();
}
