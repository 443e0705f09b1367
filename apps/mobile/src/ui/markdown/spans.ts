export type Span =
  | { kind: "text" | "code"; text: string }
  | { kind: "strong" | "emphasis"; spans: Span[] }
  | { kind: "link"; target: string; text: string };

/*
 * No alternative allows its own opening mark inside it: otherwise a text full of unclosed marks
 * would take very long. The groups are numbered because the phone's engine has no named ones in
 * `matchAll`.
 */
const SPAN = new RegExp(
  [
    /\\([!-/:-@[-`{-~])/,
    /`([^`]+)`/,
    /\*\*([^*]+(?:\*[^*]+\*[^*]*)*)\*\*/,
    /\*([^*\s][^*\n]*)\*/,
    /(?<![\wа-яё])_([^_\n]+)_(?![\wа-яё])/,
    /\[([^[\]]+)\]\(([^()\s]+)(?: "[^"]*")?\)/,
    /(https?:\/\/[^\s<>()«»"]*[^\s<>()«»".,:;!?])/,
    /(<br ?\/?>)/,
  ]
    .map(({ source }) => source)
    .join("|"),
  "gi",
);

/** Splits a block's text into plain, bold and italic parts, links and code. */
export function parseSpans(text: string): Span[] {
  const spans: Span[] = [];
  const addText = (plain: string) => {
    if (plain) spans.push({ kind: "text", text: plain });
  };
  let from = 0;
  for (const found of text.matchAll(SPAN)) {
    addText(text.slice(from, found.index));
    from = found.index + found[0].length;
    const [, escaped, code, strong, starred, lined, label, target, address] = found;
    const emphasis = starred ?? lined;
    if (escaped) addText(escaped);
    else if (code) spans.push({ kind: "code", text: code });
    else if (strong) spans.push({ kind: "strong", spans: parseSpans(strong) });
    else if (emphasis) spans.push({ kind: "emphasis", spans: parseSpans(emphasis) });
    else if (label && target) {
      spans.push({ kind: "link", target, text: label.replace(/[*`]/g, "") });
    } else if (address) spans.push({ kind: "link", target: address, text: address });
    else addText("\n");
  }
  addText(text.slice(from));
  return spans;
}
