// For game masters: what they type in goes to the server as commands in the chat.
#pragma once
#include "client/foundation/timer.hpp"
#include "client/ui/controls/ugui_button.hpp"
#include "client/ui/controls/ugui_input_field.hpp"
#include "client/ui/dialogs/ugui_dialog_base.hpp"

class DialogGM : public VyUGUI::VyUGUIDialogBase {
    CLASS(DialogGM, VyUGUI::VyUGUIDialogBase);

public:
    void Init(const Ref<SceneObject>& obj) override;
    using VyUGUIDialogBase::ShowDlg;
    void ShowDlg(bool bShow, bool havsSound) override;
    void OnChangeScene() override;
    void sendMsg(const std::string& msg);  // 60 characters at most

    // ---- The buttons ----
    void MakeItem();
    void MakeMonster();
    void MakeGold();
    void SetLvl();
    void SetKill();
    void Wudi();
    void ClearBag();
    void SetGongxun();
    void SetTask();
    void StudyAllSkill();
    void ClearTask();
    void Vip();
    void GetSuit();
    void OnAddBuff();
    void TransMap();
    void CloseAutoTask111();
    void InterFace();
    void ShowFps();

    // ---- The tour through six places ----
    void AutoRandomTransMap();
    void AutoTransMapListener(const Ref<Object>& sender, const Ref<VyEventArgs>& args);

private:
    Ref<VyUGUIInputField> field(const std::string& name);
    std::string typed(const std::string& name);
    void empty(std::initializer_list<const char*> names);
    void callScript(const std::string& call);
    void sendMonsters(i64 next, i64 last, const std::string& count);

    Ref<Timer> m_AutoTransMapTimer;
    int transIdx = 0;
    i64 tourist_ = 0;   // the character that is taken from map to map
    int monsters_ = 0;  // the number of the newest order for monsters: an older one that still goes out ends
};
