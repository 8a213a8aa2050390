// Whom the album knows, and in which forms. Some characters are also somebody in another world; they are seen there
// once the player has read how.
#pragma once

#include "story/menus/StoryLists.h"

namespace AlbumUtil {

int RealityUnitOf(int charaId);        // who she is there; 0: nobody
bool IsRealityReleased(int charaId);   // the player has her, and has read that story

// The book of people: everybody whom the player has. New are those whose page he hasn't opened yet.
List<StoryLists::Group> CreatePeopleBook(StoryDefine::CharacterStorySort tab, const List<int>& albumViewedIdList);

}
