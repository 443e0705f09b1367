type Props = {
  /** The route point that the photos belong to; without one they are the task's own. */
  pointKey?: string;
};

/** Up to three photos that explain the task. They live in the create draft. */
export const BriefPhotoUploader = (_: Props) => null;
