#!/usr/bin/env python3
"""Writes the dialogs' templates: each file NAME.py in dialogs/ and its subfolders has a function `template` that makes it.

WHERE, if it's there, says for which content: "bundle", the usual one, "built in", what is needed before there are bundles,
or "both". BY_PATH has the names of controls that there are several of, since their class finds them below others. Of the folders, "widgets" is for what isn't a dialog itself."""
import importlib.util
import json
from pathlib import Path

HERE = Path(__file__).resolve().parent
BUNDLES = HERE.parent / "content" / "resourcesab" / "templates"
BUILT_IN = HERE.parent / "packaged" / "BuiltIn" / "ResourcesAB" / "Templates"


def settled(value, path, built_in):
    """References from below() become paths from the root, and built-in templates take the built-in pictures."""
    if isinstance(value, list):
        return [settled(item, path, built_in) for item in value]
    if not isinstance(value, dict):
        return value
    if "$below" in value:
        value = {"$object": "/".join(filter(None, [*path, value["$below"]])), **{k: v for k, v in value.items() if k != "$below"}}
    if built_in and value.get("$asset") == "ui":
        value = {k: v for k, v in value.items() if k != "bundle"}
    inside = {**value, "children": []} if "children" in value else value
    made = {k: settled(v, path, built_in) for k, v in inside.items()}
    if "children" in value:
        made["children"] = [settled(child, path + [child["name"]], built_in) for child in value["children"]]
    return made


def controls(node):
    """The names that scripts find."""
    if any("VyUGUI" in component["class"] for component in node["components"]):
        yield node["name"]
    for child in node.get("children", []):
        yield from controls(child)


def write(source):
    spec = importlib.util.spec_from_file_location(source.stem, source)
    module = importlib.util.module_from_spec(spec)
    spec.loader.exec_module(module)
    tree = module.template()
    names = list(controls(tree))
    if twice := {name for name in names if names.count(name) > 1} - set(getattr(module, "BY_PATH", ())):
        raise SystemExit(f"{source}: two controls are called {', '.join(sorted(twice))}")
    folder = source.parent.relative_to(HERE / "dialogs")
    is_widget = folder.parts[:1] == ("widgets",)
    save(source.stem, tree, Path("UITemplate", *folder.parts[1:]) if is_widget else "UI" / folder, getattr(module, "WHERE", "bundle"))


def save(name, tree, folder, where="bundle"):
    tree, file = {**tree, "name": name}, f"{name}.template.json"
    for built_in, path in ((False, BUNDLES / str(folder).lower() / f"{name}.template" / file), (True, BUILT_IN / folder / file)):
        if where in ("both", "built in" if built_in else "bundle"):
            path.parent.mkdir(parents=True, exist_ok=True)
            path.write_text(json.dumps(settled(tree, [], built_in), ensure_ascii=False, indent=1) + "\n")


def main():
    for source in sorted((HERE / "dialogs").rglob("*.py")):
        write(source)


if __name__ == "__main__":
    main()
