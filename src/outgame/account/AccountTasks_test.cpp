#include "TestExchange.h"
#include "core/save/SavedataManager.h"
#include "network/Certification.h"
#include "network/StartTasks.h"
#include "outgame/account/TransitionCodeTasks.h"
#include "outgame/support/BirthTask.h"

TEST_F(Exchanges, MoveGameDataToAnotherDevice)
{
    GameStartCheckTask::IsSetTransitionPassword = false;
    PublishTransitionCode publish("digest");
    Exchange(publish, "account/publish_transition_code", R"({"password": "digest"})", "{}");
    EXPECT_TRUE(GameStartCheckTask::IsSetTransitionPassword);

    GetGameDataByTransitionCode look(77, "digest");
    Exchange(look, "account/get_by_transition_code", R"({"input_viewer_id": 77, "password": "digest"})",
             R"({"chained_viewer_id": 77, "password": "", "name": "Ada", "team_level": 9, "tutorial_flag": 100,
                 "now_name": "Bo", "now_team_level": 5, "now_tutorial_flag": 3})");
    EXPECT_EQ(77, look.LinkedData.ViewerId);
    EXPECT_EQ("Ada 9", look.LinkedData.Name + " " + look.LinkedData.TeamLevel);
    EXPECT_EQ(100, look.LinkedData.TutorialFlag);
    EXPECT_EQ("Bo 5", look.NowUser.Name + " " + look.NowUser.TeamLevel);
    EXPECT_EQ(3, look.NowUser.TutorialFlag);

    UpdateTransitionCodeTask take(77, "digest");
    Exchange(take, "account/chain_by_transition_code",
             R"({"input_viewer_id": 77, "password": "digest", "connect_type": 4})",
             R"({"chained_viewer_id": 77, "tips_id_list": [3, 5]})");
    EXPECT_EQ(77, Certification::ViewerId());
    EXPECT_EQ((List<int>{3, 5}), Toolbox::SavedataManager->GetIntArray(eSaveKey::SAVE_GAME_TIPS_DATA));

    UpdateBirthTask birth(200403);
    Exchange(birth, "payment/update_birth", R"({"user_birth": 200403})", "{}");
}
