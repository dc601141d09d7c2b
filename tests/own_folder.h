// A folder of a test's own, empty at first and gone with it: tests run side by side.
#pragma once
#include <stdlib.h>

#include <filesystem>
#include <string>

struct own_folder {
  std::string path;  // ends in "/"

  own_folder() {
    std::string name = std::filesystem::temp_directory_path() / "brimvale-XXXXXX";
    path = std::string(mkdtemp(name.data())) + "/";
  }
  ~own_folder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
  own_folder(const own_folder&) = delete;
  own_folder& operator=(const own_folder&) = delete;
};
