import "../platform/system/polyfills";
import { appIdentity } from "../base/appIdentity";
import { backgroundSyncHeadlessTask } from "../offline/backgroundSync";
import { registerApp, registerHeadlessTask } from "../platform/system/register";
import { startSession } from "../session/session";
import { initYandexMap } from "../ui/map/yandexMap";
import { App } from "./App";
import { initCrashReporting } from "./crash";
import { loadFirstScreen } from "./RootNavigator";

initCrashReporting();
initYandexMap();
registerApp(appIdentity.name, () => {
  void startSession().then(loadFirstScreen);
  return App;
});
registerHeadlessTask(backgroundSyncHeadlessTask);
