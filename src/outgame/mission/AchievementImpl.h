// Some missions are achievements of the platform's game service, too. Those that the player has earned are remembered on
// the device, and reported whenever he is signed in.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class AchievementService {
public:
    virtual ~AchievementService() = default;
    virtual void Release(int missionId) = 0;   // it is complete
    virtual void ShowList() = 0;
};

class AchievementImpl final : public ManagerSingleton<AchievementImpl> {
public:
    void SetService(Shared<AchievementService> newService) { service = newService; }   // this system has none yet
    bool HasService() const { return static_cast<bool>(service); }

    // Each answers whether he is signed in.
    void SignIn(Action<bool> callback = nullptr) { SignInAnd(false, std::move(callback)); }
    void ShowAchievements(Action<bool> callback = nullptr) { SignInAnd(true, std::move(callback)); }
    void SignOut();

    // Remembers a mission, unless the id is 0, and reports them all if wanted.
    void RegistoryAchivementToSavedata(bool release, int missionId);
    static bool isGivenKeContainsInList(int missionId);   // whether it is an achievement

private:
    void onInit() override {}
    void SignInAnd(bool showsList, Action<bool> callback);

    Shared<AchievementService> service;
};
