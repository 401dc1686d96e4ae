/*
 * Enters the render components in the class registry, each under a fixed name; Figure also enters
 * its Play and Stop by name.
 */
#include "engine/render/RegisterRender.h"

#include "engine/render/Camera.h"
#include "engine/render/Figure.h"
#include "engine/render/Light.h"
#include "engine/render/Picture.h"
#include "engine/scene/Classes.h"

namespace Engine {

void RegisterRenderClasses() {
  Classes::Add<Camera>("Camera");
  Classes::Add<Light>("Light");
  Classes::Add<Picture, Graphic>("Picture");
  Classes::Add<Figure, Picture>("Figure", {Op<&Figure::Play>("Play"), Op<&Figure::Stop>("Stop")});
}

}  // namespace Engine
