import { ENV, isProd } from "#/base/env";
import { common } from "#/i18n/ru/common";
import { DemoStrip } from "./DemoStrip";

/** Tells a tester that the build talks to another service than the live one. */
export function DemoEnvBanner() {
  if (isProd) return null;
  const { demo_env_banner, local_env_banner } = common;
  return (
    <DemoStrip
      text={ENV.appEnv === "staging" ? demo_env_banner : local_env_banner}
      numberOfLines={2}
      // Larger type wouldn't fit into the two lines.
      maxFontSizeMultiplier={1.3}
      testID="demo-env-banner"
    />
  );
}
