/*
 * Boots the game's client against a test server and checks what the two make of each other:
 * accounts, requests, orders to the server and the files it offers. A test makes a Client on a
 * folder, logs in, then loads the player or queues requests at ApiManager and sends them with
 * Exec. Answers arrive while frames run, so the tests wait for a result or an error message. The
 * managers and UserData are global, so one Client has to be gone before the next boots.
 */
#include "server/TestGameServer.h"

#include "TestGame.h"
#include "core/device/CustomPreference.h"
#include "core/text/ConstText.h"
#include "core/util/Utility.h"
#include "engine/app/ScriptRunner.h"
#include "engine/base/Hash.h"
#include "engine/base/Json.h"
#include "engine/net/HttpRequest.h"
#include "network/ApiManager.h"
#include "network/BootNetwork.h"
#include "network/Certification.h"
#include "network/NetworkManager.h"
#include "network/NetworkScreen.h"
#include "network/StartTasks.h"
#include "outgame/album/TipsRequests.h"
#include "outgame/profile/ProfileRecords.h"
#include "outgame/title/AgreementRequests.h"
#include "player/LoadRequests.h"
#include "player/UserData.h"
#include "resource/Bundle.h"
#include "resource/ResourceCommon.h"
#include "resource/ResourceDefine.h"

#include <gmock/gmock.h>

using testing::HasSubstr;
using Result = NetworkTask::ResultCode;

namespace {

// Keeps what the network code would show in dialogs, so that a wait can end on an error instead of
// running on for an answer that won't come.
struct LastMessage : NetworkScreen {
    void SetShowConnect(bool) override {}
    void OpenSubmit(const std::string&, const std::string& message, DialogSubmit::eButtonLabel,
                    Action<> onClose) override
    {
        text = message;
        // OpenConfirm leaves this alone, so it belongs to the last OpenSubmit.
        close = onClose;
    }
    void OpenConfirm(const std::string&, const std::string& message, eTextId, eTextId, Action<>, Action<>,
                     bool) override
    {
        text = message;
    }

    std::string text;
    Action<> close;
};

// The game on one device, booted up to its managers. Its folder may outlive it.
struct Client {
    // UserData is global and would carry a former client's player over, so it goes before the
    // scene loads.
    explicit Client(const TestFolder& folder) : preferences(folder.path)
    {
        UserData::DeleteInstance();
        world.LoadScene("_Boot");
        world.FramesUntil([] { return ApiManager::Instance() && Toolbox::BootNetwork; });
    }

    bool LogIn()
    {
        Toolbox::BootNetwork->StartRoutine(Toolbox::NetworkManager->Login());
        return world.FramesUntil([] { return Toolbox::BootNetwork->IsDoneGameStartCheck; });
    }

    // The player as the server tells of him; empty when it doesn't.
    Shared<UserInfo> Load()
    {
        // Both signs that the wait below looks for are taken back first; an old player or message
        // would end it too early.
        UserData::CreateInstance()->UserInfo = nullptr;
        message.text.clear();
        ApiManager::Instance()->AddLoadIndexPostParam({.carrier = "Debian"});
        ApiManager::Instance()->Exec();
        world.FramesUntil([this] { return UserData::Instance()->UserInfo || !message.text.empty(); });
        return UserData::Instance()->UserInfo;
    }

    // An error page, or none at all, gives an empty text.
    std::string Get(const std::string& url)
    {
        HttpRequest request = HttpRequest::Get(url);
        world.FramesUntil([&] { return request.Update(); });
        return request.IsOk() ? request.Body() : "";
    }

    // Made in this order and destroyed in reverse: the folder's preferences are in place before
    // the game starts and stay until it has ended.
    Preferences preferences;
    TestGame world;
    LastMessage message;
};

}

// Server and folder belong to the fixture and outlive the clients, which are locals of the tests.
// So a second client can boot on what the first left behind.
struct OtherEnd : testing::Test {
    ~OtherEnd() override { UserData::DeleteInstance(); }

    TestGameServer server;
    TestFolder device;
};

