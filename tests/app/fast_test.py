#!/usr/bin/env python3
"""Minutes of playing in some seconds, with game and server in one program:
tests/app/fast_test.py PROGRAM SCENE [NAME=VALUE ...]"""
import os
import subprocess
import sys
import tempfile
from pathlib import Path

from installation import PROJECT, free_ports

with tempfile.TemporaryDirectory() as folder:
    port = str(free_ports())
    subprocess.run([PROJECT / "sample/prepare", folder, port], check=True)
    _, program, scene, *values = sys.argv
    played = subprocess.run([program, PROJECT / "sample", folder, port, PROJECT / f"tests/app/{scene}.lua", *values],
                            env=os.environ | {"XDG_DATA_HOME": f"{folder}/data"}, timeout=600)
sys.exit(played.returncode)
