import { type PropsWithChildren, useEffect, useState } from "react";
import { onAppOutdated } from "#/api/request/client";
import { GateScreen } from "./GateScreen";

/** Once the server refuses this version, nothing of the application goes on running. */
export function AppOutdatedGate({ children }: PropsWithChildren) {
  const [message, setMessage] = useState<string | null>(null);
  useEffect(() => onAppOutdated(setMessage), []);
  if (message === null) return children;
  return (
    <GateScreen
      icon="refresh-cw"
      title="Приложение устарело"
      text={message}
      hint="Обратитесь к тому, кто выдал вам сборку, — нужна свежая версия."
    />
  );
}
