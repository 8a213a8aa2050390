// The commands for the text window that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

class TypewriterEffect;

// "print": types a line out, under its speaker's name.
class StoryCommandPrint : public StoryCommandBase {
public:
    static const std::string& GetName(const List<std::string>& args) { return args[0]; }
    static const std::string& GetMainText(const List<std::string>& args) { return args[1]; }

    void ExecCommand() override;
    void TutorialExecCommand() override;
    bool OnTouchDelegate() override;

    const std::string& NameText() const { return nameText; }   // as shown last
    const std::string& Text() const { return text; }
    bool IsTypeWriting() const;

    // The whole line stands there at once. Without `isCompleteCallback` the command doesn't complete by it.
    void FinishTypeWrite(bool isCompleteCallback);

protected:
    bool isDouble = false;

private:
    void Type();
    void OnCompleteTypewrite();
    bool NeedWait() const;
    Ref<TypewriterEffect> Typewriter() const;

    const Action<> typed = Bind(this, &StoryCommandPrint::OnCompleteTypewrite);
    std::string nameText, text;
};

// "change_window": the style of the text window from its next speaker on, an AdvDefine::eWindowType.
class StoryCommandChangeWindow final : public StoryCommandBase {
public:
    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }

    int WindowId() const { return windowId; }

private:
    int windowId = 1;
};

// "name_dialog": the tutorial asks for the player's name.
class StoryCommandPlayerNameEdit final : public StoryCommandBase {
public:
    static bool IsAsking();   // later readers have a name
    void ExecCommand() override;
    void CloseDialog() { OnCompleteCommand(); }
};
