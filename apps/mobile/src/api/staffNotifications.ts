import { StaffBindingSchema } from "@quorvel/contract/staff-notifications";
import { useQuery } from "@tanstack/react-query";
import { useAuthStore } from "../session/session";
import { staffBindingKey } from "./keys";
import { getAs } from "./requests";

const useUserId = () => useAuthStore(({ user }) => user?.id);

/** Whether this account receives what the administration console tells its staff. */
export function useStaffBinding() {
  const userId = useUserId();
  return useQuery({
    queryKey: staffBindingKey(userId),
    queryFn: () => getAs(StaffBindingSchema, "/users/me/staff-notifications/binding"),
    refetchInterval: 60_000,
    enabled: userId !== undefined,
  });
}
