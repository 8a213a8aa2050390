// Turns the running framework into the running game, once per boot: settings, then all managers of the scene "_Game" in
// three passes, then it removes itself.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/Singleton.h"

class GameInitializer final : public SingletonComponent<GameInitializer> {
public:
    void Fields(FieldList& list) override;

    // Runs through in its first step. An error leaves the game uninitialized, so the splash never starts.
    Routine CoroutineInit();

    // First every manager publishes itself, so that in the second pass each finds all others, whatever their order.
    static void InitManager(const List<Ref<ManagerBase>>& managers);

    static void InitializeFrameworkServerScheme();   // where everything comes from

private:
    void initSetting();
    void resetManager();
    void resetTempData();

    Ref<SceneObject> gameMainObj;   // inactive until now
    List<Ref<ManagerBase>> managerArray;
};
