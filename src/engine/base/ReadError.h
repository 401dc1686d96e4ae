#pragma once

#include <stdexcept>
#include <string>

namespace Engine {

// Thrown for a text or bytes that can't be read. `place` says where: "line 3, column 7" or "rooms[2].level".
class ReadError : public std::exception {
 public:
  explicit ReadError(std::string reason, std::string place = {})
      : reason(std::move(reason)), place(std::move(place)) {
    Describe();
  }

  const char* what() const noexcept override { return text.c_str(); }
  const std::string& Place() const { return place; }

  // Adds the part that holds the faulty one: "level" inside "rooms[2]".
  void Within(const std::string& outer) {
    place = place.empty() || place[0] == '[' ? outer + place : outer + "." + place;
    Describe();
  }

 private:
  void Describe() { text = place.empty() ? reason : place + ": " + reason; }
  std::string reason, place, text;
};

}  // namespace Engine
