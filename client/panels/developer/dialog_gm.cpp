/*
 * Turns the fields and buttons of a game master's panel into text commands, sent as chat messages.
 * Init() ties each button to a method, which reads its fields with typed(), builds a command and
 * hands it to sendMsg(); that checks the length and passes it to say(). Script calls are first
 * wrapped by callScript(), while map jumps go to say() directly, on the world channel. Two jobs
 * outlast a click: a long range of monsters, spread over frames, and a timed tour through maps. A
 * few buttons act on the client alone, such as those that open dialogs.
 */
#include "dialog_gm.hpp"
#include "client/data/player/user_info.hpp"
#include "client/foundation/text_encoding.hpp"
#include "client/net/requests/new_request.hpp"
#include "client/protocol/messages/records/player.hpp"
#include "client/quests/auto_goto/auto_task_manager.hpp"
#include "client/ui/base/ugui_tools.hpp"
#include "client/ui/dialogs/tip_manager.hpp"
#include "client/ui/dialogs/ugui_helper.hpp"
#include "engine/core/text.hpp"
#include "engine/scene/schedule.hpp"

DESCRIBE(DialogGM) { OVERLOAD(ShowDlg, bool, bool); }

namespace {

// The template's fields.
constexpr const char *itemId = "UserNameInputField", *itemName = "UserNameInputField1",
                     *itemCount = "UserNameInputField2", *monsterId = "UserNameInputField3",
                     *monsterName = "UserNameInputField4", *monsterCount = "UserNameInputField5",
                     *level = "UserNameInputField6", *mapId = "UserNameInputField7", *mapX = "UserNameInputField8",
                     *mapY = "UserNameInputField9", *gold = "UserNameInputField10", *killRate = "UserNameInputField11",
                     *merit = "UserNameInputField12", *questId = "UserNameInputField13",
                     *buffType = "UserNameInputField14", *buffValue = "UserNameInputField115",
                     *dialogName = "UserNameInputField16", *dialogFolder = "UserNameInputField17";
constexpr u8 ownChannel = 0;

void tip(const std::string& text) { TipManager::Instance()->ShowTip(text); }
/// 0 for what is none.
template<class T = int> T number(std::string_view text) {
    T value = 0;
    return parseText(text, value) ? value : T();
}
// Sends the text as a chat message under the player's own name and id, encoded as GB2312. It
// checks no length; that is left to sendMsg().
void say(const std::string& text, u8 channel) {
    const auto chat = newRequest<msg::stCretChat>();
    chat->szName = UserInfo::Instance()->m_strName;
    chat->i64SrcOnlyId = UserInfo::Instance()->m_dwUserOnlyId;
    chat->btChatType = channel;
    chat->szZeroChatMsg = TextEncoding::GB2312()->GetBytes(text);
    CMDFunc::Send(chat, true);
}
// Goes past sendMsg(), so neither its limit nor its channel applies here.
void jump(u32 map, int x, int y) {
    say(formatText("@move mapid={0} x={1} y={2}", {std::to_string(map), std::to_string(x), std::to_string(y)}),
        static_cast<u8>(emChatType::CHAT_TYPE_WORLD));
}

}  // namespace

