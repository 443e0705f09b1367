/** On other systems the push library itself asks for the permission. */
export async function requestNotificationPermission(): Promise<void> {}
