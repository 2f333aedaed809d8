#!/usr/bin/env python3
"""A player gets into the game by taps alone, against the stand-in server, whatever fails on the way: each row of TROUBLES
spoils one step once. tests/app/entry_test.py FOLDER-OF-THE-PROGRAM [ROW...]"""
import os
import re
import socket
import subprocess
import sys
import tempfile
import threading
import time
from pathlib import Path
from installation import PROJECT, free_ports, wait_for_server

WEB, LOGIN, GAME, DISK = range(4)

INTO_WORLD = 'waitFor(function() return not VySceneManager.Instance:IsConstantSceneType(EnumSceneType.MAINCITY_STAGE) end, 40)'
CHOOSE = """
waitFor(function() return there("Create") or there("Btn_LoadGame") end, 40)
wait(0.6)
tap(there("Create") and "Create" or "Btn_LoadGame")
"""
CONFIRM = 'tap("messages/box/paper/confirm")'
NEXT_DAY = 'waitFor("Buttonguanbi") tap("Buttonguanbi") tap("Buttonjinruyouxi") '  # the agreement is accepted already
AGAIN = 'waitFor("Buttonjinruyouxi", 40) wait(0.3) tap("Buttonjinruyouxi")' + CHOOSE
SETTLED = """
waitFor("Quest1", 60)
assert(ProductManager.Instance:GetProduct(6), "nothing is on sale in this channel")
"""
# All that a healthy start logs as errors.
LOGIN_LINES = ["ConnectLoginServer", "预登陆返回", "登陆Login服务器游戏返回"]

