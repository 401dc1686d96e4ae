#pragma once

#include "builder/Build.h"

namespace Builder {

// People and animals of content/pictures/figure as files that the engine's figures read:
//
// Model/figure/{kind}.rig: the bones in drawing order, each after its parent, and the clips.
//   <Rig rate="60">                              a figure takes a new pose this often a second
//     <Bone name="legN" parent="root" at="0.05 0.45"/>      joint, from the parent's, in world units, y up
//     <Clip name="walk" length="0.52" loop="true">
//       <Track bone="legN" member="turn" keys="0 -26; 0.13 -6; 0.52 -26"/>
//       <Track bone="face" member="picture" keys="0; 0.3 happy"/>
// A clip repeats (loop) or goes on with another one (next); <Cue at="0.6" call="..."/> calls an operation. It
// may have several names, parted by blanks.
// Members: "turn" in degrees, counter-clockwise; "at", a shift of the joint; "scale"; "picture", the name of
// a picture of the skin that stands in for the usual one. Numbers run evenly from key to key, pictures change
// at once. What has no track rests: 0 degrees, its own place, scale 1, its usual picture.
//
// Model/figure/{name}.skin: what each bone shows, on the joint with its pivot.
//   <Skin rig="Model/figure/person" atlas="Atlas/figures" scale="1">
//     <Part bone="face" sprite="face-calm"/>
//     <Part bone="face" picture="happy" sprite="face-happy"/>
// A bone without a part, or without a part for the picture asked for, shows nothing.
void PlanFigures(Plan& plan);

}  // namespace Builder
