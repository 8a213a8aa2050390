/*
 * Leads from a quest's details to the choice of a party and on to the battle, each step begun by
 * the callback of the one before. The visit's own callbacks hook in on the way.
 */
#include "modes/quest/QuestFromElsewhere.h"

#include "modes/quest/QuestStart.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "player/TempData.h"
#include "ui/screen/ViewManager.h"

static void Start(const QuestUtility::QuestVisit& visit)
{
    visit.onStart();
    QuestStart::Leave();
    QuestStart::EnterBattle(visit.isDisableFadeout);
    TempData::Instance()->IsFromMainQuest = visit.isFromMainQuest;
}

void QuestUtility::GoQuestUnusual(int questId, const QuestVisit& visit)
{
    auto views = ViewManager::Instance();
    TempData::Instance()->SelectedQuestId = questId;
    // The lambdas hold a copy of visit, so they don't depend on the caller's struct when they run
    // later.
    Dialogs::OpenQuestDetail({questId}, questId, nullptr, visit.onClose, Bind(views, [views, visit] {
                                 QuestStart::ChooseParty(Bind(views, [visit] { Start(visit); }));
                             }),
                             visit.onSkip);
}
