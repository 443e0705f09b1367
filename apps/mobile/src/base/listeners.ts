/** Calls its listeners so that an error in one reaches neither the others nor the caller. */
export class Listeners<Event = void> {
  private readonly listeners = new Set<(event: Event) => void>();

  constructor(private readonly name: string) {}

  /** Gives the function that removes the listener. */
  readonly add = (listener: (event: Event) => void): (() => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  readonly tell = (event: Event): void => {
    for (const listener of [...this.listeners]) {
      try {
        listener(event);
      } catch (error) {
        console.warn(`[${this.name}] handler threw`, error);
      }
    }
  };
}
