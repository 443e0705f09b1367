/*
 * After a child throws while rendering, React first takes the new state from
 * `getDerivedStateFromError`, so `render` switches to the message, and then calls
 * `componentDidCatch` to report the error. Nothing clears `hasError`, so the message stays until
 * the boundary is mounted anew.
 */
import { Component, type ErrorInfo, type PropsWithChildren } from "react";
import { crash } from "#/platform/system/crash";
import { GateScreen } from "./GateScreen";

type State = { hasError: boolean };

/** Shows a message in place of a screen that fails to render. */
export class ErrorBoundary extends Component<PropsWithChildren, State> {
  override state: State = { hasError: false };

  static getDerivedStateFromError(): State {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    crash.report(error, { componentStack: componentStack ?? "" });
  }

  override render() {
    if (!this.state.hasError) return this.props.children;
    return (
      <GateScreen
        icon="alert-triangle"
        tone="grave"
        title="Что-то пошло не так"
        text="Перезапустите приложение. Если проблема повторяется — сообщите в поддержку."
      />
    );
  }
}
