/*
 * Passes its children through until `onAppOutdated` hands over a message, then puts that message
 * in their place, which unmounts everything below this gate.
 */
import { type PropsWithChildren, useEffect, useState } from "react";
import { onAppOutdated } from "#/api/request/client";
import { GateScreen } from "./GateScreen";

/** Replaces the whole application once the server refuses this version. */
export function AppOutdatedGate({ children }: PropsWithChildren) {
  const [message, setMessage] = useState<string | null>(null);
  // Subscribes once; what `onAppOutdated` returns becomes the effect's cleanup.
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
