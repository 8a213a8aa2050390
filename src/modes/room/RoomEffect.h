// A short figure that plays once and is put away, or plays on until somebody stops it.
#pragma once

#include "engine/base/Callback.h"
#include "modes/room/data/RoomConstants.h"
#include "skeleton/SkeletonController.h"

class RoomEffect final : public Component {
public:
    bool Load(Ref<SkeletonController> controller, int effectId);   // false when it has no figure

    void PlayAnime(const std::string& animeName, Action<> finishCallback = nullptr);
    // At the "effect" bone of a character
    void PlayItemEffect(const std::string& animeName, RoomDefine::DirType dirType, int depth, bool isLoop,
                        SkeletonController& character, Action<> finishCallback);

    void UseOn();
    void UseOff();
    bool IsUse() const { return isUse; }
    bool IsLoopItemEffect() const { return isLoopItemEffect; }
    void EndLoop() { isLoopItemEffect = false; }   // after this time
    void SetDepth(int depth) { skeletonController->SetDepth(depth); }

    int EffectId = -1;
    std::string CurrentAnimeName;

private:
    void Update() override;

    Ref<SkeletonController> skeletonController;
    Action<> onFinishCallback;
    bool isUse = false, isLoopItemEffect = false;
};
