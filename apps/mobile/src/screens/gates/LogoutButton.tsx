import { useState } from "react";
import { useAuthStore } from "#/session/session";
import { Button } from "#/ui/kit/Button";

/** The way out of a gate. On a weak network it takes seconds, so it shows that it goes on. */
export function LogoutButton({ label, testID }: { label: string; testID: string }) {
  const logout = useAuthStore((state) => state.logout);
  const [isLeaving, setLeaving] = useState(false);
  const leave = () => {
    setLeaving(true);
    void logout().finally(() => setLeaving(false));
  };
  return (
    <Button label={label} variant="ghost" loading={isLeaving} onPress={leave} testID={testID} />
  );
}
