#pragma once
#include "engine/scene/Object.h"

// Hands the input of a frame to the widgets. One finger counts at a time: whichever came first.
class Touches {
public:
    // Once a frame, before World::Frame.
    static void Frame();

    // What a finger would touch there: the front object that takes or stops it. None over the bare world.
    static Object* Find(Vec2 at);
    // What the finger went down on, while it is down.
    static Object* Held();
    static bool IsDragging();

    // Something will come up in a moment, and speaks of what was chosen when it was asked for: until then, no tap
    // changes that.
    static void AwaitCover();
    // Something has come up in front of the rest, perhaps under the finger that has asked for it.
    static void NoteCover();
    // From now on, what lies in this object stands for something else: a finger there meant what it was.
    static void Forget(const Object& object);
    // This takes no answer until it is forgotten: it stays for some frames after it has had its own, and is there for
    // some before it is filled.
    static void NoteEnd(Object& object);
    // What has come up now is lost with the next tap on this widget: nobody can mean that before they have looked.
    static void NoteNews(Object& widget);
    // Whether a tap there would do nothing, as it belongs to a double click, or to a drumming finger, that began on
    // something else: on what has been covered since, or on whatever was in the place of a widget that costs. What
    // flips takes none of these taps, whatever they began on; and what would undo some news, none at all for a moment.
    static bool IsHasty(Vec2 at);
    // Whether Enter may press it: not if the key has just been meant for something else. If so, the finger lets go.
    static bool TakesEnter(Object& wanted);
};
