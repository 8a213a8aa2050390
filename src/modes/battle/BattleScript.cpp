/*
 * Adds the script step that compares the course of the battle on screen with the one remembered
 * under the same name, and throws if they differ. The memory is static and lasts as long as the
 * program.
 */
#include "modes/battle/BattleScript.h"

#include "engine/app/ScriptRunner.h"
#include "modes/battle/ViewBattle.h"
#include "ui/screen/ViewManager.h"

static void CompareBattle(const std::string& name)
{
    static Dictionary<std::string, std::string> remembered;
    auto* view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
    if (!view || view->Course().empty())
        throw ScriptError("no battle has come to its end");
    // The first battle of a name is then compared with itself and passes.
    if (!remembered.ContainsKey(name))
        remembered.Add(name, view->Course());
    if (remembered[name] != view->Course())
        throw ScriptError("this battle went otherwise:" + view->Course() + ", and the first one:" + remembered[name]);
}

void AddBattleStep() { ScriptRunner::AddStep("battle", &CompareBattle); }
