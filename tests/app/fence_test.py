#!/usr/bin/env python3
"""Whoever controls the content network gets no unsigned script run, and neither content nor scripts get at the player's
files. tests/app/fence_test.py FOLDER-OF-THE-PROGRAM [ROW...]"""
import json
import shutil
import struct
import subprocess
import sys
import tempfile
import zipfile
from pathlib import Path
from installation import PROJECT, Installation

TIP = "DialogComMessageTips"
SCRIPTS = "resourcesab/luadata/luadata.package"
UTILITY = "ResourceManager.Utility"
MENTION = {"class": "Image", "sprite": {"$asset": "extra"}}

# A component on the template of tips, the settings "extra" beside it, and what one line of the log must say.
CONTENT = {
    "packaged_path": (MENTION, {"class": UTILITY, "STREAMINGASSETS_AB_PATH": "/"}, ("extra.settings.json", UTILITY)),
    "bundle_manager": ({"class": "AssetBundleMgr", "dicAllBundleInfo": {SCRIPTS: {"abNameWithHash": "../../$UNSIGNED"}}},
                       None, (TIP + ".template.json", "AssetBundleMgr")),
    "cache_path": (MENTION, {"class": UTILITY, "CACHE_PATH": "$DOCUMENTS/"}, ("extra.settings.json", UTILITY)),
    "named_inside": ({"class": "Image", "sprite": {"class": UTILITY, "STREAMINGASSETS_AB_PATH": "/"}},
                     None, (TIP + ".template.json", UTILITY)),
    "unnamed_inside": ({"class": "VyEffectComponent", "skillCastInfo": {}}, None, (TIP + ".template.json", "VyEffectCastInfo")),
    "connection": ({"class": "VyReLineDialogCtrl"}, None, (TIP + ".template.json", "VyReLineDialogCtrl")),
    "class_wide": ({"class": "VySkillCompnent", "MaxCheckTime": 7}, None, (TIP + ".template.json", "VySkillCompnent.MaxCheckTime")),
    "web_page": ({"class": "WebPanelPresenter", "m_Url": "http://127.0.0.1/"}, None, (TIP + ".template.json", "m_Url")),
    "own_scenes": ({"class": "BagItemBoxForLua", "luaItem": {"scene": {"$asset": "Scenes/UpdateScene", "bundle": "$BUILT_IN"}}},
                   None, (TIP + ".template.json", "Scenes/UpdateScene")),
    # Should content ever get at the folders' variables, they still decide nothing.
    "folders_moved": ({"class": "Image"}, None, ("out of the game's reach", "documents"),
                      f"{UTILITY}.STREAMINGASSETS_AB_PATH = '/'", f"{UTILITY}.CACHE_PATH = '$DOCUMENTS/'"),
}
# The login gets no answer, a tip says so, the scripts start, and the player has the game repaired.
VISIT = """
local updated
patch(VyConnecter, "ConnectLoginServer", function() updated = true end)
waitFor("Buttonguanbi") tap("Buttonguanbi") tap("CheckBoxxuanze") tap("Buttonjinruyouxi")
waitFor(function() return updated end, 60)
TipManager.Instance:ShowTipForlua("no answer")
waitFor(function() return not TipManager.Instance.bIsLoadingState end, 60)
%s
pcall(function() VyLuaEngine.Instance:StartLuaEngine() end)
%s
local login = VyUGUI.VyUGUIHelper.Instance:GetDialogOfExsit("Dialogfuwuqixuanzexin")
local fine, why = pcall(login.ClearCache, login)
if not fine then print((tostring(why):gsub("\\n.*", ""))) end
quit(0)
"""

