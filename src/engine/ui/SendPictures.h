// Pictures reach the graphics card when they are drawn first, and a large one takes longer than a frame. Whoever has to be
// quick later sends all those of an object and its children while nobody waits, hidden ones too.
#pragma once

class SceneObject;

void SendPictures(const SceneObject& root);
