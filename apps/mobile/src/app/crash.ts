import { ENV, isProd } from "#/base/env";
import { crash } from "#/platform/system/crash";
import type { Breadcrumb, CrashEvent } from "#/platform/system/crash.types";
import { _maskInline, _scrub, scrubRecord } from "./crashScrubber";

let started = false;

/** Does nothing when the build has no endpoint for crash reports. */
export function initCrashReporting(): void {
  if (started || ENV.crashReportEndpoint === "") return;
  started = true;
  crash.init({
    endpoint: ENV.crashReportEndpoint,
    environment: ENV.appEnv,
    traceRate: isProd ? 0.1 : 0,
    onBreadcrumb: cleanBreadcrumb,
    onEvent: cleanEvent,
  });
}

function cleanBreadcrumb(breadcrumb: Breadcrumb): void {
  if (breadcrumb.message) breadcrumb.message = _maskInline(breadcrumb.message);
  if (breadcrumb.data) breadcrumb.data = scrubRecord(breadcrumb.data);
}

function cleanEvent(event: CrashEvent): void {
  if (event.message) event.message = _maskInline(event.message);
  for (const exception of event.exception?.values ?? []) {
    if (exception.value) exception.value = _maskInline(exception.value);
  }
  // The native part of the library adds its breadcrumbs only now, so `onBreadcrumb` missed them.
  event.breadcrumbs?.forEach(cleanBreadcrumb);
  const { request } = event;
  if (request?.headers) request.headers = scrubRecord(request.headers);
  if (request?.data) request.data = _scrub(request.data);
  for (const part of ["user", "tags", "contexts", "extra"] as const) {
    const record = event[part];
    if (record) event[part] = scrubRecord(record);
  }
  // Traces contain the address of every request, and upload addresses contain signatures.
  for (const span of event.spans ?? []) {
    if (span.description) span.description = _maskInline(span.description);
    if (span.data) span.data = scrubRecord(span.data);
  }
}
