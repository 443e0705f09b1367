import BackgroundFetch from "react-native-background-fetch";
import type { Background } from "./background.types";

export const background: Background = {
  async configure(settings, onRun, onTimeUp) {
    await BackgroundFetch.configure(
      {
        minimumFetchInterval: settings.minimumIntervalMinutes,
        enableHeadless: settings.headless,
        stopOnTerminate: !settings.continueAfterClosing,
        startOnBoot: settings.startAfterReboot,
        requiredNetworkType: BackgroundFetch.NETWORK_TYPE_ANY,
      },
      onRun,
      onTimeUp,
    );
  },
  finish: (taskId) => BackgroundFetch.finish(taskId),
};
