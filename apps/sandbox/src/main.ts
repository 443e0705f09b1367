import { parseArgs } from "node:util";
import { SMS_CODE } from "./people/smsCodes";
import { SAMPLE_PEOPLE } from "./seed/people";
import { type SandboxOptions, startSandbox } from "./server";

const PORTS_TO_TRY = 20;

function readOptions(): SandboxOptions & { port: number } {
  const { values } = parseArgs({
    options: { port: { type: "string", default: "4100" }, preview: { type: "string" } },
  });
  const port = Number(values.port);
  if (!Number.isInteger(port) || port < 0 || port > 65_535) {
    throw new Error(`--port must be a number from 0 to 65535, not "${values.port}"`);
  }
  return { port, ...(values.preview !== undefined && { previewDir: values.preview }) };
}

async function startOnFreePort({ port, ...options }: SandboxOptions & { port: number }) {
  for (let tried = port; ; tried++) {
    try {
      return await startSandbox({ ...options, port: tried });
    } catch (error) {
      const busy = (error as { code?: string }).code === "EADDRINUSE";
      if (!busy) throw error;
      if (tried === port + PORTS_TO_TRY) {
        throw new Error(`Ports ${port} to ${tried} are all in use: choose another with --port`);
      }
      console.log(`Port ${tried} is in use, trying the next one`);
    }
  }
}

try {
  const sandbox = await startOnFreePort(readOptions());
  console.log(`sandbox ready ${sandbox.url}\n`);
  for (const { phone, name, about } of SAMPLE_PEOPLE) {
    console.log(`  ${phone}  ${name.padEnd(16)}  ${about}`);
  }
  console.log("  any other +79… number is a new account");
  console.log(`\nSMS code for everyone: ${SMS_CODE}`);
  for (const signal of ["SIGINT", "SIGTERM"] as const) {
    process.once(signal, () => void sandbox.close().finally(() => process.exit(0)));
  }
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