void DialogGM::Init(const Ref<SceneObject>& obj) {
    HOT(Init, obj);
    VyUGUIDialogBase::Init(obj);
    // Pairs the template's control names with methods. A name that the template lacks is skipped
    // in the loop below, so only that function is missing.
    const std::pair<const char*, Callback<void()>> buttons[] = {
        {"Button1", on<&DialogGM::MakeItem>(this)},
        {"Button2", on<&DialogGM::MakeMonster>(this)},
        {"Button3", on<&DialogGM::TransMap>(this)},
        {"Button4", on<&DialogGM::SetLvl>(this)},
        {"Button5", on<&DialogGM::MakeGold>(this)},
        {"Button10", on<&DialogGM::SetGongxun>(this)},
        {"Button11", on<&DialogGM::SetKill>(this)},
        {"Button15", on<&DialogGM::ClearBag>(this)},
        {"Button16", on<&DialogGM::Wudi>(this)},
        {"Button17", on<&DialogGM::ShowFps>(this)},
        {"Button18", on<&DialogGM::GetSuit>(this)},
        {"Button19", on<&DialogGM::ClearTask>(this)},
        {"Button20", on<&DialogGM::SetTask>(this)},
        {"Button23", on<&DialogGM::OnAddBuff>(this)},
        {"Button24", on<&DialogGM::CloseAutoTask111>(this)},
        {"Button25", on<&DialogGM::StudyAllSkill>(this)},
        {"Button26", on<&DialogGM::InterFace>(this)},
        {"VIP", on<&DialogGM::Vip>(this)},
        {"CloseBtn", [self = Weak<DialogGM>(this)] { self->ShowDlg(false, true); }}};
    for (const auto& [name, click] : buttons)
        if (const auto button = GetCtrlByName<VyUGUIButton>(name)) button->AddOnClickListener(click);
}
void DialogGM::ShowDlg(bool bShow, bool havsSound) {
    HOT_OVERLOAD(ShowDlg, bShow, havsSound);
    VyUGUIDialogBase::ShowDlg(bShow, havsSound);
    if (!bShow) return;
    transform()->setParent(VyUGUITools::Instance()->rectDialog, false);
    transform()->setAsLastSibling();
}
// Hiding the panel also ends a monster range that is still going out, because sendMonsters()
// checks IsVisible() before each further batch.
void DialogGM::OnChangeScene() {
    HOT(OnChangeScene);
    VyUGUIDialogBase::OnChangeScene();
    ShowDlg(false, false);
}

Ref<VyUGUIInputField> DialogGM::field(const std::string& name) { return GetCtrlByName<VyUGUIInputField>(name); }
// A missing field reads as empty text, just like one left blank.
std::string DialogGM::typed(const std::string& name) {
    const auto one = field(name);
    return one ? one->Text() : "";
}
void DialogGM::empty(std::initializer_list<const char*> names) {
    for (const char* name : names)
        if (const auto one = field(name)) one->setText("");
}

// An empty message or one of more than 60 characters is dropped without a word.
void DialogGM::sendMsg(const std::string& msg) {
    HOT(sendMsg, msg);
    static constexpr int longest = 60;
    // Counts characters, not bytes: in UTF-8 each byte after a character's first has the top bits
    // 10, and those are left out. "物品" has 6 bytes but counts as 2.
    const auto length = std::ranges::count_if(msg, [](char c) { return (c & 0xC0) != 0x80; });
    if (length && length <= longest) say(msg, ownChannel);
}
// The wrapping takes 14 of the 60 characters that sendMsg() allows, which leaves 46 for the call
// itself.
void DialogGM::callScript(const std::string& call) { sendMsg("@dolua call=\"" + call + "\""); }

// ---- Commands ----

