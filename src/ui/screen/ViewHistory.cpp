/*
 * Keeps the back key's way up to date at each change of screen. Move first looks for a fixed way
 * that belongs to the target, which replaces the whole list. Otherwise it drops the last entry if
 * the change leads there, or else adds the screen that is left.
 */
#include "ui/screen/ViewHistory.h"

#include <algorithm>

static bool IsOneOf(eViewId id, std::initializer_list<eViewId> ids)
{
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

// Screens that were reached by a jump get the way back that a player expects, whatever came before.
static List<eViewId> UsualWayTo(eViewId to, eViewId from, eViewId top)
{
    using enum eViewId;
    bool isFromQuests = IsOneOf(from, {QUEST_SPECIAL, BATTLE});
    // The first rule that fits wins, so a narrow rule has to stand above a wider one. An empty
    // answer means that no fixed way applies.
    if (to == COOP_RESUME)
        return {TITLE, HOME, QUEST_TOP, COOP_TOP};
    if (from == COOP_RESUME && to == BATTLE)
        return {TITLE, HOME, QUEST_TOP, COOP_TOP, COOP_LOBBY};
    if (to == HOME)
        return {TITLE};
    if (to == COOP_TOP && IsOneOf(from, {COOP_LOBBY, COOP_RESUME, BATTLE}))
        return {TITLE, HOME, QUEST_TOP};
    if (to == COOP_LOBBY)
        return {TITLE, HOME, QUEST_TOP, COOP_TOP};
    if (IsOneOf(to, {GACHA_TOP, ROOM_TOP, MENU, STORY_TOP, UNIT_TOP, QUEST_TOP, RIZUZUZ_TOP}))
        return {TITLE, HOME};
    if (to == CLAN_MEMBER_LIST && !IsOneOf(from, {CLAN_TOP, CLAN_JOIN}))
        return {TITLE, HOME, CLAN_TOP};
    if (to == CLAN_TOP && (from == CLAN_JOIN || (from == CLAN_MEMBER_LIST && top == CLAN_JOIN)))
        return {TITLE, HOME};
    if (to == QUEST_SPECIAL_LEVEL && !isFromQuests)
        return {TITLE, HOME, QUEST_SPECIAL};
    if ((from == DUNGEON_TOP && to == DUNGEON_MAP) || (from == DUNGEON_MAP && to == DUNGEON_TOP))
        return {TITLE, HOME, QUEST_TOP};
    if (from == STORY_ADVENTURE &&
        IsOneOf(to, {EVENT_ROBO_LLAMA, TOWER_TOP, CHARACTER_VOTE_TOP, CHARACTER_VOTE_RESULT}))
        return {TITLE, HOME};
    return {};
}

void ViewHistory::Move(eViewId from, eViewId to, const Situation& situation)
{
    using enum eViewId;
    if (from == to)
        return;
    // The screen that is left is still added below, so going from SHOP to TITLE ends with SHOP
    // alone.
    if (to == TITLE)
        screens.Clear();
    eViewId top = IsEmpty() ? NONE : Top();
    // A way back is known by its target, not by the key: any change to the last entry counts.
    bool isBack = !IsEmpty() && to == top;

    bool isMainStoryTutorial = situation.isMainStoryTutorial && from == STORY_ADVENTURE && to == STORY_MAIN_DETAIL;
    List<eViewId> usual =
        isMainStoryTutorial ? List{TITLE, HOME, STORY_TOP, STORY_MAIN_TOP} : UsualWayTo(to, from, top);
    if (!usual.IsEmpty()) {
        screens = usual;
        return;
    }
    if (from == STORY_ADVENTURE) {   // a story that was told on the way isn't returned to
        // The story is not added, and the dungeon's entry goes: TITLE HOME DUNGEON_TOP becomes
        // TITLE HOME.
        if (to == DUNGEON_MAP) {
            if (IsOneOf(top, {DUNGEON_TOP, DUNGEON_MAP}))
                Pop();
            return;
        }
        if (situation.isArenaTutorial) {
            if (isBack)
                Pop();
            return;
        }
    }
    // In the event, the way on may lead to the screen from which one came.
    bool isOnwards = IsOneOf(from, {RIZUZUZ_MAP, RIZUZUZ_MISSION}) && !situation.isReturn;
    // From RIZUZUZ_MAP to a RIZUZUZ_MISSION that is last in the list, the map is added; with
    // isReturn the mission is dropped instead.
    if (isBack && !isOnwards)
        Pop();
    else
        screens.Add(from);
}
