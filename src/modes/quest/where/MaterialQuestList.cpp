/*
 * Draws one line of a list of places: a heading, or a plate for a quest, a shop or a special
 * quest. Initialize keeps the plate and the callback, hides the optional parts and lets one of
 * three Show methods switch on what its kind needs. Each of these hands SetLock a reason as text.
 * An empty one leaves the plate open, any other shows the lock and is also the notice that a tap
 * brings up.
 */
#include "modes/quest/where/MaterialQuestList.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/QuestDefine.h"
#include "data/SystemIdDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestConditionData.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/shop/ShopUtility.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/TowerUtility.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(MaterialQuestList, setLabel, setQuestPlate, titleLabel, questTexture, missionSprite, plateName, starControl,
       lockObject, lockLabel, button, difficultyNormalObject, difficultyHardObject)

using Plate = MaterialQuestList::Plate;

Plate Plate::Heading(eTextId text) { return {eType::LABEL, ConstText::Name(text)}; }

// SystemId keeps its default here, as a quest's plate answers a tap with its QuestId.
Plate Plate::Quest(const Master::QuestData& quest)
{
    return {eType::QUEST, quest.quest_name, quest.quest_id, quest.icon_id};
}

void MaterialQuestList::Initialize(const Plate& info, Action<int> callback)
{
    FindManagers();
    // Kept as a copy, because the button reads it on a tap, long after Initialize has returned.
    plateInfo = info;
    callbackAction = std::move(callback);
    bool isHeading = info.Type == Plate::eType::LABEL;
    setLabel->SetActive(isHeading);
    setQuestPlate->SetActive(!isHeading);
    // All optional parts go off first, so nothing of an earlier plate stays when the same object
    // is filled again.
    difficultyNormalObject->SetActive(false);
    difficultyHardObject->SetActive(false);
    questTexture->SetActive(false);
    missionSprite->SetActive(false);
    starControl->SetActive(false);
    (isHeading ? titleLabel : plateName)->SetText(info.Label);
    switch (info.Type) {
    case Plate::eType::LABEL: return;
    case Plate::eType::QUEST: return ShowQuest();
    case Plate::eType::SHOP: return ShowShop();
    case Plate::eType::SPECIAL_QUEST: return ShowSpecialQuest();
    }
}

// What keeps the player from a quest: his level, the quest before it, or the time.
static std::string LockOf(const Master::QuestData& quest)
{
    auto user = UserData::Instance();
    // The first check that fails gives the reason. If the area takes level 30 and the player is at
    // 25, he reads about level 30, even when an earlier quest is lacking too. The level is asked
    // even for a quest that he has a record of.
    int level = QuestUtility::GetNextAreaReleaseCondition(quest.area_id);
    if (user->UserInfo->TeamLevel < level)
        return ConstText::Format(eTextId::QUEST_RELEASE_PLAYER_LEVEL, level);
    bool isKnown = user->QuestMapParameterDictionary.ContainsKey(quest.quest_id);
    auto conditions = MasterDataManager::Instance()->masterQuestConditionData->Get(quest.quest_id);
    // A quest with a record counts as unlocked, so its conditions are passed over. Otherwise the
    // first one not cleared is named, and the rest wait their turn.
    if (!isKnown && conditions)
        for (int id : conditions->condition_quest_id)
            if (!user->IsConditionQuestCleared(id))
                return ConstText::Format(eTextId::QUEST_RELEASE_QUEST_CLEAR, QuestUtility::CreateQuestName(id));
    bool isItsTime = TimeUtil::IsWithinTheTimeLimit(user->NowUnixTime(), quest.start_time, quest.end_time);
    // Cleared conditions alone don't open a quest: without a record, or outside its time, it gets
    // the general notice.
    return isKnown && isItsTime ? "" : ConstText::Name(eTextId::NOTICE_UNLOCK_QUEST);
}

void MaterialQuestList::ShowQuest()
{
    int questId = plateInfo.QuestId;
    // Unique equipment quests carry the sign of their feature, so no icon texture is loaded for
    // them.
    if (QuestDefine::IsUniqueQuet(questId)) {
        ShowSign(eSystemId::UNIQUE_EQUIPMENT);
    } else {
        questTexture->SetActive(true);
        questTexture->SetMainTexture(
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::QUEST_ICON_TEXTURE, plateInfo.MaterialId));
    }
    difficultyNormalObject->SetActive(QuestDefine::IsNormalQuest(questId));
    difficultyHardObject->SetActive(QuestDefine::IsHardQuest(questId));
    std::string lock = LockOf(*masterDataMgr->masterQuestData->Get(questId));
    SetLock(lock);
    if (!lock.empty())
        return;
    starControl->SetActive(true);
    // The record surely exists here, since LockOf gives an empty text only for a quest that is in
    // this dictionary.
    starControl->SetStars(UserData::Instance()->QuestMapParameterDictionary[questId].ClearFlg,
                          PartsStarControl::SPRITE_COMMON_STAR_ON_NAME, PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
}

void MaterialQuestList::ShowShop()
{
    ShowSign(plateInfo.SystemId);
    bool isReleased = ShopUtility::IsShopReleased(plateInfo.SystemId);
    SetLock(isReleased ? "" : ConstText::Name(eTextId::PARTY_EDIT_NOT_RELEASE));
}

void MaterialQuestList::ShowSpecialQuest()
{
    using enum eTextId;
    ShowSign(plateInfo.SystemId);
    eTextId reason = NONE;
    // Release is tested before opening times, so a player who hasn't reached the tower yet isn't
    // told that it is merely closed. A feature that neither branch names keeps NONE.
    if (plateInfo.SystemId == eSystemId::TOWER)
        reason = !UserUtil::CheckReleaseContents(eSystemId::TOWER) ? NOTICE_LOCK_TOWER
                 : !TowerUtility::IsTowerOpened()                  ? NOTICE_OUTSIDE_OF_HOLDING_TOWER
                                                                   : NONE;
    else if (plateInfo.SystemId == eSystemId::RIZUZUZ_TOP && !RizuzuzUtility::IsTheEventHeld())
        reason = NOTICE_OUTSIDE_OF_HOLDING_STORY_EVENT;
    // NONE has to give an empty text, because SetLock takes any other for a lock.
    SetLock(ConstText::Name(reason));
}

void MaterialQuestList::ShowSign(eSystemId systemId)
{
    // The second argument is the fallback: a feature without an entry is shown by its own number.
    eSystemId sign = SystemIdDefine::ContentReleaseIconDictionary.Get(systemId, systemId);
    missionSprite->SetActive(true);
    missionSprite->SetSpriteName("icon_unlock_" + std::to_string(static_cast<int>(sign)));
}

void MaterialQuestList::SetLock(const std::string& reason)
{
    bool isLocked = !reason.empty();
    lockObject->SetActive(isLocked);
    lockLabel->SetText(reason);
    // A locked button still takes taps, only with another sound, so that it can tell why it is
    // locked.
    button->ChangeEnabledSE(isLocked ? CustomUIButton::eButtonSE::CANCEL : CustomUIButton::eButtonSE::OK);
    // The reason is captured by value, because the caller's string may be gone by the time of the
    // tap.
    button->onClick = {Bind(this, [this, reason] {
        if (!reason.empty())
            viewMgr->OpenNoticeWindow(reason);
        else
            callbackAction(plateInfo.Type == Plate::eType::QUEST ? plateInfo.QuestId
                                                                 : static_cast<int>(plateInfo.SystemId));
    })};
}
