/*
 * Builds a dialog out of plates. The Set methods only append descriptions to Infos, each with a
 * type and one of three tables. When the dialog gets the parameter, InitializeParam copies a
 * template from commonItems for each description and fills it, and StartShow then lays the tables
 * out. Later changes to Infos reach the screen only through RebuildDisplay, which runs both steps
 * again.
 */
#include "ui/dialog/ParamDialogBulkConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/InventoryInfo.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIToggle.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBulkConfirm, topTable, centerTable, bottomTable, commonItems)

static eResourceId BodyOf(eDialogSize size)
{
    // Any size other than Small and Middle gets the big body.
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

// Turns a row into a plate with label and value in turn: first label, first value, second label,
// second value. AddPlate hands texts to labels by position, so the template's labels must have the
// same order.
void ParamDialogBulkConfirm::SetCommonParam(PartsDialogCommonItems::PlateType row, const std::string& first,
                                            const std::string& second, TablePos position)
{
    const auto& setting = PartsDialogCommonItems::SettingOf(row);
    PlateInfo info{PlateType::SINGLE, position};
    auto add = [&info](const PartsDialogCommonItems::RowSetting::Side& side, const std::string& value) {
        info.texts.AddRange({ConstText::Name(side.label), value});
        // Added even when the name is empty, so that the index still matches "icon0" and "icon1".
        info.icons.Add(ResourceDefine::Name(side.icon));
    };
    add(setting.first, first);
    // A row without a second label becomes a SINGLE plate, and the second value is dropped. That
    // is why the number overload can pass its default 0 along.
    if (setting.second.label != eTextId()) {
        info.Type = PlateType::DOUBLE;
        add(setting.second, second);
    }
    Infos.Add(info);
}

void ParamDialogBulkConfirm::SetCommonParam(PartsDialogCommonItems::PlateType row, int64_t first, int64_t second,
                                            TablePos position)
{
    SetCommonParam(row, ToStringCurrency(first), ToStringCurrency(second), position);
}

void ParamDialogBulkConfirm::SetSkill(const std::string& skillName, const std::string& spriteName, TablePos position)
{
    SetCommonParam(PartsDialogCommonItems::SKILL, skillName, "", position);
    // Relies on the call above having just added the plate at the end of Infos, with at least one
    // icon. The skill's own sprite takes the place of the row's usual one.
    Infos.Last().icons[0] = spriteName;
}

void ParamDialogBulkConfirm::SetRewardIcon(int id, eInventoryType type, int rarity, TablePos position)
{
    Infos.Add({.Type = PlateType::IMAGE,
               .Position = position,
               .pictures = {{ResourceDefine::GetRewardIconTexture(id, type, rarity)}}});
}

void ParamDialogBulkConfirm::SetItems(const List<InventoryInfo>& items, Action<int> onClick, TablePos position)
{
    constexpr int IN_A_LINE = 5;
    for (int i = 0; i < items.Count(); i++) {
        // Starts a new plate at every fifth item: 12 items give plates of 5, 5 and 2. An empty
        // list adds none.
        if (i % IN_A_LINE == 0)
            Infos.Add({PlateType::ITEM_ARRAY, position});
        // A copy, because the click comes later, when items may be gone.
        int id = items[i].Id;
        Picture picture{ResourceDefine::GetRewardIconTexture(id, items[i].Type),
                        ConstText::Format(eTextId::MULTIPLICATION_NUM, items[i].Count)};
        if (onClick)
            picture.onClick = Bind(DialogManager::Instance(), [onClick, id] { onClick(id); });
        Infos.Last().pictures.Add(picture);
    }
}

void ParamDialogBulkConfirm::SetUnitId(int unitId, const UnitLook& now, const std::optional<UnitLook>& then,
                                       TablePos position)
{
    Infos.Add({.Type = PlateType::DOUBLE_IMAGE, .Position = position, .unitId = unitId, .looks = {now}});
    // A second look is what makes ShowUnits draw the arrow.
    if (then)
        Infos.Last().looks.Add(*then);
}

void ParamDialogBulkConfirm::SetCharaBg(int unitId, int rarity, Action<> onClickDetail)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    // An unknown unit gets an empty name, but its picture is asked for all the same.
    Infos.Add(
        {.Type = PlateType::CHARA_BG,
         .Position = TablePos::CENTER,
         .texts = {unit ? unit->UnitName : ""},
         .pictures = {{UnitUtility::LoadUnitProfileThumbnailTexture(unitId, rarity), "", std::move(onClickDetail)}}});
}

void ParamDialogBulkConfirm::UpdateParam(const PlateInfo& info, int index)
{
    for (PlateInfo& plate : Infos)
        if (plate.Type == info.Type && index-- == 0)
            plate = info;
}

void ParamDialogBulkConfirm::UpdateHeaderText(const DialogText& text)
{
    // Replaces the first SUB_TITLE plate, so it does nothing unless a header was set before.
    UpdateParam({PlateType::SUB_TITLE, TablePos::TOP, {text.text}}, 0);
}

void PartsDialogBulkConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // The object may hold plates from an earlier call, which would otherwise stay beside the new
    // ones.
    for (Ref<SceneObject> plate : plates)
        plate->Destroy();
    plates.Clear();
    // A parameter of another type leaves the dialog without plates.
    if (auto confirm = param.As<ParamDialogBulkConfirm>())
        for (const ParamDialogBulkConfirm::PlateInfo& info : confirm->Infos)
            AddPlate(info);
}

