type Bus<Args extends unknown[]> = {
  on(listener: (...args: Args) => void): () => void;
  notify(...args: Args): void;
};

function createBus<Args extends unknown[]>(): Bus<Args> {
  const listeners = new Set<(...args: Args) => void>();
  return {
    on(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    notify(...args) {
      for (const listener of [...listeners]) {
        try {
          listener(...args);
        } catch {
          // One broken listener must not keep the others from hearing.
        }
      }
    },
  };
}

/** The server no longer serves this version; carries the text to show. */
const appOutdated = createBus<[message: string]>();
export const onAppOutdated = appOutdated.on;
export const notifyAppOutdated = appOutdated.notify;

/** The session cannot be saved: a request stayed unauthorized. */
const unauthorized = createBus<[]>();
export const onUnauthorized = unauthorized.on;
export const notifyUnauthorized = unauthorized.notify;
