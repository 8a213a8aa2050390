/*
 * Fills one plate that announces something newly opened and, where there is somewhere to go, takes
 * the player there. Initialize chooses by content type what is shown and which view the plate
 * leads to. A press runs OnMove, which leaves the selection in TempData for the target screen and
 * then changes the view, or closes the dialogs if that screen is already the current one. What
 * contentId means depends on contentType: a feature's number, or the id of an area, a dungeon, a
 * story or a quest.
 */
#include "outgame/release/ReleaseContentPlate.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/quest/MasterContentMapData.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/tower/TowerTempData.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "resource/ResourceIcons.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ReleaseContentPlate, iconScale, icon, contentTexture, contentReleaseText, contentStoryReleaseText, moveButton,
       moveArrowSprite)

using StoryDefine::StoryDetailType;

// Both texts are given the same single argument, the name, so callers can pass either one to
// SetText without a distinction.
static eTextId MessageOf(bool isOpen)
{
    return isOpen ? eTextId::CONTENT_RELEASE_MESSAGE_TWO_COLUM : eTextId::CONTENT_RELEASE_MESSAGE_TWO_COLUM_POSSIBLE;
}

// Several places may open with one quest: the last one names it.
static std::string PlaceOpenedBy(int questId)
{
    // Stays empty if no place has this quest as its condition; the sign then shows its message
    // with an empty name.
    std::string name;
    for (auto place : MasterDataManager::Instance()->masterContentMapData->dictionary())
        if (place->condition_quest_id == questId)
            name = place->name;
    return name;
}

void ReleaseContentPlate::Initialize(ContentType type, int id, Action<> onClose)
{
    FindManagers();
    contentType = type;
    contentId = id;
    closeCallback = std::move(onClose);
    // Reset together with the target because only ShowStory sets the category. OnMove tests it for
    // all content types, so a leftover EVENT or TOWER from an earlier filling could make it close
    // the dialogs instead of changing the view.
    targetCategory = StoryDetailType::NONE;
    // The plate starts as a plain card, and only branches that call LeadTo make it pressable.
    // Areas, dungeons and unique equipment quests stay as they are here.
    LeadTo(eViewId::NONE);
    moveButton->onClick = {Bind(this, &ReleaseContentPlate::OnMove)};
    bool isStory = type == ContentType::STORY;
    icon->SetActive(!isStory);
    contentTexture->SetActive(isStory);
    contentReleaseText->SetActive(!isStory);
    contentStoryReleaseText->SetActive(isStory);

    using enum eSystemId;
    const MasterDataManager& master = *masterDataMgr;
    switch (type) {
    case ContentType::CONTENT:
        ShowFeature();
        break;
    case ContentType::AREA:
        ShowSign(NORMAL_QUEST, true, master.masterQuestAreaData->Get(contentId)->area_name);
        break;
    case ContentType::STORY:
        ShowStory();
        break;
    case ContentType::DUNGEON:
        ShowSign(EXPEDITION_QUEST, true, master.masterDungeonAreaData->Get(contentId)->DungeonName);
        break;
    case ContentType::TRAINING_QUEST:
        // This quest and the cooperative one may be announced before they can be played. The state
        // only picks the message; the button leads to their screen either way.
        ShowSign(SPECIAL_QUEST, QuestUtility::IsTrainingQuestOpen(contentId),
                 master.masterTrainingQuestData->Get(contentId)->quest_name);
        LeadTo(eViewId::QUEST_SPECIAL_LEVEL);
        break;
    case ContentType::COOP_QUEST:
        ShowSign(eSystemId::COOP_QUEST, QuestUtility::IsCoopQuestOpen(contentId),
                 master.masterCooperationQuestData->Get(contentId)->quest_name);
        LeadTo(eViewId::COOP_TOP);
        break;
    case ContentType::UNIQUE_EQUIP_QUEST:
        ShowSign(UNIQUE_EQUIPMENT, true, PlaceOpenedBy(contentId));
        break;
    }
}

void ReleaseContentPlate::ShowSign(eSystemId systemId, bool isOpen, const std::string& name)
{
    // The sprite is found by the system's number: a system with the value 7 would need a sprite
    // called icon_unlock_7.
    icon->SetSpriteName("icon_unlock_" + std::to_string(static_cast<int>(systemId)));
    icon->MakePixelPerfect();
    // Scaling comes after the sprite has taken its own size. At the default scale of 0.65 a sign
    // 200 wide is shown 130 wide.
    icon->sceneObject->SetLocalScale(iconScale);
    contentReleaseText->SetText(MessageOf(isOpen), name);
}

void ReleaseContentPlate::ShowFeature()
{
    auto systemId = eSystemId(contentId);
    const TutorialUtility::ContentReleaseInfo& info = TutorialUtility::ContentReleaseInfoDictionary[systemId];
    ShowSign(systemId, true, ConstText::Name(info.Text));
    // Without this flag the target stays NONE from Initialize, even if the entry names a view.
    if (info.MoveButtonEnable)
        LeadTo(info.MoveTarget);
}