TEST_F(OtherEnd, GivesANewPlayerAnAccountAndKnowsHimAgain)
{
    TestFolder otherDevice;
    std::vector<int> ids;
    // The same folder twice, then another. Each round's client is destroyed before the next, so
    // the folder has to carry the account over.
    for (const TestFolder* folder : {&device, &device, &otherDevice}) {
        Client client(*folder);
        EXPECT_TRUE(client.LogIn());
        ids.push_back(client.Load()->ViewerId);
        EXPECT_EQ(Certification::ViewerId(), ids.back());
    }
    EXPECT_GT(ids[0], 0);
    EXPECT_EQ(ids[0], ids[1]);
    EXPECT_NE(ids[0], ids[2]);
}

TEST_F(OtherEnd, TellsOnePlayerOfAnother)
{
    int first = 0;
    {
        Client client(device);
        client.LogIn();
        first = client.Load()->ViewerId;
    }
    TestFolder otherDevice;
    Client client(otherDevice);
    client.LogIn();
    Shared<ProfileUserInfo> told;
    // The wait ends once told is set or a message is there, so both must be empty before a call.
    // For the second question told is reset by hand, and the Load in between has cleared the text.
    auto ask = [&](int viewerId) {
        ApiManager::Instance()->AddProfileGetPostParam(
            {.targetViewerId = viewerId},
            Bind(ApiManager::Instance(), [&](const ProfileGetReceiveParam& answer) { told = answer.UserInfo; }));
        ApiManager::Instance()->Exec();
        client.world.FramesUntil([&] { return told || !client.message.text.empty(); });
    };
    ask(first);
    ASSERT_TRUE(told);
    EXPECT_EQ(first, told->ViewerId);
    EXPECT_EQ(client.Load()->UserName, told->UserName);
    EXPECT_GT(told->UnitNum, 0);

    told = nullptr;
    ask(12);
    EXPECT_FALSE(told);
    EXPECT_THAT(client.message.text, HasSubstr("no player"));
}

TEST_F(OtherEnd, KeepsWhichComicsHaveBeenRead)
{
    Client client(device);
    client.LogIn();
    client.Load();
    auto requests = ApiManager::Instance();
    // The lists overlap in 5, which must come back once. The three requests stay queued until the
    // one Exec below.
    requests->AddAddUserTipsPostParam({.tipsIdList = {3, 5}});
    requests->AddAddUserTipsPostParam({.tipsIdList = {5, 8}});
    List<int> read;
    requests->AddGetTipsListPostParam(
        {}, Bind(requests, [&](const GetTipsListReceiveParam& answer) { read = answer.TipsIdList; }));
    requests->Exec();
    client.world.FramesUntil([&] { return !read.IsEmpty() || !client.message.text.empty(); });
    EXPECT_EQ((List{3, 5, 8}), read);
}

TEST_F(OtherEnd, AsksForTheTermsUntilTheyAreAccepted)
{
    Client client(device);
    Toolbox::NetworkManager->CheckAgreement(nullptr);
    EXPECT_TRUE(client.world.FramesUntil([] { return CheckAgreementTask::AgreementVer > 0; }));
    CheckAgreementTask::CancelAgreement();
    client.LogIn();
    Shared<AgreementStatus> policy;
    // Empties policy first, so that the wait sees the new answer and not the former one.
    auto check = [&] {
        policy = nullptr;
        ApiManager::Instance()->AddCheckAgreementPostParam(
            {},
            Bind(ApiManager::Instance(), [&](const CheckAgreementReceiveParam& answer) { policy = answer.Policy; }));
        ApiManager::Instance()->Exec();
        client.world.FramesUntil([&] { return bool(policy); });
        client.world.Frames(2);
        return policy->State;
    };
    EXPECT_EQ(eAgreementState::NEED_AGREED, check());
    int version = policy->Ver;
    // Only queued here: the Exec inside check sends it along with the next question, whose answer
    // must already show the consent.
    ApiManager::Instance()->AddAcceptAgreementPostParam(
        {.agreementType = 1, .agreementVer = version, .policyVer = version});
    EXPECT_EQ(eAgreementState::AGREED, check());
}

TEST_F(OtherEnd, RefusesByNameWhatItCantAnswer)
{
    Client client(device);
    client.LogIn();
    struct Question final : NetworkTask {
        Question() : NetworkTask(QuendoNetworkDefine::ApiType::None) {}
        std::string Path() const override { return "moon/phase"; }
    };
    // Goes to NetworkManager directly, past the queue of ApiManager, with a path that the server
    // has no answer for.
    ApiManager::Instance()->StartRoutine(Toolbox::NetworkManager->Connect(MakeShared<Question>(), {}, {}, {}));
    client.world.FramesUntil([&] { return !client.message.text.empty(); });
    EXPECT_THAT(client.message.text, HasSubstr("moon/phase"));
    client.message.close();
    client.world.Frames(2);
    EXPECT_TRUE(client.Load()) << "the next request works";
}

