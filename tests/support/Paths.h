#pragma once

#include <string>

// Where a file of the project lies: sourcePath("content/tables/ci.json"), buildPath("shipped"). Only one file
// is told the folders, so that all others compile alike in every clone.
std::string sourcePath(const std::string& below);
std::string buildPath(const std::string& below);
std::string compilerPath(); // The one that built us: the machine may have no other.
// For the shell: a folder may have any name.
std::string quoted(const std::string& path);
