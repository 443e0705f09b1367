import { SMS_CODE } from "./people/smsCodes";
import { SAMPLE_PEOPLE } from "./seed/people";
import { type Sandbox, type SandboxOptions, startSandbox } from "./server";

const USUAL_PORT = 4100;
const PORTS_TO_TRY = 20;

/** Starts a sandbox for a person to play with, on the first free port, and says how to get in. */
export async function openSandbox({
  port = USUAL_PORT,
  ...options
}: SandboxOptions): Promise<Sandbox> {
  const sandbox = await startOnFreePort(port, options);
  const what = options.previewDir === undefined ? "The marketplace's server" : "Кворвел";
  console.log(`${what} runs at ${sandbox.url}\n`);
  console.log(`Sign in with one of these numbers and the code ${SMS_CODE}:\n`);
  for (const { phone, name, about } of SAMPLE_PEOPLE) {
    console.log(`  ${phone}  ${name.padEnd(14)}  ${about}`);
  }
  console.log("  any other +79… number makes a new account\n");
  return sandbox;
}

async function startOnFreePort(port: number, options: SandboxOptions): Promise<Sandbox> {
  for (let tried = port; ; tried++) {
    try {
      return await startSandbox({ ...options, port: tried });
    } catch (error) {
      const busy = (error as { code?: string }).code === "EADDRINUSE";
      if (!busy) throw error;
      if (tried === port + PORTS_TO_TRY) {
        throw new Error(`Ports ${port} to ${tried} are all in use: choose another with --port`);
      }
    }
  }
}
