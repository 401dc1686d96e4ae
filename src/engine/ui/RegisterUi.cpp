/*
 * Makes the interface's components known by name and connects layout with the tree. It has to run
 * once at the start, before anything looks these classes up.
 */
#include "engine/ui/RegisterUi.h"

#include "engine/scene/Classes.h"
#include "engine/ui/Blocker.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Exempt.h"
#include "engine/ui/FitContent.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Line.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Viewport.h"

namespace Engine {

void RegisterUiClasses() {
  // Sets the hooks through which changes in the tree reach the layouts.
  Layout::Install();
  Classes::Add<Exempt>("Exempt");
  Classes::Add<FitContent>("FitContent");
  // Line and LayoutGroup aren't added, as neither can be created by itself.
  Classes::Add<Row>("Row");
  Classes::Add<Column>("Column");
  Classes::Add<Grid>("Grid");
  Classes::Add<Canvas>("Canvas");
  Classes::Add<Viewport>("Viewport");
  Classes::Add<Group>("Group");
  Classes::Add<Blocker, Graphic>("Blocker");
  // Ops give a method a name of its own. These names are strings, so renaming a class or method in
  // code leaves them as they are.
  Classes::Add<Image, Graphic>("Image", {Op<&Image::SetNativeSize>("SetNativeSize")});
  Classes::Add<RawImage, Graphic>("RawImage", {Op<&RawImage::SetNativeSize>("SetNativeSize")});
  Classes::Add<Slider>("Slider", {Op<&Slider::SetValue>("SetValue")});
  Classes::Add<TextInput, Graphic>("TextInput");
  Classes::Add<Toggle>("Toggle", {Op<&Toggle::SetOn>("SetOn")});
  Classes::Add<ToggleGroup>("ToggleGroup");
  Classes::Add<DropDown>("DropDown");
  Classes::Add<ScrollView>("ScrollView");
}

}  // namespace Engine
