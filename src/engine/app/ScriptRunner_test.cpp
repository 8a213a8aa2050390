// A small screen, played by scripts through the real input path.
#include "engine/app/ScriptRunner.h"

#include "engine/app/Application.h"
#include "engine/app/Files.h"
#include "engine/app/Screen.h"
#include "engine/app/TestClock.h"
#include "engine/app/TestFolder.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/input/UIButton.h"
#include "engine/ui/input/UIDispatcher.h"
#include "engine/ui/input/UIInput.h"

#include <gmock/gmock.h>

// The buttons leave their mark in countLabel or hide the shop, so a script's effect can be read.
// Wake already uses the fields, so they must be filled before it runs; the template's objects bear
// their names.
struct ScriptedShop : Component {
    Ref<UIButton> buyButton, closeButton;
    Ref<UILabel> countLabel;
    Ref<UIInput> nameInput;
    List<Ref<UIButton>> slots;

    void Wake() override
    {
        for (int i = 0; i < slots.Count(); i++)
            slots[i]->onClick.Add(Bind(this, [this, i] { countLabel->SetText("slot " + std::to_string(i)); }));
        buyButton->onClick.Add(Bind(this, [this] { countLabel->SetText("[ff0000]bought[-]"); }));
        closeButton->onClick.Add(Bind(this, [this] { sceneObject->SetActive(false); }));
    }
    void Fields(FieldList& list) override;
};
// SeekFields finds fields through this table. "slots/1" works only this way, as the objects
// themselves are called slots0 and slots1.
FIELDS(ScriptedShop, buyButton, closeButton, countLabel, nameInput, slots)

static Ref<SceneObject> FindShop(const std::string& name)
{
    return name == "SHOP" ? World::Current().Find("Shop") : nullptr;
}

struct Scripts : testing::Test {
    Scripts()
    {
        REGISTER(Camera);
        REGISTER(UIRoot);
        REGISTER(UIPanel);
        REGISTER(UILabel);
        REGISTER(UIButton);
        REGISTER(UIInput);
        REGISTER(UIDispatcher);
        REGISTER(BoxCollider);
        REGISTER(ScriptedShop);
        ScriptNames::AddFinder(FindShop);
        Screen::SetResolution(1280, 720, false);
        Input::Reset();
        Application::Connect(world);
        // Cover has the higher panel depth and lies right over buyButton: Shop at 100 and the
        // button at -200 give x -100, y 100, the middle of Cover. It spans x -300 to 100 and y 50
        // to 150, so closeButton, from x 200 on, and the slots, up to y -50, stay free.
        Ref<SceneObject> original = Template::Parse("shop", R"(
Interface
    .UIRoot
    .UIDispatcher
    Camera position=0,0,-1
        .Camera
    Shop position=100,0
        .UIPanel depth=1
        .ScriptedShop
        buyButton position=-200,100
            .BoxCollider size=200,60,0
            .UIButton
            label
                .UILabel text=Buy width=200 height=60
        closeButton position=200,100
            .BoxCollider size=200,60,0
            .UIButton
        countLabel position=0,200
            .UILabel text=nothing width=300 height=40
        nameInput position=0,-200
            .BoxCollider size=300,60,0
            .UIInput
            label
                .UILabel text=name width=300 height=60
        slots0 position=-200,-100
            .BoxCollider size=100,100,0
            .UIButton
        slots1 position=0,-100
            .BoxCollider size=100,100,0
            .UIButton
    Cover active=false position=-100,100
        .UIPanel depth=2
        .BoxCollider size=400,100,0
)");
        scene = SceneObject::Instantiate(*original);
        cover = scene->Find("Cover");
    }

    // What it complains of, or nothing.
    std::string Play(const std::string& script)
    {
        ScriptRunner runner([this] {
            world.Frames(1);
            return !hasEnded;
        });
        try {
            runner.Play("test", script);
            return "";
        } catch (const ScriptError& error) {
            return error.what();
        }
    }

    TestClock clock;
    TestWorld world;
    Ref<SceneObject> scene, cover;
    bool hasEnded = false;
};