TEST_F(OtherEnd, LetsNobodyPlayTwice)
{
    Client client(device);
    client.LogIn();
    client.Load();
    // The client now names a session that the server didn't give it. Load clears the old text, so
    // the message checked below comes from this refusal.
    Certification::SetSessionId("one that somebody else ended");
    EXPECT_FALSE(client.Load());
    EXPECT_THAT(client.message.text, HasSubstr("elsewhere"));
}

TEST_F(OtherEnd, MisbehavesOnRequestAndOnlyOnce)
{
    Client client(device);
    client.LogIn();
    for (const char* fault : {"status=500", "cut", "lost", "wrong", R"(code=101 {"maintenance_end_time":"14:30"})",
                              "delay=0.05 status=404"}) {
        // A fault strikes one load/index request: the first Load must fail, and the second must
        // succeed without a new order.
        server.Obey("fault load/index " + std::string(fault));
        EXPECT_FALSE(client.Load()) << fault;
        ApiManager::Instance()->CallbackExecOnFailure();
        client.world.Frames(2);
        EXPECT_TRUE(client.Load()) << fault;
    }
    // Wrong orders must be refused when they are given: a missing path, a misspelt fault, JSON
    // that doesn't end, a count that is no number, an unknown verb, a file that isn't there.
    for (const char* mistake : {"fault", "fault load/index brokn", "fault load/index code=1 {", "fault x times=y",
                                "sing", "change a/none.kesp"})
        EXPECT_THROW(server.Obey(mistake), std::invalid_argument) << mistake;
}

TEST_F(OtherEnd, TakesOrdersFromScriptsWhereTheyPlay)
{
    Client client(device);
    client.LogIn();
    ScriptRunner runner([] { return true; });
    // The runner passes on what follows the word "server" as an order. A wrong one comes back as
    // ScriptError, not as the invalid_argument that Obey throws.
    runner.Play("script", "server fault load/index status=500");
    EXPECT_FALSE(client.Load());
    EXPECT_THROW(runner.Play("script", "server sing"), ScriptError);

    TestFolder folder;
    // A plain GameServer must turn down orders from scripts. Its folder is declared first, so that
    // it is still there while the server shuts down.
    GameServer quiet({.dataFolder = folder.path});
    TestGameServer::SetAddress(quiet.Url());
    EXPECT_THROW(runner.Play("script", "server calm"), ScriptError) << "a person plays here";
}

TEST_F(OtherEnd, GoesByTheClockOfASimulatedClient)
{
    Client client(device);
    client.LogIn();
    // The compared text has no seconds, so the first load has ten of them before 12:59 would
    // become 13:00. Advancing by 3600 must then give 13:59 without a second order.
    server.Obey("time 2018/04/05 12:59:50");
    client.Load();
    EXPECT_EQ("2018/04/05 12:59", UserData::Instance()->TimeData.GetNowTime().ToString("yyyy/MM/dd HH:mm"));
    Clock::Advance(3600);
    client.Load();
    EXPECT_EQ("2018/04/05 13:59", UserData::Instance()->TimeData.GetNowTime().ToString("yyyy/MM/dd HH:mm"));
}

// What a client finds in the lists, with the addresses that it makes itself.
struct ListedFiles {
    // Three of the lists name files directly. The one for bundles names further lists with their
    // MD5, which is checked before their rows are added.
    explicit ListedFiles(Client& client) : client(client)
    {
        std::string bundles = CustomPreference::GetAssetBundleManifestURL();
        Add(CustomPreference::GetAppResManifestURL() + "manifest/bdl_assetmanifest", CustomPreference::GetAppResURL());
        Add(CustomPreference::GetSoundResourceManifestURL() + "manifest/sound2manifest",
            CustomPreference::GetSoundResourceURL());
        Add(CustomPreference::GetMovieResourceManifestURL() + "manifest/movie2manifest",
            CustomPreference::GetMoiveResourceURL());
        for (const List<std::string>& row :
             Utility::ConvertCSV(client.Get(bundles + "manifest/manifest_assetmanifest"), false)) {
            EXPECT_EQ(row[1], Md5Text(client.Get(bundles + row[0]))) << row[0];
            Add(bundles + row[0], CustomPreference::GetAssetBundleURL());
        }
    }