# What fails, how, until the script says so with heal(); then the script, and that of the next day.
TROUBLES = {
    "next_day": (WEB, None, "", "enterGame()" + SETTLED,
        NEXT_DAY + 'waitFor("Btn_LoadGame", 40) wait(0.6) tap("Btn_LoadGame")' + SETTLED),
    "rounds": (WEB, None, "", """enterGame()
        local dialogs, first = VyUGUI.VyUGUIHelper.Instance, nil
        local function city()
            waitFor(function()
                return not VySceneManager.Instance:IsConstantSceneType(EnumSceneType.MAINCITY_STAGE)
                    and not VySceneManager.Instance.IsChanging and dialogs:ContainsInstance("DialogMainCity")
            end)
            wait(0.6)
            dialogs:GetDialogOfExsit("DialogMainCity"):ShowDlg(true, true)
        end
        for round = 1, 3 do
            city() tap("换角色") waitFor("Btn_LoadGame") wait(0.6) tap("Btn_LoadGame")
            city() tap("退出") tap("确定") waitFor("Buttonguanbi") wait(0.5)
            local objects = #VyUGUITools.Instance.uguiRoot.gmobjCanvas2D:getComponentsInChildren(Transform, true)
            first = first or objects
            assert(objects == first, "objects stay behind: " .. first .. ", then " .. objects)
            tap("Buttonguanbi") tap("Buttonjinruyouxi") waitFor("Btn_LoadGame") wait(0.6) tap("Btn_LoadGame")
        end """),
    "resumed": (WEB, None, "", "enterGame()" + INTO_WORLD + """ wait(1)
        local game = VyGameMain()
        game:applicationPaused(true)
        VyNetworkEngine.Instance:Close()
        game:applicationPaused(false)
        waitFor(function() return UserInfo.Instance.m_bReConGameSetrver end)
        waitFor(function() return VyNetworkEngine.Instance.Connected and not UserInfo.Instance.m_bReConGameSetrver end)
        """),
    "second_map": (WEB, None, "", """local change
        change = patch(VyMapManager, "MapChange", function(self, map) -- sent on while the first one loads
            change(self, map) change(self, map)
        end)
        enterGame()
        waitFor(function() return VyPlayerActor.Instance and not UserInfo.Instance.WaitClientIsReady end, 60)
        local looks = VyPlayerActor.Instance.actorData.feature
        assert(looks and looks.nLevel > 0, "the player has no looks") """),
    "repaired": (WEB, None, "", "enterGame()" + INTO_WORLD + """ SDKFunction.Instance:Logout()
        local tables = CSVLoader.Instance
        tables.m_CSVHashNameDic:Set("prices", "none") tables:Load2("prices", function() end)
        assert(tables.m_DownLoadCSVCollectDic.Count == 1)
        waitFor("Buttonguanbi") wait(0.5) tap("Buttonguanbi") tap("Buttonxiufu") """ + CONFIRM + """
        assert(UpdateMgr.Get().IsNewGame, "the downloads are still there")
        assert(tables.m_DownLoadCSVCollectDic.Count == 0, "the tables are still there")
        tap("Buttonjinruyouxi") waitFor("Btn_LoadGame", 40) wait(0.6) tap("Btn_LoadGame")
        assert(not UpdateMgr.Get().IsNewGame, "what was deleted is still missing") """),
    "address_broken": (WEB, "break", "getUpdate", 'waitFor("获取资源地址失败，是否重试?") heal() ' + CONFIRM + " enterGame()"),
    "servers_missing": (WEB, "refuse", "getServerList", 'waitFor("获取服务器列表异常,是否重试?") heal() ' + CONFIRM + " enterGame()"),
    "content_refused": (WEB, "refuse", "windows.bin",
        'start() waitFor("下载文件出错,是否重新下载?") tap("取消") wait(1) error("the game goes on")',
        NEXT_DAY + 'waitFor("下载文件出错,是否重新下载?") heal() ' + CONFIRM + CHOOSE),
    "file_refused": (WEB, "refuse", "luadata", 'start() waitFor("下载文件出错,是否重新下载?") heal() ' + CONFIRM + CHOOSE),
    "disk_full": (DISK, "full", "", 'start() waitFor("无法保存文件，请检查存储空间和写入权限。") heal() ' + CONFIRM + CHOOSE),
    "no_characters": (WEB, None, "", """start() waitFor(function() return UpdateMgr.Get().isComplete end)
        AssetBundleMgr.Get().dicAllBundleInfo:Remove("resourcesab/templates/ui/denglujiemian/dialogcreatehero.template")
        waitFor("初始化失败，点击确定退出游戏", 40) """ + CONFIRM + ' error("the game goes on")'),
    "scripts_broken": (WEB, None, "", """patch(VyLuaFileManager, "GetFileString", function() return "x = = 1" end)
        expectError("unexpected symbol") start() waitFor("初始化失败，点击确定退出游戏", 40) """ + CONFIRM + ' error("the game goes on")'),
    "script_slips": (WEB, None, "", """local read
        read = patch(VyLuaFileManager, "GetFileString", function(self, name)
            return read(self, name) .. (name == "Chat" and "\\nlocal slip = nil slip.x = 1" or "")
        end)
        expectError("Chat") enterGame()""" + INTO_WORLD),
    "login_closed": (LOGIN, "closed", "", 'start() wait(3) heal() ' + AGAIN),
    "login_silent": (LOGIN, "silent", "", 'start() wait(3) heal() ' + AGAIN),
    "login_broken": (LOGIN, "break", "", 'start() wait(3) heal() ' + AGAIN),
    "kicked": (LOGIN, None, "", """start() waitFor("Lab_LoadNum")
        local kick = stForceLoginKick()
        kick.szTip = "您的账号在别处登录"
        MsgReciveer.Instance:OnReceiveMsg(kick:GetBytes())
        waitFor(kick.szTip) waitFor(function() return not VySceneManager.Instance.IsChanging end)
        press("Escape") """ + AGAIN),
    "new_name": (LOGIN, None, "", """start() waitFor("Create", 40) wait(0.6)
        local dialog = VyUGUI.VyUGUIHelper.Instance:GetDialogOfExsit("DialogCreateHero")
        dialog:GetCtrlByName("Name").Text = "Łukasz" -- the servers have no such letter
        tap("Mage")
        local engine = VyNetworkEngine.Instance
        engine.m_client:CloseSocket(11003) -- a server may close idle lines
        waitFor(function() return engine.Connected end) wait(2)
        assert(dialog:GetCtrlByName("Name").Text == "Łukasz" and dialog:GetCtrlByName("Mage").IsOn, "what was chosen is gone")
        tap("Create") waitFor("有非法字符")
        assert(dialog:GetCtrlByName("Name").Text == "Łukasz")
        patch(TextEncoding, "GetString", function() return "Łukasz" end) -- a server may change a name all the same
        tap("Create")
        patch(TextEncoding, "GetString", nil) """ + SETTLED + """
        assert(UserInfo.Instance.m_strName == "?ukasz" and UserInfo.Instance.job == emJobType.MAGE_JOB) """),
    "game_refused": (GAME, "refuse", "", "enterGame() wait(3) heal()" + CHOOSE),
    "game_silent": (GAME, "silent", "", "enterGame() wait(3) heal() waitFor('服务器未响应!')" + CHOOSE),
    "game_broken": (GAME, "break", "", "enterGame() wait(3) heal()" + CHOOSE),
}
HELP = """
function start()
    waitFor("Buttonguanbi") tap("Buttonguanbi")
    tap("CheckBoxxuanze") tap("Buttonjinruyouxi")
end
function heal() print("heal the network") wait(0.5) end
function there(what) return pcall(waitFor, what, 0) end
"""


