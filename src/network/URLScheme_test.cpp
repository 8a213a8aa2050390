/*
 * Checks what launch links leave behind and what of it survives the next link. That state is
 * static and outlives a test, so the fixture resets it after each one.
 */
#include "network/URLScheme.h"

#include "TestGame.h"
#include "core/boot/BootSystem.h"
#include "core/save/SavedataManager.h"
#include "network/Certification.h"

#include <gtest/gtest.h>

struct LaunchLinks : testing::Test, BootedGame {
    ~LaunchLinks() override
    {
        // The flag goes first, because Clear keeps the lobby as long as the boot is skipped.
        Toolbox::BootSystem->SetSkipBoot(false);
        URLScheme::Clear();
        URLScheme::ClearCampaignData();
    }
};

TEST_F(LaunchLinks, LeadIntoALobbyPastTheTitle)
{
    URLScheme::Read("starloom://lid12345++");
    EXPECT_TRUE(BootSystem::GetSkipBoot());
    URLScheme::Read("");   // the next start, which the link brought about
    EXPECT_EQ("12345", URLScheme::TypicalID());
    // Now the boot counts as done, and a link without a lobby empties the id.
    Toolbox::BootSystem->SetSkipBoot(false);
    URLScheme::Read("starloom://");
    EXPECT_EQ("", URLScheme::TypicalID());
}

TEST_F(LaunchLinks, CarryACampaignUntilTheServerKnowsIt)
{
    URLScheme::Read("starloom://cb.SPRING.x");
    // Without "://" Read stops after Clear, which doesn't touch the campaign.
    URLScheme::Read("nothing");
    EXPECT_EQ(URLScheme::CPTYPE::CAMPAIGN_SOURCE_2, URLScheme::AppType());
    EXPECT_EQ("SPRING", URLScheme::CampaignData());
}

TEST_F(LaunchLinks, TellOfMovedDataOnlyOnItsOwnDevice)
{
    Certification::GenerateUdid();
    Certification::SetShortUdid(77);
    struct Case {
        std::string host;
        int combined;
    };
    // A foreign udid, a result other than ok, a missing id and a number with a tail leave the mark
    // at 0.
    for (const auto& [host, combined] :
         {Case{"migration.ok.somebody", 0}, Case{"migration.ng." + Certification::Udid(), 0}, Case{"combine.ok", 0},
          Case{"combine.ok.7x", 0}, Case{"migration.ok." + Certification::Udid(), 1}, Case{"combine.ok.77", 1}}) {
        // Needed for each case, since Read sets the mark but doesn't take it back.
        Toolbox::SavedataManager->SetInt(eSaveKey::COMBINED, 0);
        URLScheme::Read("starloom://" + host);
        EXPECT_EQ(combined, Toolbox::SavedataManager->GetInt(eSaveKey::COMBINED)) << host;
    }
}
