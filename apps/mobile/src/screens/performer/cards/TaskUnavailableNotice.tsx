import type { ComponentProps } from "react";
import { NoticeState } from "#/ui/notices/NoticeState";

type Props = Pick<
  ComponentProps<typeof NoticeState>,
  "icon" | "title" | "body" | "tone" | "ctaLabel" | "onCta" | "testID" | "children"
>;

/** In the place of a task that the performer can't open any more. */
export const TaskUnavailableNotice = (props: Props) => <NoticeState {...props} />;
