#!/usr/bin/env -S python3 -X utf8
"""Makes the list of words that are cut out of players' names. They are looked for inside words, so none may stand in an
everyday word or in a name ("grape")."""
import pathlib
import re

from lists import ROOT, lines, listed, reviewed, scowl


def words(text):
    return set(re.findall(r"\w+", text.lower()))


entries = " ".join(lines("refused.txt") + lines("refused-spanish.txt")).split()
own = reviewed("names.txt")
stems = {entry.strip("*") for entry in entries if entry[0] != "+"} | own["others"]
harmless = words((ROOT / "server/clubs/players.txt").read_text()) | words((ROOT / "src/social/accounts/SocialManager.cpp").read_text())
common = scowl("english-words.[1-4]*", "american-words.[1-4]*", longest=20)
latin = pathlib.Path("/usr/share/hunspell/es_ES.dic").read_text()
spanish = {word for word in words(re.sub("/.*", "", latin).translate(str.maketrans("áéíóúü", "aeiouu"))) if len(word) > 5}
for language, known in (("", common), ("-spanish", spanish)):
    spoken = words(" ".join(lines(f"spoken{language}.txt"))) | known
    harmless |= spoken - listed(spoken, f"refused{language}.txt") - listed(spoken, f"stop{language}.txt")
harmless -= stems

kept = {stem for stem in stems if len(stem) > 2 and not any(stem in word for word in harmless)} | own["always"]
# The shorter ones find the longer ones, too.
kept = {stem for stem in kept if not any(other != stem and other in stem for other in kept)}
(ROOT / "resources/data/objectionables.txt").write_text("\n".join(sorted(kept)) + "\n")
