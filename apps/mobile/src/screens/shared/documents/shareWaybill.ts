import { appLauncher } from "#/platform/system/appLauncher";

/** Hands a PDF on this device over to another application. */
export async function shareWaybill(uri: string, title: string): Promise<void> {
  if (!uri.startsWith("file://")) throw new Error("PDF is not local");
  await appLauncher.sharePdf(uri, title);
}
