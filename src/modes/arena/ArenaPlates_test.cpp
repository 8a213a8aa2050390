/*
 * Builds the grand arena's top screen and checks two of its parts: the plate of an opponent and
 * the emblem of a rank. Each test gets a fresh screen from the fixture, fills one component
 * directly and then reads texts, sprites and visibility through the fixture's helpers. No server
 * is asked, as the opponents are put together here.
 */
#include "TestPlayingGame.h"
#include "data/ArenaParameters.h"
#include "data/UnitDataForView.h"
#include "engine/ui/UISprite.h"
#include "modes/arena/PartsOpponentInfoPlate.h"
#include "modes/arena/PartsRankingEmblem.h"
#include "modes/arena/ViewGrandArenaTop.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

struct ArenaPlates : testing::Test, PlayingGame {
    Ref<ViewArenaTop> screen =
        ResourceManager::Instance()->InstantiateAndGetComponent<ViewArenaTop>(eResourceId::VIEW_GRAND_ARENA_TOP);

    // The exact path from the root wins; only if it leads nowhere does the search go through all
    // descendants, which lets a test give a bare name. The helpers below use the result without a
    // check.
    Ref<SceneObject> Find(const std::string& path) const
    {
        Ref<SceneObject> object = screen->sceneObject->Find(path);
        return object ? object : screen->sceneObject->FindDescendant(path);
    }
    bool IsShown(const std::string& path) const { return Find(path)->IsActive(); }
    std::string Text(const std::string& path) const { return Find(path)->GetComponent<CustomUILabel>()->Text(); }
    std::string Sprite(const std::string& path) const { return Find(path)->GetComponent<UISprite>()->SpriteName(); }
    static Shared<UnitDataForView> Unit(int id, int power)
    {
        auto unit = MakeShared<UnitDataForView>();
        unit->Id = id;
        unit->UnitRarity = unit->PromotionLevel = 1;
        unit->Power = power;
        return unit;
    }
};

TEST_F(ArenaPlates, TellWhoIsStrongerAsFarAsOneCanKnow)
{
    GrandArenaSearchOpponent opponent;
    opponent.ViewerId = 5;
    opponent.Rank = 4;
    opponent.WinningNumber = 12;
    opponent.GrandArenaDeck = MakeShared<GrandArenaDeck>();
    opponent.GrandArenaDeck->First = {Unit(100101, 700), Unit(100201, 300)};
    // The second party is a single masked unit and the third is never set: the two ways in which a
    // party can be unknown.
    opponent.GrandArenaDeck->Second = {Unit(ArenaDefine::MASK_ID, 0)};
    auto plate = screen->sceneObject->GetComponentInChildren<PartsGrandArenaOpponentInfoPlate>();
    // The last list holds the player's own powers. The first opposing party has 700 + 300 = 1,000
    // against 1,100, hence "weaker", which speaks of the opponent.
    plate->SetParam(RankingInfo(opponent), false, {1100, 900, 500});

    const std::string PLATE = "opponentPlates0/front/";
    EXPECT_THAT(Text(PLATE + "totalPower0"), HasSubstr("1,000"));
    EXPECT_EQ("weaker", Sprite(PLATE + "comparison0"));
    for (const char* hidden : {"1", "2"}) {   // one that he hides, and one that the server has left out
        EXPECT_THAT(Text(PLATE + "totalPower" + hidden), HasSubstr("?"));
        EXPECT_FALSE(IsShown(PLATE + "comparison" + hidden));
    }
    EXPECT_THAT(Text(PLATE + "winCountLabel"), HasSubstr("Wins: 12"));
    EXPECT_THAT(Text(PLATE + "rank"), HasSubstr("4th"));

    // Rank 4 was written as text, while rank 3 has a sprite in its place.
    opponent.Rank = 3;
    // WinningNumber is still 12, so the dashes come from this id alone.
    opponent.ViewerId = 999000001;   // a computer's
    plate->SetParam(RankingInfo(opponent));
    EXPECT_TRUE(IsShown(PLATE + "spriteRank"));
    EXPECT_FALSE(IsShown(PLATE + "rank"));
    EXPECT_THAT(Text(PLATE + "winCountLabel"), HasSubstr("---"));
}

TEST_F(ArenaPlates, WriteRanksInDigitsWithTheirEnding)
{
    auto emblem = screen->sceneObject->GetComponentInChildren<PartsRankingEmblem>();
    struct Case {
        int rank;
        const char* digits;
        const char* ending;
    };
    // 12 ends in 2 but takes "th", while 1022 takes "nd": the last digit alone does not decide.
    for (auto [rank, digits, ending] : {Case{1, "1", "_st"}, Case{12, "12", "_th"}, Case{1022, "1022", "_nd"}}) {
        emblem->Initialize(false, false, rank, false);
        std::string shown;
        // Goes through the five digit places in order and skips the hidden ones. The last
        // character of a sprite's name is its digit, so 1022 is gathered as "1", "10", "102",
        // "1022".
        for (int i = 0; i < 5; i++)
            if (std::string name = "rankSprites" + std::to_string(i); IsShown(name))
                shown += Sprite(name).back();
        EXPECT_EQ(digits, shown);
        EXPECT_EQ("common_num_gold_unit" + std::string(ending), Sprite("rankUnitSprite"));
    }
}
