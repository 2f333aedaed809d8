-- From the start into the village, and a few steps there.
local closeLoading
closeLoading = patch(DialogLoadingBase, "CloseLoading", function(dialog)
    for _, tile in pairs(VyMapRoot.Instance and VyMapRoot.Instance.bg.object:getComponentsInChildren(VyMapTile, false) or {}) do
        assert(not tile.IsOnUse or tile.t2dHash ~= 0, "the player sees a ground without its pictures")
    end
    closeLoading(dialog)
end)
waitFor("Buttonguanbi", 60)
enterGame()
waitFor(function() return VyPlayerActor.Instance end, 60)
wait(2)
local cell = VyPlayerActor.Instance.actorBindData.grid
hold(900, 400)
wait(1.5)
letGo()
assert(VyPlayerActor.Instance.actorBindData.grid.xIndex > cell.xIndex, "the player stands still")
picture("build/village.png")
quit(0)
