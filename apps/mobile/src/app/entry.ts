import "#/platform/system/polyfills";
import { queryClient } from "#/api/request/queryClient";
import { appIdentity } from "#/base/appIdentity";
import { backgroundSyncHeadlessTask } from "#/offline/backgroundSync";
import { registerApp, registerHeadlessTask } from "#/platform/system/register";
import { restoreServerClock } from "#/session/keptClock";
import { restoreQueries } from "#/session/queryPersist";
import { startSession } from "#/session/session";
import { initYandexMap } from "#/ui/map/yandexMap";
import { App } from "./App";
import { initCrashReporting } from "./crash";
import { loadFirstScreen } from "./RootNavigator";

initCrashReporting();
initYandexMap();
restoreServerClock();
registerApp(
  appIdentity.name,
  () => App,
  () => Promise.all([startSession().then(loadFirstScreen), restoreQueries(queryClient)]),
);
registerHeadlessTask(backgroundSyncHeadlessTask);