class Door:
    """Stands between the client and one port of the server."""

    def __init__(self, port, behind, trouble=None, where=""):
        self.port, self.behind, self.trouble, self.where = port, behind, trouble, where
        threading.Thread(target=self.listen, daemon=True).start()

    def heal(self):
        self.trouble = None

    def listen(self):
        while self.trouble == "closed":
            time.sleep(0.05)
        listener = socket.create_server(("127.0.0.1", self.port))
        while True:
            guest, _ = listener.accept()
            threading.Thread(target=self.serve, args=(guest,), daemon=True).start()

    def serve(self, guest):
        first = guest.recv(4096) if self.where else b""
        trouble = self.trouble if self.where.encode() in first else None
        if trouble == "refuse":
            return guest.close()
        if trouble == "silent":
            return time.sleep(120)
        if trouble == "break":
            guest.sendall(b"HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n{\"Error}" + os.urandom(200))
            return guest.close()
        server = socket.create_connection(("127.0.0.1", self.behind))
        server.sendall(first)
        threading.Thread(target=self.copy, args=(server, guest), daemon=True).start()
        self.copy(guest, server)

    @staticmethod
    def copy(source, target):
        try:
            while data := source.recv(65536):
                target.sendall(data)
            target.shutdown(socket.SHUT_WR)
        except OSError:
            for end in (source, target):
                end.close()


def run(programs, folder, script, heal):
    (folder / "script.lua").write_text(script)
    log = folder / "log"
    with log.open("w") as output:
        game = subprocess.Popen([programs / "vyclient", "--offscreen", "--size", "640x360", "--packaged", folder / "packaged", "--script", folder / "script.lua"],
                                stdout=output, stderr=output, env=os.environ | {"XDG_DATA_HOME": str(folder / "data")})
    while game.poll() is None:
        if "heal the network" in log.read_text():
            heal()
            heal = lambda: None
        time.sleep(0.05)
    assert game.returncode == 0, f"status {game.returncode}\n{log.read_text()}"
    return log.read_text()


def play(programs, folder, name):
    which, trouble, where, *days = TROUBLES[name]
    port = free_ports(10)
    subprocess.run([PROJECT / "sample/prepare", folder, str(port + 10)], check=True)
    server = subprocess.Popen([programs / "standin", folder / "packaged/BuiltIn", folder / "network", PROJECT / "sample",
                               folder / "players.json", str(port), "10"])
    try:
        wait_for_server(port)
        doors = [Door(port + 10 + i, port + i, *((trouble, where) if i == which else ())) for i in range(3)]
        if which == DISK:
            (folder / "data").touch()  # in the folder's place: rights wouldn't stop root
        for script in days:
            log = run(programs, folder, HELP + script + INTO_WORLD + "\nquit(0)", (folder / "data").unlink if which == DISK else doors[which].heal)
            if name == "next_day":
                assert re.findall(r"^error: ([^.\n]*)", log, re.M) == LOGIN_LINES, log
    finally:
        server.terminate()
        server.wait()


if __name__ == "__main__":
    for row in sys.argv[2:] or TROUBLES:
        with tempfile.TemporaryDirectory() as temporary:
            begin = time.time()
            play(Path(sys.argv[1]).resolve(), Path(temporary), row)
            print(f"{row}: fine, {time.time() - begin:.1f} s", flush=True)
