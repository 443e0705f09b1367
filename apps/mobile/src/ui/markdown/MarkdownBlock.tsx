import { Fragment, type ReactNode } from "react";
import { ScrollView, Text, useWindowDimensions, View } from "react-native";
import { unbrokenUnits } from "#/i18n/unbrokenUnits";
import { TextLink } from "../kit/TextLink";
import { useTheme } from "../theme";
import type { Block } from "./blocks";
import { legalMarkdownStyles, type MarkdownStyles } from "./legalMarkdownStyles";
import { parseSpans, type Span } from "./spans";

export type OnLinkPress = (target: string) => void;

type Props = {
  block: Block;
  /** The block above, which decides the space between the two. */
  previous: Block | undefined;
  /** Without it links are plain text. */
  onLinkPress?: OnLinkPress | undefined;
};

export function MarkdownBlock({ block, previous, onLinkPress }: Props) {
  const { words } = useTheme();
  const styles = legalMarkdownStyles(words);
  const inline = (text: string) => drawSpans(parseSpans(text), styles, onLinkPress);
  return (
    <View style={{ marginTop: spaceAbove(block, previous) }}>
      {drawBlock(block, styles, inline)}
    </View>
  );
}

function spaceAbove({ kind }: Block, previous: Block | undefined): number {
  if (!previous) return 0;
  if (kind === "heading") return previous.kind === "heading" ? 12 : 24;
  return kind === "item" && previous.kind === "item" ? 6 : 12;
}

type Inline = (text: string) => ReactNode;

function drawBlock(block: Block, styles: MarkdownStyles, inline: Inline): ReactNode {
  switch (block.kind) {
    case "heading":
      return (
        <Text role="heading" style={styles[`heading${block.level}`]}>
          {inline(block.text)}
        </Text>
      );
    case "paragraph":
      return <Text style={styles.body}>{inline(block.text)}</Text>;
    case "item":
      return (
        <View style={[styles.item, { marginLeft: 20 * block.depth }]}>
          <Text style={[styles.body, styles.marker]}>{block.marker}</Text>
          <Text style={[styles.body, styles.itemText]}>{inline(block.text)}</Text>
        </View>
      );
    case "quote":
      return (
        <View style={styles.quote}>
          <Text style={[styles.body, styles.quoteText]}>{inline(block.text)}</Text>
        </View>
      );
    case "code":
      return (
        <View style={styles.codeBlock}>
          <Text style={[styles.body, styles.code]}>{block.text}</Text>
        </View>
      );
    case "table":
      return <Table {...block} styles={styles} inline={inline} />;
    case "rule":
      return <View role="separator" style={styles.rule} />;
  }
}

type TableProps = Omit<Extract<Block, { kind: "table" }>, "kind"> & {
  styles: MarkdownStyles;
  inline: Inline;
};

/** The columns share the width equally, but none gets narrower than its longest word. */
function Table({ head, rows, styles, inline }: TableProps) {
  const { fontScale } = useWindowDimensions();
  const widths = head.map((_, column) =>
    Math.max(...[head, ...rows].map((row) => wordWidth(row[column] ?? "") * fontScale)),
  );
  const drawRow = (row: string[], at: number) => (
    <View key={at} style={[styles.row, at === 0 ? styles.head : styles.line]}>
      {row.map((cell, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nor do its columns.
        <View key={column} style={[styles.cell, { minWidth: widths[column] }]}>
          <Text style={[styles.body, at === 0 && styles.strong]}>{inline(cell)}</Text>
        </View>
      ))}
    </View>
  );
  return (
    <ScrollView
      horizontal
      contentContainerStyle={[styles.wide, { minWidth: widths.reduce((sum, each) => sum + each) }]}
    >
      <View style={styles.table}>{[head, ...rows].map(drawRow)}</View>
    </ScrollView>
  );
}

const wordWidth = (cell: string) => {
  const letters = Math.max(...cell.split(/\s+/).map((word) => word.length));
  return 8.6 * letters + 2 * 6;
};

function drawSpans(
  spans: readonly Span[],
  styles: MarkdownStyles,
  onLinkPress: OnLinkPress | undefined,
): ReactNode {
  // biome-ignore lint/suspicious/noArrayIndexKey: a text's parts never change places.
  return spans.map((span, at) => <Fragment key={at}>{draw(span)}</Fragment>);

  function draw(span: Span): ReactNode {
    switch (span.kind) {
      case "text":
        return unbrokenUnits(span.text);
      case "code":
        return <Text style={styles.code}>{span.text}</Text>;
      case "strong":
      case "emphasis":
        return <Text style={styles[span.kind]}>{drawSpans(span.spans, styles, onLinkPress)}</Text>;
      case "link":
        if (!onLinkPress) return span.text;
        return <TextLink onPress={() => onLinkPress(span.target)}>{span.text}</TextLink>;
    }
  }
}
