#!/usr/bin/env -S python3 -X utf8
"""The questions of the quiz, a file for each subject.

questions.py check           refuses what a player would stumble over; part of ./check
questions.py ask [SUBJECT…]  prints them shuffled and without solutions, for a second reader
questions.py solve [SUBJECT…]  prints the solutions to that, each with the reason why it is right

A line holds, parted by tabs: id, subject, difficulty, question, three wrong answers, the right one, and the reason that
convinces the second reader. Players meet the questions of each difficulty in the order of the file, so these begin with
the easiest, and neighbours differ. New ones go to the end, and no id is used twice: links that friends have sent each
other name them.

Difficulty 0 is known to 19 of 20 adults, 1 to four of five, 2 to three of five.
"""
import collections
import pathlib
import random
import re
import sys

LEVELS = pathlib.Path(__file__).resolve().parents[2] / 'resources/game/Askerlane/Levels/android'
LONGEST_QUESTION, LONGEST_ANSWER = 80, 24

# What is true today only, the years that nobody knows, and the "not" that everybody overlooks. Titles in quotes may say it.
REFUSED = re.compile(r"\b(now|nowadays|latest|newest|so far|until today|to date|currently|recently|this year|(?:is|are|was|"
                     r"were|does|did|has|have) not|isn't|aren't|wasn't|weren't|(?:1[5-9]|20)\d\d)\b", re.I)
# Words that say nothing about what is asked.
EMPTY = set("""a an and are as at be by can did do does for from has have how if in into is it its many much of on one or
    the their them they this to was were what when where which who whose why with you your call called name named kind
    sort word thing things people person man woman used get go goes come comes like made make say says""".split())


class Question:
    def __init__(self, fields):
        self.id, self.subject, difficulty, self.question = fields[:4]
        self.answers, self.reason = fields[4:8], fields[8]
        self.difficulty = int(difficulty)
        self.right = self.answers[-1]
        self.words = frozenset(stems(self.question))


def stems(text):
    words = re.findall(r"[a-z0-9]+", text.lower().replace("'s", ''))
    return [re.sub(r'(?<=...)(es|s|ed|ing)$', '', word) for word in words if word not in EMPTY]


def read(file, faults):
    questions = []
    for number, line in enumerate(file.read_text().splitlines(), 1):
        fields = line.split('\t')
        if len(fields) != 9 or not all(field and field == field.strip() for field in fields):
            faults.append(f'{file.stem}, line {number}: not nine fields parted by tabs')
        elif fields[1] != file.stem or fields[2] not in ('0', '1', '2'):
            faults.append(f'{file.stem}, line {number}: {fields[1]} with difficulty {fields[2]}')
        else:
            questions.append(Question(fields))
    return questions


def look_at(question):
    told = f'{question.subject}, {question.id}:'
    if '?' not in question.question and '...' not in question.question:
        yield f'{told} asks nothing'
    if len(question.question) > LONGEST_QUESTION:
        yield f'{told} {len(question.question)} characters'
    for answer in question.answers:
        if len(answer) > LONGEST_ANSWER:
            yield f'{told} "{answer}" has {len(answer)} characters'
    if len({answer.lower() for answer in question.answers}) < 4:
        yield f'{told} has an answer twice'
    if found := REFUSED.search(re.sub('"[^"]*"', '', question.question)):
        yield f'{told} says "{found[0]}"'
    # What stands in every answer gives nothing away, and a wrong one may lead astray.
    shared = set.intersection(*(set(stems(answer)) for answer in question.answers))
    if given := {word for word in stems(question.right) if len(word) > 3} & question.words - shared:
        yield f'{told} has "{min(given)}" of its answer in the question'


def alike(questions):
    """Pairs that ask the same, found by the words that both have."""
    having = collections.defaultdict(list)
    for question in questions:
        for word in question.words:
            having[word].append(question)
    for question in questions:
        shared = collections.Counter(id(other) for word in question.words for other in having[word])
        others = {id(other): other for word in question.words for other in having[word]}
        for key, count in shared.items():
            other = others[key]
            if other.id <= question.id:
                continue
            same = count / len(question.words | other.words)
            if same >= 0.8 or (same >= 0.6 and other.right.lower() == question.right.lower()):
                yield f'{question.subject}, {question.id} and {other.subject}, {other.id} ask the same'


def check(files):
    faults, looks, everything = [], [], []
    for file in files:
        questions = read(file, faults)
        everything += questions
        longest = sum(len(q.right) > max(map(len, q.answers[:3])) for q in questions)
        if longest * 3 > len(questions):
            looks.append(f'{file.stem}: the right answer is the longest in {longest} of {len(questions)}')
        if not any(q.difficulty == 0 for q in questions):
            faults.append(f'{file.stem}: has no easy question')
    for question in everything:
        faults += look_at(question)
    ids = collections.Counter(question.id for question in everything)
    faults += [f'{name} is the id of {count} questions' for name, count in ids.items() if count > 1]
    faults += alike(everything)
    for line in faults + looks:
        print(line)
    print(f'{len(files)} subjects, {len(everything)} questions, {len(faults)} refused')
    return not faults


def shuffled(file):
    """The same order each time, so that the solutions can be printed later."""
    chance = random.Random(file.stem)
    questions = read(file, [])
    chance.shuffle(questions)
    for question in questions:
        answers = list(question.answers)
        chance.shuffle(answers)
        yield question, answers


def main():
    command, subjects = (sys.argv[1:2] or [''])[0], sys.argv[2:]
    files = sorted(file for file in LEVELS.glob('*/*.txt') if not subjects or file.stem in subjects)
    if command == 'check' and files:
        return 0 if check(files) else 1
    if command not in ('ask', 'solve') or not files:
        print(__doc__.strip())
        return 2
    for file in files:
        print(f'{file.stem}')
        for number, (question, answers) in enumerate(shuffled(file), 1):
            if command == 'ask':
                print(f'{number}. {question.question}  ' + '  '.join(f'{s}) {a}' for s, a in zip('abcd', answers)))
            else:
                print(f'{number}. {"abcd"[answers.index(question.right)]}) {question.right}. {question.reason}')
    return 0


if __name__ == '__main__':
    sys.exit(main())
