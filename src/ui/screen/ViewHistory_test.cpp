/*
 * Checks ViewHistory by a table. Each row sets a list, makes one move and compares the list that
 * results, written as text.
 */
#include "ui/screen/ViewHistory.h"

#include <gtest/gtest.h>

// Joins the names with single spaces, without one in front, so that an expected list can be
// written as a plain string and a failure is easy to read.
static std::string Text(const List<eViewId>& screens)
{
    std::string text;
    for (eViewId id : screens)
        text += (text.empty() ? "" : " ") + NameOf(id);
    return text;
}

TEST(ViewHistory, LeadsBackAsPlayersExpect)
{
    using enum eViewId;
    // Both lists have the back key's next target at their end.
    struct Case {
        List<eViewId> before;
        eViewId from, to;
        const char* after;
    };
    // The rows cover plain steps onwards and back as well as fixed ways. HOME to COOP_TOP has no
    // fixed way, so HOME is added although it is last already, and stands there twice.
    const Case CASES[] = {
        {{TITLE, HOME}, CLAN_TOP, CLAN_SUPPORT, "TITLE HOME CLAN_TOP"},                 // onwards
        {{TITLE, HOME, CLAN_TOP}, CLAN_SUPPORT, CLAN_TOP, "TITLE HOME"},                // back
        {{TITLE, HOME, CLAN_TOP}, CLAN_SUPPORT, CLAN_SUPPORT, "TITLE HOME CLAN_TOP"},   // once more
        {{TITLE, HOME, SHOP}, MISSION, HOME, "TITLE"},
        {{TITLE, HOME, SHOP}, MISSION, GACHA_TOP, "TITLE HOME"},   // by the footer
        {{TITLE, HOME}, SHOP, TITLE, "SHOP"},
        {{TITLE, HOME, QUEST_TOP}, QUEST_MAP, BATTLE, "TITLE HOME QUEST_TOP QUEST_MAP"},
        {{TITLE, HOME, QUEST_TOP, QUEST_MAP}, BATTLE, QUEST_MAP, "TITLE HOME QUEST_TOP"},
        {{TITLE, HOME}, COOP_RESUME, BATTLE, "TITLE HOME QUEST_TOP COOP_TOP COOP_LOBBY"},
        {{TITLE, HOME}, HOME, COOP_TOP, "TITLE HOME HOME"},
        {{TITLE, HOME}, BATTLE, COOP_TOP, "TITLE HOME QUEST_TOP"},
        {{TITLE, HOME, CLAN_JOIN}, CLAN_MEMBER_LIST, CLAN_TOP, "TITLE HOME"},   // joined by the list
        {{TITLE, HOME}, SHOP, CLAN_MEMBER_LIST, "TITLE HOME CLAN_TOP"},
        {{TITLE, HOME, QUEST_TOP}, QUEST_SPECIAL, QUEST_SPECIAL_LEVEL, "TITLE HOME QUEST_TOP QUEST_SPECIAL"},
        {{TITLE}, HOME, QUEST_SPECIAL_LEVEL, "TITLE HOME QUEST_SPECIAL"},   // by a jump
        {{TITLE, HOME, QUEST_TOP, DUNGEON_TOP}, DUNGEON_MAP, DUNGEON_TOP, "TITLE HOME QUEST_TOP"},
        {{TITLE, HOME, DUNGEON_TOP}, STORY_ADVENTURE, DUNGEON_MAP, "TITLE HOME"},   // a story on the way
        {{TITLE, HOME, SHOP}, STORY_ADVENTURE, TOWER_TOP, "TITLE HOME"},
        {{TITLE, HOME, RIZUZUZ_TOP, RIZUZUZ_MISSION},
         RIZUZUZ_MAP,
         RIZUZUZ_MISSION,
         "TITLE HOME RIZUZUZ_TOP RIZUZUZ_MISSION RIZUZUZ_MAP"},
    };
    for (const Case& it : CASES) {
        // A new history for each row, so that no row depends on the one before.
        ViewHistory history;
        history.Reset(it.before);
        // The empty situation leaves all three flags false: no back key and no tutorial. That is
        // why the last row goes onwards and adds RIZUZUZ_MAP.
        history.Move(it.from, it.to, {});
        // A row that fails doesn't end the loop, so one run shows all that differ.
        EXPECT_EQ(it.after, Text(history.Screens())) << "from " << NameOf(it.from) << " to " << NameOf(it.to);
    }
}
