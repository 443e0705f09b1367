import { SMS_CODE } from "./people/smsCodes";
import { SAMPLE_PEOPLE } from "./seed/people";
import { type Sandbox, type SandboxOptions, startSandbox } from "./server";

const USUAL_PORT = 4100;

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
  try {
    return await startSandbox({ ...options, port });
  } catch (error) {
    if ((error as { code?: string }).code !== "EADDRINUSE") throw error;
    return startOnFreePort(port + 1, options);
  }
}
