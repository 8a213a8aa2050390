// Somebody who takes part in a scene on the map. The figure of the player is only borrowed.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class UnitSkeletonController;
enum class eSkeletonCharacterAnimeId : int;

class MapEventUnit final : public Object {
public:
    using Motion = eSkeletonCharacterAnimeId;

    ~MapEventUnit() override;

    void SetSDChara(Ref<::UnitSkeletonController> figure);           // somebody else's
    void LoadSDChara(int skinId, Ref<SceneObject> parent, int depth);   // out of sight, until he gets a place
    Ref<::UnitSkeletonController> UnitSkeletonController() const { return unitSkeletonController; }
    Ref<SceneObject> charaObj() const;   // null without a figure; then nothing here does anything

    void SetActive(bool active);
    void SetLocalPosition(Vector3 position);
    Vector3 LocalPosition() const;
    void PlayAnime(Motion motion, bool loop, bool flip);
    void PlayEventAnime(const std::string& motionName, bool loop, bool flip);   // one of the event's own
    void EntryAnime(Motion motion, bool loop, bool flip);                       // after the present one

    // The next walk, and what he does at its end
    void SetMovePosition(Vector3 position) { movePosition = position; }
    void SetMoveEndAnime(Motion motion, bool loop, bool flip) { moveEnd = {motion, loop, flip, true}; }
    static Routine MoveCoroutine(Shared<MapEventUnit> unit, float seconds);

private:
    struct MoveEnd {
        Motion motion{};
        bool loop = false, flip = false, isSet = false;
    };

    void Unload();

    Ref<::UnitSkeletonController> unitSkeletonController;
    bool isLoadObject = false;   // it is his own
    Vector3 movePosition;
    MoveEnd moveEnd;
};
