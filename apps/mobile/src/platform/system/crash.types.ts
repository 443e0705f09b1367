export type Breadcrumb = {
  category?: string;
  level?: "fatal" | "error" | "warning" | "log" | "info" | "debug";
  message?: string;
  data?: Record<string, unknown>;
};

/** The parts of a report that may carry personal data. */
export type CrashEvent = {
  message?: string;
  exception?: { values?: { value?: string }[] };
  breadcrumbs?: Breadcrumb[];
  request?: { headers?: Record<string, unknown>; data?: unknown };
  user?: Record<string, unknown>;
  tags?: Record<string, unknown>;
  contexts?: Record<string, unknown>;
  extra?: Record<string, unknown>;
  /** Steps of a trace, requests among them. */
  spans?: { description?: string; data?: Record<string, unknown> }[];
};

export type CrashSettings = {
  endpoint: string;
  environment: string;
  traceRate: number;
  /** Both remove personal data from their argument before it is kept or sent. */
  onBreadcrumb: (breadcrumb: Breadcrumb) => void;
  onEvent: (event: CrashEvent) => void;
};

/** Without `init`, the other calls do nothing. */
export type Crash = {
  init(settings: CrashSettings): void;
  report(
    error: unknown,
    context?: { tags?: Record<string, string>; componentStack?: string },
  ): void;
  leaveBreadcrumb(breadcrumb: Breadcrumb): void;
};
