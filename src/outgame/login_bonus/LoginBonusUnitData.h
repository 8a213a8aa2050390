// Who stands on the pictures of login bonuses, where, and what they do: data assets of single presentations.
#pragma once

#include "engine/base/Fields.h"
#include "engine/base/List.h"

// Describes two kinds of assets whose groups are chosen by a condition id. A layout group says
// where each character stands, how large, and how it is clipped. The animation asset keeps the
// characters and their animations in two separate lists, each with a lookup of its own.
enum class eSkeletonCharacterAnimeId : int;

// Characters of a countdown's day
class LoginBonusUnitLayoutData final : public Object {
public:
    struct ClipParam {
        void Fields(FieldList& list);

        // The region below is applied only when this is set.
        bool enable = false;
        // As a centre and a size, the defaults reach from -600 to 600 across and from 0 to 1200
        // upwards.
        Vector2 center{0, 600}, size{1200, 1200};
    };
    struct UnitParam {
        void Fields(FieldList& list);

        // In a countdown, 0 in the first place means the day's own character; in a later place it
        // leaves the panel empty.
        int UnitId = 0;
        int Depth = 40;
        Vector2 position, scale{1, 1};
        ClipParam clipParam;
    };
    struct UnitLayoutGroup {
        void Fields(FieldList& list);

        // The countdown looks this up by the number of the day.
        int ConditionId = 0;
        List<UnitParam> UnitLayoutParams;
    };

    // The result points into the list below, so it is valid only while the asset lives and the
    // list is unchanged.
    const UnitLayoutGroup* GetUnitLayoutParam(int conditionId) const;   // null: none

    List<UnitLayoutGroup> UnitAnimationGroups;

    void Fields(FieldList& list);
};

// Moving characters of the new year
class LoginBonusUnitAnimationGroupData final : public Object {
public:
    struct UnitParam {
        void Fields(FieldList& list);

        int UnitId = 0;
        int Depth = 40;
    };
    struct UnitIdParam {
        void Fields(FieldList& list);

        int ConditionId = 0;
        List<UnitParam> UnitParams;
    };
    struct UnitAnimationParam {
        void Fields(FieldList& list);

        int UnitIndex = 0;
        eSkeletonCharacterAnimeId AnimeId{};
        std::string AnimeName;
        bool Flip = false, Loop = false;
    };
    struct UnitAnimationGroup {
        void Fields(FieldList& list);

        int ConditionId = 0;
        List<UnitAnimationParam> AnimationParams;
    };

    const UnitIdParam* GetUnitIdParam(int conditionId) const;
    const UnitAnimationGroup* GetUnitAnimationGroup(int conditionId) const;

    List<UnitIdParam> UnitIdParams;
    List<UnitAnimationGroup> UnitAnimationGroups;

    void Fields(FieldList& list);
};
