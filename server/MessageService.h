// The service for short messages, played by this server for a machine that can't reach the real one. Its page /messages
// shows what was posted.
#pragma once

#include "server/SignedDoor.h"

#include <mutex>
#include <optional>

class MessageService {
public:
    static bool Answers(const std::string& path);

    std::string Answer(const OutsideRequest& request);       // a SignedDoor::Refusal
    std::string ShowNumberPage(const std::string& token);    // which the player brings back to the game
    std::string ShowMessages();
    std::optional<std::string> Picture(const std::string& path);   // /messages/0.png

private:
    struct Message {
        std::string person, text, picture;
    };
    void Post(const OutsideRequest& request, const std::string& token, const std::string& text);

    std::mutex lock;
    SignedDoor door;
    std::vector<Message> messages;
};
