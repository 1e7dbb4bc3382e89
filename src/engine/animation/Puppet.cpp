/*
 * Plays the clips of a rig on a figure and draws the result. Wear picks the figure or weapon, Play
 * starts a clip, Update moves the clocks and calls the event handlers, and Draw poses the limbs
 * and then paints them. Posing goes in two steps: the clip is sampled into places, one per slot of
 * the rig, and these become limbs, one per part of the figure. Places therefore outlive a change
 * of costume within a rig, and limbs don't.
 */
#include "engine/animation/Puppet.h"

#include "engine/drawing/Sprites.h"

static constexpr size_t kJoints = Figure::Part::kJoints;

static Vec2 Turned(Vec2 v, float degrees) {
    const float r = degrees * (kPi / 180), cos = std::cos(r), sin = std::sin(r);
    return {cos * v.x - sin * v.y, sin * v.x + cos * v.y};
}

// Starts and stops gently: 0.25 becomes 0.156, while 0.5 stays 0.5.
static float Smooth(float t) {
    t = std::clamp(t, 0.f, 1.f);
    return t * t * (3 - 2 * t);
}

// The width of a part that points along a direction.
static Vec2 Across(Vec2 along) { return along.x != 0 ? Vec2{0, 1} : Vec2{1, 0}; }

bool Puppet::Wear(std::string_view name) {
    // Weapons are tried first. Taking one leaves figure, clip and pose alone, and it stays in hand
    // when the figure changes later.
    if (const Figure* weapon = Figures::All().FindWeapon(name)) {
        _weapon = weapon;
        return true;
    }
    const Figure* figure = Figures::All().Find(name);
    if (!figure) return false;
    // Another rig has other slots and clips, so the places are sized anew and the clip is dropped.
    // Within one rig the clip plays on through the change.
    if (!_figure || figure->rig != _figure->rig) {
        _clip = nullptr;
        _places.assign(figure->rig->slots.size(), {});
        _from = _places;
    }
    _figure = figure;
    _hand = -1;
    // Draw replaces the pictures of the part in this slot by those of the weapon worn.
    for (size_t i = 0; i < figure->parts.size(); ++i)
        if (figure->rig->slots[size_t(figure->parts[i].slot)] == "weapon") _hand = int(i);
    _limbs.assign(figure->parts.size(), {});
    // The new limbs have no past: the next Pose puts loose parts at rest, and a Play before it
    // doesn't blend.
    _fresh = true;
    return true;
}

bool Puppet::Play(std::string_view name, Loop loop, float blendSeconds) {
    // An unknown clip, or no figure yet, leaves what is playing untouched.
    const Clip* clip = _figure ? _figure->rig->Find(name) : nullptr;
    if (!clip) return false;
    // The blend starts from the last computed pose, even if that was itself in the middle of a
    // blend.
    _from = _places;
    _clip = clip;
    _loops = loop == Loop::Yes;
    _ended = false;
    _seconds = 0;
    _nextEvent = 0;
    _blend = 0;
    _blendSeconds = _fresh ? 0 : blendSeconds;
    // Lets Update notice that a handler it called has started or cleared a clip.
    ++_played;
    return true;
}

void Puppet::Clear() {
    _clip = nullptr;
    _places.assign(_places.size(), {});
    ++_played;
}

void Puppet::Seek(float seconds) {
    if (!_clip) return;
    _seconds = std::clamp(seconds, 0.f, _clip->seconds);
    // Events before the new time are skipped; one exactly at it is still to come.
    for (_nextEvent = 0; _nextEvent < _clip->events.size() && _clip->events[_nextEvent].at < _seconds;) ++_nextEvent;
}

