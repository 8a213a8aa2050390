/*
 * Writes a subject's messages as JSON and passes received ones on to the subclass through Apply.
 * Codes on the ignore list pass the check but never reach Apply.
 */
#include "modes/coop/session/SocketIOBaseTask.h"

#include "modes/coop/session/SocketIOManager.h"
#include "network/Certification.h"

SocketIOBaseTask::SocketIOBaseTask(const char* eventName, const List<int>& ignoredCodes)
    : eventName(eventName), ignoredCodes(ignoredCodes)
{
}

SocketIOBaseTask::Value::Value(const char* key, const List<int>& numbers) : key(key), text("[")
{
    // A text longer than the opening bracket already holds a number, so a comma is due: 3 and 5
    // give [3,5], an empty list gives [].
    for (int number : numbers)
        text += (text.size() > 1 ? "," : "") + std::to_string(number);
    text += "]";
}

bool SocketIOBaseTask::CheckResultCode(int resultCode) const
{
    return resultCode == static_cast<int>(eSocketResultCode::OK) || IsIgnored(resultCode);
}

void SocketIOBaseTask::Emit(eSocketRequestUri uri, const std::vector<Value>& values)
{
    // Noted even when nothing is sent. The mark never goes back to false, and from then on this
    // task sends no resume notice; other requests may repeat.
    isSameRequestUri |= uri == lastRequsetUri;
    lastRequsetUri = uri;
    auto session = SocketIOManager::Instance();
    if (!session || !session->IsConnect() || (isSameRequestUri && uri == eSocketRequestUri::COOP_RESUME_NOTICE))
        return;
    std::string message = "{\"lobby_id\":" + std::to_string(Coop().LobbyId);
    for (const Value& value : values)
        message += ",\"" + value.key + "\":" + value.text;
    message += ",\"uri\":" + std::to_string(static_cast<int>(uri)) +
               ",\"viewer_id\":" + std::to_string(Certification::ViewerId()) + "}";
    session->EmitAckData(eventName, message);
}

void SocketIOBaseTask::ParseReceivedData(eSocketResponseUri uri, int viewerId, int resultCode,
                                         const SocketMessage& message)
{
    // Any answer, even an ignored one, ends the row of equal requests.
    lastRequsetUri = eSocketRequestUri::None;
    if (!IsIgnored(resultCode))
        Apply(uri, viewerId, message);
}
