import "../platform/polyfills";
import { backgroundSyncHeadlessTask } from "../offline/backgroundSync";
import { registerApp, registerHeadlessTask } from "../platform/register";
import { App } from "./App";
import { appIdentity } from "./identity";

registerApp(appIdentity.name, App);
registerHeadlessTask(backgroundSyncHeadlessTask);
