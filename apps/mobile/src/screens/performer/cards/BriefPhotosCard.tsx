import type { ComponentProps } from "react";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { BriefPhotosCard as SharedCard } from "#/screens/shared/task/BriefPhotosCard";

type Props = Omit<ComponentProps<typeof SharedCard>, "label" | "testID"> & { testIDPrefix: string };

/** The photos that the customer added to the task. */
export const BriefPhotosCard = ({ testIDPrefix, ...rest }: Props) => (
  <SharedCard
    {...rest}
    label={accepted.brief_photos_label}
    testID={`${testIDPrefix}-brief-photo`}
  />
);
