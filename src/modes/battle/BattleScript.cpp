#include "modes/battle/BattleScript.h"

#include "engine/app/ScriptRunner.h"
#include "modes/battle/ViewBattle.h"
#include "ui/screen/ViewManager.h"

std::string CourseOfBattle()
{
    if (ViewBattle::Course().empty())
        throw ScriptError("no battle has come to its end");
    return ViewBattle::Course();
}

static void CompareBattle(const std::string& name)
{
    static Dictionary<std::string, std::string> remembered;
    std::string course = CourseOfBattle();
    if (!remembered.ContainsKey(name))
        remembered.Add(name, course);
    if (remembered[name] != course)
        throw ScriptError("this battle went otherwise:" + course + ", and the first one:" + remembered[name]);
}

static void DisturbBattle(const std::string&)
{
    auto* view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
    if (!view || !view->Battle())
        throw ScriptError("no battle runs");
    view->Battle()->random.Int(0, 2);
}

void AddBattleStep()
{
    ScriptRunner::AddStep("battle", &CompareBattle);
    ScriptRunner::AddStep("disturb", &DisturbBattle);
}
