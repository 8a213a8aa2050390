// A row of stars: how rare a unit is, how hard a quest. Two rows can take turns in one place; all that do so on the screen
// change together.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class UISprite;

class PartsStarControl final : public Component {
public:
    static constexpr char SPRITE_COMMON_STAR_ON_NAME[] = "common_star_on";
    static constexpr char SPRITE_COMMON_STAR_OFF_NAME[] = "common_star_off";
    static constexpr char SPRITE_COMMON_PRIVATE_EQUIP_ON[] = "common_icon_private_equip_on";

    static inline float StartTiming = 0;   // when the shared clock began, in real time; 0: it stands still

    void SetStars(int count, const std::string& starOn, const std::string& starOff);   // without a name they are hidden
    void SetActiveStars(int count);
    int GetLength() const { return stars.Count(); }
    void SetDepth(int depth);

    void PlayCrossFade(bool firstVisible, float duration, float interval);
    void StopCrossFade();

    void Fields(FieldList& list) override;

private:
    void Update() override;
    void SetAlpha(float alpha);

    List<Ref<UISprite>> stars;
    bool isAlphaAnime = false;
    float duration = 0, interval = 0;
    float from = 1, to = 0;
};
