/*
 * Gives every known figure a child object with a puppet of its own and starts its first clip. From
 * then on each puppet's completion callback picks the clip that follows, so the figures run
 * independently of each other.
 */
#include "settings/developer/CreatureParade.h"

#include "engine/animation/PuppetView.h"
#include "engine/scene/Rect.h"
#include "engine/scene/World.h"

void CreatureParade::OnWake() {
    for (const Figure& figure : Figures::All().Everybody()) {
        Object& object = World::Create(figure.name, &GetObject());
        object.Add<Rect>();
        PuppetView& view = object.Add<PuppetView>();
        Puppet& puppet = view.puppet;
        puppet.Wear(figure.name);
        puppet.onComplete = [&puppet] {
            const std::vector<Clip>& clips = puppet.GetFigure()->rig->clips;
            // Playing() must name one of the rig's clips, or the search runs past the end. After
            // the last of four clips, (3 + 1) % 4 leads back to the first.
            size_t next = 0;
            while (clips[next].name != puppet.Playing()) ++next;
            puppet.Play(clips[(next + 1) % clips.size()].name, Loop::Yes);
        };
        puppet.Play(figure.rig->clips[0].name, Loop::Yes);
    }
}
