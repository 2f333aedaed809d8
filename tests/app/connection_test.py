#!/usr/bin/env python3
"""Players whose server dies, comes back, sends them on; and who meet each other:
tests/app/connection_test.py FOLDER-OF-THE-PROGRAMS [SCENE...]. TROUBLES=200 makes `rough` a long one."""
import json
import os
import random
import re
import socket
import struct
import threading
import time
from collections import Counter
from pathlib import Path
from entry_test import Door
from installation import play_scenes

ENTER = """
enterGame()
waitFor(function() return VyPlayerActor.Instance and VyPlayerActor.Instance.actorBindData end, 60)
wait(1)
local engine, user = VyNetworkEngine.Instance, UserInfo.Instance
local function cell() return VyPlayerActor.Instance.actorBindData.grid end
local function connected()
    return engine.Connected and not user.m_bReConLoginSetrver and not user.m_bReConGameSetrver and not user.WaitClientIsReady
end
local function ground(x) -- a finger that steers
    x = math.max(x, 275) -- further left it would be the stick's
    hold(x, 180)
    while not VyPlayerActor.Instance.bIsMoveUpdate do letGo() wait(0.5) hold(x, 180) end -- a wolf was there
end
local function walksOn()
    local x, y = cell().xIndex, cell().yIndex
    waitFor(function() return connected() and math.max(math.abs(cell().xIndex - x), math.abs(cell().yIndex - y)) > 1 end, 40)
end
"""


def character(number, name, items=()):
    return {"id": number, "name": name, "sex": 1, "job": 1, "map": 1002, "x": 16 + number, "y": 13, "money": 100,
            "items": [{"id": i, "row": row, "count": count, "place": 3, "cell": cell} for cell, (i, row, count) in enumerate(items)]}


def keep(game, **characters):
    """Each user's character, or a list of them."""
    accounts = {f"taoxi_{user}@1": {"characters": own if isinstance(own, list) else [own]} for user, own in characters.items()}
    game.saved.write_text(json.dumps({"accounts": accounts, "lastId": 100}))


def kept(game, user):
    return json.loads(game.saved.read_text())["accounts"][f"taoxi_{user}@1"]["characters"][0]


def connections(port):
    """How many clients that port has."""
    rows = [row.split() for row in Path("/proc/net/tcp").read_text().splitlines()[1:]]
    return sum(int(row[1].split(":")[1], 16) == port and row[3] == "01" for row in rows)


def check_place(game):
    """The server has the player where the player sees itself."""
    game.server.terminate()
    game.server.wait()
    player, seen = kept(game, "li"), re.findall(r"at (\d+),(\d+)", game.logs[0]())[-1]
    assert (str(player["x"]), str(player["y"])) == seen, (player, seen)


def restart(game):
    """The server dies while the player walks, and is back at once: the player goes on without touching anything."""
    keep(game, li=character(1, "李白"))
    game.serve()
    game.play({"li": ENTER + """
        ground(600) walksOn()
        print("do stop") print("do serve")
        waitFor(function() return not engine.Connected end)
        waitFor(connected) walksOn()
        letGo() wait(3)
        print("at " .. cell().xIndex .. "," .. cell().yIndex) quit(0)"""}, {"stop": game.stop, "serve": game.serve})
    check_place(game)


def away(game):
    """It stays away: the player is asked, also after another question, and goes on once it is back."""
    keep(game, li=character(1, "李白"))
    game.serve()
    game.play({"li": ENTER + """
        ground(600) walksOn()
        print("do stop")
        waitFor("正在重新连接……")
        waitFor("网络连接断开，是否继续连接？", 40) letGo()
        press("Escape") waitFor("是否退出游戏？") tap("取消")
        waitFor("网络连接断开，是否继续连接？") tap("确定")
        waitFor("网络连接断开，是否继续连接？", 60) print("do serve")
        local moment = 1
        waitFor(function() -- a server that needs longer to start makes the question come again
            if program_whyOutOfReach("确定") == "" then
                wait(moment) moment = 6
                tap("确定")
            end
            return connected()
        end, 40)
        ground(40) walksOn()
        letGo() wait(3)
        print("at " .. cell().xIndex .. "," .. cell().yIndex) quit(0)"""}, {"stop": game.stop, "serve": game.serve})
    check_place(game)