void PartsDialogBulkConfirm::AddPlate(const ParamDialogBulkConfirm::PlateInfo& info)
{
    constexpr float BESIDE_ICON = 24;
    using enum ParamDialogBulkConfirm::TablePos;
    Ref<UITable> table = info.Position == TOP ? topTable : info.Position == CENTER ? centerTable : bottomTable;
    // The template is found by the name of the type, so a new PlateType needs one of the same name
    // below commonItems.
    Ref<SceneObject> plate =
        SceneObject::Instantiate(*commonItems->FindDescendant(NameOf(info.Type)), table->sceneObject);
    plate->SetActive(true);
    // 0 keeps the height of the template.
    if (info.height)
        plate->GetComponent<UIWidget>()->SetHeight(info.height);
    for (int i = 0; i < info.icons.Count(); i++)
        plate->Find("icon" + std::to_string(i))->GetComponent<UISprite>()->SetSpriteName(info.icons[i]);
    // Makes room for the icon: with the icon at -200, the title moves to -176. Without a sprite it
    // stays where the template has it.
    if (info.Type == ParamDialogBulkConfirm::PlateType::SINGLE && !info.icons.IsEmpty() && !info.icons[0].empty())
        plate->Find("title")->SetLocalPosX(plate->Find("icon0")->LocalPosition().x + BESIDE_ICON);
    ShowPictures(*plate, info);
    ShowUnits(*plate, info);
    if (info.onCheck) {
        auto toggle = plate->GetComponentInChildren<UIToggle>();
        // Set before onChange is assigned, so the first state neither plays the sound nor reaches
        // onCheck.
        toggle->SetValue(info.isTicked, false);
        toggle->onChange = {Bind(this, [this, toggle, onCheck = info.onCheck] {
            soundMgr->PlayToggleSe(toggle->Value());
            onCheck(toggle->Value());
        })};
    }
    if (info.transaction)
        plate->GetComponent<PartsDialogPlateObjectTransaction>()->Initialize(*info.transaction);
    // Goes by the order of the labels inside the plate, which must have at least as many labels as
    // there are texts.
    for (int i = 0; i < info.texts.Count(); i++)
        plate->GetComponentsInChildren<CustomUILabel>()[i]->SetText(info.texts[i]);
    plates.Add(plate);
}

// Side by side, around the middle
void PartsDialogBulkConfirm::ShowPictures(SceneObject& plate, const ParamDialogBulkConfirm::PlateInfo& info)
{
    constexpr float STEP = 108;
    // Only plates with pictures need a child of this name.
    Ref<SceneObject> sample = info.pictures.IsEmpty() ? nullptr : plate.Find("picture");
    for (int i = 0; i < info.pictures.Count(); i++) {
        const ParamDialogBulkConfirm::Picture& picture = info.pictures[i];
        // The first picture uses the template's own place, and the others are copies of it after
        // it was filled. So texture, text and button have to be set anew for each.
        Ref<SceneObject> place = i == 0 ? sample : SceneObject::Instantiate(*sample, &plate);
        // Centres the row on 0: two pictures stand at -54 and 54, three at -108, 0 and 108.
        place->SetLocalPosX((static_cast<float>(i) - static_cast<float>(info.pictures.Count() - 1) / 2) * STEP);
        place->GetComponent<UITexture>()->SetMainTexture(picture.texture);
        if (auto label = place->GetComponentInChildren<CustomUILabel>())
            label->SetText(picture.text);
        if (auto button = place->GetComponentInChildren<CustomUIButton>()) {
            button->SetActive(bool(picture.onClick));
            button->onClick = {picture.onClick};
        }
    }
}

void PartsDialogBulkConfirm::ShowUnits(SceneObject& plate, const ParamDialogBulkConfirm::PlateInfo& info)
{
    constexpr float FROM_MIDDLE = 100;
    bool isChanged = info.looks.Count() > 1;
    // Templates for other plates have no need of an arrow, so it is looked for only when there are
    // looks.
    if (!info.looks.IsEmpty())
        plate.Find("arrow")->SetActive(isChanged);
    for (int i = 0; i < info.looks.Count(); i++) {
        const ParamDialogBulkConfirm::UnitLook& look = info.looks[i];
        auto icon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, &plate);
        icon->SetScale(eUnitIconScale::NORMAL);
        icon->SetUnitIcon(info.unitId, look.rarity, look.skin, look.rank, look.hasUniqueEquip);
        icon->SetUniqueEquip(look.hasUniqueEquip);
        if (look.level > 0)
            icon->SetTopLeftValue(eUnitIconTopLeftSprite::LEVEL, std::to_string(look.level));
        // A single unit stands in the middle; of two, the present one is on the left and the later
        // one on the right.
        icon->sceneObject->SetLocalPosX(!isChanged ? 0 : i == 0 ? -FROM_MIDDLE : FROM_MIDDLE);
    }
}

void PartsDialogBulkConfirm::StartShow()
{
    // Needs the plates to be in place already, so it has to follow InitializeParam.
    for (Ref<UITable> table : {topTable, centerTable, bottomTable})
        table->Reposition();
}

void PartsDialogBulkConfirm::RebuildDisplay(Shared<ParamDialogBulkConfirm> param)
{
    InitializeParam(param);
    StartShow();
}