void ReleaseContentPlate::ShowStory()
{
    auto story = masterDataMgr->masterStoryDetail->Get(contentId);
    auto temp = TempData::Instance();
    targetCategory = StoryUtility::GetStoryDetailType(story->story_group_id);
    bool isOpen = StoryUtility::IsStoryUnlock(contentId);
    contentTexture->SetMainTexture(ResourceIcons::LoadIconStoryImmediately(contentId));
    contentStoryReleaseText->SetText(MessageOf(isOpen),
                                     targetCategory == StoryDetailType::MAIN ? story->title : story->sub_title);
    switch (targetCategory) {
    case StoryDetailType::MAIN:
        // A main story that is still locked leads to the details as long as its group is open. The
        // top screen is the target only if both the story and its group are locked.
        LeadTo(isOpen || StoryUtility::IsStoryGroupUnlock(story->story_group_id) ? eViewId::STORY_MAIN_DETAIL
                                                                                 : eViewId::STORY_MAIN_TOP);
        break;
    case StoryDetailType::GUILD:
    case StoryDetailType::EXTRA:
        // Set while the plate is being filled, not when it is pressed.
        temp->IsRecreateGuildStory = true;
        LeadTo(eViewId::STORY_GUILD_DETAIL);
        break;
    case StoryDetailType::EVENT:
        LeadTo(eViewId::RIZUZUZ_TOP);
        break;
    case StoryDetailType::TOWER:
        LeadTo(eViewId::TOWER_TOP);
        break;
    // Takes the remaining categories, NONE among them, as character stories.
    default:
        temp->IsRecreateCharacterStory = true;
        LeadTo(eViewId::STORY_CHARACTER_DETAIL);
        break;
    }
    StoryUtility::UpdateStoryStatusDictionary(targetCategory);
}

// Not grey where it leads nowhere: it is a card then.
void ReleaseContentPlate::LeadTo(eViewId view)
{
    // targetViewId is set nowhere else, so the arrow and the collider can't disagree with it.
    targetViewId = view;
    moveArrowSprite->SetActive(view != eViewId::NONE);
    moveButton->SetCollider(view != eViewId::NONE);
}

void ReleaseContentPlate::ChooseStory()
{
    auto temp = TempData::Instance();
    const Master::StoryDetail& story = *masterDataMgr->masterStoryDetail->Get(contentId);
    // Goes by the view and not by the category, since ShowStory has already joined guild and extra
    // stories under one view. The view also tells how requirement_id is to be read: as a unit's id
    // or as a guild's index.
    switch (targetViewId) {
    case eViewId::STORY_CHARACTER_DETAIL:
        temp->SelectedUnitId = story.requirement_id;
        temp->StoryTemp.ReturnViewId = targetViewId;
        break;
    case eViewId::STORY_GUILD_DETAIL:
        temp->SelectStoryGuildIndex = story.requirement_id;
        temp->StoryTemp.ReturnViewId = targetViewId;
        break;
    case eViewId::STORY_MAIN_TOP:
    case eViewId::STORY_MAIN_DETAIL:
        // Returning leads to the details even where the way in goes through the top screen.
        temp->StoryTemp.ReturnViewId = eViewId::STORY_MAIN_DETAIL;
        break;
    default:   // those of events and of the tower are lists over their screens
        break;
    }
    temp->SelectStoryCategoryID = story.story_group_id;
    temp->StoryTemp.StoryDetailId = temp->SelectStoryID = story.story_id;
}

void ReleaseContentPlate::OnMove()
{
    auto temp = TempData::Instance();
    switch (contentType) {
    case ContentType::TRAINING_QUEST:
        temp->SelectedAreaType = masterDataMgr->masterTrainingQuestData->Get(contentId)->area_type();
        break;
    case ContentType::STORY:
        ChooseStory();
        if (targetCategory == StoryDetailType::EVENT)
            temp->RizuzuzTemp.IsOpenStoryDialog = true;
        else if (auto tower = CreateSingletonTree<ReleaseContentPlate>().Get<TowerTempData>();
                 tower && targetCategory == StoryDetailType::TOWER)
            tower->IsStoryDialogOpen = true;
        break;
    case ContentType::CONTENT:
        temp->IsContentReleaseMove = true;
        temp->ContentReleaseMoveViewId = 0;
        break;
    default:
        break;
    }
    // Events and the tower list their stories over their own screen. If the player is already
    // there, closing the dialogs is enough. Other targets change the view even if they are
    // current.
    bool isThere = targetViewId == viewMgr->CurrentViewId() &&
                   (targetCategory == StoryDetailType::EVENT || targetCategory == StoryDetailType::TOWER);
    // Leaving by a view change doesn't call closeCallback; only the way below does.
    if (!isThere)
        return viewMgr->ChangeView(targetViewId);
    dialogMgr->CloseAll();   // the screen lists its stories
    closeCallback();
}