def sent_on(game):
    """The server orders another game server, with each kind of change, while a finger steers: on the ground, then the stick."""
    def one_connection():
        assert connections(game.port + 2) == 1

    keep(game, li=character(1, "李白"))
    game.serve()
    game.play({"li": ENTER + """
        local function stick(x) hold(100, 80) hold(x < 320 and 40 or 160, 80) end
        for _, steer in ipairs{ground, stick} do
            for kind, direction in ipairs{600, 40, 600} do
                steer(direction) walksOn()
                ClientQuestCmdScript.Instance:SendQuestClientData("changesvr@" .. kind - 1)
                waitFor(function() return not engine.Connected end)
                waitFor(connected) walksOn() letGo()
            end
        end
        wait(3)
        print("do count")
        print("at " .. cell().xIndex .. "," .. cell().yIndex) wait(0.5) quit(0)"""}, {"count": one_connection})
    check_place(game)


class RoughRoad:
    """Stands before the login and the game server, and spoils what passes."""
    # A request's id: the answer that refuses it, its length, and where the reason stands.
    REFUSALS = {0x0301: (0x0401, 30, 2), 0x0701: (0x0801, 341, 2), 0x0501: (0x0601, 38, 18)}

    def __init__(self, port, more):
        self.chance, self.lines = random.Random(7), []
        self.smooth()
        Door(port + more, port)  # the web services are always fine
        for server in (port + 1, port + 2):
            door = socket.create_server(("127.0.0.1", server + more))
            threading.Thread(target=self.listen, args=(door, server), daemon=True).start()

    def smooth(self):
        self.delay, self.refuses = 0, {}

    def spoil(self):
        """The line breaks, often once more on the way back, where servers are slow or refuse."""
        roll, pick = self.chance.random, self.chance.choice
        self.smooth()
        if roll() < 0.4:
            self.delay = pick((0.3, 1, 3, 7))
        if roll() < 0.6:
            self.refuses = {pick(list(self.REFUSALS)): [pick((-1, -51, -56, -4, -55, -999))] * pick((1, 2))}
        again = roll() * 1.5 if roll() < 0.6 else None
        print("cut", again and f"again after {again:.1f} s", "delay", self.delay, "refuses", self.refuses, flush=True)
        self.cut()
        if again is not None:
            time.sleep(again)
            self.cut()

    def cut(self):
        for end in self.lines:
            try:
                end.shutdown(socket.SHUT_RDWR)
            except OSError:
                pass
        self.lines.clear()

    def listen(self, door, server):
        while True:
            guest, _ = door.accept()
            try:
                host = socket.create_connection(("127.0.0.1", server))
            except OSError:
                guest.close()
                continue
            self.lines += guest, host
            for copy in ((guest, host, self.heard), (host, guest, self.said)):
                threading.Thread(target=self.copy, args=copy, daemon=True).start()

    @staticmethod
    def copy(source, target, passes):
        try:
            while data := source.recv(65536):
                if passes(data, source):
                    target.sendall(data)
            target.shutdown(socket.SHUT_WR)
        except OSError:
            pass

    def heard(self, data, guest):
        request = struct.unpack_from("<H", data, 6)[0] if len(data) >= 8 else 0
        if not self.refuses.get(request):
            return True
        answer, length, at = self.REFUSALS[request]
        length += -(6 + length) % 8  # frames are filled up
        message = bytearray(struct.pack("<IHH", length, 0, answer) + bytes(length - 2))
        struct.pack_into("<i", message, 6 + at, self.refuses[request].pop())
        guest.sendall(message)
        return False

    def said(self, _data, _server):
        time.sleep(self.delay)
        return True


def rough(game):
    """Lines break at any moment, servers are slow and refuse: the player is in the game again, at the characters, or asked
    something, and taps lead on."""
    troubles = int(os.environ.get("TROUBLES", 6))
    keep(game, li=character(1, "李白") | {"level": 20})
    game.serve(10)
    road = RoughRoad(game.port, 10)
    game.play({"li": ENTER + """
        local function reach(what) return program_whyOutOfReach(what) == "" end
        local function playing()
            return connected() and VyPlayerActor.Instance and not VySceneManager.Instance.IsChanging and reach("行囊")
        end
        local function outcome()
            return playing() and "game" or reach("确定") and "question" or reach("Btn_LoadGame") and "characters"
        end
        local function tapOn()
            for _, button in ipairs{"确定", "Buttonjinruyouxi", "Btn_LoadGame"} do
                if reach(button) then return pcall(tap, button) end
            end
        end
        for i = 1, TROUBLES do
            if i % 4 > 0 then tap("换角色") end
            if i % 4 > 1 then waitFor(function() return reach("Btn_LoadGame") end) wait(0.6) end
            if i % 4 == 3 then tap("Btn_LoadGame") end
            print("do spoil")
            wait(2)
            waitFor(outcome, 60)
            print(i .. ": " .. outcome())
            print("do smooth")
            for _ = 1, 30 do
                if playing() then break end
                tapOn() wait(1)
            end
            assert(playing(), "no tap leads on")
            wait(0.5)
        end
        quit(0)""".replace("TROUBLES", str(troubles))}, {"spoil": road.spoil, "smooth": road.smooth}, 60 + 30 * troubles)
    print(Counter(re.findall(r"info: \d+: (\w+)", game.logs[0]())))


