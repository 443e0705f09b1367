export type Span =
  | { kind: "text" | "code"; text: string }
  | { kind: "strong" | "emphasis"; spans: Span[] }
  | { kind: "link"; target: string; text: string };

/*
 * Each alternative refuses its own opening mark inside, so a text full of unclosed marks is still
 * read in one go. The groups go by their order: the phone's engine names none in `matchAll`.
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

/** Cuts a block's text at its bold and italic parts, its links and its code. */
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
