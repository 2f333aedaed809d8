// Short messages that float up and fade.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/ui/text/font_color.hpp"

class CanvasGroup;
class Image;
class Label;

class TipManager : public SingletonTemplate<TipManager> {
    CLASS(TipManager, SingletonTemplate<TipManager>);

public:
    INNER_ENUM(MessageItemType, int, Common);

    /// One of them on the screen.
    class CommonTip : public Component {
        CLASS(CommonTip, Component);

    public:
        FIELD(Ref<Label>, text);
        FIELD(Ref<Image>, img);
        FIELD(Ref<CanvasGroup>, canvasGroup);
        FIELD(float, desTime) = 0.5f;  // how long it fades, in seconds
        void created() override;
        void Resize();  // the picture to the text's width
    };

    /// fromLocal: uses the program's own template, for the time before there are bundles.
    void ShowTip(const std::string& tips, MessageItemType msessageType = MessageItemType::Common,
                 FontColor fontColor = FontColor::None, bool fromLocal = false);
    void ShowTipForlua(const std::string& tips);
    /// A text of the message table.
    void showTipFromXML(int id, MessageItemType msessageType = MessageItemType::Common,
                        FontColor fontColor = FontColor::None);
    /// Removes everything from the tips' layer and shows this text there.
    void InitComontips(const std::string& tipsmsg, bool fromLocal);

private:
    void show(const std::string& colored, bool fromLocal);

    // Loaded once, then kept.
    FIELD(Ref<SceneObject>, m_commTipsTemplate);
    FIELD(Ref<SceneObject>, m_comTipsTemplateFromLocal);
    FIELD(bool, bIsLoadingState);  // tips asked for meanwhile are lost
};