def together(game):
    """Two players see each other walk, talk, form a team and trade; one program is killed in the middle of the trade."""
    strong = {"level": 20}  # no wolf comes between
    keep(game, li=character(1, "李白", [(900, 1001, 1), (901, 41, 5)]) | strong,
         bai=character(2, "白居易", [(902, 1201, 1)]) | strong)
    game.serve()
    seen = """
        local function other()
            local actors = VyActorCreaterManager.Instance:GetCreateCretListByType(emMapObjType.CRET_NETWORKPLAYER)
            for _, actor in pairs(actors) do if actor.szShowName == NAME then return actor.dwTmpId end end
        end
        local function actor() return VyActorCreaterManager.Instance:GetActorBase(other()) end
        local function said(words)
            waitFor(function()
                for _, chat in pairs(VyBaseData.GetData(VyChatData).chatData) do
                    if chat.PlayerName == NAME and chat.ChatMsg == words then return true end
                end
            end)
        end
        waitFor(function() return other() and actor() end, 60)
        local requests = ClientQuestCmdGlobal
        local function choose(what)
            local function there(what) return program_whyUnseen(what) == "" end
            local x
            waitFor(function() -- who walks is hard to hit
                local last = x
                x = actor().transform.position.x
                wait(0.2)
                return x == last
            end)
            repeat
                local at = VyCameraCtrl.Instance.MainCamera:toScreen(actor().transform.position)
                tap(at.x, at.y + 10) wait(0.5)
            until there(what)
            tap(what)
        end
        local function cellOf(row)
            for i, item in pairs(PackageController.Instance:GetAllPackageItemList()) do
                if item and item.m_Item.dwBaseID == row then return "Cell" .. i end
            end
        end
        """
    li = ENTER + 'local NAME = "白居易"' + seen + """
        local x = actor().actorBindData.grid.xIndex
        requests.SendChatCmd(emChatType.CHAT_TYPE_WORLD, "走两步，好吗？", "", "", 0)
        waitFor(function() return actor().actorBindData.grid.xIndex > x + 1 end)
        choose("私聊")
        tap("Message") write("就我们俩？") tap("Send")
        said("好") tap("BtnClose")
        assert(#ChatLogManger.Instance:GetTargetQueue(CRC32.GetCRC32("李白白居易")) == 2)
        choose("交易") choose("邀请组队")
        requests.SendChatCmd(emChatType.CHAT_TYPE_WORLD, "你先看看", "", "", 0)
        said("多谢")
        tap("Member1") tap("转让队长")
        waitFor(function() return not user.m_btGroupMaster end)
        tap("Member0") tap("离开")
        waitFor(function() return user.m_nGroupID == 0 and not VyUGUI.VyUGUIHelper.Instance:ContainsInstance("DialogTeam") end)
        for _, row in ipairs{41, 1001} do
            choose("交易")
            waitFor("Lock") wait(0.3)
            tap(cellOf(row))
            if row == 41 then tap("Lock") tap("Agree") waitFor("交易完成") end
        end
        waitFor("交易中断")
        assert(cellOf(1001), "the sword is gone")
        quit(0)"""
    bai = ENTER + 'local NAME = "李白"' + seen + """
        said("走两步，好吗？")
        ground(600) waitFor(function() return cell().xIndex > 19 end) letGo()
        said("就我们俩？")
        requests.SendChatCmd(emChatType.CHAT_TYPE_PRIVATE, "好", NAME, "", 0)
        said("你先看看") -- neither question has taken the other's place
        tap("同意") waitFor("Lock") tap("BtnClose") tap("加入")
        waitFor(function() return user.m_nGroupID ~= 0 and not user.m_btGroupMaster end)
        requests.SendChatCmd(emChatType.CHAT_TYPE_GROUP, "多谢", "", "", 0)
        waitFor(function() return user.m_btGroupMaster end)
        tap("同意") waitFor("Lock") wait(1)
        tap("Lock") tap("Agree") waitFor("交易完成")
        assert(cellOf(41), "the potions haven't come")
        tap("同意") waitFor("Lock") wait(2)
        print("do pull") wait(60)"""
    game.play({"li": li, "bai": bai}, {"pull": lambda: game.games[1].kill()})
    game.server.terminate()
    game.server.wait()
    bags = {user: sorted(item["row"] for item in kept(game, user)["items"]) for user in ("li", "bai")}
    assert bags == {"li": [1001], "bai": [41, 1201]}, bags


