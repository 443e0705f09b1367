import { View } from "react-native";
import { parseBlocks } from "./blocks";
import { MarkdownBlock, type OnLinkPress } from "./MarkdownBlock";

type Props = { source: string; onLinkPress?: OnLinkPress };

/** Draws a whole Markdown text at once. For a very long one put `MarkdownBlock`s into a list. */
export function SimpleMarkdown({ source, onLinkPress }: Props) {
  const blocks = parseBlocks(source);
  return (
    <View>
      {blocks.map((block, at) => (
        <MarkdownBlock
          // biome-ignore lint/suspicious/noArrayIndexKey: a text's blocks never change places.
          key={at}
          block={block}
          previous={blocks[at - 1]}
          onLinkPress={onLinkPress}
        />
      ))}
    </View>
  );
}
