#!/usr/bin/env -S python3 -X utf8
"""Makes the table of the category packs' words from packs.txt: a column for each pack, below its id and its title."""
import lists

FILE = lists.GAME / "CategoryPacks/categories_packwords.csv"


def main():
    columns = [["id", "title"] + [""] * 100]
    for heading, words in lists.reviewed("packs.txt").items():
        if len(words) != 100:
            raise SystemExit(f"{heading} has {len(words)} words")
        if barred := lists.listed(words, "stop.txt") | lists.listed(words, "refused.txt"):
            raise SystemExit(f"{heading} asks for {' '.join(barred)}")
        columns.append(heading.split(" ", 1) + sorted(words))
    FILE.parent.mkdir(exist_ok=True)
    FILE.write_text("".join(",".join(row) + "\n" for row in zip(*columns)))


if __name__ == "__main__":
    main()
