// What players tell of themselves: when they were born, for the law, and their birthday, for the characters.
#include "data/UserRecords.h"
#include "outgame/birthday/BirthdayRequests.h"
#include "outgame/support/BirthTask.h"
#include "server/Api.h"

namespace {

// SetBirthday reads and writes this record alone, without the rest of the Profile.
struct WhoIsCongratulated {
    void Fields(FieldList& list);
    UserBirthDayVoice voice;
};

}

FIELDS(WhoIsCongratulated, voice)

static void UpdateBirth(Visit& visit, const UpdateBirthPostParams& request)
{
    // The whole profile is read and written back, so that its other fields survive. Unlike the
    // birthday below, this may be set again and again.
    auto profile = visit.player.Read<Profile>();
    profile.userInfo.UserBirth = request.userBirth;
    visit.player.Write(profile);
}

static ProfileSetBirthDayReceiveParam SetBirthday(Visit& visit, const ProfileSetBirthDayPostParam& request)
{
    auto profile = visit.player.Read<WhoIsCongratulated>();
    // 0 means that he hasn't told it yet. Once it is set, every further request is refused.
    if (profile.voice.Birthday)
        throw Refusal("Your birthday is known already.");
    profile.voice.Birthday = request.birthday;
    visit.player.Write(profile);
    ProfileSetBirthDayReceiveParam answer;
    answer.Birthday = profile.voice.Birthday;
    answer.BirthdayPeriod = profile.voice.BirthdayPeriod;
    return answer;
}

void AddSupportAnswers(Api& api)
{
    api.Add("payment/update_birth", UpdateBirth);
    api.Add("profile/set_birthday", SetBirthday);
}
