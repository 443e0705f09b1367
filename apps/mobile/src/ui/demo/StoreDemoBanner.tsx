/*
 * Shows the store demo's strip while `useStoreDemo` says so, and nothing otherwise.
 */
import { useStoreDemo } from "#/api/features";
import { common } from "#/i18n/ru/common";
import { DemoStrip } from "./DemoStrip";

export function StoreDemoBanner() {
  return useStoreDemo() ? (
    <DemoStrip text={common.store_demo_banner} testID="store-demo-banner" />
  ) : null;
}