void Puppet::Update(float seconds) {
    _sinceDrawn += seconds;
    _blend += seconds;
    _flinch -= seconds;
    _blink -= seconds;
    if (_blink < 0) {
        static uint32_t chance = 1;  // its own: what is only looked at must not change a fight
        chance = chance * 1664525 + 1013904223;
        // The top byte runs from 0 to 255, so the next blink is 1.5 to about 5.1 seconds away. The
        // higher bits are used because the low ones of such a generator repeat quickly.
        _blink = 1.5f + float(chance >> 24) / 70;
    }
    // The clocks above run without a clip, too, so a puppet that stands still goes on blinking.
    if (!_clip || _ended) return;

    const uint32_t played = _played;
    // Walks through the time piece by piece, cut at the clip's end, so that no event is lost in a
    // long frame. A looping clip of 1 s at 0.9 s with 0.3 s left first runs to its end, then
    // starts over and stops at 0.2 s.
    for (float left = seconds * speed; left > 0;) {
        const float until = std::min(_seconds + left, _clip->seconds);
        left -= until - _seconds;
        _seconds = until;
        // An event at the very end is still called, and before onComplete. The index moves on
        // before the call, so that no event is called twice.
        while (_nextEvent < _clip->events.size() && _clip->events[_nextEvent].at <= until) {
            const std::string& event = _clip->events[_nextEvent++].name;
            if (onEvent) onEvent(event);
            // The handler has begun something else; the rest of this time belongs to the old clip
            // and must not advance the new one.
            if (_played != played) return;
        }
        if (until < _clip->seconds) return;
        if (_loops) {
            _seconds = 0;
            _nextEvent = 0;
        } else {
            _ended = true;
            // Back from the clip's time to real time: at speed 2, 0.04 s left of the clip are 0.02
            // s. The speed isn't 0 here, or the loop would not have been entered.
            _sinceEnd = left / speed;
        }
        if (onComplete) onComplete();
        if (_played != played || _ended) return;
    }
}

void Puppet::FollowClip() {
    std::fill(_places.begin(), _places.end(), Place{});
    // Needs a clip longer than 0 s, and at least two values in each track.
    const float part = _seconds / _clip->seconds;
    for (const Clip::Track& track : _clip->tracks) {
        // With 31 values over 1 s, the time 0.51 s falls at 15.3, which is three tenths of the way
        // from value 15 to value 16.
        const float at = part * float(track.values.size() - 1);
        // At the clip's end there is no following value, so the last pair is used with its full
        // share.
        const size_t frame = std::min(size_t(at), track.values.size() - 2);
        const float a = track.values[frame], b = track.values[frame + 1];
        _places[size_t(track.slot)].value[track.channel] = a + (b - a) * (at - float(frame));
    }
    if (_blend < _blendSeconds) {
        const float share = 1 - Smooth(_blend / _blendSeconds);
        for (size_t i = 0; i < _places.size(); ++i)
            for (int c = 0; c < Clip::Channels; ++c) {
                float away = _from[i].value[c] - _places[i].value[c];
                // From 350 degrees to 10 the difference 340 becomes -20: the part turns 20 degrees
                // instead of almost all the way round.
                if (c == Clip::Rotation) away -= 360 * std::round(away / 360);  // the short way round
                _places[i].value[c] += away * share;
            }
    }
}

