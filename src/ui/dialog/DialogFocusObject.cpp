/*
 * Moves objects under the dialog's main object when focus is set and returns them in finishHide.
 * SetFocus must run before the dialog has finished showing, because finishShow calls the callback
 * stored here.
 */
#include "ui/dialog/DialogFocusObject.h"

void DialogFocusObject::SetFocus(Action<> finishShowCallback, const List<Ref<SceneObject>>& objects)
{
    constexpr float IN_FRONT = -10;
    onFinishShow = std::move(finishShowCallback);
    for (const auto& object : objects) {
        // Parent, position and scale are saved before SetParent, which replaces the parent.
        lifted.Add({object, object->Parent(), object->LocalPosition(), object->LocalScale()});
        object->SetParent(MainObj());
        object->SetLocalPosZ(object->LocalPosition().z + IN_FRONT);
    }
}

void DialogFocusObject::finishHide()
{
    // An object or parent that is gone by now is skipped.
    for (const Lifted& one : lifted)
        if (one.object && one.parent) {
            one.object->SetParentWithChangeLayer(one.parent, false);
            one.object->SetLocalPosition(one.position);
            one.object->SetLocalScale(one.scale);
        }
    lifted.Clear();
}
