/*
 * Checks how a command line becomes options and setting values, and which complaint a bad one
 * raises. The three settings live as long as the program; the fixture hands their addresses to
 * LaunchSettings before a test and reads an empty command line after it. Both tests go through
 * Complaint, which turns a UsageError into its text and success into an empty string.
 */
#include "engine/app/LaunchSettings.h"

#include <gmock/gmock.h>

static LaunchSetting<std::string> testServer("test-server", "http://127.0.0.1/", "where the test's server answers");
static LaunchSetting<int> testCount("test-count", 3, "how many there are");
static LaunchSetting<bool> testSwitch("test-switch", true, "whether it is on");

struct LaunchSettingsTest : testing::Test {
    LaunchSettingsTest()
    {
        for (AnyLaunchSetting* setting : std::initializer_list<AnyLaunchSetting*>{&testServer, &testCount, &testSwitch})
            LaunchSettings::Add(*setting);
    }
    ~LaunchSettingsTest() override { LaunchSettings::Read({}); }

    std::string Complaint(const std::vector<std::string>& arguments)
    {
        try {
            LaunchSettings::Read(arguments);
        } catch (const UsageError& error) {
            return error.what();
        }
        return "";
    }
};

TEST_F(LaunchSettingsTest, AreReadFromTheCommandLine)
{
    EXPECT_EQ("", Complaint({"--data", "/tmp/x", "--size", "640x360", "--headless", "--set", "test-server=a=b", "--set",
                             "test-count=5", "--set", "test-switch=false"}));
    EXPECT_EQ("/tmp/x", LaunchSettings::Options().dataFolder);
    EXPECT_EQ(640, LaunchSettings::Options().width);
    EXPECT_TRUE(LaunchSettings::Options().isHeadless);
    // Only the first "=" parts the name from the value, so the second one stays in the text.
    EXPECT_EQ("a=b", *testServer);
    EXPECT_EQ(5, *testCount);
    EXPECT_FALSE(*testSwitch);
    // The switch is off by now, yet the help must show true: it lists the default.
    EXPECT_THAT(LaunchSettings::Help(), testing::ContainsRegex("test-switch=true +whether it is on"));
}

TEST_F(LaunchSettingsTest, RefuseWhatTheyDontUnderstand)
{
    struct Case { std::vector<std::string> arguments; const char* complaint; };
    // An accepted command line would give an empty text, which contains none of these parts, and
    // so fail.
    for (const auto& [arguments, complaint] : {
             Case{{"--dta", "x"}, "'--dta' is no option"}, Case{{"--data"}, "--data needs a value"},
             Case{{"--size", "640"}, "no size"}, Case{{"--size", "640x360x2"}, "no size"},
             Case{{"--size", "0x99999"}, "no size"}, Case{{"--set", "test-count"}, "no value"},
             Case{{"--set", "test-count=many"}, "'many' is no whole number"}, Case{{"--set", "x=1"}, "no setting 'x'"}})
        EXPECT_THAT(Complaint(arguments), testing::HasSubstr(complaint));
}