void Puppet::Pose() {
    if (_clip) FollowClip();
    const float seconds = _sinceDrawn;
    // After more than a quarter of a second undrawn, loose parts start at rest instead of whipping
    // across the gap.
    if (seconds > 0.25f) _fresh = true;
    _sinceDrawn = 0;
    for (const int i : _figure->order) {
        const Figure::Part& part = _figure->parts[size_t(i)];
        Limb& limb = _limbs[size_t(i)];
        const float* p = _places[size_t(part.slot)].value;
        const Matrix own = Matrix::Place({p[Clip::X], p[Clip::Y]}, part.rotation + p[Clip::Rotation],
                                         {part.scale.x * (1 + p[Clip::ScaleX]), part.scale.y * (1 + p[Clip::ScaleY])});
        // A mirrored part shows the turns of its children the other way round. The sign is handed
        // down in limb.turn: under a parent at 30 degrees with turn -1, a child turned by 20
        // stands at 10.
        const float turned = part.rotation + p[Clip::Rotation], mirror = part.scale.x < 0 ? -1.f : 1.f;
        if (part.parent >= 0) {
            const Limb& parent = _limbs[size_t(part.parent)];
            // The parent's bend has to be final by now, because Socket reads its curled joints;
            // the figure's order sees to that.
            limb.matrix = parent.matrix * Socket(_figure->parts[size_t(part.parent)], parent, part.at) * own;
            limb.angle = parent.angle + parent.turn * turned;
            limb.turn = parent.turn * mirror;
        } else {
            limb.matrix = Matrix{1, 0, 0, 1, _figure->root.x + part.at.x, _figure->root.y + part.at.y} * own;
            limb.angle = turned;
            limb.turn = mirror;
        }
        if (part.along == Vec2{}) continue;
        // Set anew in each pose; Swing then adds to it, and Curl needs the sum.
        limb.bend = p[Clip::Bend];
        if (part.sway > 0) Swing(part, limb, seconds);
        if (limb.bend != 0) Curl(part, limb);
    }
    _fresh = false;
}

// A loose end keeps its direction while its root turns, and is blown back while its root moves.
void Puppet::Swing(const Figure::Part& part, Limb& limb, float seconds) {
    constexpr float kPull = 150, kDrag = 9, kWind = 0.1f;
    const Vec2 at{limb.matrix.tx, limb.matrix.ty};
    // Takes the present direction and place as the past, so there is neither lag nor wind.
    if (_fresh) {
        limb.trail = limb.angle;
        limb.trailSpeed = 0;
        limb.hung = at;
    }
    if (seconds > 0) {
        // The wind blows against the movement since the last pose and grows with its speed.
        const Vec2 wind = (limb.hung - at) * (kWind / seconds), out = Turned(part.along, limb.angle);
        // The cross product keeps only the wind that blows across the part; wind along it doesn't
        // turn it.
        const float target = limb.angle + std::clamp(out.x * wind.y - out.y * wind.x, -30.f, 30.f);
        // Implicit, so that a long frame can't shake it loose.
        limb.trailSpeed = (limb.trailSpeed + seconds * kPull * (target - limb.trail)) /
                          (1 + seconds * kDrag + seconds * seconds * kPull);
        limb.trail += seconds * limb.trailSpeed;
        limb.hung = at;
    }
    // The lag counts in outside angles, and limb.turn brings it back into the part's own sense. A
    // lag of 40 degrees with a sway of 0.5 bends an unmirrored part by 20 more.
    limb.bend += std::clamp(limb.trail - limb.angle, -55.f, 55.f) * part.sway * limb.turn;
}

void Puppet::Curl(const Figure::Part& part, Limb& limb) {
    // The bend is spread evenly over the joints: 50 degrees make 10 at each of the five. The
    // pieces between them then stand at 10, 20, 30 and 40 degrees, and the tip at 50.
    const float step = limb.bend / kJoints;
    const Vec2 across = Across(part.along);
    limb.joint[0] = part.along * part.joints[0];
    for (size_t i = 1; i < kJoints; ++i)
        limb.joint[i] = limb.joint[i - 1] + Turned(part.along, float(i) * step) * (part.joints[i] - part.joints[i - 1]);
    // Halfway between the directions of the two pieces that meet at the joint, so that both share
    // one edge and no gap opens.
    for (size_t i = 0; i < kJoints; ++i) limb.across[i] = Turned(across, (float(i) + 0.5f) * step);
    limb.tip = Turned(part.along, limb.bend);
    limb.across[kJoints] = Turned(across, limb.bend);
}

