// What the way through a story event changes: who walks on its map, which scene moves it, where its battles are fought, and
// the pictures of its own.
#pragma once

#include "data/RizuzuzDefine.h"
#include "engine/base/List.h"

class CustomUILabel;
class UISprite;
namespace Master {
struct RizuzuzMapEvent;
}

namespace RizuzuzUtility {

using SystemIdDefine::AreaType;

// Rows of the chosen event, or null
Ref<const Master::RizuzuzMapEvent> SearchMoveMapEvent(AreaType area);           // its id is that of the scene
Ref<const Master::RizuzuzMapEvent> SearchPlayerChangeMapEvent(AreaType area);   // its param1 is the unit

int GetChangeBattleBgId(int backgroundId);   // the one that is fought on now
List<int> GetChangeBattleBgIds(const List<int>& backgroundIds);

// Sprites whose object has the name of a picture in the event's own atlas take that. The label beside each then goes; some
// may be null.
void ReplaceAtlas(const List<Ref<UISprite>>& sprites, const List<Ref<CustomUILabel>>& labels);

}
