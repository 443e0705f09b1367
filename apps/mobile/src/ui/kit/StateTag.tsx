import type { ColorToken } from "../theme";
import { type State, stateWordColor } from "./StateMark";
import { Tag } from "./Tag";

const grounds: Record<State, ColorToken> = {
  done: "brandLight",
  wait: "infoLight",
  todo: "payoutLight",
  stop: "dangerLight",
  none: "formSection",
};

type Props = { state: State; text: string; testID?: string };

/** A state in a word or two. */
export const StateTag = ({ state, text, testID }: Props) => (
  <Tag text={text} color={stateWordColor[state]} ground={grounds[state]} testID={testID} />
);
