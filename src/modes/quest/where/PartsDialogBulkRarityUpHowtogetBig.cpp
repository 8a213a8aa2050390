/*
 * Opens and fills the dialog that tells in which quests and shops an item is found. The two
 * entries under Dialogs settle the shops and the kind of target, then share Open, which packs
 * everything into one param. InitializeParam unpacks it into the icon and the list of places. A
 * chosen quest comes back to GoQuest, and after a skip the owned number is shown again.
 */
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"

#include "core/text/TextId.h"
#include "data/eItemType.h"
#include "data/ItemUtil.h"
#include "modes/quest/QuestFromElsewhere.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "modes/quest/where/PartsRarityUpHowtogetController.h"
#include "outgame/shop/ShopUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/QuestUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBulkRarityUpHowtogetBig, itemIcon, nameLabel, howtogetControllerVariable)

ParamDialogBulkRarityUpHowtogetBig::ParamDialogBulkRarityUpHowtogetBig()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_RARITY_UP_HOWTOGET_BIG)
{
}

using Type = ItemIcon::Type;

static void Open(int id, int necessary, const List<eSystemId>& shops, Type target, const HowToGetCallbacks& callbacks)
{
    // The param is shared because it has to outlive this call: the dialog keeps it for as long as
    // it needs the item and the callbacks.
    auto param = MakeShared<ParamDialogBulkRarityUpHowtogetBig>();
    param->ItemId = id;
    param->Necessary = necessary;
    param->Target = target;
    param->HowtogetInfo = QuestUtility::CreateRewardItemList(id);
    param->ShopSellInfo = shops;
    param->Callbacks = callbacks;
    // EQUIPMENT_MATERIAL has no title of its own here and takes the general one for items.
    param->SetTitle(target == Type::EQUIPMENT  ? eTextId::GET_EQUIP_METHOD
                    : target == Type::MATERIAL ? eTextId::GET_UNIT_MATERIAL_METHOD
                                               : eTextId::GET_ITEM_METHOD);
    param->SetOneButtonParam(target == Type::EQUIPMENT_MATERIAL ? eTextId::OK : eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, param);
}

void Dialogs::OpenHowToGet(int id, int necessary, const HowToGetCallbacks& callbacks)
{
    bool isMaterial = ResourceDefine::GetResourceTypeFromItemType(id) == static_cast<int>(eItemType::Material);
    bool isEquipment = ResourceDefine::GetResourceTypeFromRewardId(id) == eInventoryType::Equip;
    // Equipment is tested first, so an id that answered to both tests would be treated as
    // equipment. Whatever is neither falls to EQUIPMENT_MATERIAL.
    Open(id, necessary, ShopUtility::CreateItemSystemIdList(id),
         isEquipment ? Type::EQUIPMENT : isMaterial ? Type::MATERIAL : Type::EQUIPMENT_MATERIAL, callbacks);
}

void Dialogs::OpenHowToGetUnitMaterial(int id, int necessary, const HowToGetCallbacks& callbacks)
{
    List<eSystemId> shops = ShopUtility::CreateItemSystemIdList(id);
    // This shop is added whatever the search by id has found, and it stands last. The target is
    // likewise fixed, without asking for the type of the id.
    shops.Add(eSystemId::MEMORY_PIECE_SHOP);
    Open(id, necessary, shops, Type::MATERIAL, callbacks);
}

void PartsDialogBulkRarityUpHowtogetBig::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Open gives this dialog a param of just this type, so the cast back fits. It is kept in a
    // field because GoQuest and ShowPossession read it again later.
    param = given.As<ParamDialogBulkRarityUpHowtogetBig>();
    eInventoryType type = ItemUtil::DecisionItemType(param->ItemId);
    nameLabel->SetText(RewardUtility::GetRewardName(param->ItemId, type));
    itemIcon->SetId(param->ItemId, type);
    // Only a need above zero turns on the mode that sets it against what is owned. With 0 the icon
    // stays plain.
    itemIcon->SetMode(param->Necessary > 0 ? ItemIcon::Mode::USE_OTHER_REVERSE : ItemIcon::Mode::NONE);
    itemIcon->SetUseNum(param->Necessary);
    ShowPossession();
    howtogetControllerVariable->InitHowtoget(param->HowtogetInfo, param->ShopSellInfo,
                                             Bind(this, &PartsDialogBulkRarityUpHowtogetBig::GoQuest),
                                             param->Callbacks.moveToSystem);
}

// The list gets its own sorting order, one above the dialog, so a depth of 20 puts it at 21.
void PartsDialogBulkRarityUpHowtogetBig::SetDepth(int depth) { howtogetControllerVariable->SetSortOrder(depth + 1); }

void PartsDialogBulkRarityUpHowtogetBig::ShowPossession()
{
    // The number is asked for anew each time instead of being kept, since a skipped quest can
    // change it while the dialog is open.
    itemIcon->SetPossessionNum(
        UserData::Instance()->SearchPossession(ItemUtil::DecisionItemType(param->ItemId), param->ItemId));
    itemIcon->SetForceEnabled(true);
}

void PartsDialogBulkRarityUpHowtogetBig::GoQuest(int questId)
{
    // What is looked for has to be noted before the quest is opened, so that it is already there
    // when the player skips from that point.
    SkipTicketTempData::LookFor(param->ItemId, param->Necessary, param->Target);
    QuestUtility::GoQuestUnusual(questId, {.onStart = param->Callbacks.goQuest,
                                           .onSkip = Bind(this, [this] {
                                               // The opener's display is brought up to date first,
                                               // then the icon in this dialog, which stays open
                                               // behind the skip.
                                               param->Callbacks.updateDisp();
                                               ShowPossession();
                                           }),
                                           .isDisableFadeout = true,
                                           .isFromMainQuest = true});
}
