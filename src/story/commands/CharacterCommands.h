// The commands for the speaker and for the characters on the stage that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

class StoryCharacter;

// "bust": who speaks next, and whether a large figure of him stands beside the text. The text window is emptied and comes
// back with another frame.
class StoryCommandBustup final : public StoryCommandBase {
public:
    static const std::string& GetCharacterId(const List<std::string>& args) { return args[0]; }
    static bool GetDispBustUpFlag(const List<std::string>& args) { return IntOf(args, 1) == 1; }

    void ExecCommand() override;
    void TutorialExecCommand() override;

private:
    void SetCommandParam();
    void ClearLabels();
    void FadeOut();
    void ChangeHidden();
    void FadeIn();
    void Show();
    void ShowSpeaker(int windowType, int slot);

    int talkUnitID = 0;
    bool isDispBustUp = false, isChoiceChanged = false;   // without a new choice the last one holds
    bool isEyeClose = false;
};

// "chara_full": puts a unit into one of the five places. Who stood there fades out first.
class StoryCommandCharacterFull : public StoryCommandBase {
public:
    static int GetCharacterId(const List<std::string>& args) { return IntOf(args, 0); }

    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }

protected:
    virtual void SetUp(StoryCharacter& place);
    virtual void PlaceAtOnce(StoryCharacter& place);

private:
    void Replace(Ref<StoryCharacter> place);
    void FadeInNew(Ref<StoryCharacter> place);
};

// "chara_shadow": the same without a face
class StoryCommandCharacterShadow final : public StoryCommandCharacterFull {
public:
    void SetUp(StoryCharacter& place) override;
    void PlaceAtOnce(StoryCharacter& place) override { SetUp(place); }
};
