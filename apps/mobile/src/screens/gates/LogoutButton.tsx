import { useState } from "react";
import { useAuthStore } from "#/session/session";
import { Button } from "#/ui/kit/Button";

/** Signs out. On a weak network this takes seconds, so the button shows that it is under way. */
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
