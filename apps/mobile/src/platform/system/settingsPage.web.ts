/** A page may not open the browser's settings. */
export const openSettingsPage = async (): Promise<boolean> => false;
