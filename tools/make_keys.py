"""Writes a new key and secret into the file that is named."""

import json
import pathlib
import secrets
import sys

file = pathlib.Path(sys.argv[1])
file.parent.mkdir(parents=True, exist_ok=True)
file.write_text(json.dumps({"apiKey": secrets.token_hex(16), "apiSecret": secrets.token_hex(16)}) + "\n")
