// A story player of which there is one, made by the screen that shows the story. It may outlive that screen: a story
// that leads into a battle goes on afterwards.
#pragma once

#include "story/player/StoryPlayer.h"

template <class T>
class StoryManagerBase : public StoryPlayer {
public:
    static Ref<T> Instance() { return instance.get(); }
    static Ref<T> CreateInstance()
    {
        if (!instance)
            instance = std::make_unique<T>();
        return Instance();
    }
    static void DeleteInstance() { DestroyAfterFrame(std::move(instance)); }

private:
    static inline std::unique_ptr<T> instance;
};