// Where a child hangs, given where it hangs while the part is straight.
Matrix Puppet::Socket(const Figure::Part& part, const Limb& limb, Vec2 at) {
    const float along = part.along.x * at.x + part.along.y * at.y;
    // What hangs before the first joint isn't moved by the bend.
    if (limb.bend == 0 || part.along == Vec2{} || along <= part.joints[0]) return {1, 0, 0, 1, at.x, at.y};
    const Vec2 width = Across(part.along);
    const float across = width.x * at.x + width.y * at.y;
    // Beyond the last joint the part is straight again and has the full bend.
    if (along >= part.joints.back()) {
        const Vec2 p =
            limb.joint[kJoints - 1] + limb.tip * (along - part.joints.back()) + limb.across[kJoints] * across;
        return Matrix::Place(p, limb.bend, {1, 1});
    }
    // The search stays within the joints because places at or past the last one were dealt with
    // above.
    size_t i = 0;
    while (along > part.joints[i + 1]) ++i;
    const float t = (along - part.joints[i]) / (part.joints[i + 1] - part.joints[i]);
    const Vec2 p = Lerp(limb.joint[i], limb.joint[i + 1], t) + Lerp(limb.across[i], limb.across[i + 1], t) * across;
    // The angle grows evenly along the part: with a bend of 50, halfway from joint 1 to joint 2 it
    // is 50 * 2 / 5 = 20 degrees.
    return Matrix::Place(p, limb.bend * (float(i) + 0.5f + t) / kJoints, {1, 1});
}

// A part of a picture, from 0 to 1 of its width and height.
static Region Cut(const Region& whole, float left, float top, float right, float bottom) {
    const float width = whole.right - whole.left, height = whole.bottom - whole.top;
    return {whole.page, whole.left + width * left, whole.top + height * top, whole.left + width * right,
            whole.top + height * bottom};
}

void Puppet::DrawPart(DrawList& list, const Matrix& place, const Paint& paint, const Figure::Part& part,
                      const Limb& limb, const Figure::Picture& picture) {
    if (!picture.sprite) return;
    const Matrix m = place * limb.matrix;
    const Region& whole = picture.sprite->region;
    const Box& box = picture.box;
    // A straight part is a single quad.
    if (limb.bend == 0 || part.along == Vec2{}) {
        list.Add(whole, Corners(m({box.min.x, box.max.y}), m(box.max), m({box.max.x, box.min.y}), m(box.min)), paint);
        return;
    }

    // A strip of quads, cut across the part's length at its joints.
    const bool right = part.along.x != 0, up = part.along.y < 0;
    const auto length = [&part](Vec2 p) { return p.x * part.along.x + p.y * part.along.y; };
    // The picture's two ends, measured along the part. For a part that points up, with y from -40
    // to 5 in its box, they are -5 and 40.
    const float first = length(up ? box.max : box.min), last = length(up ? box.min : box.max);
    const float low = right ? box.min.y : box.min.x, high = right ? box.max.y : box.max.x;
    const Vec2 across = Across(part.along);
    // A quad whose sides differ much shows the seam of its two triangles: wide limbs that bend far are cut lengthwise,
    // too.
    const float differ = (high - low) * std::abs(limb.bend) / kJoints * (kPi / 180);
    // One column for about two units of difference between the sides: a limb 40 wide that bends by
    // 60 degrees differs by 8.4 in each piece and gets four.
    const int columns = std::clamp(int(differ / 2), 1, 6);
    Vec2 lowWas, highWas;
    float was = first;
    // Takes one cross-section and fills the strip between it and the one before. The first call
    // only records its edge, as it has no length behind it.
    const auto cut = [&](float at, Vec2 middle, Vec2 width) {
        const Vec2 a = m(middle + width * low), b = m(middle + width * high);
        if (at > was) {
            // Shares of the picture's length as it is when straight, so the bend doesn't shift the
            // image along the part. For a part that points up they count from the picture's
            // bottom, hence the 1 - below.
            const float from = (was - first) / (last - first), to = (at - first) / (last - first);
            for (int i = 0; i < columns; ++i) {
                const float left = float(i) / float(columns), next = float(i + 1) / float(columns);
                const Vec2 lowNow = Lerp(a, b, left), highNow = Lerp(a, b, next);
                const Vec2 lowThen = Lerp(lowWas, highWas, left), highThen = Lerp(lowWas, highWas, next);
                if (right)
                    list.Add(Cut(whole, from, left, to, next), Corners(highThen, highNow, lowNow, lowThen), paint);
                else if (up)
                    list.Add(Cut(whole, left, 1 - to, next, 1 - from), Corners(lowThen, highThen, highNow, lowNow),
                             paint);
                else
                    list.Add(Cut(whole, left, from, next, to), Corners(lowNow, highNow, highThen, lowThen), paint);
            }
        }
        lowWas = a;
        highWas = b;
        was = at;
    };
    cut(first, part.along * first, across);
    // A picture may cover only some of the joints; those outside of it get no cut.
    for (size_t i = 0; i < kJoints; ++i)
        if (part.joints[i] > first && part.joints[i] < last) cut(part.joints[i], limb.joint[i], limb.across[i]);
    cut(last, limb.joint[kJoints - 1] + limb.tip * (last - part.joints.back()), limb.across[kJoints]);
}

