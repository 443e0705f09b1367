import type { MeResponse } from "@quorvel/contract/me";
import type { ReactNode } from "react";
import { PersonHead } from "#/ui/kit/PersonHead";
import { ProfilePhone } from "./ProfilePhone";
import { useAvatarPicker } from "./useAvatarPicker";

type Props = {
  user: MeResponse;
  /** Tags below the name. */
  badges: ReactNode;
  /** The test id of the photo. */
  testID: string;
};

/** The user's photo, name and phone. A press on the photo changes it. */
export function ProfileHead({ user, badges, testID }: Props) {
  const { pick, uploading } = useAvatarPicker();
  return (
    <PersonHead
      photo={user.avatarUrl}
      name={[user.firstName, user.lastName].filter(Boolean).join(" ")}
      phone={<ProfilePhone phone={user.phone} />}
      badges={badges}
      onPhoto={pick}
      busy={uploading}
      testID={testID}
    />
  );
}
