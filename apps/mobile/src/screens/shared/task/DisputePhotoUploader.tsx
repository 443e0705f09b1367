type Props = {
  taskId: string;
  /** Storage keys of the uploaded photos, in order. */
  value: string[];
  onChange: (keys: string[]) => void;
  /** The device's file behind each key, for its thumbnail. */
  urisByKey: Record<string, string>;
  onUrisByKeyChange: (urisByKey: Record<string, string>) => void;
  maxPhotos: number;
  role?: "customer" | "performer";
};

export const DisputePhotoUploader = (_: Props) => null;
