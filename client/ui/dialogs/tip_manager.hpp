// Short messages that float up and fade.
#pragma once
#include "client/foundation/singleton.hpp"
#include "client/ui/text/font_color.hpp"

class TipManager : public SingletonTemplate<TipManager> {
    CLASS(TipManager, SingletonTemplate<TipManager>);

public:
    INNER_ENUM(MessageItemType, int, Common);

    /// fromLocal: before there are bundles.
    void ShowTip(const std::string& tips, MessageItemType msessageType = MessageItemType::Common,
                 FontColor fontColor = FontColor::None, bool fromLocal = false);
    void ShowTipForlua(const std::string& tips);
    /// A text of the message table.
    void showTipFromXML(int id, MessageItemType msessageType = MessageItemType::Common,
                        FontColor fontColor = FontColor::None);
    void InitComontips(const std::string& tipsmsg, bool fromLocal);
};
