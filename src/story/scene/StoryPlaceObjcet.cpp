/*
 * Splits a place name into a large first letter and the rest, fits the line to both, and holds the
 * animation still until StartAnimation plays it from its start.
 */
#include "story/scene/StoryPlaceObjcet.h"

#include "engine/animator/Animator.h"
#include "engine/text/Unicode.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(StoryPlaceObjcet, placeHeaderLabel, placeSubLabel, lineSprite, placeObjAnimation)

void StoryPlaceObjcet::SetPlaceName(const std::string& placeName)
{
    placeObjAnimation->SetEnabled(false);
    size_t headerEnd = 0;
    // A letter can take several bytes: with a first letter of three, headerEnd becomes 3. An empty
    // name leaves it 0 and both labels empty.
    if (!placeName.empty())
        NextCharacter(placeName, headerEnd);
    placeHeaderLabel->SetText(placeName.substr(0, headerEnd));
    placeSubLabel->SetText(placeName.substr(headerEnd));
    // Needs the new texts' widths, so it comes after SetText: 40 and 120 give 243.
    lineSprite->SetWidth(placeHeaderLabel->Width() + placeSubLabel->Width() + LINE_DECORATION_WIDTH +
                         PLACE_NAME_SEPARATE_SPACE);
}

void StoryPlaceObjcet::StartAnimation(int timeScale)
{
    placeObjAnimation->SetEnabled(true);
    placeObjAnimation->speed = static_cast<float>(timeScale);
    placeObjAnimation->Play("ADV_PlaceObject_anime", 0, 0);
}
