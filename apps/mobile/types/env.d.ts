/** The bundler replaces `process.env.…` with the build settings' values. */
declare const process: { env: Record<string, string | undefined> };
