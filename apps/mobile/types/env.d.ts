/** Build settings; the bundler puts their values in place. */
declare const process: { env: Record<string, string | undefined> };
