/*
 * Builds single co-op widgets from their templates and checks what they show for given data:
 * damage gauges, charges for helpers, chat banners and stamps. CoopPlates brings the game, Make
 * for the widgets and Pass for letting animations run. CoopTalk adds a session of two members and
 * a battle HUD, whose chat controller is then called directly. The checks find their objects by
 * name, so a renamed node in a template fails here, too.
 */
#include "TestPlayingGame.h"
#include "data/UnitDataForView.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/coop/battle/CoopBattleChatController.h"
#include "modes/coop/battle/InBattleStamp.h"
#include "modes/coop/battle/SupportGaugeStrip.h"
#include "modes/coop/result/PartsDialogCoopDamageRanking.h"
#include "modes/coop/session/CoopTempData.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct CoopPlates : testing::Test, PlayingGame {
    template <class T>
    static Ref<T> Make(const std::string& name)
    {
        return SceneObject::Instantiate(*Template::Load(name))->GetComponent<T>();
    }
    void Pass(int frames)
    {
        // The condition never holds, so the full number of frames goes by.
        FramesUntil([] { return false; }, frames);
    }
};

TEST_F(CoopPlates, CompareTheMembersDamages)
{
    auto plate = Make<PartsDialogCoopUserInfoPlate>("coop/DAMAGE");
    auto gauge = plate->sceneObject->FindDescendant("damageGauge")->GetComponent<UISprite>();
    DamageRankingUserInfo member;
    member.FavoriteUnit = MakeShared<UnitDataForView>();
    member.FavoriteUnit->Id = 100101;
    // Damage, total and expected width. All of the damage gives 121, half of it 60, the fraction
    // of 60.5 being dropped. Width 0 stands for a hidden gauge. The last row has a total of 0 as
    // well, which mustn't end in a division.
    for (auto [damage, total, width] : {std::array{900, 900, 121}, {900, 1800, 60}, {0, 900, 0}, {0, 0, 0}}) {
        member.Damage = damage;
        plate->SetData(member, total, nullptr);
        EXPECT_EQ(width > 0, gauge->sceneObject->IsActiveSelf()) << damage << " of " << total;
        if (width > 0)
            EXPECT_EQ(width, gauge->Width());
    }
}

TEST_F(CoopPlates, CountTheChargesForHelpers)
{
    auto strip = Make<SupportGaugeStrip>("battle_ui/SUPPORT_GAUGE");
    auto shown = [&] {
        std::string all;
        for (const char* place : {"charge0", "charge1", "charge2"})
            all += strip->sceneObject->Find(place)->Find("icon")->IsActiveSelf() ? '*' : '-';
        return all;
    };
    auto bar = strip->sceneObject->Find("coopSkillSlider")->GetComponent<UIProgressBar>();
    // The whole part counts the charges and the rest fills the bar: 1.25 lights one icon and
    // leaves 0.25.
    strip->SetUp("Ben", 1.25f);
    EXPECT_EQ("*--", shown());
    EXPECT_FLOAT_EQ(0.25f, bar->Value());
    strip->Step(3);
    EXPECT_EQ("***", shown());
    // At three charges the bar stays full instead of showing the fraction of 3, which is 0.
    EXPECT_EQ(1, bar->Value()) << "full";
    strip->Step(2);
    EXPECT_EQ("***", shown()) << "one is seen to go";
    Pass(40);
    // The spent charge goes out only with a Step after the 40 frames; the one before left it lit.
    strip->Step(2);
    EXPECT_EQ("**-", shown());
}

struct CoopTalk : CoopPlates {
    static constexpr int OTHER = 77;

    // The player becomes member 0 and OTHER member 1, an order that the stamps below rely on. The
    // session is filled before the HUD is made and Init runs.
    CoopTalk()
    {
        auto coop = CoopTempData::CreateInstance();
        for (int viewerId : {UserData::Instance()->UserInfo->ViewerId, OTHER}) {
            PartyUserInfo member;
            member.ViewerId = viewerId;
            member.UserName = "Ben";
            member.FavoriteUnit.UnitId = 100101;
            member.IsInitialized = true;
            coop->PartyUserList.Add(member);
            coop->BattleOrderViewerIdList.Add(viewerId);
            coop->CoopUnitDic.Set(viewerId, {});
        }
        coop->CoopBattle->Seed = 5;
        hud = SceneObject::Instantiate(*Template::Load("battle_ui/COOP"));
        hud->SetActive(true);
        talk = hud->GetComponent<CoopBattleChatController>();
        talk->Init(true);
    }
    Ref<SceneObject> Banner() const { return hud->FindDescendant("chatText"); }

    Ref<SceneObject> hud;
    Ref<CoopBattleChatController> talk;
};

TEST_F(CoopTalk, TellsWhenAnotherOnesUnitBursts)
{
    talk->IndicateChatText(UserData::Instance()->UserInfo->ViewerId, eTypeChatText::SKILL);
    EXPECT_FALSE(Banner()->IsActiveSelf()) << "he knows";
    talk->IndicateChatText(OTHER, eTypeChatText::SKILL);
    EXPECT_TRUE(Banner()->IsActiveSelf());
    Pass(130);
    EXPECT_FALSE(Banner()->IsActiveSelf());

    auto shownFor = [&](const std::string& words) {
        constexpr int NO_STAMP = CoopChatText::DEFAULT_STAMP;
        // Goes straight to the banner, past the controller, to check the shortening alone.
        Banner()->GetComponent<CoopChatText>()->Indicate(OTHER, eTypeChatText::CHAT, words, NO_STAMP);
        return Banner()->Find("labelDetail")->GetComponent<CustomUILabel>()->Text();
    };
    // Twelve characters fit. Of thirteen, the first eleven are kept and three dots follow.
    EXPECT_EQ("Twelve chars", shownFor("Twelve chars"));
    EXPECT_EQ("Thirteen ch...", shownFor("Thirteen char"));
}

TEST_F(CoopTalk, ShowsOneStampOfEachMember)
{
    auto stamps = hud->GetComponentsInChildren<InBattleStamp>(true);
    ASSERT_EQ(2, stamps.Count());
    // This id is in no list of the session. That stamps[0] stays dark shows that he isn't taken
    // for the first member.
    talk->IndicateChatText(4711, eTypeChatText::CHAT, "", 1);   // nobody knows him
    talk->IndicateChatText(OTHER, eTypeChatText::CHAT, "", 1);
    Pass(20);
    EXPECT_TRUE(stamps[1]->IsStampActive());
    EXPECT_FALSE(stamps[0]->IsStampActive());
    Vector3 place = stamps[1]->sceneObject->LocalPosition();

    // A second stamp while the first still shows: the place is the same at first and another one
    // 30 frames later, when the new stamp has taken over.
    talk->IndicateChatText(OTHER, eTypeChatText::CHAT, "", 1);
    EXPECT_EQ(place, stamps[1]->sceneObject->LocalPosition()) << "the first one goes before";
    Pass(30);
    EXPECT_NE(place, stamps[1]->sceneObject->LocalPosition());
    Pass(120);
    EXPECT_FALSE(stamps[1]->IsStampActive());
}
