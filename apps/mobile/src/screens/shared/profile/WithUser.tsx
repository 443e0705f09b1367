import type { MeResponse } from "@quorvel/contract/me";
import type { ReactNode } from "react";
import { common } from "#/i18n/ru/common";
import { useAuthStore } from "#/session/session";
import { EmptyList } from "#/ui/loaded/EmptyList";

/** What shows the signed-in person, once their record is there. */
export function WithUser({ children }: { children: (user: MeResponse) => ReactNode }) {
  const user = useAuthStore((session) => session.user);
  return user ? children(user) : <EmptyList text={common.loading} />;
}