void DialogGM::MakeItem() {
    HOT(MakeItem);
    const std::string id = typed(itemId), name = typed(itemName), count = typed(itemCount);
    if (id.empty() && name.empty()) return tip("请输入物品ID或者名字");
    // The id wins over the name, and both go out as baseid. Id 5 with count 3 gives "@makeitem
    // baseid=5 count=3"; an empty count is left out altogether.
    sendMsg("@makeitem baseid=" + (id.empty() ? name : id) + (count.empty() ? "" : " count=" + count));
    empty({itemId, itemName, itemCount});
}
void DialogGM::MakeMonster() {
    HOT(MakeMonster);
    const std::string id = typed(monsterId), name = typed(monsterName), count = typed(monsterCount);
    if (id.empty() && name.empty()) return tip("请输入怪物ID或者名字");
    // An id may be a range: "100-105" splits into two parts and asks for six monsters, one command
    // each. A single id is sent as a range of one. A single id that is no number sends nothing and
    // leaves the fields as they are.
    const auto range = split(id, '-');
    int one;
    if (id.empty()) sendMsg("@makemon id=" + name + (count.empty() ? "" : " count=" + count));
    else if (range.size() > 1) sendMonsters(number(range[0]), number(range[1]), count);
    else if (parseText(id, one)) sendMonsters(one, one, count);
    else return;
    empty({monsterId, monsterName, monsterCount});
}
/// A long range goes out over many frames, and ends with the panel.
void DialogGM::sendMonsters(i64 next, i64 last, const std::string& count) {
    static constexpr int eachFrame = 100;
    // Each batch takes a new number. If a newer order has raised monsters_ by the time the
    // callback runs, the older range stops.
    const int order = ++monsters_;
    for (int i = 0; i < eachFrame && next <= last; ++i, ++next)
        sendMsg("@makemon id=" + std::to_string(next) + (count.empty() ? "" : " count=" + count));
    // 250 ids go out as 100, 100 and 50, the later batches each from a callback of their own.
    if (next <= last)
        theSchedule().after(0, this, [=, this] {
            if (order == monsters_ && IsVisible()) sendMonsters(next, last, count);
        });
}
void DialogGM::MakeGold() {
    HOT(MakeGold);
    const std::string amount = typed(gold);
    // The first ticked box in this order decides the type, so only one command is sent. An amount
    // of 500 with CheckBox3 gives "@gold gold=500 type=2". Without an amount or a tick, the loop
    // runs out and the hint appears.
    for (const auto& [box, kind] :
         {std::pair("CheckBox1", "0"), {"CheckBox3", "2"}, {"CheckBox4", "5"}, {"CheckBox2", "4"}}) {
        const auto choice = GetCtrlByName<VyUGUICheckBox>(box);
        if (amount.empty() || !choice || !choice->IsOn()) continue;
        sendMsg("@gold gold=" + amount + " type=" + kind);
        return empty({gold});
    }
    tip("输入金额");
}
void DialogGM::SetLvl() {
    HOT(SetLvl);
    sendMsg("@level lvl=" + typed(level));
}
void DialogGM::SetKill() {
    HOT(SetKill);
    std::string rate = typed(killRate);
    // Keeps numbers between 0 and 100: nothing typed or -3 becomes 0, which switches it off, and
    // 150 becomes 100.
    if (rate.empty() || number(rate) < 0) rate = "0";
    if (number(rate) > 100) rate = "100";
    sendMsg("@ms rate=" + rate);
    tip(rate == "0" ? "秒杀关闭" : "秒杀开启");
    empty({killRate});
}
void DialogGM::Wudi() {
    HOT(Wudi);
    sendMsg("@wd");
    tip("无敌开启");
}
void DialogGM::ClearBag() {
    HOT(ClearBag);
    sendMsg("@clearitem");
}
void DialogGM::SetGongxun() {
    HOT(SetGongxun);
    callScript("cesi_shuxingxitong(" + typed(merit) + ")");
    empty({merit});
}
void DialogGM::SetTask() {
    HOT(SetTask);
    callScript("__a__zengjia_quest2(1," + typed(questId) + ")");
    empty({questId});
}
void DialogGM::StudyAllSkill() {
    HOT(StudyAllSkill);
    // Written out in full because its text, with spaces around the equals sign, differs from what
    // callScript() builds.
    sendMsg("@dolua call = \"gm_tmpStudyAllSkill()\"");
}
void DialogGM::ClearTask() {
    HOT(ClearTask);
    callScript("qinallquest()");
}
void DialogGM::Vip() {
    HOT(Vip);
    callScript("VIP_yuanbaojilv(500000)");
}
void DialogGM::GetSuit() {
    HOT(GetSuit);
    callScript("__a__GM_taozhuanghuoqu(1,1)");
}
void DialogGM::OnAddBuff() {
    HOT(OnAddBuff);
    const std::string type = typed(buffType), value = typed(buffValue);
    if (type.empty() || value.empty()) return tip("输入属性值");
    // Type 3 with value 50 gives the call __a__GM_shuxingtianjia(1,3,50).
    callScript("__a__GM_shuxingtianjia(1," + type + "," + value + ")");
    empty({buffType, buffValue});
}

