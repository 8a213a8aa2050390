/*
 * Turns quest ids and system ids into one list of plates and sends a tap where the plate leads.
 * InitHowtoget stores the callbacks, has CreatePlates build the list and gives each plate a
 * height; callbackContentSetData then picks the route of a tap by plate type. Quests go to the
 * caller's callback, shops tell the caller and change the view, and special quests are handled
 * here without telling him.
 */
#include "modes/quest/where/PartsRarityUpHowtogetController.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/SystemIdDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/home/ViewUtil.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"

FIELDS_ON(CustomUIScrollContentController, PartsRarityUpHowtogetController, alertCanNotItem)

using Plate = MaterialQuestList::Plate;

static bool IsShop(eSystemId systemId)
{
    // A range test: every id between these two counts as a shop, so the order of the enum matters.
    return systemId >= eSystemId::NORMAL_SHOP && systemId <= eSystemId::GOLD_SHOP;
}

// Most are named after what earns their coins.
static std::string NameOfShop(eSystemId systemId)
{
    eTextId owner = SystemIdDefine::SystemIdTextForRarityUpDictionary.Get(systemId, eTextId::NONE);
    return owner != eTextId::NONE
               ? ConstText::Format(eTextId::SOME_SHOP, ConstText::Name(owner))
               : ConstText::Name(SystemIdDefine::SystemIdTextDictionary().Get(systemId, eTextId::SHOP));
}

List<Plate> PartsRarityUpHowtogetController::CreatePlates(const List<int>& quests, const List<eSystemId>& features)
{
    // Shops are gathered apart so that they follow the quests whatever the order of `features`,
    // and a heading is put in front once its section proves not to be empty. Two quests, one of
    // them gone, and one shop give four plates: heading, quest, heading, shop.
    List<Plate> plates, shops;
    for (int questId : quests)
        if (auto quest = MasterDataManager::Instance()->masterQuestData->Get(questId))
            plates.Add(Plate::Quest(*quest));
    for (eSystemId id : features)
        if (IsShop(id))
            shops.Add({.Type = Plate::eType::SHOP, .Label = NameOfShop(id), .SystemId = id});
        else
            plates.Add({.Type = Plate::eType::SPECIAL_QUEST,
                        .Label = ConstText::Name(SystemIdDefine::SystemIdTextDictionary().Get(id, eTextId::NONE)),
                        .SystemId = id});
    if (!plates.IsEmpty())
        plates.Insert(0, Plate::Heading(eTextId::HOW_TO_GET_UNIT_MATERIAL_POSITION));
    if (!shops.IsEmpty())
        shops.Insert(0, Plate::Heading(eTextId::SHOP));
    plates.AddRange(shops);
    return plates;
}

void PartsRarityUpHowtogetController::InitHowtoget(const List<int>& quests, const List<eSystemId>& features,
                                                   Action<int> onQuest, Action<eSystemId> onShop)
{
    constexpr int LABEL_HEIGHT = 30, HOWTOGET_INFO_HEIGHT = 118;
    callbackQuest = std::move(onQuest);
    callbackSystem = Bind(this, [onShop](int id) {
        // The caller is told before the view changes, so he can still note where the player was.
        onShop(eSystemId(id));
        ViewUtil::ChangeViewFromSystemId(eSystemId(id));
    });
    howtogetInfo = CreatePlates(quests, features);
    List<int> heights;
    for (const Plate& plate : howtogetInfo)
        heights.Add(plate.Type == Plate::eType::LABEL ? LABEL_HEIGHT : HOWTOGET_INFO_HEIGHT);
    CreateVariable(eResourceId::RARITY_UP_HOW_TO_GET_CONTROLLER, howtogetInfo.Count(), heights, true);
    alertCanNotItem->SetActive(howtogetInfo.IsEmpty());
}

static void GoToSpecialQuest(int id)
{
    // The event screen needs an event id, which the system id doesn't carry, so the first entry of
    // the list is taken. While the list is empty, the tap does nothing.
    const List<Shared<EventStatus>>& events = TempData::Instance()->RizuzuzTemp.EventStatusList;
    if (eSystemId(id) != eSystemId::RIZUZUZ_TOP)
        ViewUtil::ChangeViewFromSystemId(eSystemId(id));
    else if (!events.IsEmpty())
        RizuzuzUtility::MoveEventTop(events[0]->EventId, eViewId::NONE);
}

void PartsRarityUpHowtogetController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<MaterialQuestList>(contents, dataIndex, howtogetInfo.Count(), [this](auto& plate, int index) {
        const Plate& info = howtogetInfo[index];
        plate.Initialize(info, info.Type == Plate::eType::QUEST  ? callbackQuest
                               : info.Type == Plate::eType::SHOP ? callbackSystem
                                                          : &GoToSpecialQuest);
    });
}
