import { expect, it } from "vitest";
import { parseBlocks } from "./blocks";
import { makeLegalLinkPress } from "./legalLinks";
import { parseSpans, type Span } from "./spans";

it("reads a text block by block", () => {
  const source = `# Правила ##
Первая строка
и вторая.
#не заголовок

5. пять
   и ещё
7. шесть
  - внутри
  * и тут

8) дальше
> цитата
> дальше
---
| А | Б |
|---|:-:|
| 1 |
Конец  
строки
\`\`\`
a  *b*
\`\`\``;
  expect(parseBlocks(source)).toEqual([
    { kind: "heading", level: 1, text: "Правила" },
    { kind: "paragraph", text: "Первая строка и вторая. #не заголовок" },
    { kind: "item", marker: "5.", depth: 0, text: "пять и ещё" },
    { kind: "item", marker: "6.", depth: 0, text: "шесть" },
    { kind: "item", marker: "•", depth: 1, text: "внутри" },
    { kind: "item", marker: "•", depth: 1, text: "и тут" },
    { kind: "item", marker: "7.", depth: 0, text: "дальше" },
    { kind: "quote", text: "цитата дальше" },
    { kind: "rule" },
    { kind: "table", head: ["А", "Б"], rows: [["1", ""]] },
    { kind: "paragraph", text: "Конец\nстроки" },
    { kind: "code", text: "a  *b*" },
  ]);
});

/** Short forms: "b(…)" bold, "i(…)" italic, "text→target" a link. */
const short = (spans: Span[]): string =>
  spans
    .map((span) => {
      if ("spans" in span) return `${span.kind === "strong" ? "b" : "i"}(${short(span.spans)})`;
      return span.kind === "link" ? `${span.text}→${span.target}` : span.text;
    })
    .join("|");

it.each([
  ["**слово** и *курсив* и _тоже_", "b(слово)| и |i(курсив)| и |i(тоже)"],
  ["**жирный *и курсив* вместе**", "b(жирный |i(и курсив)| вместе)"],
  ["5 * 3, одна * и файл_с_чертами, ____", "5 * 3, одна * и файл_с_чертами, ____"],
  ["см. [**политику**](docs/politika-pdn.md#срок).", "см. |политику→docs/politika-pdn.md#срок|."],
  ["Сайт https://a.example/x, да", "Сайт |https://a.example/x→https://a.example/x|, да"],
  ["[https://a.example](https://a.example)", "https://a.example→https://a.example"],
  ["не \\*курсив\\*", "не |*|курсив|*"],
])("reads the parts of %j", (text, parts) => {
  expect(short(parseSpans(text))).toBe(parts);
});

it.each([
  ["politika-pdn.md", ["pdn_policy", "Политика обработки персональных данных"], false],
  ["https://a.example/docs/politika-pdn.md#x", ["pdn_policy"], false],
  ["HTTPS://a.example/page", [], true],
  ["mailto:a@a.example", [], false],
  ["javascript:alert(1)//http://", [], false],
])("follows a link to %s", (target, opened, goesOutside) => {
  const opens: string[] = [];
  expect(makeLegalLinkPress((...document) => opens.push(...document))(target)).toBe(goesOutside);
  expect(opens).toEqual(expect.arrayContaining(opened));
  expect(opens.length > 0).toBe(opened.length > 0);
});
