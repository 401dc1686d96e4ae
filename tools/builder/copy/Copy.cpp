/*
 * Plans a job per file except .md ones; cutting the folder off turns "scenes/a.txt" into "a.txt".
 */
#include "builder/copy/Copy.h"

namespace Builder {

void PlanCopies(Plan& plan) {
  for (const std::string folder : {"templates/", "scenes/"}) {
    for (const std::string& file : plan.Files(folder)) {
      if (file.ends_with(".md")) continue;
      plan.Add(file, [=](Job& job) { job.Write(file.substr(folder.size()), job.Read(file)); });
    }
  }
}

}  // namespace Builder
