/*
 * Builds a row of round buttons in a grid, from the list of content banners or from the events
 * alone, and passes animation and collider switches on to each of them. Init and ShowEvents both
 * append to what is there and clear nothing, so one call of one of them fills the row. Banner
 * types other than TOWER and STORY_EVENT get no button here.
 */
#include "modes/quest/PartsQuestMapEventButtonController.h"

#include "engine/ui/UIGrid.h"
#include "modes/quest/ContentBanners.h"
#include "modes/quest/PartsButtonCircle.h"
#include "modes/rizuzuz/PartsEventButtonCircle.h"
#include "modes/tower/PartsTowerButtonCircle.h"
#include "player/TempData.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsButtonCircle, button)
FIELDS(PartsQuestMapEventButtonController, uiGrid)

void PartsButtonCircle::SetCollider(bool isActive) { button->SetCollider(isActive); }

void PartsQuestMapEventButtonController::Init()
{
    using enum QuestDefine::eContentBannerType;
    for (QuestDefine::eContentBannerType type : QuestUtility::GetContentBannerList())
        if (type == TOWER)
            buttons.Add(PartsTowerButtonCircle::Load(uiGrid->sceneObject));
        else if (type == STORY_EVENT)
            AddEvents();
    uiGrid->Reposition();
}

void PartsQuestMapEventButtonController::ShowEvents()
{
    AddEvents();
    uiGrid->Reposition();
}

void PartsQuestMapEventButtonController::AddEvents()
{
    // An event for which Load gives nothing is left out, so it puts no null before the loops
    // below.
    for (const Shared<EventStatus>& status : TempData::Instance()->RizuzuzTemp.EventStatusList)
        if (Ref<PartsButtonCircle> event = PartsEventButtonCircle::Load(*status, uiGrid->sceneObject))
            buttons.Add(event);
}

void PartsQuestMapEventButtonController::PlayButtonAnimation() const
{
    for (const Ref<PartsButtonCircle>& button : buttons)
        button->StartAnimation();
}

void PartsQuestMapEventButtonController::SetCollider(bool isActive) const
{
    for (const Ref<PartsButtonCircle>& button : buttons)
        button->SetCollider(isActive);
}
