/*
 * Shows a round on a bar or a ring, taking all positions and counts from PctPlay and keeping no
 * game state of its own. Initialize sizes the zones once from the rules; afterwards ShowIcon and
 * ShowFruits bring the picture up to the play's current state. The base class walks over zones and
 * fruit, while the bar and the ring decide how wide a zone looks and where a place on the track
 * lies.
 */
#include "modes/pct/PartsMinigamePctTrack.h"

#include "engine/ui/UISprite.h"
#include "modes/pct/PctPlay.h"

#include <cmath>
#include <numbers>

FIELDS(PartsMinigamePctTrack, icon, perfectSprites, goodSprites, niceSprites, fruit, gradeParent, feverTapParent,
       unitParent, cakeParent)
FIELDS_ON(PartsMinigamePctTrack, PartsMinigamePctRing, rotateParent)

using namespace PctTrack;

static constexpr float FULL_TURN = 360;

void PartsMinigamePctTrack::Initialize(const PctRules& rules)
{
    // The order must match the indices of judgmentRange: perfect, good, nice.
    const List<Ref<UIPicture>>* zones[] = {&perfectSprites, &goodSprites, &niceSprites};
    for (size_t i = 0; i < std::size(zones); i++)
        for (Ref<UIPicture> zone : *zones[i])
            ShowZone(*zone, rules.judgmentRange[i]);
    fruit->SetActive(false);
}

static std::string NameOf(const PctPlay::Fruit& fruit, eGameType gameType)
{
    constexpr const char *VARENNE_ITEM_SPRITE_NAME = "pct_tap_item_varenne",
                         *TOLLIE_ITEM_SPRITE_NAME = "pct_tap_item_tollie";
    if (fruit.kind != PctPlay::SPECIAL)
        return "pct_tap_item_0" + std::to_string(fruit.kind + 1);
    return gameType == eGameType::CIRCLE ? TOLLIE_ITEM_SPRITE_NAME : VARENNE_ITEM_SPRITE_NAME;
}

void PartsMinigamePctTrack::ShowFruits(const PctPlay& play)
{
    // Copies are only added here; those beyond the current count are hidden below and used again
    // later.
    while (fruitsSprites.Count() < play.remainingFruits.Count()) {
        Ref<SceneObject> copy = SceneObject::Instantiate(*fruit->sceneObject);
        copy->SetParent(fruit->sceneObject->Parent(), false);
        fruitsSprites.Add(copy->GetComponent<UISprite>());
    }
    for (int i = 0; i < fruitsSprites.Count(); i++) {
        bool isShown = i < play.remainingFruits.Count() && !play.inFever;
        fruitsSprites[i]->SetActive(isShown);
        if (!isShown)
            continue;
        fruitsSprites[i]->SetSpriteName(NameOf(play.remainingFruits[i], play.Rules().gameType));
        fruitsSprites[i]->sceneObject->SetLocalPosition(PlaceOfFruit(play.remainingFruits[i].position));
    }
}

void PartsMinigamePctBar::ShowZone(UIPicture& zone, float width) { zone.SetWidth(static_cast<int>(width)); }

void PartsMinigamePctBar::ShowIcon(const PctPlay& play)
{
    icon->SetActive(!play.inFever);
    icon->SetLocalPosX(play.iconPos);
}

// Two arcs of each, to the left and to the right of the bottom
void PartsMinigamePctRing::ShowZone(UIPicture& zone, float width)
{
    constexpr float HALF = 0.5f;
    // Each arc gets half of the zone's share: a width of 180 fills 0.125 on either side, a quarter
    // of the ring together.
    zone.SetFillAmount(width / MOVE_WIDTH * HALF);
}

void PartsMinigamePctRing::ShowIcon(const PctPlay& play)
{
    // Progress of -360 gives 0 degrees, 0 gives -180 and 360 gives -360. When the heart turns,
    // Progress jumps from 360 to -360, which is the same angle, so it keeps circling in one sense.
    float angle = (play.Progress() + END) / MOVE_WIDTH * -FULL_TURN;
    rotateParent->SetLocalRotation(Quaternion::Euler({0, 0, angle}));
    icon->SetLocalRotation(Quaternion::Euler({0, 0, -angle}));   // so that it stays upright
    icon->SetActive(!play.inFever);
}

Vector2 PartsMinigamePctRing::PlaceOfFruit(float position) const
{
    // In turns from the right-hand side, counterclockwise: -360 gives 0.25, the top, and 0 gives
    // -0.25, the bottom.
    float angle = (0.25f - (position + END) / MOVE_WIDTH) * 2 * std::numbers::pi_v<float>;
    float radius = icon->LocalPosition().y;
    return {radius * std::cos(angle), radius * std::sin(angle)};
}
