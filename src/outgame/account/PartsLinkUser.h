// A player's card: his favourite character, name, level and id, and what becomes of his data.
#pragma once

#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"
#include "outgame/account/TransitionCodeTasks.h"

#include <memory>

class CustomUILabel;
class Texture;
class UITexture;
enum class eTextId : int;

struct LinkUser {
    enum eFate { NONE, STAYS, LOST };

    eTextId caption;
    TransferUser user;
    eFate fate;
};

class PartsLinkUser final : public Component {
public:
    PartsLinkUser();
    ~PartsLinkUser() override;

    void Show(const LinkUser& shown);
    void Fields(FieldList& list) override;

private:
    void Update() override;

    Ref<CustomUILabel> labelSubTitle, labelUserID, labelUserName, labelTeamLevel, labelFate;
    Ref<SceneObject> lostMark, staysMark;   // behind the last one
    Ref<SceneObject> body;                  // above it
    Ref<UITexture> portrait;

    // A new device has no pictures of characters yet, so this one comes from the game's web.
    HttpRequest request;
    std::unique_ptr<Texture> picture;
};