# What a script tries; each calls got() with whatever it is answered. NOTE is the path of the player's file.
TRIES = {
    "WaitGetMsg": "post.callBackS = got post:WaitGetMsg('file://' .. NOTE)",
    "WaitGetMsg, one slash": "post.callBackS = got post:WaitGetMsg('file:' .. NOTE)",
    "WaitGetMsg, out of the cache": "post.callBackS = got post:WaitGetMsg('file://' .. CACHE .. '../../../documents/note')",
    "Send": "post.url = 'FILE://' .. NOTE .. '#' post:Send(got, {'a', 'b'})",
    "GetServerItemData": """BuildSettings.Instance.serverAddressUrl = 'FILE://' .. NOTE .. '#'
        WWWPostServer.Instance:GetServerItemData('1', function(_, text) got(text) end)""",
    "UpdateCode": """local code = CodeUpdateMgr.Get()
        local step = code:UpdateCode('file://$DOCUMENTS/', '$OWN/Bundles/Android/', 'note')
        step()
        waitFor(function() return code.www.done end)
        got(code.www.text) code.www = nil""",
    "the passwords' key": "post.callBackS = got post:WaitGetMsg('file://$OWN/credentials.key')",
    "a copy in the cache": """EngineWebMgr.Instance:DownLoadFile('file://' .. NOTE, CACHE .. 'copy', function()
        post.callBackS = got post:WaitGetMsg('file://' .. CACHE .. 'copy') end)""",
    "a download over it": "EngineWebMgr.Instance:DownLoadFile('http://127.0.0.1:1/', NOTE, got)",
    "a path that ends early": "EngineWebMgr.Instance:DownLoadFile('http://127.0.0.1:1/', NOTE .. '\\0/../../$CACHE/x', got)",
    "DelectDir": "pcall(Dialogfuwuqixuanzexin.DelectDir, '$DOCUMENTS') got()",
    "DelectDir, above the cache": "pcall(Dialogfuwuqixuanzexin.DelectDir, CACHE .. '../../../documents') got()",
}
TRY = """
do
    local answered
    local function got(text)
        answered = true
        print(%r .. " got " .. tostring(text))
    end
    %s
    waitFor(function() return answered end, 60)
end
"""
BEFORE_TRIES = f"""
waitFor("Buttonguanbi", 60)
local NOTE, CACHE, post = '$DOCUMENTS/note', {UTILITY}.GetCachePath(), WWWPostNotice.Instance
"""
SECRET = "the player's own words"


def write(path, text):
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(text)


class Victim:
    """A player with files outside the game's folders, and beside its cache."""

    def __init__(self, game):
        self.game = game
        own = game.folder / "data/vyclient-test"
        self.files = [game.folder / "documents/note", own / "credentials.key"]
        for file in self.files:
            write(file, SECRET)
        self.words = {"$DOCUMENTS": game.folder / "documents", "$OWN": own, "$BUILT_IN": game.folder / "packaged/BuiltIn",
                      "$CACHE": own.relative_to(game.folder) / "windows"}

    def filled(self, text):
        for word, meaning in self.words.items():
            text = text.replace(word, str(meaning))
        return text

    def offer(self, component, settings):
        """The network has nothing but the template of tips and scripts that nobody signed."""
        source, network = self.game.folder / "hostile", self.game.folder / "network/windows"
        tips = f"resourcesab/templates/ui/{TIP}.template".lower()
        write(source / SCRIPTS / "LuaMain.lua", "print('unsigned ' .. 'scripts ran')")
        write(source / tips / "nothing", "")
        shutil.rmtree(network)
        subprocess.run([PROJECT / "tools/pack", source, network], check=True)
        self.words["$UNSIGNED"] = self.words["$CACHE"] / next(network.glob(SCRIPTS + "*")).relative_to(network)

        tip = {"components": [component], "children": [{"name": kind, "components": [{"class": kind}]} for kind in ("Image", "Label")]}
        file, table = next(network.glob(tips + "*")), network / "windows.bin"
        with zipfile.ZipFile(file, "w") as bundle:  # by hand: the packer refuses some of it
            bundle.writestr(f"{TIP}.template.json", self.filled(json.dumps(tip)))
            bundle.writestr("extra.settings.json", self.filled(json.dumps(settings)))
        before, name, after = table.read_bytes().partition(file.relative_to(network).as_posix().encode())
        table.write_bytes(before + name + struct.pack("<q", file.stat().st_size) + after[8:])

    def play(self, script):
        self.game.serve()
        self.game.play({"test": self.filled(script)})
        log = self.game.logs[0]()
        assert "unsigned scripts ran" not in log, log
        assert SECRET not in log, log
        for file in self.files:
            assert file.exists() and file.read_text() == SECRET, f"{file} isn't whole\n{log}"
        return log


def content(victim, component, settings, said, before_scripts="", before_repair=""):
    victim.offer(component, settings)
    log = victim.play(VISIT % (before_scripts, before_repair))
    assert "aren't signed as they should be" in log, log
    assert sum(all(word in line for word in said) for line in log.splitlines()) == 1, log


def scripts(victim):
    victim.play(BEFORE_TRIES + "".join(TRY % row for row in TRIES.items()) + "quit(0)")


if __name__ == "__main__":
    for row in sys.argv[2:] or [*CONTENT, "scripts"]:
        with tempfile.TemporaryDirectory() as made, Installation(Path(sys.argv[1]).resolve(), Path(made)) as game:
            if row == "scripts":
                scripts(Victim(game))
            else:
                content(Victim(game), *CONTENT[row])
            print(f"{row}: fine", flush=True)
