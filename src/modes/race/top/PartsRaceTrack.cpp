/*
 * Lays out the lines of the track from its measures: one on top and one under each rail, then the
 * start and the goal across them. The lines go downwards from trackY, and the ends of that walk,
 * first and last, give the middle for the upright ones. RaceDistance, apart from that, shifts
 * scenery along with the camera.
 */
#include "modes/race/top/PartsRaceTrack.h"

#include "engine/ui/UISprite.h"
#include "modes/race/rules/RaceTrackSpecData.h"

FIELDS(PartsRaceTrack, firstRailLineSprite, rainbowRoads, startLine, goalLine, goalTextSprite, railLineXGap,
       startLineOffsetX, goalLineOffsetX, raceLastLineOffsetX, goalTextOffset)
FIELDS(RaceDistance, raceCamera, following)

void PartsRaceTrack::Init(const RaceTrackSpecData& track)
{
    constexpr int LINE_WIDTH = 6;
    int rails = track.GetRailLength();
    float length = track.railLength - railLineXGap;
    auto place = [](Ref<UISprite> sprite, Vector2 at, float width) {
        sprite->sceneObject->SetLocalPosition(at);
        sprite->SetWidth(static_cast<int>(width));
    };
    place(firstRailLineSprite, {track.railInfos[0].railStartX + railLineXGap, track.trackY},
          length + raceLastLineOffsetX);
    Vector2 last = firstRailLineSprite->sceneObject->LocalPosition().XY(), first = last;
    for (int rail = 0; rail < rails; rail++) {
        // With trackY -400 and a width of 130 the lines lie at -400, -530, -660 and so on.
        last = {track.railInfos[rail].railStartX, last.y - track.railWidth};
        Ref<SceneObject> line = SceneObject::Instantiate(*firstRailLineSprite->sceneObject, sceneObject);
        place(line->GetComponent<UISprite>(), last, length + (rail == rails - 1 ? raceLastLineOffsetX : 0));
        // Half a width above the lower line is the middle of the rail.
        if (rail < rainbowRoads.Count())
            place(rainbowRoads[rail], last + Vector2{0, track.railWidth / 2}, track.railLength + raceLastLineOffsetX);
    }
    // With four such rails, the middle between -400 and -920 is -660.
    Vector2 start = (first + last) * 0.5f + Vector2{startLineOffsetX, 0};
    Vector2 goal = start + Vector2{track.railLength + goalLineOffsetX, 0};
    startLine->sceneObject->SetLocalPosition(start);
    goalLine->sceneObject->SetLocalPosition(goal);
    // Four rails of 130 and the line's own 6 make 526.
    for (Ref<UISprite> line : {startLine, goalLine})
        line->SetHeight(static_cast<int>(static_cast<float>(rails) * track.railWidth) + LINE_WIDTH);
    goalTextSprite->SetLocalPosition(goal + goalTextOffset);
}

// At 0.5 a camera at 200 puts it at 100.
void RaceDistance::LateUpdate() { sceneObject->SetLocalPosX(raceCamera->LocalPosition().x * following); }
