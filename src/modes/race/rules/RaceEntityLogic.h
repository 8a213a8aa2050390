// What everything in the race has: a rail on which it is, and orders for whoever shows it.
#pragma once

#include "modes/race/entity/EntityLogic.h"
#include "modes/race/rules/RaceDefine.h"

class RaceFieldLogic;
enum class eSE : int;
enum class eSkeletonCharacterAnimeId : int;
enum class eVoiceType : int;

// What the entities want to be seen and heard of them. Without a view nobody does it.
class IRaceViewOrder {
public:
    virtual ~IRaceViewOrder() = default;

    virtual void FadeOut(int /*time*/) {}
    virtual void FadeIn(int /*time*/) {}
    virtual void PlaySe(eSE) {}

    virtual void ChangeAnime(eSkeletonCharacterAnimeId, bool /*isLoop*/) {}
    virtual void FlipSkeleton(bool) {}
    virtual void OffSkeleton() {}

    // Of runners
    virtual void EndRun() {}
    virtual void SelectChara() {}
    virtual void NonSelectChara() {}
    virtual void StopCursorAnim() {}
    virtual void OnRankSprite() {}
    virtual void OffUiPanel() {}
    virtual void PlayVoice(eVoiceType, bool /*isVaried*/) {}
    virtual void PlayWeaponSe() {}
    virtual void PlayNoteEffect() {}
};

class RaceEntityLogic : public IEntityLogic {
public:
    RaceEntityLogic(int rail, Vector2 pos) : IEntityLogic(pos), railNum(rail) {}

    int RailNum() const { return railNum; }

    void Init(EntityFieldLogic& fieldLogic, Ref<EntityView> view) override;
    void SetView(Ref<EntityView> view) override;

protected:
    IRaceViewOrder& View() const { return *view; }

    RaceFieldLogic* field = nullptr;

private:
    int railNum;
    IRaceViewOrder* view = nullptr;   // of the view that the life cycle has given it
};

class RaceObjectLogic : public RaceEntityLogic {
public:
    RaceObjectLogic(eRaceObjectKind kind, int rail, Vector2 pos, float width)
        : RaceEntityLogic(rail, pos), kind(kind), width(width), halfWidth(width / 2)
    {
    }

    eRaceObjectKind Kind() const { return kind; }
    float HalfWidth() const { return halfWidth; }
    void FadeOut(int time) { View().FadeOut(time); }   // it stays all the same

protected:
    eRaceObjectKind kind;
    float width, halfWidth;
};

// Lives for some steps, only to be seen
class RaceEffectLogic final : public RaceEntityLogic {
public:
    RaceEffectLogic(eEffectKind kind, int rail, Vector2 pos) : RaceEntityLogic(rail, pos), kind(kind) {}

    eEffectKind Kind() const { return kind; }
    void Update() override;

private:
    eEffectKind kind;
    int lifeCount = 0;
};
