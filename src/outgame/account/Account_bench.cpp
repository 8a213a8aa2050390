// Signing a request has 0.1 ms; from the page's answer to the next dialog it may take 20 ms of work.
#include "TestDrawnGame.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/DataTransferTempData.h"
#include "outgame/account/SocialServiceUtility.h"
#include "outgame/account/TVLLogin.h"
#include "outgame/web/WebViewScreen.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>

// The login is made outside the loop, so only the signing is counted.
static void RequestSigned(benchmark::State& state)
{
    TVLLogin login;
    for (auto _ : state)
        benchmark::DoNotOptimize(login.CreateAuthorization("https://partner.example/partners/v1/access_tokens", "",
                                                           {{"oauth_verifier", "v"}}));
}
BENCHMARK(RequestSigned)->Unit(benchmark::kMicrosecond);

// Times the work between the press on the sign-in page and the dialog that offers the link.
// Opening the page and closing the dialogs happen in each round too, but outside the timed part.
static void SignInAnswered(benchmark::State& state)
{
    TestGameServer server;
    DrawnGame game;
    game.world.onDraw = nullptr;
    game.LogInAndLoad();
    auto dialogs = DialogManager::Instance();
    for (auto _ : state) {
        DataTransferTempData::CreateInstance()->FromServiceType =
            DataTransferTempData::TransitionFromService::SIGN_IN_WITH_APPLE;
        Dialogs::OpenGetAccountLinkDataDialog();
        Ref<WebViewScreen> page;
        // The page counts as ready only when the dialog manager has finished opening it. Until
        // then page stays null and the frames go on.
        game.FramesUntil([&] {
            Ref<SceneObject> dialog = dialogs->ObjectOf(eDialogId::WEB_VIEW);
            page = dialog && !dialogs->IsProcess() ? dialog->GetComponentInChildren<WebViewScreen>() : nullptr;
            return bool(page);
        });
        Ref<CustomUIButton> link;
        // Takes the last active button of the page, and waits until there is one.
        game.FramesUntil([&] {
            for (Ref<CustomUIButton> button : page->sceneObject->GetComponentsInChildren<CustomUIButton>())
                link = button->sceneObject->IsActive() ? button : link;
            return bool(link);
        });
        game.world.Frames(30);
        // SetIterationTime expects seconds, hence the division by 1000: a CpuTime of 20 becomes
        // 0.02. The awaited dialog is the one from OfferLink, so the test server must answer that
        // nothing is linked to the account.
        state.SetIterationTime(CpuTime([&] {
                                   link->onClick[0]();
                                   game.FramesUntil([&] { return dialogs->IsUse(eDialogId::DATALINK_WARN_MIDDLE); });
                               }) /
                               1000);
        // Lets the dialog finish opening before it is closed, and then waits until it is gone, so
        // that each round starts with no dialog open.
        game.FramesUntil([&] { return !dialogs->IsProcess(); });
        dialogs->CloseAll();
        game.FramesUntil([&] { return !dialogs->IsOpen(); });
    }
}
// Manual time makes the benchmark count only what SetIterationTime gets. The fixed 20 rounds limit
// the untimed frames.
BENCHMARK(SignInAnswered)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);