TEST_F(Scripts, TouchAndReadWhatTheyName)
{
    // Each click on a slot or buyButton overwrites what countLabel shows, so the expect after it
    // proves that step. "Ann Lee" shows that a text may hold blanks.
    EXPECT_EQ("", Play(R"(
        # by its field, through its text, as an entry of a list
        wait SHOP
        expect countLabel nothing
        tap buyButton
        expect countLabel bought
        tap SHOP/slots/1
        expect countLabel slot 1
        hold slots/0 0.2
        expect countLabel slot 0
        tap buyButton/label
        expect SHOP/countLabel bought
        type nameInput Ann Lee
        expect nameInput Ann Lee
        tap closeButton
    )"));
    // Asked here and not in the script, since a script doesn't find inactive things.
    EXPECT_FALSE(scene->Find("Shop")->IsActive());
}

TEST_F(Scripts, TapWhatStandsInTheWayUntilTheyAreThere)
{
    ScriptedShop* shop = scene->Find("Shop")->GetComponent<ScriptedShop>().Get();
    shop->slots[1]->onClick.Add(Bind(shop, [this] { cover->SetActive(true); }));
    // Nothing is called GIFT, so it is passed over. slots/0 is tapped first and goes to the end of
    // the list, then slots/1, whose click brings up Cover. countLabel isn't under Cover and keeps
    // its text.
    EXPECT_EQ("", Play("until Cover GIFT slots/0 slots/1\nexpect countLabel slot 1"));
}

TEST_F(Scripts, WaitUntilNothingLiesOverAThing)
{
    cover->SetActive(true);
    double start = Clock::Now();
    // The cover stays, so the step uses up its whole patience and then reports the last look.
    EXPECT_EQ("test:1: tap buyButton: it is covered by 'Interface(Clone)/Cover'", Play("tap buyButton"));
    EXPECT_NEAR(60, Clock::Now() - start, 0.1);

    struct Uncover : Component {
        void Update() override { SetActive(World::Current().Time() < 70); }
    };
    // The first script took 60 seconds. If the world's time began at 0, the cover goes about 10
    // seconds into the second one, well within its patience.
    cover->AddComponent<Uncover>();
    EXPECT_EQ("", Play("tap buyButton\nexpect countLabel bought"));
}

TEST_F(Scripts, SayWhichStepFailedAndWhy)
{
    struct Case { const char *script, *complaint; };
    // The rows share one scene, and their order matters: "type buyButton 5" does click the button
    // and changes countLabel, so it must come after the row that reads 'nothing'. The list holds
    // only entries 0 and 1, and the two labels lie in the same panel, so neither is in front.
    for (auto [script, complaint] : {
             Case{"hold buyButton", "test:1: hold buyButton: it needs more: hold WHAT SECONDS"},
             Case{"pass soon", "test:1: pass soon: 'soon' is no number"},
             Case{"pass inf", "test:1: pass inf: 'inf' is no number"},
             Case{"hold buyButton -1", "test:1: hold buyButton -1: '-1' is no time"},
             Case{"tap buyButton twice", "test:1: tap buyButton twice: 'twice' is too much: tap WHAT"},
             Case{"tap sellButton", "test:1: tap sellButton: there is no such thing on the screen"},
             Case{"wait slots/2", "test:1: wait slots/2: there is no such thing on the screen"},
             Case{"expect countLabel all", "test:1: expect countLabel all: it shows 'nothing'"},
             Case{"tap countLabel", "test:1: tap countLabel: it takes no touch"},
             Case{"type buyButton 5", "test:1: type buyButton 5: it takes no text"},
             Case{"wait label", "test:1: wait label: it may be 'Interface(Clone)/Shop/buyButton/label' or "
                                "'Interface(Clone)/Shop/nameInput/label'"}})
        EXPECT_EQ(complaint, Play(script));
    EXPECT_THAT(Play("back\n\n  tpa buyButton"),
                testing::StartsWith("test:3: tpa buyButton: there is no step 'tpa'; there are wait, tap, "));

    TestFolder folder;
    // The file plays itself: the outer step starts it, and its own line then finds it among the
    // files being played.
    std::string step = "play " + folder.path + "/again.script";
    Files::Replace(folder.path + "/again.script", step);
    EXPECT_THAT(Play(step), testing::EndsWith(step + ": it would play itself again and again"));

    // The first frame already answers false, which ends the pass without complaint; only the step
    // after it is refused.
    hasEnded = true;
    EXPECT_EQ("test:2: back: the program has ended", Play("pass 1\nback"));
}

TEST_F(Scripts, FailWhenTheProgramReportedAnError)
{
    struct Broken : Component {
        void Update() override { throw std::runtime_error("broken"); }
    };
    scene->AddComponent<Broken>();
    // The step itself succeeds, and the count of logged errors alone makes the script fail. What
    // is written to stderr meanwhile is expected, so it is captured and dropped.
    testing::internal::CaptureStderr();
    EXPECT_THAT(Play("pass 0.1"), testing::HasSubstr("errors"));
    testing::internal::GetCapturedStderr();
}

TEST_F(Scripts, DragFromTheMiddleAndLetGo)
{
    struct Watcher : Component {
        void Update() override
        {
            for (const Touch& touch : Input::Touches()) {
                if (touch.phase == Touch::BEGAN)
                    began = touch.position;
                if (touch.phase == Touch::ENDED)
                    ended = touch.position;
                // Counts once a frame while the finger is there, as a drag has only one.
                frames++;
            }
        }
        Vector2 began, ended;
        int frames = 0;
    };
    Ref<Watcher> watcher = scene->AddComponent<Watcher>();
    // Half the fixture's size, so a unit is half a pixel. The button, at -100, 100 from the
    // centre, lies at 320 - 50 = 270 and 180 + 50 = 230, and 300 units are 150 pixels.
    Screen::SetResolution(640, 360, false);
    EXPECT_EQ("", Play("drag buyButton 300 -100"));
    EXPECT_NEAR(270, watcher->began.x, 1);
    EXPECT_NEAR(230, watcher->began.y, 1);
    EXPECT_NEAR(150, (watcher->ended - watcher->began).x, 0.1);
    EXPECT_NEAR(-50, (watcher->ended - watcher->began).y, 0.1);
    EXPECT_GT(watcher->frames, 10) << "a flick needs several moving frames";
}
