import type { Crash } from "./crash.types";

type Client = typeof import("@sentry/react-native");

/** Loaded only when it is used: a build without an endpoint never pays for it. */
let client: Promise<Client> | undefined;

const withClient = (use: (client: Client) => void) => void client?.then(use).catch(() => {});

/**
 * Only the library's native half reads this setting, so its types don't name it. Without it iOS
 * would record every request with its query, such as an upload's signature, and our cleaning
 * doesn't reach a native crash's report.
 */
const NATIVE_SETTINGS = { enableNetworkBreadcrumbs: false };

export const crash: Crash = {
  init({ endpoint, environment, traceRate, onBreadcrumb, onEvent }) {
    client = import("@sentry/react-native");
    withClient((sentry) =>
      sentry.init({
        dsn: endpoint,
        environment,
        enableAutoSessionTracking: true,
        tracesSampleRate: traceRate,
        sendDefaultPii: false,
        ...NATIVE_SETTINGS,
        attachStacktrace: true,
        beforeBreadcrumb(breadcrumb) {
          onBreadcrumb(breadcrumb);
          return breadcrumb;
        },
        beforeSend(event) {
          onEvent(event);
          return event;
        },
        beforeSendTransaction(event) {
          onEvent(event);
          return event;
        },
      }),
    );
  },

  report(error, { tags, componentStack } = {}) {
    withClient((sentry) =>
      sentry.captureException(error, {
        ...(tags && { tags }),
        ...(componentStack && { contexts: { react: { componentStack } } }),
      }),
    );
  },

  leaveBreadcrumb: (breadcrumb) => withClient((sentry) => sentry.addBreadcrumb(breadcrumb)),
};
