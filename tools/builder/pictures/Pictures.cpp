/*
 * Plans one job for each list of pictures, which reads the list and then either packs an atlas or
 * writes a PNG file under each name.
 */
#include "builder/pictures/Pictures.h"

#include <cmath>

#include "builder/pictures/PictureList.h"

namespace Builder {

namespace {

// Single pictures are ordinary PNG files, one pixel for each logical one.
void WriteFiles(Job& job, const PictureList& list) {
  for (const Picture& picture : list.pictures) {
    const Box& box = picture.drawing.box;
    const Image image = picture.drawing.Rasterise(int(std::lround(box.width)), int(std::lround(box.height)));
    for (const std::string& name : picture.names) job.Write(list.path + "/" + name + ".png", image.Png());
  }
}

}  // namespace

void PlanPictures(Plan& plan) {
  for (const std::string& file : plan.Files("pictures/", ".xml")) {
    // sizeof counts the closing zero and so equals the length of "pictures/". A further slash
    // means a file in a subfolder, like pictures/figure/people.xml, which is no list.
    if (file.find('/', sizeof "pictures") != std::string::npos) continue;
    plan.Add(file, [file](Job& job) {
      const PictureList list = ReadPictureList(job, file);
      if (list.isAtlas) {
        WriteAtlas(job, list.path, list.pictures);
      } else {
        WriteFiles(job, list);
      }
    });
  }
}

}  // namespace Builder
