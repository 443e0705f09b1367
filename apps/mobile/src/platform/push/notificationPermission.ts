/** Elsewhere the push library asks by itself. */
export async function requestNotificationPermission(): Promise<void> {}