def side_by_side(game):
    """Two players fight beside each other and see the same lives, deaths and loot, but only their own numbers."""
    thrust = 1001  # without it each blow is a split one, which shows half of its damage later
    far = {"level": 20, "x": 14}  # from the wolves' king, who would lead one out of the other's sight
    keep(game, li=character(1, "李白") | far | {"switchedOff": [thrust]}, bai=character(2, "白居易") | far | {"job": 3})
    game.serve()
    fight = ENTER + """
        local actors, own, lives, blows = VyActorCreaterManager.Instance, user.m_uTempID, {}, 0
        local function all(kind) return pairs(actors:GetCreateCretListByType(kind)) end
        local pop, play
        pop = patch(VyActorStruckCtrlManager, "DamageDo", function(self, attacker, ...)
            local victim, _, value = ...
            if victim then
                local by, whom = attacker and attacker.actorData.tempID or own, victim.actorData.tempID
                local feature = attacker and attacker.actorData.feature  -- a pet's master sees its numbers, too
                assert(by == own or whom == own or feature and feature.dwMasterTmpID == own, "somebody else's number")
                if whom ~= own then print("number " .. whom .. " " .. value) end
            end
            return pop(self, attacker, ...)
        end)
        play = patch(VyEffectComponent, "Play", function(self)
            local by = actors:GetActorBase(self.skillCastInfo.casterID)
            if by and by.actorType == emMapObjType.CRET_NETWORKPLAYER then blows = blows + 1 end
            return play(self)
        end)
        waitFor(function() for _ in all(emMapObjType.CRET_NETWORKPLAYER) do return true end end, 60)
        local function look()  -- at all that were ever hurt; returns how many died, and since when nothing has changed
            local deaths = 0
            for _, monster in all(emMapObjType.CRET_MONSTER) do
                local actor = actors:GetActorBase(monster.dwTmpId)
                if actor and actor.actorData and actor.actorData.nowHP < actor.actorData.maxHP then
                    local bind = actor.actorBindData
                    local at = actor.IsDie and bind.gridServer or bind.grid  -- bodies fall away from whoever looks
                    local life = actor.actorData.nowHP .. " " .. at.xIndex .. "," .. at.yIndex .. " " .. tostring(actor.IsDie)
                    if life ~= lives[monster.dwTmpId] then lives[monster.dwTmpId], lives.changed = life, program_time() end
                end
            end
            for id, life in pairs(lives) do if id ~= "changed" and life:find("true") then deaths = deaths + 1 end end
            return deaths, lives.changed
        end
        local nextBlow = 0
        while look() < 4 do
            if program_time() > nextBlow then tap(BUTTON) nextBlow = program_time() + 0.7 end
            coroutine.yield()
        end
        waitFor(function() local _, changed = look() return program_time() > changed + 4 end, 60)
        assert(blows > 1, "the other's blows can't be seen")
        lives.changed = nil
        for id, life in pairs(lives) do print("life " .. id .. " " .. life) end
        local drops = VyDropItemCreaterManager.Instance.m_DropItemDic
        for _, id in pairs(drops:Keys()) do
            local at = drops:Get(id).transform.position
            print("drop " .. id .. " " .. at.x .. "," .. at.y)
        end
        wait(5) quit(0)"""
    game.play({user: f'local BUTTON = "{button}"' + fight for user, button in (("li", "Buttonjineng1"), ("bai", "Buttonjineng3"))})
    seen = [sorted(re.findall(r"(?:life|drop) .*", log())) for log in game.logs]
    assert seen[0] == seen[1], seen
    numbers = re.findall(r"number (\d+) (\d+)", "".join(log() for log in game.logs))
    for monster in re.findall(r"life (\d+) 0 ", game.logs[0]()):  # each wolf had 110; who lives may wait for half a blow
        assert sum(int(hurt) for whom, hurt in numbers if whom == monster) >= 110, (monster, numbers)


SCENES = [restart, away, sent_on, rough, together, side_by_side]

if __name__ == "__main__":
    play_scenes(SCENES)
