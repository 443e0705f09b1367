import { View } from "react-native";
import { parseBlocks } from "./blocks";
import { MarkdownBlock, type OnLinkPress } from "./MarkdownBlock";

type Props = { source: string; onLinkPress?: OnLinkPress };

/** A whole text in Markdown. Where it may be very long, a list had better draw its blocks. */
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
