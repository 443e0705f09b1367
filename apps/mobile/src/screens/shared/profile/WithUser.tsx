import type { MeResponse } from "@quorvel/contract/me";
import type { ReactNode } from "react";
import { common } from "#/i18n/ru/common";
import { useAuthStore } from "#/session/session";
import { EmptyList } from "#/ui/loaded/EmptyList";

/** Waits for the signed-in user's record, which the children show. */
export function WithUser({ children }: { children: (user: MeResponse) => ReactNode }) {
  const user = useAuthStore((session) => session.user);
  return user ? children(user) : <EmptyList text={common.loading} />;
}