// ---- Other places ----

void DialogGM::TransMap() {
    HOT(TransMap);
    // Typed as the map id, this number switches the tour on or off instead of naming a map.
    static constexpr u32 tour = 999999;
    if (typed(mapId).empty()) return tip("输入地图ID");
    // Empty coordinates are filled in on the panel itself, so the user sees the 0 that is sent.
    for (const char* name : {mapX, mapY})
        if (const auto cell = field(name); cell && cell->Text().empty()) cell->setText("0");
    const u32 map = number<u32>(typed(mapId));
    if (map == tour) AutoRandomTransMap();
    else jump(map, number(typed(mapX)), number(typed(mapY)));
}
// The first call creates the timer and starts it; each later one switches it between running and
// stopped. The listener is added only at creation, as adding it each time would make several jumps
// per tick.
void DialogGM::AutoRandomTransMap() {
    HOT(AutoRandomTransMap);
    // Remembers whose tour it is, so that the listener can stop once another character is being
    // played.
    tourist_ = UserInfo::Instance()->m_dwUserOnlyId;
    if (!m_AutoTransMapTimer) {
        m_AutoTransMapTimer = make<Timer>(10000, Timer::endless);
        m_AutoTransMapTimer->addEventListener(on<&DialogGM::AutoTransMapListener>(this));
        return m_AutoTransMapTimer->Start();
    }
    const bool runs = !m_AutoTransMapTimer->isRunning();
    if (runs) m_AutoTransMapTimer->Start();
    else m_AutoTransMapTimer->Stop();
    tip(runs ? "开启 自动跳转地图" : "关闭 自动跳转地图");
}
void DialogGM::AutoTransMapListener(const Ref<Object>& sender, const Ref<VyEventArgs>& args) {
    HOT(AutoTransMapListener, sender, args);
    if (UserInfo::Instance()->m_dwUserOnlyId != tourist_) return m_AutoTransMapTimer->Stop();  // isn't carried off
    static constexpr struct {
        u32 map;
        int x, y;
    } places[] = {{3101, 158, 203}, {1001, 330, 330}, {1002, 218, 82},
                  {2370, 34, 160},  {2138, 85, 129},  {2166, 110, 105}};
    // Goes through the places in a fixed order and starts again after the sixth: index 6 leads
    // back to 0. The index isn't reset when the tour stops, so it resumes with the next place.
    const auto& next = places[static_cast<std::size_t>(transIdx++) % std::size(places)];
    jump(next.map, next.x, next.y);
}

// ---- Here ----

void DialogGM::CloseAutoTask111() {
    HOT(CloseAutoTask111);
    VyAutoTaskManager::Instance()->Clear();
    tip("关闭自动任务！！！！");
}
// The dialog is shown from the callback, once it is there. The slash is added here, so the folder
// is typed without one.
void DialogGM::InterFace() {
    HOT(InterFace);
    const std::string name = typed(dialogName), folder = typed(dialogFolder);
    if (name.empty() || folder.empty()) return tip("输入界面名或者路径名");
    VyUGUI::VyUGUIHelper::Instance()->GetDialog(
        name, [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) { dialog->ShowDlg(true, false); }, folder + "/");
}
// Works as a switch: an existing dialog is removed, otherwise one is fetched and shown.
void DialogGM::ShowFps() {
    HOT(ShowFps);
    const auto dialogs = VyUGUI::VyUGUIHelper::Instance();
    if (dialogs->ContainsInstance("DialogShowParameter")) return dialogs->RemoveDialog("DialogShowParameter");
    dialogs->GetDialog("DialogShowParameter",
                       [](const Ref<VyUGUI::VyUGUIDialogBase>& dialog) { dialog->ShowDlg(true, true); });
}