    void Add(const std::string& list, const std::string& pool)
    {
        // Columns 0, 1 and 3 are name, hash and size. A file lies in its pool under its hash, in a
        // folder named by the first two characters: hash ab12 is at ab/ab12. If a name comes
        // twice, the later row stays.
        for (const List<std::string>& row : Utility::ConvertCSV(client.Get(list), false))
            files[row[0]] = {row[1], row[3], pool + row[1].substr(0, 2) + "/" + row[1]};
    }

    struct File {
        std::string hash, size, url;
    };
    std::map<std::string, File> files;
    Client& client;
};

TEST_F(OtherEnd, HasEveryFileThatItsListsName)
{
    Client client(device);
    client.LogIn();
    ListedFiles listed(client);
    EXPECT_GT(listed.files.size(), 40u);
    for (const auto& [name, file] : listed.files) {
        std::string bytes = client.Get(file.url);
        EXPECT_EQ(file.hash, Md5Text(bytes)) << name;
        EXPECT_EQ(file.size, std::to_string(bytes.size())) << name;
        // Bundles can need other bundles, which must be listed too or a client couldn't find them.
        if (name.starts_with("a/"))
            for (const std::string& other : Bundle::Read(bytes).needs)
                EXPECT_TRUE(listed.files.contains(other)) << name << " needs " << other;
    }
    for (eResourceId id : ResourceCommon::resourceToRegistAndLoadArray)
        EXPECT_TRUE(listed.files.contains(ResourceDefineData::GetBundleFilename(id))) << NameOf(id);
    EXPECT_EQ("", client.Get(CustomPreference::GetAssetBundleURL() + "00/0000"));

    // Relies on the check above that the id is listed, since files[] makes an empty entry for an
    // unknown name.
    auto open = [&](eResourceId id) {
        return Bundle::Read(client.Get(listed.files[ResourceDefineData::GetBundleFilename(id)].url)).assets;
    };
    EXPECT_GT(ConstTextData::ReadCsv(open(eResourceId::CONST_TEXT)["const_text.csv"]).Count(), 0);
    EXPECT_TRUE(open(eResourceId::MASTER_DATA)["master.mdb"].starts_with("SQLite format 3"));
    ResourceDefineAsset table;
    EXPECT_TRUE(
        ReadJson(open(eResourceId::RESOURCE_DEFINE)["resource_define.json"], FieldsOf<ResourceDefineAsset>(), &table));
    // One name of the enumeration has no row in the table, hence the minus one.
    EXPECT_EQ(NamesOf(eResourceId()).All().Count() - 1, table.ResourceDefineArray.Count());
}

TEST_F(OtherEnd, HasAPageBehindEachInvitation)
{
    Client client(device);
    // Nobody logs in here: the pages must open without it. The local string hides the fixture's
    // server.
    std::string server = CustomPreference::GetApplicationServerURL();
    EXPECT_NE("", client.Get(server + "cooperate_invitation/play/7"));
    EXPECT_NE("", client.Get(server + "vote_invitation/index"));
}

TEST_F(OtherEnd, TellsOfAChangedFileAndOfNoOther)
{
    Client client(device);
    client.LogIn();
    std::string version = CustomPreference::GetCurrentResourceVersionName();
    EXPECT_TRUE(CustomPreference::GetResourceVersionFixed()) << "who has this version needs no lists";
    ListedFiles before(client);

    std::string changed = ResourceDefineData::GetBundleFilename(eResourceId::CONST_TEXT);
    server.Obey("change " + changed);
    client.LogIn();
    EXPECT_NE(version, CustomPreference::GetCurrentResourceVersionName());
    ListedFiles after(client);
    // Two truth values that must agree: the changed file has a new hash, the others keep theirs. A
    // name that is new would count as changed, because before.files[name] makes an empty entry for
    // it.
    for (const auto& [name, file] : after.files)
        EXPECT_EQ(name == changed, file.hash != before.files[name].hash) << name;
}
