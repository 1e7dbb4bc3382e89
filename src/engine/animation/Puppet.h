#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/animation/Figures.h"
#include "engine/drawing/DrawList.h"

enum class Loop { No, Yes };

// A creature that moves: clips by name, soft changes between them, events at their times, costumes and weapons,
// blinking, and cloth, ears and tails that lag behind. Update only lets time pass; the pose is worked out when it is
// drawn, so a fight without a window pays nothing for it. Figures look to the left.
class Puppet {
public:
    // A creature or costume by name, or a weapon, which goes into the hand. False when there is none of that name.
    bool Wear(std::string_view name);
    const Figure* GetFigure() const { return _figure; }

    // Goes over into the clip from whatever is shown now. False when the rig has no such clip.
    bool Play(std::string_view clip, Loop loop, float blendSeconds = 0.12f);
    // Stands as drawn.
    void Clear();
    std::string_view Playing() const { return _clip ? std::string_view(_clip->name) : std::string_view(); }
    float Seconds() const { return _seconds; }
    bool HasEnded() const { return _ended; }
    float SecondsSinceEnd() const { return _sinceEnd; }  // within the Update that brought the clip's end
    void Seek(float seconds);

    float speed = 1;
    // The clip's events by name, each at its time. The receiver may start another clip.
    std::function<void(std::string_view)> onEvent;
    // At the end of every play-through, also of a looping clip.
    std::function<void()> onComplete;

    void Update(float seconds);
    // For a moment the face shows pain.
    void Flinch() { _flinch = 0.3f; }

    // Adds the figure, standing on the matrix's origin; the matrix leads from units to the list's space.
    void Draw(DrawList& list, const Matrix& place, const Paint& paint = {});
    // What the figure covers while it stands, in units.
    Box Bounds() const;

private:
    struct Place {  // of a slot, added to how it was drawn
        float value[Clip::Channels] = {};
    };
    struct Limb {  // of a part, in this frame
        Matrix matrix;
        float angle = 0, turn = 1;  // in the figure's space; turn: -1 when mirrored
        float bend = 0;             // degrees from joint to tip
        // Where it bends, and where its width points at each joint and behind them.
        Vec2 joint[Figure::Part::kJoints], across[Figure::Part::kJoints + 1];
        Vec2 tip;                         // the direction behind the last joint
        float trail = 0, trailSpeed = 0;  // the angle that its loose end keeps to
        Vec2 hung;                        // where it hung when it was last drawn
    };

    void FollowClip();  // the slots' places at this moment
    void Pose();
    void Swing(const Figure::Part& part, Limb& limb, float seconds);
    static void Curl(const Figure::Part& part, Limb& limb);
    static Matrix Socket(const Figure::Part& part, const Limb& limb, Vec2 at);
    static void DrawPart(DrawList& list, const Matrix& place, const Paint& paint, const Figure::Part& part,
                         const Limb& limb, const Figure::Picture& picture);
    Figure::Look Face() const;

    const Figure* _figure = nullptr;
    const Figure* _weapon = nullptr;
    int _hand = -1;  // the part that holds the weapon
    const Clip* _clip = nullptr;
    std::vector<Place> _places, _from;
    std::vector<Limb> _limbs;
    float _seconds = 0, _blend = 0, _blendSeconds = 0, _sinceDrawn = 0, _sinceEnd = 0, _blink = 1, _flinch = 0;
    size_t _nextEvent = 0;
    uint32_t _played = 0;  // tells a clip that a receiver started from the one before
    bool _loops = false, _ended = false, _fresh = true;
};
