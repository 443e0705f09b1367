/** One block of a Markdown text. Its texts may still contain bold words, links and so on. */
export type Block =
  | { kind: "heading"; level: 1 | 2 | 3; text: string }
  | { kind: "paragraph"; text: string }
  /** One item of a list; `depth` is 0 in the outermost list. */
  | { kind: "item"; marker: string; depth: number; text: string }
  | { kind: "quote"; text: string }
  | { kind: "code"; text: string }
  | { kind: "table"; head: string[]; rows: string[][] }
  | { kind: "rule" };

const FENCE = /^\s*(?:```|~~~)/;
const HEADING = /^(#{1,6})\s+(\S.*)$/;
const RULE = /^\s*([-*_])(?:\s*\1){2,}\s*$/;
const QUOTE = /^\s*> ?/;
const ITEM = /^(\s*)(?:([-*+])|(\d{1,9})[.)])\s+(\S.*)$/;
const TABLE_LINE = /^\s*:?-+:?\s*$/;

const isBlank = (line: string) => line.trim() === "";

/** Whether a line ends the paragraph, list item or quote before it. */
const startsBlock = (line: string) =>
  isBlank(line) || [FENCE, HEADING, RULE, QUOTE, ITEM].some((start) => start.test(line));

type List = { indent: number; number: number };

/** Supports only the Markdown that our legal and explanatory texts use. */
export function parseBlocks(source: string): Block[] {
  const lines = source.split(/\r?\n/);
  const blocks: Block[] = [];
  /** The lists that the current line may continue, outermost first. */
  let lists: List[] = [];
  let at = 0;

  /** Takes the lines up to the first one that doesn't belong. */
  const takeWhile = (belongs: (line: string) => boolean): string[] => {
    const from = at;
    while (at < lines.length && belongs(lines[at] ?? "")) at += 1;
    return lines.slice(from, at);
  };
  const takeText = (first: string) => joined([first, ...takeWhile((line) => !startsBlock(line))]);

  while (at < lines.length) {
    const line = lines[at] ?? "";
    at += 1;
    if (isBlank(line)) continue;

    const [, indent = "", bullet, number, item = ""] = RULE.test(line)
      ? []
      : (ITEM.exec(line) ?? []);
    if (item) {
      lists = listsAround(lists, indent.length, Number(number ?? 0));
      const marker = bullet ? "•" : `${lists.at(-1)?.number}.`;
      blocks.push({ kind: "item", marker, depth: lists.length - 1, text: takeText(item) });
      continue;
    }

    lists = [];
    const [, marks = "", heading = ""] = HEADING.exec(line) ?? [];
    if (FENCE.test(line)) {
      const text = takeWhile((next) => !FENCE.test(next)).join("\n");
      at += 1;
      blocks.push({ kind: "code", text });
    } else if (heading) {
      const level = marks.length === 1 ? 1 : marks.length === 2 ? 2 : 3;
      blocks.push({ kind: "heading", level, text: heading.replace(/\s+#+\s*$/, "") });
    } else if (RULE.test(line)) {
      blocks.push({ kind: "rule" });
    } else if (QUOTE.test(line)) {
      const quoted = [line, ...takeWhile((next) => QUOTE.test(next))];
      blocks.push({ kind: "quote", text: joined(quoted.map((each) => each.replace(QUOTE, ""))) });
    } else if (
      line.includes("|") &&
      cells(lines[at] ?? "").every((cell) => TABLE_LINE.test(cell))
    ) {
      at += 1;
      const head = cells(line);
      const rows = takeWhile((next) => next.includes("|")).map(cells);
      blocks.push({
        kind: "table",
        head,
        rows: rows.map((row) => head.map((_, n) => row[n] ?? "")),
      });
    } else {
      blocks.push({ kind: "paragraph", text: takeText(line) });
    }
  }
  return blocks;
}

/** Only a list's first number counts: the items after it are numbered in order. */
function listsAround(lists: List[], indent: number, number: number): List[] {
  const outer = lists.filter((list) => list.indent < indent);
  const own = lists[outer.length];
  const goesOn = own !== undefined && number > 0 && own.number > 0;
  return [...outer, { indent, number: goesOn ? own.number + 1 : number }];
}

/** Two spaces or a backslash at the end of a line keep the line break. */
const joined = (lines: string[]): string =>
  lines
    .map((line) => (/(?: {2}|\\)$/.test(line) ? `${line.replace(/\s*\\?$/, "")}\n` : `${line} `))
    .map((line, at) => (at === 0 ? line : line.trimStart()))
    .join("")
    .trim();

const cells = (line: string): string[] =>
  line
    .trim()
    .replace(/^\||\|$/g, "")
    .split("|")
    .map((cell) => cell.trim());
