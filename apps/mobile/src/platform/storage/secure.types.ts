export type SecureEntry = { account: string; secret: string };

/** Secrets in the system's own keystore, one for each service. Any call may fail. */
export type SecureStorage = {
  read(service: string): Promise<SecureEntry | null>;
  write(service: string, account: string, secret: string): Promise<void>;
  remove(service: string): Promise<void>;
};
