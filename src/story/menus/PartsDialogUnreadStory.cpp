#include "story/menus/PartsDialogUnreadStory.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/HomeRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/ui/input/UIToggle.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "story/menus/PartsStoryPlate.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogUnreadStory, mainLabel, storyPlatePos, notDispToggle)

using StoryDefine::StoryDetailType;

ParamDialogUnreadStory::ParamDialogUnreadStory(StoryDetailType type, int storyId, const std::string& text)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_UNREAD_STORY), StoryType(type), StoryId(storyId), MainText(text)
{
    SetTitle(eTextId::UNREAD_STORY);
}

// From that time of day on, if he hasn't been asked since
static bool IsReminderDue(const std::string& time)
{
    DateTime last(SaveDataManager::Instance()->UnreadStoryDialogDisplayedTime());
    DateTime next = last.Date() + TimeUtil::ToSecondOfDay(time);
    return UserData::Instance()->NowDateTime() >= (next < last ? next + TimeUtil::DAY_SECOND : next);
}

void Dialogs::OpenUnreadStoryDialog(Action<> next)
{
    static constexpr struct {
        StoryDetailType type;
        eTextId name;
    } KINDS[] = {
        {StoryDetailType::MAIN, eTextId::STORY_MAIN_TITTLE},
        {StoryDetailType::CHARACTER, eTextId::STORY_CHARACTER_TITTLE},
        {StoryDetailType::GUILD, eTextId::STORY_GUILD_TITTLE},
    };
    const auto& server = UserData::Instance()->InitSettingParameter;
    auto setting = server ? server->UnreadStoryNoticeSetting : nullptr;
    if (!SaveDataManager::Instance()->UnreadStoryDialogDisplay() || !setting || setting->Type == 0 ||
        !IsReminderDue(setting->Time))
        return next();
    for (int i = 0; i < std::min<int>(setting->Type, std::size(KINDS)); i++)
        for (const auto& [storyId, status] : *UserUtil::GetUserStoryStatusDic(KINDS[i].type)) {
            if (status.State != static_cast<int>(eStoryStatus::UNVIEWED))
                continue;
            auto param = MakeShared<ParamDialogUnreadStory>(
                KINDS[i].type, storyId,
                ConstText::Format(eTextId::UNREAD_STORY_DIALOG_MAIN, ConstText::Name(KINDS[i].name)));
            param->SetOneButtonParam(eTextId::CLOSE, false, next);
            return DialogManager::Instance()->OpenMiddleCommon(eDialogId::UNREAD_STORY, param);
        }
    next();
}

// The list in which it stands
static void GotoStoryView(StoryDetailType type, int storyId)
{
    auto temp = TempData::Instance();
    auto views = ViewManager::Instance();
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    switch (type) {
    case StoryDetailType::CHARACTER:
        temp->SelectedUnitId = story->requirement_id;
        return views->ChangeView(eViewId::STORY_CHARACTER_DETAIL);
    case StoryDetailType::GUILD:
        temp->SelectStoryGuildIndex = story->requirement_id;
        return views->ChangeView(eViewId::STORY_GUILD_DETAIL);
    default:
        temp->SelectStoryCategoryID = story->story_group_id;
        return views->ChangeView(eViewId::STORY_MAIN_DETAIL);
    }
}

void PartsDialogUnreadStory::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    using enum PartsStoryPlate::StoryPlateType;
    auto param = given.As<ParamDialogUnreadStory>();
    mainLabel->SetText(param->MainText);
    notDispToggle->SetValue(false);
    if (!plate)
        plate = resourceMgr->InstantiateAndGetComponent<PartsStoryPlate>(eResourceId::SCROLL_ITEM_PARTS_STORY_PLATE,
                                                                         storyPlatePos);
    plate->SetData(param->StoryType == StoryDetailType::CHARACTER ? CHARACTER_DETAIL
                   : param->StoryType == StoryDetailType::GUILD   ? GUILD_DETAIL
                                                                  : MAIN_DETAIL,
                   param->StoryId,
                   Bind(this, [type = param->StoryType, id = param->StoryId] { GotoStoryView(type, id); }));
    plate->SetUnreadStoryDialog();
}

void PartsDialogUnreadStory::StartHide()
{
    if (notDispToggle->Value())
        SaveDataManager::Instance()->SetUnreadStoryDialogDisplay(false);
}