Figure::Look Puppet::Face() const {
    std::string_view look;
    // Faces are sorted by time, so the last that has begun counts.
    if (_clip)
        for (const Clip::Event& face : _clip->faces)
            if (face.at <= _seconds) look = face.name;
    if (look == "shut") return Figure::Shut;
    // A flinch shows over an angry face but not over shut eyes. Blinking comes last, in the final
    // 0.12 s of its countdown, and only if nothing else is asked for.
    if (look == "pain" || _flinch > 0) return Figure::Pain;
    if (look == "angry") return Figure::Angry;
    return _blink < 0.12f ? Figure::Shut : Figure::Fill;
}

void Puppet::Draw(DrawList& list, const Matrix& place, const Paint& paint) {
    if (!_figure) return;
    // Uses up the time since the last drawing; a second Draw without an Update between them
    // doesn't swing the loose parts further.
    Pose();
    const Matrix m = place * Matrix{_figure->scale, 0, 0, -_figure->scale, 0, 0};  // figures are drawn downwards
    const Figure::Look face = Face();
    const auto& parts = _figure->parts;
    // Per layer all contours, then all fills: parts of one layer melt into one silhouette.
    for (int layer = 0; layer <= 3; ++layer)
        for (const bool edges : {true, false})
            for (size_t i = 0; i < parts.size(); ++i) {
                if (parts[i].layer != layer) continue;
                // The weapon lends only the pictures of its first part; place and bend are those
                // of the hand's limb.
                const auto& looks = int(i) == _hand && _weapon ? _weapon->parts[0].looks : parts[i].looks;
                // A part without a picture for this face keeps its usual one.
                const Figure::Picture& fill = looks[face].sprite ? looks[face] : looks[Figure::Fill];
                DrawPart(list, m, paint, parts[i], _limbs[i], edges ? looks[Figure::Edge] : fill);
            }
}

Box Puppet::Bounds() const {
    if (!_figure) return {};
    // Inside out, so that the first corner sets all four sides.
    Box all{{1e9f, 1e9f}, {-1e9f, -1e9f}};
    // Measured on a new puppet without a clip, so the present movement doesn't change the size.
    // The figure's own contours count, and a weapon worn doesn't.
    Puppet standing;
    standing.Wear(_figure->name);
    standing.Pose();
    const float s = _figure->scale;
    for (size_t i = 0; i < _figure->parts.size(); ++i) {
        const Box& b = _figure->parts[i].looks[Figure::Edge].box;
        if (!_figure->parts[i].looks[Figure::Edge].sprite) continue;
        // Once the part is turned, any of its four corners may lie outermost.
        for (const Vec2 corner : {b.min, b.max, Vec2{b.min.x, b.max.y}, Vec2{b.max.x, b.min.y}}) {
            const Vec2 p = standing._limbs[i].matrix(corner);
            all.min = {std::min(all.min.x, p.x * s), std::min(all.min.y, -p.y * s)};
            all.max = {std::max(all.max.x, p.x * s), std::max(all.max.y, -p.y * s)};
        }
    }
    return all;
}
