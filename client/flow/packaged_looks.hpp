// What an operator packs beside the content, for the screens that come before it.
#pragma once
#include "client/ui/controls/ugui_image.hpp"
#include "client/ui/controls/ugui_text.hpp"

/// Invisible until the picture is there, and without one.
void showPackagedPicture(const Ref<VyUGUIImage>& image, const std::string& path, bool inItsOwnSize = false);
/// The answer comes in a later frame; empty when there is no such file.
void loadPackagedText(const std::string& path, const Callback<void(std::string)>& answer);
/// Empty until the text is there, and without one.
void showPackagedText(const Ref<VyUGUITextPro>& label, const std::string& path);
