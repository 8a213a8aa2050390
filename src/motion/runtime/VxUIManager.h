// Where touches will reach the widgets of motion assets. There are none yet: an object that is one only shows itself.
#pragma once

class VxObjectBase;
class VxRoot;

class VxUIManager {
public:
    void Update() {}                            // once a frame, after all roots
    void OptimizeAll() {}                       // forgets what was destroyed
    void AddRoot(VxRoot&) {}                    // whose colliders can be touched from now on
    void CreateWidget(VxObjectBase&) {}         // of the kind and with the settings of its UI parameter
};
