import { useStoreDemo } from "../../api/features";
import { ruStrings } from "../../i18n/ruStrings";
import { DemoStrip } from "./DemoStrip";

export function StoreDemoBanner() {
  return useStoreDemo() ? (
    <DemoStrip text={ruStrings.common.store_demo_banner} testID="store-demo-banner" />
  ) : null;
}
