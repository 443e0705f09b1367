import type { State } from "./StateMark";
import { Tag } from "./Tag";
import type { TagTone } from "./tagLooks";

const tones: Record<State, TagTone> = {
  done: "brand",
  wait: "info",
  todo: "payout",
  stop: "danger",
  none: "neutral",
};

type Props = { state: State; text: string; testID?: string };

/** A state in a word or two. */
export const StateTag = ({ state, text, testID }: Props) => (
  <Tag text={text} tone={tones[state]} testID={testID} />
);
