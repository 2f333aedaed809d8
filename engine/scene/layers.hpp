// Layers by name. The game names them once at its start.
#pragma once
#include <string>
#include <vector>

/// The numbers that SceneObject::layer holds: cameras and point queries choose by them. From 0 to 31.
class ObjectLayers {
public:
    void name(int number, const std::string& name);
    int find(const std::string& name) const;  // -1 when there is none
    /// The bit of a camera's mask; 0 for an unknown layer.
    int mask(const std::string& name) const;

private:
    std::vector<std::string> names_ = {"Default"};
};

/// What is drawn before what, whatever the orders inside the layers are.
class SortingLayers {
public:
    /// From back to front. The empty name is that of everything which has no other.
    void set(std::vector<std::string> names) { names_ = std::move(names); }
    /// Its place; that of the empty name for an unknown layer.
    int find(const std::string& name) const;

private:
    std::vector<std::string> names_ = {""};
};

ObjectLayers& objectLayers();
SortingLayers& sortingLayers();
