export type InstallSource = "play" | "rustore" | "sideload";

/** What the application asks of the system around it. Only `sharePdf` fails. */
export type AppLauncher = {
  getInstallSource(): Promise<InstallSource>;
  /** `light` means a light bar, thus dark icons. */
  setNavigationBarColor(colour: string, light: boolean): void;
  setWindowBackgroundColor(colour: string): void;
  /** The page where the user frees the application from battery saving, or its own settings page. */
  openBatteryOptimizationSettings(): Promise<void>;
  /** Only Android tells this, and only of applications that the build names. */
  isAppInstalled(packageName: string): Promise<boolean>;
  /** Whether that application was started. */
  launchAppByPackage(packageName: string): Promise<boolean>;
  /** Offers to hand a PDF of this device ("file://…") to another application. */
  sharePdf(uri: string, title: string): Promise<void>;
};
