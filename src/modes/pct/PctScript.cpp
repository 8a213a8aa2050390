/*
 * Puts the state of the running round into one line of text. PrintCake looks for the field on the
 * current view, and WhereHeartIs takes the first description that fits, in the order fever,
 * middle, fruit, near, far. Scripts can ask for it once AddCakePrint has run.
 */
#include "modes/pct/PctScript.h"

#include "engine/app/ScriptRunner.h"
#include "engine/base/Format.h"
#include "modes/pct/PartsMinigamePct.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"

#include <cmath>

static const char* WhereHeartIs(const PctPlay& play)
{
    if (play.inFever)
        return "in a fever";
    // The ranges are full widths around 0, hence the doubling: a range of 40 is met by positions
    // nearer than 20.
    if (2 * std::abs(play.iconPos) < play.Rules().judgmentRange[0])
        return play.canTap ? "in the middle" : "tapped";
    // On a circle fruits are compared with the progress of the round, otherwise with the heart's
    // own place.
    float place = play.Rules().gameType == eGameType::CIRCLE ? play.Progress() : play.iconPos;
    for (const PctPlay::Fruit& fruit : play.remainingFruits)
        if (std::abs(fruit.position - place) <= play.Rules().fruitsWidthHalf)
            return "over fruit";
    return 2 * std::abs(play.iconPos) < play.Rules().judgmentRange[2] ? "near" : "far";
}

static std::string PrintCake(const std::string&)
{
    Ref<ViewBase> view = ViewManager::Instance()->CurrentView();
    // Without a view or a field on it the script still gets a line of text.
    auto field = view ? view->sceneObject->GetComponentInChildren<PartsMinigamePct>() : nullptr;
    if (!field)
        return "nobody bakes";
    const PctPlay& play = field->Play();
    return Format("the heart is {0}; combo {1}, {2} points, {3} seconds left, {4}", WhereHeartIs(play), play.comboCount,
                  play.point, static_cast<int>(play.RemainingTime()),
                  field->GamePhase() == eGamePhase::GAME ? "it runs" : "it waits");
}

void AddCakePrint() { ScriptRunner::AddPrint("cake", &PrintCake); }
