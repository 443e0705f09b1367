import "../platform/polyfills";
import { backgroundSyncHeadlessTask } from "../offline/backgroundSync";
import { registerApp, registerHeadlessTask } from "../platform/register";
import { App } from "./App";
import { initCrashReporting } from "./crash";
import { appIdentity } from "./identity";
import { skipSplashWhenSignedOut } from "./session";
import { initYandexMap } from "./yandexMap";

initCrashReporting();
initYandexMap();
registerApp(appIdentity.name, () => {
  void skipSplashWhenSignedOut();
  return App;
});
registerHeadlessTask(backgroundSyncHeadlessTask);
