import type { MeResponse } from "@quorvel/contract/me";
import { useIdentityStatus } from "../../../api/identity";
import { profile as texts } from "../../../i18n/ru/mode/performer/profile";
import type { WorkingParams } from "../../../navigation/params";
import { useStack } from "../../../navigation/useStack";
import { Row } from "../../../ui/kit/Row";
import { isIdentityVerified } from "./checks";
import { NewsDot } from "./VerificationRow";

type Props = {
  user: MeResponse;
  /** The decision is new. */
  isNew?: boolean;
};

/** The way to proving who one is, or to what came of it. */
export function IdentityRow({ user, isNew = false }: Props) {
  const { navigate } = useStack<WorkingParams>();
  const identity = useIdentityStatus().data;
  const isStarted = Boolean(identity?.verification) || isIdentityVerified(identity, user);
  return (
    <Row
      icon="id-card"
      title={isStarted ? texts.identity_cta_status : texts.identity_cta_start}
      mark={isNew && <NewsDot />}
      onPress={() => navigate(isStarted ? "IdentStatus" : "IdentIntro")}
      testID="perf-profile-identity"
    />
  );
}
