/*
 * Runs the label from its template through a little more than one cycle and checks alphas and
 * texts at chosen moments. The two alphas must add up to 1 throughout.
 */
#include "ui/widget/PartsCrossFadeLabel.h"

#include "TestGame.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/scene/Template.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct CrossFadeLabel : testing::Test {
    TestGame world;
    Ref<SceneObject> object = SceneObject::Instantiate(*Template::Load("widgets/CROSS_FADE_LABEL"));
    Ref<PartsCrossFadeLabel> fading = object->GetComponent<PartsCrossFadeLabel>();
    Ref<CustomUILabel> primary = object->Find("primaryLabel")->GetComponent<CustomUILabel>();
    Ref<CustomUILabel> secondary = object->Find("secondaryLabel")->GetComponent<CustomUILabel>();
};

TEST_F(CrossFadeLabel, HoldsFadesAndTakesTheNextTextWhenAFadeInHasEnded)
{
    // A cycle lasts 3 s: 1 s of hold, 0.5 s of fade, and the same again for the way back.
    fading->PlayCrossFade({eTextId::YES, eTextId::NO, eTextId::CANCEL}, 0.5f, 1);
    auto shows = [&](float primaryAlpha, eTextId first, eTextId second) {
        EXPECT_NEAR(primaryAlpha, primary->Alpha(), 1e-4);
        EXPECT_NEAR(1 - primaryAlpha, secondary->Alpha(), 1e-4);
        EXPECT_EQ(ConstText::Name(first), primary->Text());
        EXPECT_EQ(ConstText::Name(second), secondary->Text());
    };
    shows(1, eTextId::CANCEL, eTextId::NO);
    world.Frames(4, 0.25f);
    shows(1, eTextId::CANCEL, eTextId::NO);
    world.Frames(1, 0.25f);
    shows(0.5f, eTextId::CANCEL, eTextId::NO);
    // The fade ends at 1.5 s. At 1.75 s the second label has stopped rising, so it takes YES.
    world.Frames(2, 0.25f);
    shows(0, eTextId::CANCEL, eTextId::YES);
    // The first label is back at 3 s and takes NO at 3.25 s.
    world.Frames(6, 0.25f);
    shows(1, eTextId::NO, eTextId::YES);

    // Without the stop the first label would have faded out again by 4.5 s, where these frames
    // end.
    fading->StopCrossFade();
    world.Frames(5, 0.25f);
    shows(1, eTextId::NO, eTextId::YES);
}
