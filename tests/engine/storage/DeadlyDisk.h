#pragma once

#include <sqlite3.h>
#include <unistd.h>

namespace Engine {

// Stands between SQLite and the system.
class DeadlyDisk {
 public:
  // From now on the process dies in the middle of the step with this number, counted from 1.
  static void KillAtStep(int number) {
    static sqlite3_vfs* system = sqlite3_vfs_find("unix");
    stepsLeft = number;
    Replace(system, "pwrite64", Write);
    Replace(system, "ftruncate", Truncate);
    Replace(system, "unlink", Unlink);
  }

 private:
  template <class Call>
  static void Replace(sqlite3_vfs* system, const char* name, Call call) {
    system->xSetSystemCall(system, name, reinterpret_cast<sqlite3_syscall_ptr>(call));
  }
  static bool IsLast() { return --stepsLeft == 0; }

  static ssize_t Write(int file, const void* bytes, size_t size, off_t place) {
    if (!IsLast()) return pwrite(file, bytes, size, place);
    _exit(pwrite(file, bytes, size / 2, place) < 0 ? 2 : 1);
  }
  static int Truncate(int file, off_t size) {
    if (IsLast()) _exit(1);
    return ftruncate(file, size);
  }
  static int Unlink(const char* name) {
    if (IsLast()) _exit(1);
    return unlink(name);
  }

  static inline int stepsLeft = 0;
};

}  // namespace Engine
